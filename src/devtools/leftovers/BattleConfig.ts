import { GameAssetManager } from "../../core/GameAssetManager.ts";
import { log } from "../../core/log.ts";

interface BoardObject {
  anchor: { x: number };
  size?: number;
}
interface BoardMonster {
  id: number;
}

const Board = { WIDTH: 8, HEIGHT: 11, SIDE: 48 };
const Canvas = { width: 400, height: 700 };
const Offset = { x: (Canvas.width - Board.WIDTH * Board.SIDE) / 2, y: 5 };
const GameRect = {
  left: Offset.x,
  top: Offset.y,
  right: Board.WIDTH * Board.SIDE + Offset.x,
  bottom: Board.HEIGHT * Board.SIDE + Offset.y,
};

/** The board game: balls fly over a board of cells and hit what stands there. */
export class BattleConfig {
  static readonly CmdType = {
    CREATE_BALL: 1,
    COLLIDE: 2,
    ROLE_SKILL: 3,
    ENEMY_SKILL: 4,
    REMOVE_SKILL: 5,
    SKILL_EFFECT: 6,
    ENEMY_MOVE: 7,
    SKILL_READY: 8,
    PUSH: 11,
    ROUND_END: 12,
    WIN: 13,
    LOSE: 14,
  } as const;
  static readonly ColorSet = { LineSolid: "#00aa11", LineDash: "#ebbef7" } as const;
  static readonly SkillType = {
    BALL_ADD: 1,
    RANGE_TRIGGER: 2,
    ROUND_DAMAGE: 3,
    SOLID_BLOCK: 4,
    DASH_BLOCK: 5,
    BALL_THROUGH: 6,
    DEAD_TRIGGER: 7,
  } as const;
  static readonly StageEvent = { DEAD_CALL: 1, HIT_MOVE: 2, HIT_CHANGE: 3, ROUND_MOVE: 4 } as const;
  static readonly EvtType = { CALL_ENEMY: 1, ENEMY_MOVE: 2, SKILL_TRIGGER: 3, ROTATE: 4 } as const;
  static readonly OpType = { BALL: 1, SKILL: 2 } as const;
  /** In cells, and a cell's pixels. */
  static readonly Board = Board;
  static readonly Canvas = Canvas;
  static readonly Offset = Offset;
  static readonly GameRect = GameRect;
  /** The uppermost row stays free of enemies. */
  static readonly EnemyRect = { ...GameRect, top: GameRect.top + Board.SIDE };

  static config = {
    stage_monsters: null as Map<number, unknown> | null,
    enemys: [] as unknown[],
    objects: null as Record<string, BoardObject> | null,
    monsters: null as BoardMonster[] | null,
    roles: null as unknown,
    stage: null as unknown,
  };

  /** The board's y grows downward, the screen's upward. */
  static lx = (v: number) => v;
  static ly = (v: number) => -v;
  static rx = (v: number) => v;
  static ry = (v: number) => -v;

  static getMonster(id: number) {
    return BattleConfig.config.monsters?.find(monster => monster.id === id);
  }

  /** Fails when the board's tables aren't among the resources; then `done` isn't called. */
  static async loadData(done: () => void) {
    const { config } = BattleConfig;
    const assets = GameAssetManager.instance;
    const table = async <T>(name: string) =>
      (await assets.loadBundleAsset("resources", `config/${name}`)) as unknown as T;

    await assets.loadBundleAllAsset("resources", (ready, total) =>
      log(`loading……${Math.floor((100 * ready) / total)}%`),
    );
    log("GameUI bundle loadDir complete");
    config.objects = await table<Record<string, BoardObject>>("object");
    for (const object of Object.values(config.objects)) object.size = (2 * object.anchor.x) / Board.SIDE;
    config.monsters = await table("monster");
    config.roles = await table("role");
    config.stage = await table("stage");
    config.stage_monsters = new Map();
    done();
  }
}
