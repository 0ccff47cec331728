const localNetwork = process.env.QUARNEL_LOCAL_NETWORK === "1";

/** How this server runs; every value can be set in the environment. */
export const settings = {
  port: Number(process.env.PORT || 8080),
  /** The address to listen on. The usual one is only reached from this very machine. */
  host: process.env.HOST || (localNetwork ? "0.0.0.0" : "127.0.0.1"),
  /** Lets accounts that are nothing but a name in from the whole local network. */
  localNetwork,
  /** Where the players are kept. */
  data: process.env.QUARNEL_DATA || "data",
  /** In whose midnight a new day begins, for all players. Without it this machine's own zone counts. */
  timeZone: process.env.QUARNEL_TIME_ZONE || undefined,
  /** Opens developer commands, and features that aren't released. */
  development: process.env.QUARNEL_DEVELOPMENT === "1",
};
