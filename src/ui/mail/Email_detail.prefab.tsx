import { part, prefab, Sprite } from "#engine";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { Button, colours, Scroll, sizes, Text, Window } from "../blocks/index.ts";
import { ItemIcon } from "../cells/ItemIcon.tsx";
import { MailDescPanel } from "./MailDescPanel.ts";

export default prefab("GameUI", "mailPanel/Email_detail", MailDescPanel, mail => (
  <Window tap="close" title="邮件" close="btn_back" height="62%" use={part(UiOpenAnim)}>
    <Text name="title" size={sizes.large} color={colours.gold} align="center" ref={mail.title} />
    <Scroll layout={{ padding: [20, 24] }} use={part(Sprite, { picture: "ui/sunk" })}>
      <Text name="text" size={sizes.small} color={colours.cream} outline={0} wrap ref={mail.text} />
    </Scroll>
    <Scroll
      name="reward"
      horizontal
      layout={{ height: 116, grow: 0, shrink: 0 }}
      rows={{ gap: 14, align: "center" }}
      node={mail.reward}
    >
      <ItemIcon />
    </Scroll>
    <node name="btn" layout={{ height: 76, align: "center", justify: "center" }}>
      <Button name="btn_get" text="领 取" look="claim" layout={{ width: 260 }} node={mail.claim} tap={mail.getClick} />
      <Button name="btn_back2" tap="close" text="确 认" look="go" layout={{ width: 260 }} node={mail.confirm} />
    </node>
  </Window>
));
