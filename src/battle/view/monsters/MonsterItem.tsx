import { Material, type Node, type Point, type Puppet, part, Skeleton } from "#engine";
import { st_buff } from "../../../config/battle/st_buff.ts";
import { type MonsterRow, st_monster } from "../../../config/battle/st_monster.ts";
import { FEvent } from "../../../core/FEvent.ts";
import { monsters } from "../../../core/figures/monsters.ts";
import { Board } from "../../sim/enums.ts";
import { BattleEvent } from "../BattleEvent.ts";
import { BattleManager } from "../BattleManager.ts";
import { FightType } from "../FightType.ts";
import { enterView } from "../Pool.ts";
import { PooledView } from "../PooledView.ts";
import { BossHpBar } from "./BossHpBar.tsx";
import { paces, plain, Show, type Sign, signs, type Tint, tints } from "./buffLooks.ts";
import { Jolt } from "./Jolt.ts";

/** Between these heights monsters appear before the trees, in the simulation's pixels. */
const TREES = 20;
const OPEN = 90;

/** A monster on the field. It decides nothing: the playback moves it, and it tells the screen of hits and its death. */
export class MonsterItem extends PooledView {
  sp!: Skeleton;
  /** The enemy of the simulation that it shows, or has shown last. */
  id = 0;
  configId = 0;
  cfg!: MonsterRow;
  hp = 0;
  maxHp = 0;
  monsterHeight = 25;
  isBoss = false;
  posX = 0;
  posY = 0;
  hpbarItem: BossHpBar | null = null;
  /** How fast it moves now: the battle's speed, and what buffs make of it. */
  curSpeed = 1;
  rageSpeed = 1;
  /** In the order in which they came; one may stand twice. */
  buffIds: number[] = [];
  private showTypes: number[] = [];
  private worn = new Map<Show, Node>();
  private effectMaterial = new Material();
  private tint = plain;
  private jolt!: Jolt;

  override onLoad() {
    this.sp.material = this.effectMaterial;
    this.jolt = new Jolt(this.sp);
  }

  initShow(id: number, configId: number, hp: number, boss = false) {
    this.begin();
    this.id = id;
    this.configId = configId;
    this.cfg = st_monster[configId];
    this.hp = this.maxHp = hp;
    this.monsterHeight = this.cfg.model_size_h;
    this.curSpeed = this.rageSpeed = 1;
    this.showFigure();
    this.isBoss = boss;
    if (boss) this.wearBar();
  }

  private showFigure() {
    const { model } = this.cfg;
    this.bring(`assets/spine/${model}/${model}`, figure => this.initSpine(figure));
  }

  initSpine(figure: Puppet) {
    const { sp } = this;
    sp.puppet = figure;
    this.curSpeed = BattleManager.instance.gameRate;
    this.setSpeed();
    sp.onComplete = animation => {
      if (animation === "attack1") sp.play("idle1", true);
    };
    sp.play(sp.has("move1") ? "move1" : "idle1", true);
    sp.advance(0.1);
  }

  private wearBar() {
    const { model_size_w, model_size_h } = this.cfg;
    const width = 0.95 * model_size_w;
    this.hpbarItem = BossHpBar.create(width);
    this.node.add(this.hpbarItem.node.place(-width / 2, model_size_h));
    this.showHp();
  }

  private showHp() {
    this.hpbarItem?.updateHp(this.hp, this.maxHp);
  }

  updateSibling(index: number) {
    this.node.siblingIndex = index;
  }

  // ---- How it moves

  /** There it stands and strikes: what comes and goes of its buffs doesn't make it walk. */
  private get isAtWall() {
    return -this.posY >= Board.WALLY - this.cfg.attack_range;
  }
  private get isFrozen() {
    return this.showTypes.includes(Show.FROZEN);
  }

  setSpeed() {
    if (this.isFrozen) return;
    this.curSpeed = BattleManager.instance.gameRate * this.rageSpeed;
    this.sp.timeScale = this.curSpeed;
  }
  resume() {
    if (!this.isFrozen) this.sp.timeScale = this.curSpeed;
  }
  pause() {
    this.sp.timeScale = 0;
  }

  attack() {
    this.change("attack1", false);
  }
  doIdle() {
    if (!this.isFrozen) this.change("idle1", true);
  }
  doMove() {
    if (!this.isFrozen) this.change("move1", true);
  }
  private change(animation: string, loop: boolean) {
    if (this.sp.animation !== animation && this.sp.has(animation)) this.sp.play(animation, loop);
  }

  /** A lane of a duel changes hands. */
  pvpChange(own: boolean) {
    const { sp } = this;
    sp.onComplete = () => {
      sp.onComplete = null;
      sp.play(own ? "idle1" : "idle2", true);
    };
    sp.play(own ? "change2" : "change1");
  }

  updatePos(x: number, y: number) {
    this.posX = x;
    this.posY = -y;
    this.node.place(x, -y);
    if (y < OPEN || this.node.opacity < 255)
      this.node.opacity = this.isInTheOpen ? 255 : (255 * (y - TREES)) / (OPEN - TREES);
  }
  /** The dragon comes from above; all others step out of the trees at the field's upper edge. */
  private get isInTheOpen() {
    return BattleManager.instance.fightType === FightType.DRAGON;
  }
  /** Pushed back, or drawn somewhere. */
  hitBack({ x, y }: Point) {
    this.jolt.fling(x - this.posX, -y - this.posY);
    this.updatePos(x, y);
  }
  transmit({ x, y }: Point) {
    this.updatePos(x, y);
  }

  // ---- What happens to it

