/** How many requests count as honest: so many at once, and so many a second after that. */
interface Pace {
  atOnce: number;
  perSecond: number;
}

/** What the server puts up with. No game comes near any of it. */
export interface Limits {
  /** Sockets in all, and those of them on which nobody plays: web pages, login forms, whoever else finds the port. */
  sockets: number;
  strangers: number;
  /** Before the login and after it. Whoever asks faster waits. */
  visitor: Pace;
  player: Pace;
  /** Bytes of an answer that count as one more request: who asks for everything may ask less often. */
  bytes: number;
  /** Requests that wait for their turn until the server reads no more of them, as each may be long, and until it hangs up. */
  waiting: number;
  flood: number;
  /** Bytes that a client may leave unread before it is answered again, and seconds until it must have read some of them. */
  unread: number;
  readTime: number;
  /** Seconds without a sign of life, after which a line is taken for dead. */
  silence: number;
}

export const limits: Limits = {
  sockets: 10_000,
  strangers: 3000,
  visitor: { atOnce: 20, perSecond: 1 },
  player: { atOnce: 200, perSecond: 20 },
  bytes: 500,
  waiting: 4,
  flood: 500,
  unread: 256 * 1024,
  readTime: 20,
  silence: 45,
};
