import { keyed, series } from "../table.ts";

/** The clips of a skill in the folder "sound", "0" for none. A cast plays `shoot_sound_effect`. */
export interface SkillSoundRow {
  skill_id: number;
  shoot_sound_effect: string;
  explode_sound_effect: string;
  special_sound_effect1: string;
  special_sound_effect2: string;
  special_sound_effect3: string;
  special_sound_effect4: string;
}

const sound = (skill_id: number, shoot: string | number, explode = "0", special = "0"): SkillSoundRow => ({
  skill_id,
  shoot_sound_effect: `${shoot}`,
  explode_sound_effect: explode,
  special_sound_effect1: special,
  special_sound_effect2: "0",
  special_sound_effect3: "0",
  special_sound_effect4: "0",
});

export const st_skill_sound = keyed("skill_id", [
  sound(1001, 1001, "explode_1001", "special_1001"),
  sound(1002, 1002, "explode_1002"),
  sound(1003, 1003, "explode_1003"),
  sound(1004, 1004),
  sound(1005, 1005),
  sound(1006, 1006, "explode_1006"),
  sound(1007, 1007, "0", "special_1007"),
  sound(1008, 1008, "explode_1008"),
  sound(1009, 1009),
  sound(1010, 1010, "explode_1010"),
  sound(1011, 1011),
  sound(1012, 1012),
  sound(1013, 1013),
  sound(1014, 1014),
  sound(1015, 1015, "explode_1001", "special_1015"),
  sound(6001, 6001),
  sound(6002, 6002),
  sound(6003, 6003),
  sound(6004, 0, "explode_6004"),
  sound(6005, 6005, "explode_6005"),
  sound(6006, 0, "explode_6006"),
  sound(6007, 0, "explode_6007"),
  sound(6008, 6008, "explode_6008"),
  // all archers share one shot, the wizards have none
  ...series(7001, 7005, skill => sound(skill, 7001)),
  ...series(7006, 7010, skill => sound(skill, 0, "explode_7006")),
  ...series(9001, 9005, skill => sound(skill, skill)),
]);
