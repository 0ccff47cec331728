import type { ClubButton } from "../../core/host.ts";
import type { Aggregation, WeChatRuntime } from "../../net/platform/WeChatGame.ts";
import { MiniGameStandIn } from "./MiniGameStandIn.ts";

/** WeChat, where the aggregator's object logs in and takes the money. */
export class WeChatStandIn extends MiniGameStandIn {
  readonly buildType = 5;
  readonly questions = ["update", "login", "payment", "advertisement", "club", "names"] as const;
  /** Of the link that started the game. */
  launchQuery: { readonly [name: string]: string } = {};
  /** What the runtime asks the player in a dialog of its own. */
  ask = (_question: string) => true;
  /** Draws the runtime's own button above the game. */
  drawButton = (_look: { style: object }, _tapped: () => void): ClubButton => ({ show() {}, hide() {}, destroy() {} });
  /** Makes what the runtime plays one sound with. */
  makeAudio = (): ReturnType<WeChatRuntime["createInnerAudioContext"]> => ({
    src: "",
    volume: 1,
    loop: false,
    paused: true,
    play() {},
    pause() {},
    stop() {},
    seek() {},
  });
  private shown = (_from: { query?: { readonly [name: string]: string } }) => {};
  private shared: () => unknown = () => {};

  readonly objects = {
    wx: this.overhear<WeChatRuntime>({
      ...this.common,
      getAccountInfoSync: () => ({ miniProgram: { envVersion: "release" } }),
      getLaunchOptionsSync: () => ({ query: this.launchQuery }),
      getUpdateManager: () =>
        this.overhear({
          onUpdateReady: (ready: () => void) => this.answer("update", { "new version": ready }),
          applyUpdate: () => {
            this.answers.update = "newest already";
            this.restart();
          },
        }),
      showModal: ({ title, content, success }) => success?.({ confirm: this.ask(`${title}\n${content}`) }),
      onShow: shown => {
        this.shown = shown;
        setTimeout(() => shown({ query: this.launchQuery })); // of the launch itself
      },
      onHide() {},
      onMemoryWarning() {},
      triggerGC() {},
      showShareMenu() {},
      onShareAppMessage: share => {
        this.shared = share;
      },
      setMessageToFriendQuery() {},
      shareAppMessage() {},
      createGameClubButton: look => {
        let tapped = () => {};
        const button = this.drawButton(look, () => {
          tapped();
          this.later(this.acts["come back"]);
        });
        return { ...button, onTap: (heard: () => void) => (tapped = heard) };
      },
      getGameClubData: ({ success }) => success?.({ encryptedData: "e", iv: "i" }),
      requirePrivacyAuthorize: ({ success }) => success?.({}),
      restartMiniProgram: () => this.restart(),
      createInnerAudioContext: () => this.makeAudio(),
    }),
    QGManager: this.overhear<Aggregation>({
      host: "",
      productCode: "",
      channelCode: "",
      init() {},
      login: done =>
        this.answer("login", {
          ok: () => done({ uid: "u1", token: "t", openId: "o", sessionKey: "k" }),
          refused: () => done(),
        }),
      pay: (order: object) => this.answer("payment", { paid: () => this.paid((order as { amount: number }).amount) }),
      role() {},
      checkMessage: (_text, _scene, checked) => {
        const say = (suggest: string) => () => checked({ data: { errcode: 0, result: { suggest } } });
        this.answer("names", { fit: say("pass"), unfit: say("risky") });
      },
    }),
  };
  override readonly acts = {
    "come back": () => this.shown({}),
    "share by the menu": () => this.note("shared", this.shared()),
  };

  override services() {
    const [follows, likes] = this.answers.club === "only visits" ? [0, 0] : [1, 3];
    const club = JSON.stringify({ data: { dataList: [{ value: follows }, { value: likes }] } });
    return {
      ...super.services(),
      "/version/ios_wx": "",
      "/wxmini/guestDecodeData": this.answers.club === "can't be read" ? undefined : club,
    };
  }
}