  private get place() {
    const { x, y } = this.node;
    return { x, y };
  }

  doMiss() {
    FEvent.inst.emit(BattleEvent.DO_MONSTER_MISS, this.place);
  }
  doBlock() {
    FEvent.inst.emit(BattleEvent.DO_MONSTER_BLOCK, this.place);
  }

  /** A hit. `report` is false when its number is shown in another way. Returns the hit points that are left. */
  subHp(sub: number, hp: number, crit: boolean, report = true) {
    if (report) FEvent.inst.emit(BattleEvent.DO_MONSTER_HURT, this.place, sub, crit);
    this.hp = hp;
    // Listeners run at once: after this the view may be in the pool again.
    if (hp <= 0) FEvent.inst.emit(BattleEvent.DO_MONSTER_DEAD, this.id);
    else {
      this.jolt.hit();
      this.showHp();
    }
    return hp;
  }

  addHp(add: number, hp: number) {
    FEvent.inst.emit(BattleEvent.DO_MONSTER_ADD_HP, this.place, add);
    this.hp = hp;
    this.showHp();
  }

  /** A buff burns or heals it. */
  buffEffect(_buffId: number, sub: number, add: number, hp: number) {
    if (sub > 0) {
      FEvent.inst.emit(BattleEvent.DO_MONSTER_HURT, this.place, sub, false);
      this.hp = hp;
      if (hp <= 0) FEvent.inst.emit(BattleEvent.DO_MONSTER_DEAD, this.id);
      else this.showHp();
    }
    if (add > 0) {
      FEvent.inst.emit(BattleEvent.DO_MONSTER_ADD_HP, this.place, add, false);
      this.hp = hp;
      this.showHp();
    }
  }

  override onUpdate(dt: number) {
    this.jolt.advance(dt, this.tint.pale);
  }

  // ---- Buffs

  addBuff(buffId: number) {
    this.buffIds.push(buffId);
    this.refresBuff();
  }
  removeBuff(buffId: number) {
    const at = this.buffIds.indexOf(buffId);
    if (at >= 0) this.buffIds.splice(at, 1);
    this.refresBuff();
  }

  /** Shows what the buffs do. Only a sign that is new stops the monster and gives it its colour. */
  refresBuff() {
    const buffs = this.buffIds.map(id => st_buff[id]);
    const now = buffs.map(buff => buff.show_type);
    const before = this.showTypes;
    const isNew = (type: Show) => now.includes(type) && !before.includes(type);
    for (const [type, sign] of signs) {
      if (isNew(type)) this.wear(type, sign);
      else if (!now.includes(type)) this.takeOff(type);
    }
    const isStopped = [Show.FROZEN, Show.PALSY, Show.STUN].some(isNew);
    const pace = buffs.reduce((sum, buff) => sum + (paces[buff.buff_type] ?? 0) * buff.arg1, 100);
    const [, tint] = tints.findLast(([type]) => isNew(type)) ?? [];

    const isFreezing = isNew(Show.FROZEN);
    this.showTypes = now;
    this.rageSpeed = isStopped ? 0 : pace / 100;
    this.setSpeed();
    if (isFreezing) this.pause();
    else if (isStopped) this.doIdle();
    else if (!this.isAtWall) this.doMove();
    this.paint(tint ?? plain);
  }

  private paint(tint: Tint) {
    this.tint = tint;
    this.effectMaterial.fixColor = tint.color;
    this.effectMaterial.flash = tint.pale;
  }

  private wear(type: Show, { take, width, height, lift, behind, above }: Sign) {
    const { model, model_size_w, model_size_h } = this.cfg;
    const node = take();
    node.scale = model_size_w / width;
    node.place(0, model_size_h * height + lift + this.sp.jointOf("all").y); // flyers wear theirs in the air
    this.node.add(node, behind ? 0 : undefined);
    // The box that is hit is smaller than the figure, more so with some than with others.
    const figure = node.at("figure");
    figure.scale = (monsters[Number(model)]?.size ?? model_size_w) / model_size_w;
    figure.y = above ? (this.sp.top - node.y) / node.scale : 0;
    const sp = figure.at("sp").get(Skeleton);
    sp.timeScale = type === Show.FIRE ? 0.8 + 0.4 * Math.random() : 1;
    sp.play("idle1", true);
    this.worn.set(type, node);
  }
  private takeOff(type: Show) {
    this.worn.get(type)?.detach();
    this.worn.delete(type);
  }

  /** Puts the mark of a pet's skill, which lies in another layer, over the monster. */
  addPetHurt(mark: Node) {
    const { x, y } = this.node;
    mark.scale = this.cfg.model_size_w / 200;
    mark.place(x, y + this.cfg.model_size_h / 2);
  }

  // ---- Its end

  onDead() {
    if (this.isBoss) FEvent.inst.emit("CameraShake");
    this.reset();
  }
  dispear() {
    this.reset();
  }

  /** Keeps its number and place: the rest of the hit that killed it is still shown there. */
  override reset(destroy = false) {
    const { node, sp } = this;
    node.angle = 0;
    sp.onComplete = null;
    sp.puppet = null;
    this.jolt?.reset(); // none before it has been on the field
    this.paint(plain);
    this.hpbarItem?.node.destroy();
    this.hpbarItem = null;
    this.isBoss = false;
    this.buffIds = [];
    this.showTypes = [];
    for (const type of [...this.worn.keys()]) this.takeOff(type);
    super.reset(destroy);
  }
}

enterView("monsterItem", "MonsterItem", MonsterItem, monster => (
  <node>
    <node name="spContainer" use={part(Skeleton, {}, monster.sp)} />
  </node>
));
