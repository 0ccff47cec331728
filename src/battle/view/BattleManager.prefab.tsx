import { prefab } from "#engine";
import { BattleManager } from "./BattleManager.ts";
import "./views.ts";

export default prefab("Battle", "BattleManager", BattleManager, () => <node />);
