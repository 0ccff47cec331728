import { part, prefab } from "#engine";
import { Bar, Box, Button, centred, colours, Icon, Price, Stars, sizes, Text, whole } from "../../blocks/index.ts";
import { EdgeButton, Plaque, StageEdge, Upper } from "../../cells/CharacterPage.tsx";
import { SkillLine } from "../../cells/skillLines.ts";
import { HeroDescPanel } from "./HeroDescPanel.ts";

export default prefab("GameUI", "equipPanel/RoleDesc", HeroDescPanel, panel => (
  <Upper
    below={
      <Box
        name="skill"
        picture="ui/row"
        layout={{ row: true, height: 172, gap: 16, padding: [14, 18], align: "center" }}
        tap={panel.skillClick}
      >
        <node name="icon" layout={{ width: 116, height: 116, ...centred }}>
          <Icon size={116} ref={panel.skillIcon} />
          <Box name="lock" picture="ui/veil" layout={{ ...whole, ...centred }} node={panel.skillLock}>
            <Icon picture="sign/lock" size={44} />
            <Text text="2星解锁" size={sizes.least} />
          </Box>
        </node>
        <node name="lines" layout={{ grow: 1, shrink: 1, gap: 4 }}>
          <node name="head" layout={{ row: true, gap: 12, align: "center" }}>
            <Text name="name" ref={panel.skillName} />
            <Text name="lv" size={sizes.small} color={colours.gold} ref={panel.skillLevel} />
          </node>
          <Text name="desc" size={sizes.least} color={colours.cream} outline={0} wrap ref={panel.skillDesc} />
          <node name="attrs" layout={{ row: true, gap: 18 }}>
            {[0, 1, 2, 3, 4].map(i => {
              const line = part(SkillLine, {}, panel.attrs[i]);
              return (
                <node name={`attr_${i + 1}`} layout={{ row: true, gap: 6 }} use={line}>
                  <Text name="text" size={sizes.least} color={colours.soft} ref={line.nameLabel} />
                  <Text name="num" size={sizes.least} color={colours.gold} ref={line.num} />
                </node>
              );
            })}
          </node>
        </node>
      </Box>
    }
  >
    <Stars size={34} layout={{ pin: { left: 0, right: 0, top: 74 } }} ref={panel.stars} />
    <node name="numbers" layout={{ pin: { left: 16, top: 130 }, gap: 10 }}>
      <Plaque name="lv" picture="sign/star" ref={panel.level} />
      <Plaque name="atk" picture="sign/attack" ref={panel.attack} />
      <Plaque name="hp" picture="sign/hp" ref={panel.health} />
    </node>
    <node name="use" layout={{ pin: { right: 16, top: 130 }, width: 140, gap: 12, align: "center" }}>
      <Icon name="element" size={84} ref={panel.element} />
      <Button
        name="btn_use"
        text="切换出战"
        size="small"
        layout={{ width: 140 }}
        node={panel.useNode}
        tap={panel.useClick}
      />
      <Box
        name="used"
        picture="ui/tag"
        layout={{ height: 44, padding: { left: 16, right: 16, bottom: 3 }, ...centred }}
        node={panel.usedNode}
      >
        <Text text="上阵中" size={sizes.small} />
      </Box>
    </node>
    <Box
      name="shards"
      picture="ui/sunk"
      layout={{
        pin: { left: 16, bottom: 90 },
        width: 168,
        height: 62,
        padding: { left: 8, right: 8, bottom: 8 },
        justify: "end",
      }}
    >
      <Price name="need" size={sizes.small} layout={{ justify: "center" }} ref={panel.shardPrice} />
      <Bar color="gold" layout={{ height: 14, padding: 3 }} ref={panel.shards} />
    </Box>
    <StageEdge>
      <EdgeButton name="btn_starup" text="升 星" look="claim" tap={panel.starUpClick} red={panel.starUpTag} />
      <EdgeButton name="btn_lvup" text="升 级" look="go" tap={panel.lvUpClick} red={panel.lvUpTag} />
    </StageEdge>
  </Upper>
));
