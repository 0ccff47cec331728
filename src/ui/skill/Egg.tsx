import { Component, type Label, type Node, part, type Slot, Sprite } from "#engine";
import { CData } from "../../state/CData.ts";
import { propCount } from "../../state/rules/items.ts";
import { Box, Button, Price, RedDot, sizes, Text } from "../blocks/index.ts";
import { type Common, outer } from "../blocks/parts.ts";

/** Eggs of one kind in their nest: somebody knocks from within while there are any. */
export class Egg extends Component {
  egg!: Node;
  picture!: Sprite;
  num!: Label;
  red!: Node;
  item = 126;
  private time = 0;

  draw() {
    const count = propCount(CData.playerInfo, this.item);
    this.num.text = `x${count}`;
    this.red.active = count > 0;
    this.picture.color = count ? "#ffffff" : "#8a80a8";
  }

  override onLoad() {
    this.time = this.item % 7;
  }

  override onUpdate(dt: number) {
    this.time += dt;
    const knock = Math.max(0, Math.sin(this.time * 1.3) - 0.8) * 5;
    this.egg.angle = this.red.active ? 7 * knock * Math.sin(this.time * 26) : 0;
  }
}

export const Nest = ({
  index,
  free,
  price,
  ref,
  ...rest
}: Common & { index: number; free?: boolean; price?: boolean; ref?: Slot<Egg> }) => {
  const egg = part(Egg, { item: 125 + index }, ref);
  return (
    <node {...outer(rest, `egg_${index}`, { grow: 1, basis: 0, align: "center" }, egg)}>
      <node name="egg" layout={{ width: 160, height: 128 }} touchable>
        <node x={0} y={-34} width={96} height={100} anchor={[0.5, 0]} node={egg.egg}>
          <node
            x={0}
            y={50}
            width={94}
            height={94}
            use={part(Sprite, { picture: `item/${125 + index}`, keep: true }, egg.picture)}
          />
        </node>
        <node x={0} y={-34} width={152} height={58} use={part(Sprite, { picture: "pet/nest" })} />
      </node>
      <Box
        name="count"
        picture="ui/pill"
        layout={{
          pin: { right: 2, top: 0 },
          height: 40,
          minWidth: 62,
          padding: [0, 10],
          align: "center",
          justify: "center",
        }}
      >
        <Text name="num" size={sizes.least} layout={{ margin: { bottom: 4 } }} ref={egg.num} />
      </Box>
      <RedDot layout={{ pin: { left: 14, top: 4 } }} node={egg.red} />
      {free && (
        <Button
          name="BtnBuy"
          text="免费(2)"
          look="go"
          size="small"
          layout={{ width: 148, padding: { left: 8, right: 8, bottom: 8 } }}
        />
      )}
      {price && (
        <Button name="Button_buy" look="go" size="small" layout={{ width: 148 }}>
          <Price name="layout" picture="item/2" amount="x200" />
        </Button>
      )}
    </node>
  );
};
