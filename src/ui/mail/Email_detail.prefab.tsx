import { part, prefab, Sprite } from "#engine";
import { Box, Button, colours, Scroll, sizes, Text, Window } from "../../blocks/index.ts";
import { ItemIcon } from "../../cells/ItemIcon.tsx";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { MailDescPanel } from "./MailDescPanel.ts";

export default prefab("GameUI", "mailPanel/Email_detail", MailDescPanel, mail => (
  <Window tap="close" title="邮件" close="btn_back" tallest="80%" use={part(UiOpenAnim)}>
    <Box
      name="banner"
      picture="banner/mail"
      layout={{ height: 200, margin: { left: -4, right: -4, top: -30 }, padding: [0, 28], justify: "center" }}
    >
      <Text
        name="title"
        size={sizes.large}
        color={colours.gold}
        wrap
        layout={{ width: 290, margin: { top: 24 } }}
        ref={mail.title}
      />
    </Box>
    <Scroll fits layout={{ minHeight: 260, padding: [26, 30] }} use={part(Sprite, { picture: "ui/parchment" })}>
      <Text name="text" color="#3a2a4a" outline={0} wrap ref={mail.text} />
    </Scroll>
    <Scroll
      name="reward"
      horizontal
      fits
      layout={{ height: 116, grow: 0, shrink: 0, self: "center", maxWidth: "100%" }}
      rows={{ gap: 14, align: "center" }}
      ref={mail.rewards}
    >
      <ItemIcon />
    </Scroll>
    <node name="btn" layout={{ height: 76, align: "center", justify: "center" }}>
      <Button
        name="btn_get"
        text="领 取"
        look="claim"
        layout={{ width: 260 }}
        node={mail.claim}
        label={mail.claimLabel}
        tap={mail.getClick}
      />
      <Button name="btn_back2" tap="close" text="确 认" look="go" layout={{ width: 260 }} node={mail.confirm} />
    </node>
  </Window>
));
