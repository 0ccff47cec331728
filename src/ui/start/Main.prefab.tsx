import {
  Button as ButtonPart,
  Camera,
  type Children,
  type FlexStyle,
  type Label,
  type Method,
  type Node,
  part,
  prefab,
  type Slot,
  Sprite,
  ToggleGroup,
} from "#engine";
import {
  Bar,
  Box,
  Button,
  colours,
  Float,
  Icon,
  Input,
  Scroll,
  sizes,
  Text,
  Toggle,
  Turn,
  Window,
} from "../../blocks/index.ts";
import { GameMain } from "./GameMain.ts";
import { GuidePanel } from "./GuidePanel.ts";
import { LoginPanel } from "./LoginPanel.ts";
import { NoticeTeenagerPanel } from "./NoticeTeenagerPanel.ts";
import { noticeForMinors } from "./noticeForMinors.ts";
import { Waiting } from "./Waiting.ts";

const whole: FlexStyle = { pin: { left: 0, right: 0, top: 0, bottom: 0 } };
const Layer = ({ name, children }: { name: string; children?: Children }) => (
  <node name={name} layout={whole}>
    {children}
  </node>
);

const Login = ({ field }: { field: Slot<LoginPanel> }) => {
  const panel = part(LoginPanel, {}, field);
  return (
    <node name="LoginPanel" layout={{ pin: { left: 40, right: 40, bottom: 184 } }} hidden use={panel}>
      <Box name="ly" picture="ui/panel" layout={{ padding: [28, 44], gap: 12 }}>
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
        <Text name="reason" size={sizes.small} color={colours.gold} align="center" wrap ref={panel.reason} />
        <Button name="Button" text="登 录" look="go" node={panel.button} />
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
const Confirm = ({ tap }: { tap: Method<() => void> }) => (
  <node name="btn" layout={{ self: "center" }}>
    <Button name="Button_confirm" text="确 认" look="go" layout={{ width: 260 }} tap={tap} />
  </node>
);

const AgeAdvice = ({ node }: { node: Slot<Node> }) => {
  const notice = part(NoticeTeenagerPanel);
  return (
    <Window name="NoticeTeenager" title="适龄提示" height={780} hidden node={node} use={notice}>
      <Letter text={noticeForMinors} />
      <Confirm tap={notice.closePanel} />
    </Window>
  );
};

const WaitingOverlay = () => {
  const waiting = part(Waiting);
  return (
    <node name="waiting" layout={{ ...whole, align: "center", justify: "center" }} touchable hidden use={waiting}>
      <Icon name="sign" picture="start/waiting" size={150} node={waiting.sign} use={part(Turn, { speed: -180 })} />
    </node>
  );
};

/** Wider than any window. */
const FAR = 6000;

const GuideHighlight = () => {
  const guide = part(GuidePanel);
  const shade = (i: number) => (
    <node
      name="shade"
      x={0}
      y={0}
      width={FAR}
      height={FAR}
      touchable
      node={guide.shades[i]}
      use={part(Sprite, { picture: "ui/white", color: "#120c30a6" })}
    />
  );
  return (
    <node name="guidePanel" x={0} y={0} hidden use={guide}>
      {[0, 1, 2, 3].map(shade)}
      <node name="frame_guide" x={0} y={0} node={guide.frame} use={part(Sprite, { picture: "guide/frame" })} />
      <node name="arrow_guide" x={0} y={0} node={guide.arrow}>
        <node
          name="picture"
          x={0}
          y={0}
          width={96}
          height={104}
          use={[part(Sprite, { picture: "guide/arrow" }), part(Float, { up: 12, seconds: 0.9 })]}
        />
      </node>
    </node>
  );
};

export default prefab("main", "Main", GameMain, main => (
  <node layout={whole} use={part(Camera)}>
    <node name="bg_2" layout={whole} node={main.ground}>
      {/* Fills the tallest screen; lower ones cut off sky and wall alike. */}
      <node name="picture" x={0} y={0} width={756} height={1680} use={part(Sprite, { picture: "start/bg" })} />
    </node>
    <node name="start" layout={whole}>
      <node name="loadingCom" layout={{ ...whole, padding: { top: 36 }, align: "center" }} node={main.launch}>
        <Icon name="logo" picture="logo" layout={{ width: 640, height: 230 }} node={main.logo} />
        <node
          name="refresh"
          layout={{ pin: { left: 0, right: 0, bottom: 24 }, row: true, align: "center", justify: "center" }}
          node={main.restart}
        >
          <Text text="如果无法启动游戏，" size={sizes.least} />
          <node name="btn" tap={main.reloadClick} layout={{ height: 64, justify: "center" }} touchable>
            <Text text="点击这里" size={sizes.least} color={colours.gold} />
          </node>
          <Text text="重启小程序" size={sizes.least} />
        </node>
      </node>
      <node name="loadingProgress" layout={{ pin: { left: 60, right: 60, bottom: 92 }, gap: 8 }} node={main.progress}>
        <Text name="loadingInfoLab" text="0%" size={sizes.small} align="center" ref={main.loadingInfoLab} />
        <Bar name="loadingbar" color="gold" ref={main.loadingBar} />
      </node>
      <Login field={main.login} />
    </node>
    <Text name="version" size={sizes.least} layout={{ pin: { left: 16, bottom: 8 } }} ref={main.version} />
    <Layer name="background" />
    <Layer name="center" />
    <Layer name="top">
      <node
        name="12TipsBtn"
        node={main.ageButton}
        tap={main.showTweenager}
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
      <AgeAdvice node={main.ageAdvice} />
    </Layer>
    <Layer name="popup">
      <GuideHighlight />
      <node name="mask" layout={whole} touchable hidden />
      <WaitingOverlay />
      {/* above the overlays: a battle that ends meanwhile waits for the server */}
      <Window name="Notice" title="公 告" height={640} hidden node={main.notice}>
        <Letter ref={main.noticeText} />
        <Confirm tap={main.closeNotice} />
      </Window>
    </Layer>
  </node>
));
