import { type Node, part, prefab, Skeleton, type Slot, Sprite } from "#engine";
import { Button, colours, Icon, MagicCircle, night, shade, sizes, Text, Turn, whole } from "../../blocks/index.ts";
import { PetMergeSuccess, PetValue } from "./PetMergeSuccess.ts";

/** Height of the scene above the words. */
const SCENE = 640;

interface ValueProps {
  name: string;
  text: string;
  icon: string;
  field: Slot<PetValue>;
  node: Slot<Node> | undefined;
}

const Value = ({ name, text, icon, field, node }: ValueProps) => {
  const value = part(PetValue, {}, field);
  return (
    <node name={name} layout={{ width: 490 }} use={value} node={node}>
      <node
        name="layout"
        layout={{ row: true, gap: 14, height: 58, padding: { left: 22, right: 22, bottom: 4 }, align: "center" }}
        use={part(Sprite, { picture: "ui/pill" })}
      >
        <Icon picture={icon} size={38} />
        <Text text={text} size={sizes.small} color={colours.soft} layout={{ width: 100 }} />
        <Text name="num" layout={{ width: 108 }} ref={value.before} />
        <Icon name="arrow" picture="sign/right" size={30} color={colours.gain} node={value.arrow} />
        <Text name="numadd" color={colours.gain} ref={value.now} />
      </node>
    </node>
  );
};

export default prefab("GameUI", "skillPanel/PetMergeSuccess", PetMergeSuccess, panel => (
  <node layout={{ ...whole, align: "center", justify: "center" }} touchable use={shade(night)}>
    <node name="bg" layout={{ width: 640, align: "center", gap: 12 }}>
      <node name="light" layout={{ width: 640, height: SCENE }}>
        <node
          x={0}
          y={-10}
          width={1150}
          height={1150}
          use={[part(Sprite, { picture: "ui/rays" }, panel.rays), part(Turn, { speed: -8 })]}
        />
        <MagicCircle x={0} y={-10} size={500} ref={panel.circle} />
        <node x={0} y={-196} width={400} height={112} use={part(Sprite, { picture: "magic/dais" })} />
      </node>
      <node
        name="pet_spine"
        layout={{ pin: { left: 320, top: SCENE / 2 + 190 }, width: 0, height: 0 }}
        scale={1.35}
        use={part(Skeleton, {}, panel.figure)}
      />
      <Icon
        name="color"
        size={130}
        layout={{ pin: { left: 255, top: SCENE - 126 } }}
        ref={panel.badge}
        node={panel.words[2]}
      />
      <node
        name="ribbon"
        layout={{ pin: { left: 140, right: 140, top: 0 }, height: 76 }}
        node={panel.words[0]}
        use={part(Sprite, { picture: "ui/ribbon" })}
      />
      <Text
        name="text"
        size={sizes.title}
        align="center"
        layout={{ pin: { left: 140, right: 140, top: 10 } }}
        ref={panel.title}
        node={panel.words[1]}
      />
      <Text
        name="name"
        size={sizes.title}
        color={colours.gold}
        align="center"
        ref={panel.nameLabel}
        node={panel.words[3]}
      />
      <Value name="hp" text="生命值" icon="sign/hp" field={panel.hp} node={panel.words[4]} />
      <Value name="atk" text="攻击力" icon="sign/attack" field={panel.atk} node={panel.words[5]} />
      <Value name="def" text="防御力" icon="sign/defence" field={panel.def} node={panel.words[6]} />
      <Button
        name="btn_back2"
        tap="close"
        text="确 认"
        look="go"
        size="large"
        layout={{ width: 300, margin: { top: 16 } }}
        node={panel.words[7]}
      />
    </node>
  </node>
));
