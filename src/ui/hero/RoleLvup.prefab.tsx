import { part, prefab } from "#engine";
import { CellIcon, Cost, Ladder, Raise, Rising, Showcase, Window, WorthRow } from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { HeroLvUpPanel } from "./HeroLvUpPanel.ts";

export default prefab("GameUI", "equipPanel/RoleLvup", HeroLvUpPanel, panel => (
  <Window title="英雄升级" close="btn_back" height="88%" backdrop="back" use={part(UiOpenAnim)}>
    <Showcase figure={panel.figure} ground={panel.ground}>
      <CellIcon size={104} layout={{ pin: { left: 26, bottom: 28 } }} ref={panel.icon} />
      <Rising ref={panel.level} />
    </Showcase>
    <WorthRow ref={panel.worth} />
    <Ladder step="RoleLevelItem" ref={panel.ladder} />
    <Cost exact="needed" ref={panel.cost} />
    <Raise one={panel.lvUpClick} all={panel.lvAllClick} ref={panel.ways} />
  </Window>
));
