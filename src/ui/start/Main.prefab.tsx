import {
  Button as ButtonPart,
  Camera,
  type Children,
  type FlexStyle,
  type Label,
  part,
  prefab,
  Skeleton,
  type Slot,
  Sprite,
  ToggleGroup,
} from "#engine";
import { puppetOf } from "../../core/figures/creature.ts";
import { heroes } from "../../core/figures/people.ts";
import { Bar, Box, Button, colours, Icon, Input, Scroll, sizes, Text, Toggle, Window } from "../blocks/index.ts";
import { GameMain } from "./GameMain.ts";
import { LoginPanel } from "./LoginPanel.ts";
import { NoticeTeenagerPanel } from "./NoticeTeenagerPanel.ts";
import { noticeForMinors } from "./noticeForMinors.ts";
import { StartPicture } from "./StartPicture.ts";
import { Waiting } from "./Waiting.ts";
import "./scenery.ts";

const whole: FlexStyle = { pin: { left: 0, right: 0, top: 0, bottom: 0 } };
/** For pictures whose edges are stretched: those stay off the screen. */
const wide: FlexStyle = { pin: { left: -40, right: -40, top: 0, bottom: 0 } };
const Layer = ({ name, children }: { name: string; children?: Children }) => (
  <node name={name} layout={whole}>
    {children}
  </node>
);

/** How high the wall stands: texts and the login form find their place before it. */
const wall = 560;

const Picture = () => {
  const picture = part(StartPicture);
  const hero = (i: number, id: number, x: number, scale: number, up: number) => (
    <node
      name={`hero${i}`}
      x={x}
      y={up}
      scale={scale}
      use={part(Skeleton, { puppet: puppetOf(`person/${id}`, heroes[id]!) }, picture.heroes[i])}
    />
  );
  return (
    <node name="bg_2" layout={whole} use={picture}>
      <Box name="sky" picture="start/sky" layout={wide} />
      <node name="ground" layout={{ pin: { left: 0, right: 0, bottom: wall }, height: 0 }}>
        <node
          name="rays"
          x={0}
          y={230}
          width={1300}
          height={1300}
          node={picture.rays}
          use={part(Sprite, { picture: "start/rays" })}
        />
        <node name="glow" x={0} y={200} width={900} height={760} use={part(Sprite, { picture: "start/glow" })} />
        <Piece name="stars" x={-180} y={520} />
        <Piece name="stars" x={180} y={560} />
        <Piece name="firs" x={-180} y={24} />
        <Piece name="firs" x={180} y={24} />
        {hero(0, 6002, -220, 0.8, -90)}
        {hero(1, 6003, 220, 0.8, -90)}
        {hero(2, 6001, 0, 1.15, -110)}
      </node>
      <node name="wall" layout={{ pin: { left: 0, right: 0, bottom: 0 }, height: wall }}>
        <node name="battlements" layout={{ row: true, margin: { left: -170 } }}>
          {repeat(6, i => (
            <Box name={`${i}`} picture="start/battlement" layout={{ width: 180, height: 84 }} />
          ))}
        </node>
        {repeat(4, row => (
          <node name={`row${row}`} layout={{ row: true }}>
            {repeat(4, i => (
              <Box name={`${i}`} picture="start/wall" layout={{ width: 180, height: 120 }} />
            ))}
          </node>
        ))}
        <Box name="dusk" picture="start/dusk" layout={wide} />
        <Piece name="torch" x={-190} y={70} />
        <Piece name="banner" x={0} y={90} />
        <Piece name="torch" x={190} y={70} />
      </node>
    </node>
  );
};
const repeat = <T,>(times: number, make: (i: number) => T) => Array.from({ length: times }, (_, i) => make(i));
const pieces = { stars: [361, 420], firs: [361, 170], banner: [150, 190], torch: [160, 200] } as const;
const Piece = ({ name, x, y }: { name: keyof typeof pieces; x: number; y: number }) => {
  const [width, height] = pieces[name];
  return <node {...{ name, x, y, width, height }} use={part(Sprite, { picture: `start/${name}` })} />;
};

