import { st_skill } from "../../../config/battle/st_skill.ts";
import { st_skill_sound } from "../../../config/battle/st_skill_sound.ts";
import { AudioManager } from "../../../core/AudioManager.ts";
import type {
  EffectRecord,
  SkillEffectCmd,
  SkillEffectMoveCmd,
  SkillEffectPrevCmd,
  UseSkillCmd,
} from "../../sim/BattleCmd.ts";
import { Board, SkillType } from "../../sim/enums.ts";
import type { BattleManager } from "../BattleManager.ts";
import type { BattleScreen } from "../BattleScreen.ts";
import type { Phoenix } from "../effects/contracts.ts";
import type { EffectView } from "../effects/EffectView.ts";
import { onField } from "../onField.ts";
import { swingStaff } from "./casters.ts";

const SILENT = "0";
const FIRST_PET_SKILL = 9001;
/** Meteors begin their fall so far above the place that they hit. */
const FALL = 400;

export function cast({ skillId }: UseSkillCmd, panel: BattleScreen) {
  swingStaff(skillId, panel);
  const sound = st_skill_sound[skillId]?.shoot_sound_effect ?? SILENT;
  if (sound !== SILENT) AudioManager.inst.playOneShot(`sound/${sound}`);
}

/** How an effect of a skill comes onto the field. */
interface Entrance {
  take(manager: BattleManager): EffectView;
  /** Where it is placed: by itself, or at the record's place when left out. */
  place?: ((record: EffectRecord) => { x: number; y: number }) | null;
  under?: boolean;
  /** Nothing that happens later concerns it: it ends by itself. */
  alone?: boolean;
}

const missile: Entrance = { take: m => m.getMissibleItem() };
const arrow: Entrance = { take: m => m.getWushiMissibleItem() };
const impact: Entrance = { take: m => m.getWushiImpactItem() };
const breath: Entrance = { take: m => m.getPetSkillItem() };
const several = (first: number, last: number, entrance: Entrance) =>
  Object.fromEntries(Array.from({ length: last - first + 1 }, (_, i) => [first + i, entrance]));

/** By skill. The second one is for records that are not the main one. */
const entrances: Record<number, Entrance | readonly [main: Entrance, other: Entrance]> = {
  [SkillType.SKILL_ARCANE]: missile,
  [SkillType.SKILL_FIRE_BALL]: missile,
  [SkillType.SKILL_ICE]: missile,
  [SkillType.SKILL_WAVE]: { take: m => m.getWaveItem() },
  [SkillType.SKILL_FIRE_LINE]: { take: m => m.getLinearLaserItem() },
  [SkillType.SKILL_NOVA]: { take: m => m.getFrozenRingItem() },
  [SkillType.SKILL_VOTEX]: { take: m => m.getArcaneVortexItem() },
  [SkillType.SKILL_BURN]: [
    { take: m => m.getFireImpactItem(), alone: true },
    { take: m => m.getFireUnderImpactItem(), under: true },
  ],
  [SkillType.SKILL_SOUND]: [{ take: m => m.getShengJieMainItem() }, { take: m => m.getshengJieSpItem() }],
  [SkillType.SKILL_ELECT_NET]: {
    take: m => m.getelectricWebItem(),
    place: ({ pos }) => ({ x: Board.CENTERX, y: -pos!.y }),
    alone: true,
  },
  [SkillType.SKILL_FOCUS_LINE]: { take: m => m.getfocusLaserBoomItem() },
  [SkillType.SKILL_THUNDER]: { take: m => m.getlightingStrokeItem(), alone: true },
  [SkillType.SKILL_BLIZZARD]: { take: m => m.getsnowStormItem(), place: null },
  [SkillType.SKILL_BALL]: { take: m => m.getsacredPearItem() },
  [SkillType.SKILL_COUNTER_ATTACK]: { take: m => m.getwallLaserItem() },
  [SkillType.SKILL_SUPER_ARCANE]: { take: m => m.getwallMissileItem() },
  [SkillType.SKILL_HOLY_LIGHT]: { take: m => m.getwallLightShiningItem(), alone: true },
  [SkillType.SKILL_ZEUS]: missile,
  [SkillType.SKILL_PHOENIX]: { take: m => m.getPhoenixFlyItem() },
  [SkillType.SKILL_FROZEN_JUDGEMENT]: { take: m => m.getIce6006Item() },
  [SkillType.SKILL_METEOR]: {
    take: m => m.getSkill6007Item(),
    place: ({ pos }) => ({ x: pos!.x, y: FALL - pos!.y }),
  },
  [SkillType.SKILL_MIRROR]: [
    { take: m => m.getSkill6008Item(), place: null },
    { take: m => m.getSkill6008Branch(), place: null },
  ],
  ...several(7001, 7005, arrow),
  ...several(7006, 7010, impact),
  ...several(9001, 9005, breath),
};

