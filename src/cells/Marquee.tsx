import { type FlexStyle, part, Sprite } from "#engine";
import { Icon, Rich, sizes, Text } from "../blocks/index.ts";
import { MARGIN, MarqueesUI } from "./MarqueesUI.ts";

/** The banner over the stages and over battles. Without news it isn't seen. */
export const Marquee = ({ layout }: { layout: FlexStyle }) => {
  const banner = part(MarqueesUI);
  return (
    <node
      name="marquee"
      layout={{
        self: "center",
        height: 40,
        maxWidth: "100%",
        padding: [0, MARGIN],
        align: "center",
        justify: "center",
        ...layout,
      }}
      clips
      use={[part(Sprite, { picture: "ui/shade", color: "#1d164099" }), banner]}
    >
      <node name="equip" layout={{ row: true, gap: 6, align: "center" }} node={banner.equipNode}>
        <Icon picture="sign/notice" size={30} />
        <Rich name="text" size={sizes.least} wrap={false} ref={banner.equipLab} />
        <Text name="colorful" size={sizes.small} color="#ff8ad8" ref={banner.colorfulLabel} />
      </node>
      <Text name="notice" size={sizes.least} node={banner.notice} ref={banner.noticeLab} />
    </node>
  );
};
