import type { Figure } from "../figure.ts";
import { CREAM, GOLD, ICE, RED, STEEL, thing, VIOLET, WOOD } from "./thing.ts";

const GREEN = "#6fe07a", BLUE = "#5aa8ff", PAPER = "#f4deb0";
const half = (figure: Figure, icon: string, colour: string): Figure => ({ ...figure, before: [{ icon, colour, x: 366, y: 366, scale: 0.56 }] });

/** What buttons, tabs and lines of screens are marked with, by the names of the pictures. */
export const signs: Record<string, Figure> = {
  // tab bar
  "tab/shop": thing("shop", "#ff7a5a", CREAM), "tab/equip": thing("battle-gear", STEEL, GOLD), "tab/stage": thing("crossed-swords", "#ffd23e"), "tab/raid": thing("portal", "#b48cff"), "tab/skill": thing("spell-book", "#8fe1ff", "#ffd76a"),

  // what is measured
  "sign/attack": thing("crossed-swords", GOLD), "sign/hp": thing("hearts", "#ff5a6e"), "sign/defence": thing("checked-shield", "#7ab0ff", "#e4ecfa"), "sign/power": thing("fist", "#ffb04a"), "sign/critical": thing("saber-slash", "#ffb04a", STEEL), "sign/kills": thing("death-skull", CREAM),
  "sign/time": thing("stopwatch", STEEL, GOLD), "sign/wave": thing("tattered-banner", RED), "sign/star": thing("round-star", "#ffd23e"), "sign/star-off": thing("round-star", "#5a5288"), "sign/range": thing("archery-target", RED, CREAM),

  // what a button does
  "sign/pause": thing("pause-button", CREAM), "sign/play": thing("play-button", CREAM), "sign/next": thing("next-button", CREAM), "sign/back": thing("return-arrow", CREAM), "sign/refresh": thing("cycle", CREAM), "sign/settings": thing("cog", STEEL, "", { open: true }),
  "sign/magnifier": thing("magnifying-glass", STEEL, ICE), "sign/ad": thing("clapperboard", "#5a6ad0", CREAM), "sign/edit": thing("quill", CREAM), "sign/copy": thing("papers", CREAM), "sign/check": thing("check-mark", GREEN), "sign/no": thing("cancel", RED),
  "sign/lock": thing("padlock", GOLD), "sign/unlocked": thing("padlock-open", GOLD), "sign/help": thing("help", CREAM), "sign/finger": thing("pointing", "#ffd9b8", "#ffffff", { turn: -30 }), "sign/chat": thing("chat-bubble", CREAM),
  "sign/sound": thing("speaker", CREAM), "sign/sound-off": thing("speaker-off", CREAM), "sign/music": thing("musical-notes", CREAM),
  "sign/up": thing("M256 24L486 262H346V488H166V262H26Z", GREEN), "sign/left": thing("M24 256L262 26V166H488V346H262V486Z", CREAM), "sign/right": thing("M488 256L250 26V166H24V346H250V486Z", CREAM),

  // places and offers round the stage
  "sign/bag": thing("backpack", "#c98a5a", GOLD), "sign/rank": thing("trophy", GOLD), "sign/friends": thing("three-friends", BLUE), "sign/notice": thing("scroll-unfurled", PAPER), "sign/patrol": thing("walking-boot", WOOD, GOLD), "sign/mission": thing("scroll-quill", PAPER, VIOLET),
  "entry/btn_7days": half(thing("calendar", CREAM, RED), "round-star", GOLD), "entry/btn_first": thing("shiny-purse", "#e0704a", GOLD), "entry/btn_month": half(thing("id-card", BLUE, CREAM), "cut-diamond", "#8fe1ff"), "entry/btn_gacha1000": thing("slot-machine", RED, GOLD),
  "entry/btn_passport": thing("ribbon-medal", GOLD, RED), "entry/btn_treasure": thing("gems", "#6fd8ff", "#c8f4ff"), "entry/btn_activity_skill": thing("enlightenment", VIOLET, GOLD), "entry/btn_gift": thing("present", RED, GOLD),
  "entry/btn_passport_2": thing("coins-pile", GOLD, "#fff0a8"), "entry/btn_maingift": half(thing("present", VIOLET, GOLD), "stopwatch", STEEL), "entry/btn_totalpay": thing("piggy-bank", "#ff9ac8", GOLD),
  "entry/infinity": thing("infinity", "#ff8ad8"), "entry/element": thing("white-tower", "#e6faff", "#8fe1ff"), "entry/chapter": half(thing("present", GREEN, GOLD), "tower-flag", RED),
  // of the three seasons of the sign passport
  "entry/btn_passport_diamond/1": half(thing("calendar", CREAM, BLUE), "cut-diamond", "#6fd8ff"), "entry/btn_passport_diamond/2": half(thing("calendar", CREAM, VIOLET), "rupee", "#ff7ad0"), "entry/btn_passport_diamond/3": half(thing("calendar", CREAM, GREEN), "big-egg", "#f4ead0"),

  // chests, closed and open
  "chest/1": thing("locked-chest", "#a8643a", STEEL), "chest/2": thing("locked-chest", "#5a7ad0", "#dfe8f8"), "chest/3": thing("locked-chest", "#9a3a5a", GOLD),
  "chest/1-open": thing("open-treasure-chest", "#a8643a", STEEL), "chest/2-open": thing("open-treasure-chest", "#5a7ad0", "#dfe8f8"), "chest/3-open": thing("open-treasure-chest", "#9a3a5a", GOLD),

  // letters and gifts
  "common/icon_mail": half(thing("envelope", CREAM), "wax-seal", RED), "common/icon_mail_got": thing("envelope", "#b8b4cc"),
  "common/icon_gift": thing("present", RED, GOLD),
  "common/temp": thing("uncertainty", "#8fa2cc"),

  // what the shop sells in heaps, from the smallest on
  "shop/gem1": thing("cut-diamond", "#6fd8ff", "#c8f4ff"), "shop/gem2": thing("gems", "#6fd8ff", "#c8f4ff"), "shop/gem3": thing("gem-chain", "#6fd8ff", GOLD), "shop/gem4": half(thing("barrel", WOOD, GOLD), "gems", "#8fe1ff"), "shop/gem5": thing("open-treasure-chest", "#a8643a", "#6fd8ff"),
  "shop/gold1": thing("two-coins", GOLD, "#fff0a8"), "shop/gold2": thing("coins-pile", GOLD, "#fff0a8"), "shop/gold3": half(thing("gold-stack", GOLD, "#fff0a8"), "crown-coin", "#ffe27a"),
  "shop/recharge1": thing("rupee", "#ff7ad0", "#ffc8f0"), "shop/recharge2": half(thing("rupee", "#ff7ad0", "#ffc8f0"), "rupee", "#ff9ae0"), "shop/recharge3": thing("rupee", "#ff7ad0", "#ffc8f0", { scale: 0.86, y: 226, before: [130, 382].map(x => ({ icon: "rupee", colour: "#ff9ae0", x, y: 376, scale: 0.5 })) }),
  "shop/recharge4": half(thing("knapsack", WOOD, GOLD), "rupee", "#ff7ad0"), "shop/recharge5": half(thing("chest", VIOLET, GOLD), "rupee", "#ff7ad0"), "shop/recharge6": half(thing("open-treasure-chest", "#9a3a5a", GOLD), "rupee", "#ff9ae0"),

  // the fires of the dragon that guards the mines, and the three mines
  "cave/flame1": thing("small-fire", "#ff8a2e"), "cave/flame2": thing("flame", "#ff8a2e"), "cave/flame3": thing("wildfires", "#ff7043", "#ffc24a"),
  "cave/mine1": thing("gold-mine", "#b8a08a", GOLD), "cave/mine2": half(thing("mine-wagon", WOOD, GOLD), "gold-nuggets", GOLD), "cave/mine3": thing("gold-stack", GOLD, "#fff0a8"),
};
