import { FEvent } from "../core/FEvent.ts";
import { log } from "../core/log.ts";

type Parameters = { readonly [name: string]: string | number };
/**
 * Runs once, and once more, as `isLate`, when a good answer comes after all. The text is the answer's, whatever its
 * status; there is none when no answer came in time.
 */
type Done = (ok: boolean, text?: string, isLate?: boolean) => void;

/** Plain requests to the services beside the game server: the gateway, the order service, the login checks. */
export class HttpUtil {
  /** Milliseconds after which a GET has failed for now. */
  static TimeOut = 2000;
  /**
   * Milliseconds in which a new line must bring its first answer. A slow one needs 5 s for that, as long twice before to
   * open, and may stand still for another 8.
   */
  static patience = 25_000;

  static async GET(address: string, parameters: Parameters, done: Done, timeOut = HttpUtil.TimeOut) {
    const query = encode(parameters);
    const answering = request(query ? `${address}?${query}` : address, {
      headers: { "Content-Type": "text/plain;charset=UTF-8" },
      cache: "no-store", // or equal questions would wait for each other
      signal: AbortSignal.timeout(HttpUtil.patience),
    });
    const answer = await Promise.race([answering, new Promise<undefined>(late => setTimeout(late, timeOut))]);
    if (answer?.ok === false) {
      log("http back status: ", answer.status, answer.text);
      FEvent.emit("gamemsg", answer.status ? `xhr.status${answer.status}` : "无法连接服务器，请检查网络");
    }
    done(answer?.ok === true, answer?.text);
    if (answer) return;
    const late = await answering;
    if (late?.ok) done(true, late.text, true);
  }

  /** Waits as long as it takes, unless a time is given, in milliseconds. */
  static async POST(address: string, parameters: Parameters, done: Done, patience?: number) {
    const answer = await request(address, {
      method: "POST",
      headers: { "Content-Type": "application/x-www-form-urlencoded" },
      body: encode(parameters),
      signal: patience ? AbortSignal.timeout(patience) : null,
    });
    done(answer?.ok === true, answer?.text);
  }
}

const encode = (parameters: Parameters) =>
  Object.entries(parameters)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join("&");

/** Status 0 means that the server wasn't reached; no answer at all that it took too long. */
async function request(address: string, options: RequestInit) {
  try {
    const response = await fetch(address, options);
    return { ok: response.ok, status: response.status, text: await response.text() };
  } catch {
    return options.signal?.aborted ? undefined : { ok: false, status: 0, text: "" };
  }
}

/** What a service or a host tells as JSON. Without any field when that can't be read. */
export function readAnswer<T>(text = ""): Partial<T> {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
}