export function show(cmd: SkillEffectCmd, panel: BattleScreen, manager: BattleManager) {
  const { skillId, effects } = cmd;
  if (skillId >= FIRST_PET_SKILL && panel.useDragonSkill) {
    panel.isLogicBattleRunning = true;
    panel.useDragonSkill();
  }
  if (skillId === SkillType.SKILL_ZEUS) showThunderBall(cmd, panel, manager);
  for (const record of effects) {
    const view = skillId === SkillType.SKILL_LIGHTNING ? strike(record, panel) : enter(skillId, record, panel, manager);
    if (view) panel.playerEffects.set(record.effectId, view);
  }
  if (skillId >= FIRST_PET_SKILL && !panel.useDragonSkill)
    for (const { effectId } of effects) panel.playerEffects.get(effectId)?.resume();
}

/** Returns the view when later commands will concern it. */
function enter(skillId: number, record: EffectRecord, panel: BattleScreen, manager: BattleManager) {
  const found = entrances[skillId];
  if (!found) return null;
  const entrance = "take" in found ? found : found[record.isMain ? 0 : 1];
  const { take, place = ({ pos }: EffectRecord) => onField(pos!), under, alone } = entrance;
  const view = take(manager);
  if (place) {
    const { x, y } = place(record);
    view.node.place(x, y);
  }
  (under ? panel.underEffectC : panel.effectC).add(view.node);
  view.setData(record, st_skill[skillId], extra(skillId, record, panel));
  if (skillId === SkillType.SKILL_MIRROR && record.isMain) AudioManager.inst.playOneShot("sound/explode_6008");
  return alone ? null : view;
}

/** Projectiles are told whether they are the main one, the focus beam where its monster stands. */
function extra(skillId: number, { isMain, target }: EffectRecord, { monsters }: BattleScreen) {
  if (skillId !== SkillType.SKILL_FOCUS_LINE) return isMain;
  const { x, y } = monsters.get(target ?? 0)?.node ?? { x: 0, y: 0 };
  return { x, y };
}

/** The chain lightning leaps from the hero from monster to monster. */
function strike(record: EffectRecord, { lightenFrame, monsters }: BattleScreen) {
  const struck = [record.target!, ...(record.subTargets ?? [])].flatMap(id => monsters.get(id)?.node ?? []);
  const points = [{ x: Board.CENTERX, y: -Board.PLAYERY }, ...struck.map(({ x, y }) => ({ x, y }))];
  lightenFrame.doShine(points);
  lightenFrame.setData(record, st_skill[SkillType.SKILL_LIGHTNING]);
  return lightenFrame;
}

/** A ball of thunder hangs over the hero from a cast's first shots to its last. */
function showThunderBall({ effects, isLast }: SkillEffectCmd, panel: BattleScreen, manager: BattleManager) {
  const [first] = effects;
  if (panel.isThunderMasterStarted) {
    if (!isLast) return;
    panel.thunderBall?.detach();
    panel.thunderBall = null;
    panel.isThunderMasterStarted = false;
  } else if (first) {
    const ball = manager.getthunderMasterBallItem();
    const { x, y } = onField(first.pos!);
    panel.effectC.add(ball.place(x, y));
    panel.thunderBall = ball;
    panel.isThunderMasterStarted = true;
  }
}

export function move({ effectId, pos, startPos, end }: SkillEffectMoveCmd, { playerEffects }: BattleScreen) {
  const view = playerEffects.get(effectId);
  if (!view) return;
  const isSideRay = view.skillCfg.config_id === SkillType.SKILL_MIRROR && !view.isMain;
  if (isSideRay) view.updatePos(startPos!.x, -startPos!.y, pos);
  else view.updatePos(pos.x, -pos.y);
  if (!end) return;
  playerEffects.delete(effectId);
  view.end();
}

export function announce(
  { effectId, pos, path, interval, valid }: SkillEffectPrevCmd,
  { playerEffects }: BattleScreen,
) {
  (playerEffects.get(effectId) as Phoenix | undefined)?.setEffectPrev(pos, path, interval, valid);
}
