import { grid, keyed } from "../table.ts";

/** A mail that the game writes. Every # in the text takes the next number that the mail carries. */
export interface MailRow {
  config_id: number;
  mail_title: string;
  sender: string;
  mail_text: string;
  arg_number: number;
}

/** Sent to those who pay most. Whoever runs the game enters the contact of a service desk of their own. */
const CERTIFICATION = `亲爱的魔法师：
感谢您一直以来对《Quarnel》的支持与喜爱！
诚邀您参加“高级魔法师”认证。请添加客服微信QuarnelVIP，并备注“高级魔法师认证”和您的玩家ID。
认证成功后，您将获得一份专属奖励。
如果在游戏中遇到任何问题，也欢迎随时联系客服，我们会尽快为您解决。`;

const mails = grid<MailRow>()(["config_id", "arg_number", "mail_title", "mail_text"], [
  [  1, 0, "初级月卡奖励",       "您购买了初级月卡，以下是您获得的奖励，请查收"],
  [  2, 0, "高级月卡奖励",       "您购买了高级月卡，以下是您获得的奖励，请查收"],
  [  3, 0, "永久卡奖励",         "您购买了永久卡，以下是您获得的奖励，请查收"],
  [  4, 1, "巨龙试炼活动",       "您参与了巨龙试炼活动，排行第[#]，以下是您获得的奖励，请查收"],
  [  5, 0, "微信礼包奖励",       "您领取来自微信的礼包奖励，请查收"],
  [  6, 0, "精致早餐",           "精致早餐已送达， 一日之计在于晨，吃完要保持精神满满哦！"],
  [  7, 0, "健康午餐",           "健康午餐已送达，补充好体力才能在探险中充满活力！"],
  [  8, 0, "丰盛晚餐",           "结束了一天的冒险，快来跟我们一起共进晚餐吧！"],
  [  9, 1, "无限火力结算",       "您参与了无限火力活动，排行第[#]，以下是您获得的奖励，请查收"],
  [ 10, 0, "无限火力结算",       "您参与了无限火力活动，积极活跃，以下是您获得的奖励，请查收"],
  [ 11, 0, "异常退出补偿",       "系统检测到您由于异常原因退出了无限火力战斗，以下是您获得的补偿（以巡逻奖励为标准），请查收"],
  [ 12, 1, "元素之塔结算",       "您参与了元素之塔挑战，排行第[#]，以下是您获得的奖励，请查收"],
  [ 13, 0, "元素之塔结算",       "您参与了元素之塔挑战，积极活跃，以下是您获得的奖励，请查收"],
  [ 14, 2, "元素之塔新赛季",     "您参与了元素之塔挑战，挑战至[#]层，获得[#]枚勋章（每100层额外获得1枚）。新赛季将于10:00准时开启，请做好准备。"],
  [999, 0, "高级魔法师认证邀请", CERTIFICATION],
]);

export const st_mail = keyed("config_id", mails.map(mail => Object.assign(mail, { sender: "官方" })));
