import { StaticActiveDragoncaveCardProxy as Cards } from "../../config/accessors/StaticActiveDragoncaveCardProxy.ts";
import { StaticActiveDragoncaveProxy } from "../../config/accessors/StaticActiveDragoncaveProxy.ts";

export enum GoldDragonType {
  WAITING,
  MINING,
  UPGRAGE,
  GOLD_CARD,
}

/** What the rows of `st_active_dragoncave` are for, from the first one. */
enum Slot {
  SLEEP,
  GOLD,
  NOISE,
  SILENCE,
  CRITICAL,
  CRITICAL_GOLD,
  EXTRA_HITS,
  BONUS,
  OFFER_EVERY = 18,
  MOST_OFFERS,
  GOLDEN_EVERY,
}
/** Of each mine, the slot with its gold in percent; its noise is in the next. */
const mineArgs = [10, 12, 14];
const BONUSES = 3;
const OFFERED = 3;
/** The dragon wakes somewhere below this part of its sleep. */
const LIGHT_SLEEP = 0.6;
/** The card adds to a slot. No other effect does anything. */
const ADD = 1;

const below = (count: number) => Math.floor(Math.random() * count);
const happens = (percent: number) => Math.random() * 100 < percent;

/** The rules of the dragon-cave game: gold is dug beside a sleeping dragon until it wakes, or the player has enough. */
export class GoldDragonManager {
  /** The values of the run, which cards change. */
  dragonData: number[] = [];
  getGoldNumber = 0;
  /** The dragon wakes when its sleep has fallen so far. */
  getUpVal = 0;
  atkCount = 0;
  normalCardCount = 0;
  /** From 1. */
  mineType = 1;
  normalCards: number[] = [];
  goldCards: number[] = [];
  /** The cards that were taken, and those on offer. */
  nowCards: number[] = [];
  selectCardsPool: number[] = [];
  status = GoldDragonType.WAITING;

  /** How much sleep is left. */
  get sleep() {
    return this.dragonData[Slot.SLEEP];
  }
  get deepestSleep() {
    return StaticActiveDragoncaveProxy.getDataById(Slot.SLEEP).init_val;
  }
  get isStirring() {
    return this.sleep <= LIGHT_SLEEP * this.deepestSleep;
  }
  get isAwake() {
    return this.sleep <= this.getUpVal;
  }

  /** A mine's gold and noise, in percent. */
  mine(type: number) {
    const slot = mineArgs[type - 1];
    return { gold: this.dragonData[slot], noise: this.dragonData[slot + 1] };
  }

  initData() {
    this.dragonData = StaticActiveDragoncaveProxy.getData().map(row => row.init_val);
    this.getGoldNumber = this.atkCount = this.normalCardCount = 0;
    this.getUpVal = LIGHT_SLEEP * Math.random() * this.sleep;
    this.normalCards = [...Cards.getNormalCard()];
    this.goldCards = [...Cards.getHighCard()];
    this.nowCards = [];
    this.selectCardsPool = [];
    this.status = GoldDragonType.WAITING;
    this.mineType = 1;
  }

  /** Digs once. Returns the gold that it brings; the noise may wake the dragon, and then everything is lost. */
  startMining() {
    const { dragonData: data } = this;
    const { gold, noise } = this.mine(this.mineType);
    this.status = GoldDragonType.MINING;
    this.atkCount++;
    const isCritical = happens(data[Slot.CRITICAL]);
    const extra = data[Slot.EXTRA_HITS];
    const hits = 1 + Math.floor(extra / 100) + Number(happens(extra % 100));
    const loudness = (80 + below(41)) / 100;
    data[Slot.SLEEP] -= data[Slot.NOISE] * (1 - data[Slot.SILENCE] / 100) * (noise / 100) * loudness;
    if (this.isAwake) {
      this.getGoldNumber = 0;
      return { gain: 0, isCritical };
    }
    let each = (data[Slot.GOLD] * gold) / 100;
    for (const bonus of data.slice(Slot.BONUS, Slot.BONUS + BONUSES)) each *= (100 + bonus) / 100;
    if (isCritical) each *= data[Slot.CRITICAL_GOLD] / 100;
    const gain = Math.floor(each * hits);
    this.getGoldNumber += gain;
    this.status = GoldDragonType.WAITING;
    if (this.normalCardCount < data[Slot.MOST_OFFERS] && this.atkCount % data[Slot.OFFER_EVERY] === 0) {
      this.normalCardCount++;
      this.offer(this.normalCards, GoldDragonType.UPGRAGE);
    }
    return { gain, isCritical };
  }

  /** Takes cards out of a pool to choose from: as many as there are, if they are few. */
  private offer(pool: number[], status: GoldDragonType) {
    while (pool.length && this.selectCardsPool.length < OFFERED)
      this.selectCardsPool.push(...pool.splice(below(pool.length), 1));
    if (this.selectCardsPool.length) this.status = status;
  }

  /** Takes a card of the offer, by its position. The others go back, and its successor joins them. */
  selectCard(position: number) {
    const isNormal = this.status === GoldDragonType.UPGRAGE;
    const pool = isNormal ? this.normalCards : this.goldCards;
    const [card] = this.selectCardsPool.splice(position, 1) as [number];
    pool.push(...this.selectCardsPool.splice(0));
    this.nowCards.push(card);
    const next = Cards.getNextCardById(card);
    if (next) pool.push(next);
    const { effect, arg1, arg2 } = Cards.getDataById(card);
    if (effect === ADD) this.dragonData[arg1 - 1] += arg2;
    this.status = GoldDragonType.WAITING;
    if (isNormal && this.normalCardCount % this.dragonData[Slot.GOLDEN_EVERY] === 0)
      this.offer(this.goldCards, GoldDragonType.GOLD_CARD);
  }
}
