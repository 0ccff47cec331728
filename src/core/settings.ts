const environment: { readonly [name: string]: string | undefined } = import.meta.env ?? {};
const page = globalThis.location?.origin ?? "http://localhost:8080";

/**
 * What differs from one installation to the next. A build takes it from its environment; without that the game talks
 * to the address that its page came from, and sends no crash reports.
 */
export const settings = {
  /** A row of GameConfig's builds: 1 for developers, 2 for players in a browser. */
  buildType: Number(environment.VITE_BUILD_TYPE ?? 2),
  developerHost: environment.VITE_DEVELOPER_HOST ?? page,
  mainHost: environment.VITE_MAIN_HOST ?? page,
  secondHost: environment.VITE_SECOND_HOST ?? page,
  /** scheme://key@host/project */
  crashReports: environment.VITE_CRASH_REPORTS ?? "",
  developerCrashReports: environment.VITE_DEVELOPER_CRASH_REPORTS ?? "",
  /** The channel aggregator's services, and this game's number there. */
  aggregatorHost: environment.VITE_AGGREGATOR_HOST ?? "",
  productCode: environment.VITE_PRODUCT_CODE ?? "",
  /** The units of rewarded advertisements. */
  wechatAd: environment.VITE_WECHAT_AD ?? "",
  bytedanceAd: environment.VITE_BYTEDANCE_AD ?? "",
  /** The picture on links that players share: its number and its address on WeChat's own host. */
  shareImage: { id: environment.VITE_SHARE_IMAGE_ID ?? "", url: environment.VITE_SHARE_IMAGE ?? "" },
};
