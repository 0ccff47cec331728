import { GameConfig } from "../../core/GameConfig.ts";
import { AggregatorStandIn } from "./AggregatorStandIn.ts";
import { AndroidStandIn } from "./AndroidStandIn.ts";
import { ByteDanceStandIn } from "./ByteDanceStandIn.ts";
import { MiniGameStandIn } from "./MiniGameStandIn.ts";
import { query, showStrip } from "./strip.ts";
import { surround } from "./surroundings.ts";
import { WeChatStandIn } from "./WeChatStandIn.ts";

const hosts = {
  android: AndroidStandIn,
  wechat: WeChatStandIn,
  bytedance: ByteDanceStandIn,
  aggregator: AggregatorStandIn,
};

/** The game in another place than a browser. Which one, and who plays, is asked first. */
const place = query.get("host") as keyof typeof hosts | null;
if (place) {
  const host = new hosts[place]();
  showStrip(host);
  surround(host, query.get("account") || place);
  if (host instanceof WeChatStandIn) furnish(host);
  if (host instanceof MiniGameStandIn) lendKeyboard(host);
  Object.assign(globalThis, { host }, host.objects);
  GameConfig.type = host.buildType;
  await import("../../main.ts");
}

/** What WeChat itself shows. */
function furnish(host: WeChatStandIn) {
  host.launchQuery = Object.fromEntries(query);
  host.ask = question => confirm(question);
  host.drawButton = ({ style }, onclick) => {
    const button = Object.assign(document.createElement("button"), { className: "club", onclick });
    for (const [side, length] of Object.entries(style)) button.style.setProperty(side, `${length}px`);
    document.body.append(button);
    return {
      show: () => (button.hidden = false),
      hide: () => (button.hidden = true),
      destroy: () => button.remove(),
    };
  };
  host.makeAudio = () => {
    const audio = new Audio();
    const begin = audio.play.bind(audio);
    return Object.assign(audio, {
      play: () => void begin().catch(() => {}), // before the first touch
      stop: () => audio.load(),
      seek: (seconds: number) => (audio.currentTime = seconds),
    });
  };
}

/** The runtimes' own keyboard says when a text is done; here that is when its box is left. */
function lendKeyboard(host: MiniGameStandIn) {
  const done = ({ target }: Event) => {
    const isGames = target instanceof HTMLInputElement && !target.form;
    if (isGames) setTimeout(() => host.typed(target.value));
  };
  addEventListener("blur", done, true);
}
