import { type Method, part, prefab } from "#engine";
import { Button, Heading, Input, Scroll, share, Window } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { CheatPanel } from "./CheatPanel.ts";

/** Boxes for numbers, by the names of their nodes, and the button that sends them. */
const Line = ({
  name,
  boxes,
  tap,
  button = "send",
  text = "发送",
}: {
  name: string;
  boxes: { readonly [name: string]: string };
  tap: Method<() => void>;
  button?: string;
  text?: string;
}) => (
  <node name={name} layout={{ row: true, gap: 10 }}>
    {Object.entries(boxes).map(([box, hint]) => (
      <Input name={box} hint={hint} numeric maxLength={9} layout={share} />
    ))}
    <Button name={button} text={text} size="small" tap={tap} />
  </node>
);

export default prefab("GameUI", "cheatPanel/CheatPanel", CheatPanel, panel => (
  <Window title="开发" close="closeBtn" tap="close" height="92%" use={part(UiOpenAnim)}>
    <Scroll rows={{ gap: 10 }} node={panel.rows}>
      <Heading text="拥有" />
      <Line name="item" boxes={{ id: "输入道具id", num: "输入个数" }} tap={panel.sendItemClick} />
      <Line name="hero" boxes={{ id: "输入英雄id", num: "输入个数" }} tap={panel.sendHeroClick} />
      <Line name="artifacat" boxes={{ id: "输入圣物", num: "输入个数" }} tap={panel.sendArtsfactClick} />
      <Line name="equip" boxes={{ id: "输入装备id", num: "输入阶级", value: "输入数量" }} tap={panel.sendEquipClick} />
      <Line
        name="pet"
        boxes={{ input: "获得宠物ID", input2: "宠物等级" }}
        button="btn"
        text="获取"
        tap={panel.sendPetClick}
      />
      <Heading text="进度" />
      <Line name="level" boxes={{ id: "输入等级" }} tap={panel.sendLevelClick} />
      <Line name="stage" boxes={{ id: "输入关卡id" }} tap={panel.sendStageClick} />
      <node name="element" layout={{ gap: 10 }}>
        <Line name="chapter" boxes={{ id: "修改元素关卡id" }} button="btn" tap={panel.sendChapterClick} />
        <Line name="lv" boxes={{ id: "元素之力等级" }} button="btn" tap={panel.sendEffectClick} />
        <Line name="point" boxes={{ id: "共鸣点数" }} button="btn" tap={panel.sendPointsClick} />
        <Line name="badge" boxes={{ id: "勋章数" }} button="btn" tap={panel.sendBadgeClick} />
      </node>
      <Heading text="战斗" />
      <Line name="mainStage" boxes={{ id: "输入关卡id" }} tap={panel.intoMainStageClick} />
      <Line name="epicStage" boxes={{ id: "输入精英关卡id" }} tap={panel.intoEpicClick} />
      <node name="more" layout={{ row: true, gap: 10 }}>
        <Button name="openTest" text="打开测试" look="go" size="small" layout={share} tap={panel.openTestClick} />
        <Button name="endless" text="无尽模式" look="go" size="small" layout={share} tap={panel.openEndless} />
      </node>
      <node name="places" layout={{ row: true, gap: 10 }}>
        <Button name="cave" text="龙穴探宝" look="go" size="small" layout={share} tap={panel.openCave} />
        <Button name="patrol" text="快速巡逻" look="go" size="small" layout={share} tap={panel.openPatrol} />
      </node>
      <Line
        name="camera"
        boxes={{ arg1: "参数1", arg2: "参数2", arg3: "参数3" }}
        button="test"
        text="临时方法"
        tap={panel.shakeClick}
      />
    </Scroll>
  </Window>
));
