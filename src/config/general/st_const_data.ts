import { grid } from "../table.ts";

export type ConstKey = (typeof values)[number][0];

export interface ConstDataRow {
  key: ConstKey;
  /** Always text, numbers too: a price label shows it as it stands, a reader that computes turns it into a number. */
  value: string;
}

/** The game's named tuning values: prices, free tries, durations, and the ids of special stages and rewards. */
const values = [
  ["energy_recover",                         "600"],    // seconds until one point of energy grows back
  ["energy_ad_times",                        "3"],      // energy gains by ad a day
  ["energy_ad_cd",                           "360"],    // seconds between two of them
  ["energy_ad_give",                         "10"],     // energy each
  ["energy_buy_times",                       "3"],      // energy purchases a day
  ["energy_buy_give",                        "15"],     // energy each
  ["energy_buy_price",                       "60"],     // diamonds each
  ["energy_share_give",                      "5"],      // not in use
  ["main_chapter_energy_cost",               "6"],      // energy of a main battle
  ["small_mooncard_patrol_add",              "5"],      // month card 1: per cent more patrol income
  ["small_mooncard_gold",                    "50"],     // month card 1: per cent more gold from the gold mine
  ["big_mooncard_patrol_add",                "10"],     // month card 2: per cent more patrol income
  ["big_mooncard_energy_max_add",            "60"],     // month card 2: added to the energy cap
  ["default_start_skill",                    "1001"],   // the skill every hero starts a battle with
  ["wish_skill_weight_add",                  "100"],    // not in use: battles have `WISH_PERCENT`
  ["fast_ad_patrol_times",                   "1"],      // quick patrols by ad a day
  ["fast_patrol_times",                      "3"],      // quick patrols for energy a day
  ["fast_patrol_energy",                     "15"],     // energy each
  ["fast_patrol_hour",                       "3"],      // hours of patrol income each
  ["energy_max",                             "9999"],   // more energy than this is never stored
  ["mooncard_time",                          "30"],     // days a month card runs
  ["start_reward",                           "888"],    // not in use
  ["battle_ad_refresh",                      "1"],      // not in use
  ["first_chapter",                          "1001"],   // the first main stage
  ["first_hero",                             "6001"],   // not in use
  ["max_battle_frame",                       "25000"],  // not in use: battles have `MAX_FRAME`
  ["passport_time",                          "30"],     // days a season passport runs
  ["passport_small_price",                   "600"],    // tickets
  ["passport_big_price",                     "1200"],   // tickets
  ["tower_dungeon_times",                    "3"],      // abyss runs that may be lost a day
  ["gold_dungeon_times",                     "2"],      // gold mine tries a day
  ["mail_max_day",                           "60"],     // days until a mail is deleted
  ["mail_get_max_day",                       "7"],      // days until a read mail is deleted
  ["max_patrol_time",                        "48"],     // hours of patrol income stored at most
  ["st_active_sevendays_last",               "9"],      // days the seven-day event stays open
  ["st_double_battle_reward",                "3"],      // doubled battle rewards by ad a day
  ["sign_passport_price",                    "680"],    // tickets
  ["st_active_skill_learn_last",             "7"],      // days the skill-learning event runs
  ["rename_time",                            "7"],      // days between two changes of name
  ["diamond_dungeon_times",                  "3"],      // diamond mine tries a day
  ["douyin_cebian_reward",                   "100016"], // reward for coming in by the ByteDance side bar
  ["dragon_last_time",                       "3"],      // days a dragon season runs
  ["follower_price_type",                    "114"],    // the prop that pays a follower draw
  ["follower_extract_max_pool3",             "10"],     // not in use
  ["follower_extract_max_pool4",             "100"],    // an orange follower within so many draws
  ["follower_extract_max_pool5",             "1000"],   // a red one
  ["follower_extract_free",                  "1"],      // recruit scrolls a draw
  ["follower_diamond_num",                   "300"],    // diamonds in place of a scroll
  ["st_active_heroXequip_last",              "7"],      // days the hero and equipment event runs
  ["st_dragon_cost",                         "50"],     // diamonds for every dragon battle after the day's first
  ["st_wx_yxq_guanzhu",                      "201"],    // reward for following the WeChat game club
  ["st_wx_yxq_fangwen",                      "202"],    // reward for visiting it
  ["st_wx_yxq_dianzan",                      "203"],    // reward for a like in it
  ["st_wx_invite_need_chapter",              "1002"],   // main stage an invited friend must clear to count
  ["st_infinite_battle",                     "6001"],   // stage of the normal endless battle
  ["st_infinite_free_times",                 "1"],      // free endless battles a day
  ["st_infinite_ad_times",                   "1"],      // by ad
  ["st_infinite_buy_times",                  "2"],      // for diamonds
  ["st_infinite_buy_diamond",                "200"],    // diamonds each
  ["st_artifact_extract_last",               "2"],      // days each artifact pool stays
  ["st_artifact_passport_price",             "880"],    // tickets
  ["st_artifact_passport_last",              "7"],      // days the artifact passport runs
  ["st_energy_mail",                         "20"],     // energy in the daily energy mail
  ["st_login_present_reward",                "220"],    // reward of one login gift
  ["st_login_present_day",                   "100"],    // login gifts in all
  ["st_recharge_daily_last",                 "7"],      // days of the daily recharge milestones
  ["st_cost_bonus1_daily_last",              "30"],     // days of the ticket-spending milestones
  ["st_cost_bonus2_daily_last",              "7"],      // days of the diamond-spending milestones
  ["st_pet_assist_property",                 "50"],     // per cent of an assisting pet's attributes that count
  ["element_energy_recover",                 "600"],    // seconds until one point of element energy grows back
  ["element_energy_max",                     "150"],    // element energy stored at most
  ["element_cost",                           "5"],      // element energy of a battle
  ["element_last_day",                       "14"],     // days of an element season; a change ends the running one at midnight
  ["st_infinite_battle_hard_need_wave",      "80"],     // endless wave that opens the hard mode
  ["st_infinite_battle_hard_multi",          "300"],    // its score in per cent
  ["st_infinite_battle_hard_monster_group",  "6002"],   // its stage
  ["st_infinite_battle_hard_monster_buff1",  "5001"],   // the three buffs its monsters are announced with
  ["st_infinite_battle_hard_monster_buff2",  "5002"],
  ["st_infinite_battle_hard_monster_buff3",  "5003"],
  ["st_infinite_battle_hard_player_passive", "6003"],   // the passive it lends the hero
  ["st_pay_3280",                            "30000"],  // tickets bought in all that open the large recharge tiers
  ["element_buy_times",                      "3"],      // element energy purchases a day
  ["element_buy_give",                       "100"],    // element energy each, before the badge bonus
  ["element_buy_price",                      "300"],    // diamonds each
  ["element_free_times",                     "3"],      // element energy gains by ad a day
  ["element_free_give",                      "5"],      // element energy each, before the badge bonus
  ["element_sweep_bonus",                    "3"],      // battles that one patrol counts as
  ["vip_need_pay",                           "50000"],  // tickets bought in all that bring the invitation to the service desk
  ["vip_mail",                               "999"],    // the mail that brings it
] as const;

export const st_const_data = grid<ConstDataRow>()(["key", "value"], values);
