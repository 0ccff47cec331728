import { Component, type EditBox, type Node, type Prefab, stage, type Toggle } from "#engine";
import { DeadUnderItem } from "../../battle/view/monsters/DeadUnderItem.tsx";
import { MonsterItem } from "../../battle/view/monsters/MonsterItem.tsx";
import { st_monster } from "../../config/battle/st_monster.ts";

/** Seconds between two quick bursts of marks. */
const QUICK = 0.1;

const anyMonster = () => 1001 + Math.floor(6 * Math.random());

/** A crowd that walks down the screen, and marks of the dead all over it: how many of them does a device bear? */
export class LabelTest extends Component {
  monsterPar!: Node;
  numPar!: Node;
  deadPrefab!: Prefab;
  monsterPrefab!: Prefab;
  /** Seconds between two bursts of `createNum` marks. Besides there are quick ones, of `perSecond` marks. */
  intervalTime = 100;
  createNum = 1;
  perSecond = 1;
  perSecondT = 0;
  /** So many monsters come at a time. */
  createMonster = 3;
  /** All are of the kind `selMonsterId`. */
  chooseMonster!: Toggle;
  perSecondEditBox!: EditBox;
  createNumEditBox!: EditBox;
  intervalEditor!: EditBox;
  monsterEditor!: EditBox;
  chooseMonsterEditBox!: EditBox;
  selMonsterId = 1001;
  /** Views that rest, by the kind that they show. */
  monsterArea: Record<number, MonsterItem[]> = {};
  /** Who has arrived leaves an empty place. */
  walkMonster: (MonsterItem | null)[] = [];
  monsterTime = 0.5;
  /** The first monsters come at once. */
  monsterDelay = 1;
  deltaTime = 0;
  height = 0;

  override onLoad() {
    this.height = stage.height;
    const edit = (box: EditBox, value: number, done: () => void) => {
      box.text = `${value}`;
      box.onDone = done;
    };
    edit(this.createNumEditBox, this.createNum, () => this.setCreateNum());
    edit(this.intervalEditor, this.intervalTime, () => this.setInterval());
    edit(this.perSecondEditBox, this.perSecond, () => this.setPerSecond());
    edit(this.monsterEditor, this.createMonster, () => this.setMonster());
    edit(this.chooseMonsterEditBox, this.selMonsterId, () => this.setMonsterId());
    this.chooseMonster.onToggle = () => this.choseMonsterClick();
    this.choseMonsterClick();
  }

  setCreateNum() {
    this.createNum = Number(this.createNumEditBox.text);
  }
  setInterval() {
    this.intervalTime = Number(this.intervalEditor.text);
  }
  setPerSecond() {
    this.perSecond = Number(this.perSecondEditBox.text);
  }
  setMonster() {
    this.createMonster = Number(this.monsterEditor.text);
  }
  /** What isn't a monster's number is put back. */
  setMonsterId() {
    const id = Number(this.chooseMonsterEditBox.text);
    if (st_monster[id]) this.selMonsterId = id;
    else this.chooseMonsterEditBox.text = `${this.selMonsterId}`;
  }
  choseMonsterClick() {
    this.chooseMonsterEditBox.node.active = this.chooseMonster.isChecked;
  }

  override onUpdate(dt: number) {
    this.monsterDelay += dt;
    if (this.monsterDelay >= this.monsterTime) {
      this.monsterDelay = 0;
      this.createMons();
    }
    this.deltaTime += dt;
    if (this.deltaTime >= this.intervalTime) {
      this.deltaTime = 0;
      this.showLabel(this.createNum);
    }
    this.perSecondT += dt;
    if (this.perSecondT > QUICK) {
      this.perSecondT = 0;
      this.showLabel(this.perSecond);
    }
    this.walk();
  }

  private walk() {
    for (const [i, monster] of this.walkMonster.entries()) {
      if (!monster) continue;
      const y = 1 - monster.posY;
      monster.updatePos(monster.posX, y);
      if (y < this.height) continue;
      this.restingOf(monster.configId).push(monster);
      monster.node.active = false;
      this.walkMonster[i] = null;
    }
  }

  private restingOf(id: number) {
    this.monsterArea[id] ??= [];
    return this.monsterArea[id];
  }

  createMons() {
    for (let i = 0; i < this.createMonster; i++) {
      const id = this.chooseMonster.isChecked ? this.selMonsterId : anyMonster();
      const monster = this.restingOf(id).pop() ?? this.makeMonster(id);
      monster.node.active = true;
      monster.updatePos(720 * Math.random(), 0);
      this.walkMonster.push(monster);
    }
  }

  private makeMonster(id: number) {
    const monster = this.monsterPar.add(this.monsterPrefab.create()).get(MonsterItem);
    monster.initShow(id, id, 100);
    return monster;
  }

  /** Marks of one kind of monster, anywhere. They go by themselves. */
  showLabel(count: number) {
    const row = st_monster[anyMonster()];
    for (let i = 0; i < count; i++) {
      const mark = this.numPar.add(this.deadPrefab.create());
      mark.place(720 * Math.random(), 1280 * Math.random() - 1280);
      mark.get(DeadUnderItem).setData(row);
    }
  }
}
