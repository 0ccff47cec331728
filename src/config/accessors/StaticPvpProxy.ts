/** The line-ups of player against player. They live on the server, which plays these battles: the client has none. */
export class StaticPvpProxy {
  static loadData() {}

  static getData(_tactic: number) {
    return undefined;
  }

  static getRankData() {
    return undefined;
  }
}
