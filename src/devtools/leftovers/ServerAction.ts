type Handler = (reply: unknown) => void;
type Values<Fields extends readonly string[]> = { [I in keyof Fields]: unknown };

/** An operation takes its handler first, then a value for each field. */
const asks =
  <Fields extends string[]>(action: string, ...fields: Fields) =>
  (handler: Handler | undefined, ...values: Values<Fields>) =>
    ServerAction.callSv(
      ServerAction.basePath + action,
      Object.fromEntries(fields.map((field, i) => [field, values[i]])),
      handler,
    );

/** Nobody hears of its reply. */
const reports = <Fields extends string[]>(action: string, ...fields: Fields) => {
  const ask = asks(action, ...fields);
  return (_handler: Handler | undefined, ...values: Values<Fields>) => ask(undefined, ...values);
};

/** What the board game would tell its action server. There is none: nothing is sent. */
export class ServerAction {
  static basePath = "http://localhost:8081/";

  static callSv(_path: string, _fields: Record<string, unknown>, _handler?: Handler) {}

  static verify = asks("verify", "wallet", "sign");
  static nonce = asks("nonce", "wallet");
  static oppoLogin = asks("oppologin", "token", "phoneInfo", "randomUUID");
  static bytedanceLogin = asks("bytedanceLogin", "code", "anonymousCode", "phoneInfo");
  static levelLog = reports("levelLog", "sessionKey", "gameUserId", "json", "record");
  static skipLevel = reports("skipLevel", "sessionKey", "gameUserId", "json", "levelId");
  static enterLevel = reports("enterLevel", "sessionKey", "gameUserId", "levelId");
  static viewAD = reports("viewAD", "sessionKey", "gameUserId", "json");
  static finalTaskLog = reports("finalTaskLog", "sessionKey", "gameUserId", "json");
  static interstitialLog = reports("interstitialLog", "sessionKey", "gameUserId", "levelId", "isFinish");
  static firstLoadAndEnterGame = reports("firstLoadAndEnterGame", "randomUUID");
  static qqRegist = asks("qqRegist", "uuid", "phoneInfo");
  static qqLogin = asks("qqLogin", "sessionKey", "gameUserId");
}