const Login = ({ field }: { field: Slot<LoginPanel> }) => {
  const panel = part(LoginPanel, {}, field);
  return (
    <node name="LoginPanel" layout={{ pin: { left: 40, right: 40, bottom: 200 } }} hidden use={panel}>
      <Box name="ly" picture="ui/panel" layout={{ padding: [36, 44], gap: 16 }}>
        <Text name="title" text="登录" size={sizes.large} align="center" />
        <node
          name="platformGroup"
          layout={{ row: true, justify: "between" }}
          use={part(ToggleGroup, {}, panel.platformGroup)}
        >
          {["网页登录", "抖音", "微信", "聚合"].map((text, i) => (
            <Toggle name={`Toggle${i + 1}`} text={text} />
          ))}
        </node>
        <Input name="EditBox" hint="输入账号（数字及字母）" maxLength={32} ref={panel.account} />
        <Input name="magic" hint="输入magic。需要向管理员索取" ref={panel.magic} />
        <Button name="Button" text="登 录" look="go" size="large" />
      </Box>
    </node>
  );
};

/** A text of any length, on the sheet of a window. */
const Letter = ({ text, ref }: { text?: string; ref?: Slot<Label> }) => (
  <Box name="sheet" layout={{ grow: 1, shrink: 1, padding: [12, 20] }}>
    <Scroll>
      <Text name="text" text={text} size={sizes.small} color={colours.cream} outline={0} wrap ref={ref} />
    </Scroll>
  </Box>
);
const Confirm = () => (
  <node name="btn" layout={{ self: "center" }}>
    <Button name="Button_confirm" text="确 认" look="go" layout={{ width: 260 }} />
  </node>
);

const WaitingOverlay = () => {
  const waiting = part(Waiting);
  return (
    <node name="waiting" layout={{ ...whole, align: "center", justify: "center" }} touchable hidden use={waiting}>
      <Icon name="sign" picture="start/waiting" size={150} node={waiting.sign} />
    </node>
  );
};

export default prefab("main", "Main", GameMain, main => (
  <node layout={whole} use={part(Camera)}>
    <Picture />
    <node name="start" layout={whole}>
      <node
        name="loadingCom"
        layout={{ ...whole, padding: { top: 64, bottom: 32 }, align: "center", justify: "between" }}
      >
        <Icon name="logo" picture="logo" layout={{ width: 640, height: 230 }} />
        <node name="refresh" layout={{ row: true, align: "center" }}>
          <Text text="如果无法启动游戏，" size={sizes.least} color={colours.soft} />
          <node name="btn" layout={{ height: 64, justify: "center" }} touchable>
            <Text text="点击这里" size={sizes.least} color={colours.gold} />
          </node>
          <Text text="重启小程序" size={sizes.least} color={colours.soft} />
        </node>
      </node>
      <node name="loadingProgress" layout={{ pin: { left: 60, right: 60, bottom: 104 }, gap: 8 }}>
        <Text name="loadingInfoLab" text="0%" size={sizes.small} align="center" ref={main.loadingInfoLab} />
        <Bar name="loadingbar" color="gold" ref={main.loadingBar} />
      </node>
      <Login field={main.login} />
    </node>
    <Text
      name="version"
      size={sizes.least}
      color={colours.soft}
      layout={{ pin: { left: 16, bottom: 8 } }}
      ref={main.version}
    />
    <Layer name="background" />
    <Layer name="center" />
    <Layer name="top">
      <node
        name="12TipsBtn"
        layout={{
          pin: { right: 16, top: 16 },
          width: 96,
          height: 104,
          align: "center",
          justify: "center",
          padding: { bottom: 8 },
        }}
        use={[part(Sprite, { picture: "ui/button/plain" }), part(ButtonPart)]}
      >
        <Text text="12+" size={36} />
        <Text text="适龄提示" size={sizes.least} color={colours.cream} />
      </node>
      <Window name="NoticeTeenager" title="适龄提示" height={780} hidden use={part(NoticeTeenagerPanel)}>
        <Letter text={noticeForMinors} />
        <Confirm />
      </Window>
    </Layer>
    <Layer name="popup">
      <Window name="Notice" title="公 告" height={640} hidden>
        <Letter ref={main.noticeText} />
        <Confirm />
      </Window>
      <node name="guidePanel" layout={whole} hidden />
      <node name="mask" layout={whole} touchable hidden />
      <WaitingOverlay />
    </Layer>
  </node>
));
