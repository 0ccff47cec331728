import { GameConfig } from "../../core/GameConfig.ts";
import { LoginChain } from "../../net/LoginChain.ts";
import type { StandIn } from "./StandIn.ts";

/**
 * Answers for the services that stand beside the game server. What was paid is credited by the server, where purchases
 * cost nothing; and because it knows no host's players, the login form's account comes in their place.
 */
export function surround(host: StandIn, account: string) {
  const { fetch } = globalThis;
  globalThis.fetch = async (address, options = {}) => {
    const { pathname } = new URL(String(address), location.href);
    const answers = host.services();
    if (!(pathname in answers)) return fetch(address, options);
    host.note(pathname, decodeURIComponent(String(options.body ?? "")));
    await new Promise((done, failed) => {
      setTimeout(done, 1000 * host.delay);
      options.signal?.addEventListener("abort", failed);
    });
    const answer = host.services()[pathname];
    return new Response(answer, { status: answer === undefined ? 503 : 200 });
  };

  host.paid = async yuan => {
    const order = new URLSearchParams({ userId: account, yuan: String(yuan) });
    const { ok } = await fetch(`${GameConfig.httpUrl}order?${order}`, { method: "POST" });
    host.note(ok ? "(credited)" : "(not credited: on this server purchases cost money)", yuan);
  };

  const { authVerify } = LoginChain.prototype;
  LoginChain.prototype.authVerify = function () {
    authVerify.call(this, { platform: 0, userId: account });
  };
}
