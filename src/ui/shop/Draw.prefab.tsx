import { Cover, part, prefab, Skeleton, Sprite } from "#engine";
import { CellIcon, sizes, Text, whole } from "../../blocks/index.ts";
import { DrawMoment } from "./DrawMoment.ts";
import { FloorSeal } from "./Seal.tsx";

/** Both rooms are placed by the spot where their stage is: the middle of the screen, a little below. */
export default prefab("GameUI", "shopPanel/draw", DrawMoment, draw => (
  <node tap={draw.end} layout={{ ...whole, align: "center", justify: "center" }} touchable use={part(Cover)}>
    <node name="middle" layout={{ width: 0, height: 0, margin: { top: 90 } }} node={draw.middle}>
      <node
        name="vault"
        x={0}
        y={218}
        scale={1.7}
        width={720}
        height={660}
        node={draw.vault}
        use={part(Sprite, { picture: "shop/vault" })}
      >
        <node x={0} y={-480} width={720} height={310} use={part(Sprite, { picture: "ui/white", color: "#2a1f60" })} />
      </node>
      <node
        name="treasury"
        x={0}
        y={430}
        scale={1.5}
        width={720}
        height={1070}
        hidden
        node={draw.treasury}
        use={part(Sprite, { picture: "shop/treasury" })}
      >
        <node x={0} y={-680} width={720} height={300} use={part(Sprite, { picture: "ui/white", color: "#5a1c3e" })} />
      </node>
      <node
        name="dusk"
        x={0}
        y={0}
        width={1200}
        height={2000}
        opacity={0}
        node={draw.dusk}
        use={part(Sprite, { picture: "ui/white", color: "#120a30" })}
      />
      <FloorSeal y={-150} size={740} ref={draw.seal} />
      <node name="light" x={0} y={60} use={part(Skeleton, {}, draw.light)} />
      <node name="who" x={0} y={-160} scale={2.7} use={part(Skeleton, {}, draw.who)} />
      <node name="chest" x={0} y={-30} width={340} height={340} use={part(Sprite, { keep: true }, draw.chest)} />
      <node
        name="prize"
        x={0}
        y={20}
        width={250}
        height={250}
        opacity={0}
        use={part(Sprite, { keep: true }, draw.prize)}
      />
      <CellIcon name="other" size={104} x={0} y={0} hidden node={draw.pattern} />
    </node>
    <node name="flash" layout={whole} opacity={0} use={part(Sprite, { picture: "ui/white" }, draw.flash)} />
    <node
      name="name"
      layout={{
        pin: { bottom: "12%" },
        height: 96,
        minWidth: 480,
        padding: [0, 60],
        align: "center",
        justify: "center",
      }}
      opacity={0}
      node={draw.ribbon}
      use={part(Sprite, {}, draw.plate)}
    >
      <Text name="text" size={sizes.title} ref={draw.nameLab} />
    </node>
  </node>
));
