/** The heroes of the board game, and what happens between them and the board. */
export const GameConstant = {
  HERO_TYPE_NPC1: "npc1",
  HERO_TYPE_NPC2: "npc2",
  HERO_TYPE_ICEMAGE: "icemage",
  HERO_TYPE_HOOKER: "hooker",
  HERO_TYPE_PRIEST: "priest",
  HERO_TYPE_FIREMAGE: "firemage",
  HERO_TYPE_FIGHTER: "fighter",
  HERO_TYPE_ARCHER: "archer",
  HERO_TYPE_UNKNOW: "unknow",
} as const;

export enum ERole {
  icemage,
  firemage,
  hooker,
  archer,
  fighter,
  priest,
  npc1,
  npc2,
}

export const HeroEventType = {
  HERO_DEAD: "hero_dead",
  HERO_RELIVE: "hero_reLive",
  HERO_GO_TELEPORT: "hero_go_teleport",
  HERO_FIRE_CHANGE_SKILL: "hero_fire_change_skill",
  HERO_NAILING_HERO_BE_FIRED: "hero_nailing_hero_be_fired",
  HERO_BOARD_KILL: "hero_board_kill",
} as const;

export const ItemEventType = {
  ITEM_BUTTON_PUSHED: "item_button_pushed",
  ITEM_BUTTON_UNPUSHED: "item_button_unPushed",
  ITEM_BUTTON_DESTROYED: "item_button_destroyed",
  ITEM_BUTTON_TRIGGERED: "item_button_triggered",
  ITEM_GO_CHANGE_BOARD_STATE: "item_go_change_board_state",
} as const;

export const OpertionEventType = {
  OP_TRIGGER_RIGHT: "op_trigger_right",
  OP_TRIGGER_LEFT: "op_trigger_left",
  OP_TRIGGER_JUMP: "op_trigger_jump",
  OP_TRIGGER_SKILL: "op_trigger_skill",
  OP_TRIGGER_CHANGE_HERO: "op_trigger_change_hero",
  OP_TRIGGER_STOP_WALK: "op_trigger_stop_walk",
  OP_TRIGGER_TEST: "op_trigger_test",
} as const;
