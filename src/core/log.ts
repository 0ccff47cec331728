/** The session's own trace, for whoever looks for a fault: browsers show it at the "verbose" level only. */
export const log = (...what: unknown[]) => console.debug(...what);
