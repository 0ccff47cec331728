/*
 * Builds the trial screen: four pages on top of each other, with a tab bar at the bottom that
 * picks one. The layout hands its nodes to the slots of `Trials` and `LabelTest`, which put the
 * moving things into them when they load. The crowd page has its own inputs, and the other pages
 * offer little more than empty places for bolts, beams and numbers.
 */
import { bundle, Drawing, type EditBox, part, prefab, Skeleton, type Slot } from "#engine";
import { Box, centred, Input, share, sizes, TabBar, Text, Toggle, whole } from "../../blocks/index.ts";
import { LabelTest } from "./LabelTest.ts";
import { LightenItemTest } from "./LightenItem.tsx";
import { Trials } from "./Trials.ts";

/**
 * A caption beside a numeric input. The input keeps 110 of the width and the caption wraps in what
 * is left. `box` is the slot through which `LabelTest` reads and writes the text.
 */
const Amount = ({ text, box }: { text: string; box: Slot<EditBox> }) => (
  <node layout={{ ...share, row: true, gap: 12, align: "center" }}>
    <Text text={text} size={sizes.small} wrap align="left" layout={share} />
    <Input numeric maxLength={4} layout={{ width: 110 }} ref={box} />
  </node>
);

const line = { row: true, gap: 24, align: "center" } as const;
/**
 * Without a size and pinned to the top left, so that children count from that corner. `LabelTest`
 * relies on it: marks get x from 0 to 720 and y from -1280 to 0, which is downward.
 */
const corner = { pin: { left: 0, top: 0 }, width: 0, height: 0 };

/**
 * The order of `pages` must be that of the tabs, because `Trials` shows the page whose index was
 * checked. Page 0 is the one that isn't hidden at first. The number of places matters too: three
 * beams for the three looks in `roll`, and four numbers with names for the four animations of
 * `jumps`. One more of either there needs one more here.
 */
export default prefab("devtools", "Trials", Trials, trials => {
  const view = (name: string) => bundle("Battle").prefab(`Prefab/effect/${name}`)!;
  // Made before the tree, as the nodes below fill its slots.
  const crowd = part(LabelTest, { deadPrefab: view("DeadUnderItem"), monsterPrefab: view("MonsterItem") });
  const steady = part(LightenItemTest, {}, trials.steady);
  const meadow = { pieces: [{ name: "ground", picture: "battle/meadow" }], animations: {} };
  return (
    <node layout={whole}>
      <node name="crowd" layout={whole} node={trials.pages[0]} use={crowd}>
        <node name="ground" layout={corner} use={part(Skeleton, { puppet: meadow })} />
        <node name="marks" layout={corner} node={crowd.numPar} />
        <node name="monsters" layout={corner} node={crowd.monsterPar} />
        <Box
          name="numbers"
          picture="ui/panel"
          layout={{ pin: { left: 16, right: 16, bottom: 96 }, gap: 8, padding: [20, 28] }}
        >
          <node layout={line}>
            <Amount text="每次怪物数" box={crowd.monsterEditor} />
            <Amount text="每0.1秒痕迹数" box={crowd.perSecondEditBox} />
          </node>
          <node layout={line}>
            <Amount text="每轮间隔（秒）" box={crowd.intervalEditor} />
            <Amount text="每轮痕迹数" box={crowd.createNumEditBox} />
          </node>
          <node name="kind" layout={line}>
            <Toggle text="指定怪物" layout={share} ref={crowd.chooseMonster} />
            <Input numeric maxLength={4} layout={share} ref={crowd.chooseMonsterEditBox} />
          </node>
        </Box>
      </node>
      <node name="lightning" layout={{ ...whole, ...centred }} node={trials.pages[1]} hidden>
        <node name="bolts" layout={{ width: 0, height: 0 }} node={trials.bolts}>
          <node name="steady" use={[part(Drawing), steady]} />
        </node>
      </node>
      <node name="beams" layout={{ ...whole, row: true }} node={trials.pages[2]} hidden>
        {[0, 1, 2].map(i => (
          <node layout={{ ...share, ...centred }}>
            <node layout={{ width: 0, height: 0 }} node={trials.beams[i]} />
          </node>
        ))}
      </node>
      <node name="jumps" layout={{ ...whole, ...centred, gap: 140 }} node={trials.pages[3]} hidden>
        {[0, 1, 2, 3].map(i => (
          <node layout={{ align: "center", gap: 40 }}>
            <node layout={{ width: 0, height: 0 }} node={trials.numbers[i]} />
            <Text ref={trials.names[i]} />
          </node>
        ))}
      </node>
      <TabBar
        tabs={{ crowd: "怪物群", lightning: "闪电", beams: "光束", jumps: "跳字" }}
        layout={{ pin: { left: 0, right: 0, bottom: 12 } }}
        ref={trials.tabs}
      />
    </node>
  );
});
