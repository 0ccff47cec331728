import { Component, type Label, type Sprite } from "#engine";
import { colours, short } from "../../blocks/index.ts";
import { fitName } from "../../cells/fitName.ts";
import { StaticMainChapterProxy } from "../../config/accessors/StaticMainChapterProxy.ts";
import { shell } from "../../core/Shell.ts";
import { ask } from "../../net/ask.ts";
import { Rank, type RankData } from "../../proto/gen/pro_rank_pb.ts";
import { CData } from "../../state/CData.ts";

const medals = [colours.gold, "#eaf0ff", "#ffb880"] as const;
const grounds = (rank: number) => (rank === 1 ? "1" : rank <= 3 ? "2~3" : rank <= 10 ? "4~10" : "10+");

/** Somebody in a ranking. */
export type RankEntry = Pick<RankData, "name" | "icon" | "score" | "rank"> & { playerId?: number; level?: number };

function nobody(): RankEntry {
  const { name, icon } = CData.playerInfo.player;
  return { name, icon, score: 0, rank: 0 };
}

/** One place of a ranking. The main stages, the infinity mode and the element tower share it. */
export class RankCell extends Component {
  bg!: Sprite;
  heroIcon!: Sprite;
  nameLabel!: Label;
  stageLabel!: Label;
  rankLabel!: Label;
  playerIdx = 0;
  data?: RankEntry;

  updateInfo(entry: RankEntry, _index?: number) {
    this.fill(entry, StaticMainChapterProxy.getStagesById(entry.score)?.chapter_name ?? "-");
  }
  /** Without an entry: the player himself, who hasn't taken part yet. */
  updateInfinityInfo(entry = nobody(), _index?: number) {
    this.fill(entry, short(entry.score));
  }
  updateElmInfo(entry = nobody()) {
    this.fill(entry, `${entry.score}关`);
  }

  /** Shows what the player in this place fights with. */
  descClick() {
    const { data, playerIdx: playerId } = this;
    if (!data?.score || !playerId) return;
    ask(Rank.method.getPlayerBattleData, { playerId }, ({ data: worn }) => {
      if (!worn) return;
      const { name, level = 1 } = data;
      shell.showTopPanel("common/PlayerDesc", card => card.updateInfo({ ...worn, name, level, heroStar: worn.star }));
    });
  }

  /** Who hasn't taken part yet has no place. */
  private fill(entry: RankEntry, score: string) {
    const { playerId = 0, name, icon, rank } = entry;
    this.data = entry;
    this.playerIdx = playerId;
    this.bg.picture = `rank/bottom_ranking_${grounds(entry.score ? rank || 101 : 101)}`;
    this.heroIcon.picture = `hero_icon/${icon || 6001}`;
    this.stageLabel.text = entry.score ? score : "-";
    fitName(this.nameLabel, name);
    this.rankLabel.text = !entry.score ? "-" : rank && rank <= 100 ? String(rank) : "100+";
    this.rankLabel.color = medals[rank - 1] ?? colours.white;
  }
}
