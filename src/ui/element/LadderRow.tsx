import { part, Skeleton, Sprite } from "#engine";
import { colours, Icon, Milestone, sizes, Text } from "../../blocks/index.ts";

/** A step with a long caption, which stands above its text. */
export const LadderRow = ({ sign, help = false }: { sign: string; help?: boolean }) => {
  const step = part(Milestone);
  const half = (i: number, name: "unlock" | "lock") => {
    const isReached = name === "unlock";
    return (
      <node
        name={name}
        layout={{ pin: { left: 0, right: 0, top: 4, bottom: 4 } }}
        node={step[name]}
        hidden={!isReached}
      >
        <node
          name="bottom_skillinfo"
          layout={{ grow: 1, gap: 4, padding: { left: 100, right: 70, bottom: 4 }, justify: "center" }}
          use={part(Sprite, { picture: isReached ? "ui/row" : "ui/sunk" })}
        >
          <Icon
            name="sign"
            picture={sign}
            size={76}
            color={isReached ? "#ffffff" : "#4a4380"}
            layout={{ pin: { left: 14, top: 13 } }}
            {...(isReached && { node: step.badge })}
          />
          <node name="icon_skilllevel" layout={{ row: true, gap: 6, height: 30, align: "center" }}>
            <Text
              name="text"
              size={sizes.small}
              color={isReached ? colours.gold : colours.soft}
              ref={step.captions[i]}
            />
            {help && (
              <node
                name="btn_enlarge"
                layout={{ width: 64, height: 64, margin: [-17, 0], align: "center", justify: "center" }}
                touchable
                node={step.enlarges[i]}
              >
                <Icon picture="sign/help" size={30} />
              </node>
            )}
          </node>
          <Text
            name="text"
            size={sizes.least}
            color={isReached ? colours.white : colours.soft}
            wrap
            ref={step.texts[i]}
          />
          {isReached && <node name="flash" x={0} y={0} hidden use={part(Skeleton, {}, step.flash)} />}
          <Icon
            name="mark"
            picture={isReached ? "sign/check" : "sign/lock"}
            size={46}
            layout={{ pin: { right: 16, top: 28 } }}
          />
        </node>
      </node>
    );
  };
  return (
    <node name="step" layout={{ height: 112 }} use={step}>
      {half(0, "unlock")}
      {half(1, "lock")}
    </node>
  );
};
