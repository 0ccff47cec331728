/** How this server runs; every value can be set in the environment. */
export const settings = {
  port: Number(process.env.PORT ?? 8080),
  /** Where the players are kept. */
  data: process.env.QUARNEL_DATA ?? "data",
  /** Developer commands and logins without a credential are for development only. */
  development: process.env.QUARNEL_DEVELOPMENT === "1",
};
