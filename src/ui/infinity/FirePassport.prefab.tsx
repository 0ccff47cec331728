import { part, prefab, Skeleton, Sprite } from "#engine";
import { Figure, Float, Stage, Stand, share, TimeLeft, Title, whole } from "../../blocks/index.ts";
import { ClaimAll } from "../passports/parts.tsx";
import { Week } from "../passports/Week.tsx";
import { InfinityPassprotPanel } from "./InfinityPassprotPanel.ts";

export default prefab("GameUI", "stagePanel/fire/FirePassport", InfinityPassprotPanel, panel => (
  <node layout={whole}>
    <Stage picture="infinity/BG" layout={share}>
      <Stand name="seer" tall={540} below={40} most={1.3} layout={{ pin: { left: 0, right: 0, top: 118, bottom: 0 } }}>
        <Figure path="light/shine7" y={230} scale={1.5} />
        <node name="hero" x={0} y={110} scale={1.1} use={part(Skeleton, {}, panel.seer)} />
        <node name="circle" x={0} y={20} width={480} height={160} use={part(Sprite, { picture: "infinity/circle" })} />
        <node
          name="orb"
          x={0}
          y={96}
          width={210}
          height={210}
          use={[part(Sprite, { picture: "event/orb", keep: true }), part(Float, { up: 6, seconds: 3.5 })]}
        />
      </Stand>
      <Title text="圣物战令" layout={{ margin: { top: 32 } }} />
      <TimeLeft layout={{ pin: { left: 14, top: 130 } }} ref={panel.downLab} />
    </Stage>
    <Week
      badge={night => `ui/moon/${night}`}
      hint="高级圣物战令持续期间，可自选圣物召唤"
      cells={panel.cells}
      buy={panel.buyClick}
      cost={panel.costLab}
      lock={panel.buyLock}
      owned={panel.buyUnlock}
    />
    <node name="foot" layout={{ align: "center", padding: { top: 8, bottom: 40 } }}>
      <ClaimAll node={panel.getNode} tap={panel.getClick} />
    </node>
  </node>
));
