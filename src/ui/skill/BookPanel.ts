import {
  Component,
  type Label,
  type Node,
  type RecyclingList,
  type Skeleton,
  type Sprite,
  type ToggleGroup,
} from "#engine";
import { StaticMonsterProxy } from "../../config/accessors/StaticMonsterProxy.ts";
import { shell } from "../../core/Shell.ts";
import type { Horde } from "./Horde.tsx";
import { homeOf, presentMonster } from "./habitats.ts";

const ORDINARY = 1;
const BOSS = 2;
/** Of a case. Who flies higher comes down. */
const FLOOR = -48;
const CEILING = 86;

/** A monster in its case. */
export class BookCell extends Component {
  ground!: Sprite;
  sp!: Skeleton;
  nameLabel!: Label;

  draw(monster: number) {
    this.ground.picture = `book/${homeOf(monster)}`;
    this.nameLabel.text = StaticMonsterProxy.getMonsterById(monster).monster_name;
    presentMonster(this.sp, monster);
    const { node, top } = this.sp;
    node.y = Math.min(FLOOR, CEILING - top * node.scale);
  }
}

/** The handbook: a cabinet of living monsters, and their host on its way. */
export class BookPanel extends Component {
  sky!: Sprite;
  horde!: Horde;
  tabs!: ToggleGroup;
  list!: RecyclingList;
  type = ORDINARY;
  monsters: number[] = [];

  override onLoad() {
    this.tabs.onCheck = (_, tab) => {
      this.type = tab ? BOSS : ORDINARY;
      this.refresh();
    };
    this.refresh();
  }

  refresh() {
    const shown = Object.values(StaticMonsterProxy.getAll()).filter(row => row.book_show && row.type === this.type);
    this.monsters = shown.map(row => row.config_id);
    const isBoss = this.type === BOSS;
    this.sky.picture = `battle/${isBoss ? "lair" : "meadow"}`;
    if (isBoss) this.horde.march(this.monsters, 5, 26, 0.85);
    else this.horde.march(this.monsters, 9, 16, 1.1);
    this.list.show(this.monsters.length, (item, i) => this.refreshSingleMonster(item, i));
  }

  refreshSingleMonster(item: Node, index: number) {
    const monster = this.monsters[index];
    item.get(BookCell).draw(monster);
    item.onTap(() => shell.showTopPanel("common/MonsterDesc", panel => panel.updateInfo(monster)));
  }
}
