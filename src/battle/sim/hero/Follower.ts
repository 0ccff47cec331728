import { st_follower } from "../../../config/followers/st_follower.ts";
import type { FollowerCardRow } from "../../../config/followers/st_follower_card.ts";
import type { FollowerEntry } from "../BattleInput.ts";
import { Board, PlayAttr } from "../enums.ts";
import { Point } from "../Point.ts";
import { StaticData } from "../StaticData.ts";
import { bLog } from "../Util.ts";
import type { PlayerData } from "./PlayerData.ts";
import { Skill } from "./Skill.ts";

/** A mercenary beside the hero. Its skill gains cards as the hero collects some. */
export class Follower {
  readonly _followerId: number;
  /** Caps the cards that it can have. */
  readonly _quality: number;
  readonly _cardCfgs: readonly FollowerCardRow[];
  readonly _cards: number[] = [];
  readonly _skill: Skill;
  readonly _pos: Point;

  constructor(entry: FollowerEntry, hero: PlayerData, x: number) {
    const row = st_follower[entry.config_id];
    this._followerId = entry.config_id;
    this._quality = row.quality;
    this._cardCfgs = StaticData.Instance.getFollowerData(row.skill) ?? [];
    this._skill = new Skill(
      row.skill,
      entry.skill_level || 1,
      hero._skillBookCDs.get(row.skill) ?? 0,
      hero.getAttr(PlayAttr.ATTR_SUB_CD),
    );
    this._pos = new Point(x, Board.PLAYERY);
  }

  get skill() {
    return this._skill;
  }
  get pos() {
    return this._pos;
  }
  getSkillCards() {
    return this._cards;
  }

  /** Unlocks what a hero with so many skill cards opens. The first row is the learn card, which every skill has. */
  updateCards(heroCards: number) {
    const added: number[] = [];
    for (const row of this._cardCfgs) {
      if (row.need_hero_skill_card === 1) continue;
      if (row.need_follower_grade > this._quality) break;
      if (heroCards >= row.need_hero_skill_card && !this._cards.includes(row.skill_card)) {
        this._cards.push(row.skill_card);
        added.push(row.skill_card);
      }
    }
    bLog("follower add cards:", added);
    if (added.length > 0) this._skill.addCards(added);
  }
}
