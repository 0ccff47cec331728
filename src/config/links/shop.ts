import { st_wx_invite } from "../platform/st_wx_invite.ts";
import { st_wx_yxq_bar } from "../platform/st_wx_yxq_bar.ts";
import { st_active_firstpay } from "../shop/st_active_firstpay.ts";
import { st_cost_bonus } from "../shop/st_cost_bonus.ts";
import { st_extract } from "../shop/st_extract.ts";
import { st_mail } from "../shop/st_mail.ts";
import { st_mooncard } from "../shop/st_mooncard.ts";
import { st_recharge_bonus } from "../shop/st_recharge_bonus.ts";
import { among, links, orNone } from "./link.ts";
import { prop, reward, rewardPool } from "./targets.ts";

export const shopLinks = [
  links("st_extract", st_extract, {
    pool1: rewardPool,
    pool2: rewardPool,
    pool3: orNone(rewardPool),
    pool4: orNone(rewardPool),
    price_type: prop,
  }),
  links("st_active_firstpay", st_active_firstpay, {
    day1: orNone(reward),
    day2: orNone(reward),
    day3: orNone(reward),
  }),
  links("st_mooncard", st_mooncard, { mail_id: among("st_mail", Object.keys(st_mail)) }),
  links("st_recharge_bonus", st_recharge_bonus, { reward }),
  links("st_cost_bonus", st_cost_bonus, { reward }),
  links("st_wx_invite", st_wx_invite, { reward }),
  links("st_wx_yxq_bar", st_wx_yxq_bar, { reward_id: reward }),
];
