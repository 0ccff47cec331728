import { type Label, type Node, part, prefab, Skeleton, type Slot, Sprite } from "#engine";
import {
  Box,
  Button,
  Cost,
  colours,
  Icon,
  MagicCircle,
  share,
  sizes,
  Text,
  Window,
  whole,
} from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { PetPreview, PetSkillSlot } from "./PetPreview.ts";

/** The scene at the top of the sheet, on which the pet and its numbers lie. */
const SCENE = 400;

interface ValueProps {
  name: string;
  text: string;
  icon: string;
  top: number;
  field: Slot<Label> | undefined;
}

const Value = ({ name, text, icon, top, field }: ValueProps) => (
  <node name={name} layout={{ pin: { left: 348, top } }}>
    <node name="layout" layout={{ row: true, gap: 10, height: 36, align: "center" }}>
      <Icon picture={icon} size={34} />
      <Text text={text} size={sizes.small} color={colours.soft} layout={{ width: 60 }} />
      <Text name="num" size={sizes.small} ref={field} />
    </node>
  </node>
);

const SkillSlot = ({ first = false, field }: { first?: boolean; field: Slot<PetSkillSlot> | undefined }) => {
  const slot = part(PetSkillSlot, {}, field);
  return (
    <Box name="slot" layout={{ width: 96, height: 96, align: "center", justify: "center" }} tap={slot.tap} use={slot}>
      <Icon name="icon" size={82} ref={slot.icon} />
      <Text name="lv" size={sizes.least} layout={{ pin: { right: 4, bottom: -4 } }} ref={slot.lv} />
      {first && (
        <Text name="tag" text="主动技" size={sizes.least} color={colours.gold} layout={{ pin: { left: 4, top: -8 } }} />
      )}
    </Box>
  );
};

const Skills = ({
  name,
  text,
  first,
  slots,
  tag,
}: {
  name: string;
  text: string;
  first?: boolean;
  slots: readonly Slot<PetSkillSlot>[];
  tag: Slot<Node>;
}) => (
  <node name={name} layout={{ row: true, gap: 10, align: "center" }}>
    <node layout={{ width: 116, gap: 8, align: "center" }}>
      <Text text={text} size={sizes.small} color={colours.cream} />
    </node>
    <Box name="bottom" layout={{ grow: 1, padding: [14, 10] }}>
      <node name="layout" layout={{ row: true, justify: "around" }}>
        {[0, 1, 2, 3].map(i => (
          <SkillSlot first={first && i === 0} field={slots[i]} />
        ))}
      </node>
    </Box>
    <Box
      name="tag"
      picture="ui/button/go"
      layout={{ pin: { left: 22, top: 86 }, padding: { left: 12, right: 12, top: 2, bottom: 8 } }}
      node={tag}
    >
      <Text text="生效" size={sizes.least} />
    </Box>
  </node>
);

export default prefab("GameUI", "skillPanel/PetPreview", PetPreview, panel => (
  <Window
    close="Button_back"
    backdrop="back"
    width={692}
    page={{ gap: 14, padding: { left: 34, right: 34, top: 30, bottom: 50 } }}
    use={part(UiOpenAnim)}
  >
    <node name="scene" layout={{ height: SCENE }}>
      <node name="window" layout={{ pin: { left: 8, right: 8, top: 8, bottom: 8 } }} clips>
        <node x={0} y={-430} width={720} height={1600} use={part(Sprite, { picture: "pet/BG", color: "#a89cc8" })} />
      </node>
      <Box picture="ui/pane" layout={whole} />
      <Box picture="ui/sunk" color="#ffffffc0" layout={{ pin: { left: 284, right: 18, top: 18 }, height: 268 }} />
    </node>
    <node name="pet_main" layout={{ pin: { left: 58, top: 60 }, width: 236, height: 276 }}>
      <MagicCircle x={0} y={0} size={330} color="#ffc46a" />
      <node name="frame" x={0} y={0} width={246} height={290} use={part(Sprite, {}, panel.frame)} />
      <node name="pet" x={0} y={0}>
        <node name="spine" x={0} y={-104} scale={0.86} use={part(Skeleton, {}, panel.figure)} />
        <node name="color" x={0} y={-152} width={112} height={56} use={part(Sprite, {}, panel.badge)} />
      </node>
    </node>
    <Text
      name="name"
      size={sizes.large}
      color={colours.gold}
      layout={{ pin: { left: 350, top: 60 } }}
      ref={panel.nameLabel}
    />
    <Value name="lv" text="等级" icon="sign/star" top={116} field={panel.values[0]} />
    <Value name="atk" text="攻击" icon="sign/attack" top={162} field={panel.values[1]} />
    <Value name="hp" text="生命" icon="sign/hp" top={208} field={panel.values[2]} />
    <Value name="df" text="防御" icon="sign/defence" top={254} field={panel.values[3]} />
    <node name="equip" layout={{ pin: { left: 326, right: 52, top: 336 }, row: true, gap: 12 }} node={panel.equip}>
      <Button name="btn_equip_1" tap={panel.lead} text="上 阵" look="go" layout={share} />
      <Button name="btn_equip_2" tap={panel.support} text="助 战" layout={share} />
    </node>
    <node
      name="remove"
      layout={{ pin: { left: 326, right: 52, top: 336 }, row: true, gap: 16, align: "center" }}
      node={panel.remove}
    >
      <node name="tag" layout={share}>
        <Text name="text" color={colours.gain} align="center" ref={panel.place} />
      </node>
      <Button name="btn_remove" tap={panel.rest} text="下 阵" look="quiet" layout={share} />
    </node>
    <Skills name="skill_1" text="上阵技能" first slots={panel.main} tag={panel.mainTag} />
    <Skills name="skill_2" text="助战技能" slots={panel.assist} tag={panel.assistTag} />
    <node name="tips" layout={{ align: "center" }}>
      <Text name="text" size={sizes.least} color={colours.soft} ref={panel.tip} />
    </node>
    <Cost label="text" layout={{ gap: 12, padding: [0, 18] }} ref={panel.cost} />
    <node name="layout" layout={{ row: true, gap: 14 }} node={panel.levels}>
      <Button name="btn_clear" tap={panel.clear} text="重 置" look="quiet" layout={share} node={panel.clearNode} />
      <Button name="btn_lvup" tap={panel.lvup} text="升 级" look="claim" layout={share} node={panel.raiseNodes[0]} />
      <Button
        name="btn_lvupOnetouch"
        tap={panel.lvupOnetouch}
        text="一键升级"
        look="claim"
        layout={share}
        node={panel.raiseNodes[1]}
      />
    </node>
  </Window>
));
