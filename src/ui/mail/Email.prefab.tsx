import { part, prefab } from "#engine";
import {
  Box,
  Button,
  colours,
  Icon,
  List,
  Nothing,
  RedDot,
  Reward,
  Row,
  sizes,
  Text,
  Window,
} from "../../blocks/index.ts";
import { UiOpenAnim } from "../../core/UiOpenAnim.ts";
import { MailCell } from "./MailCell.ts";
import { MailPanel } from "./MailPanel.ts";

const Mail = () => {
  const cell = part(MailCell);
  return (
    <Row use={cell} tap={cell.openDesc}>
      <Icon name="icon_gift" size={72} ref={cell.icon} />
      <node name="lines" layout={{ grow: 1, shrink: 1, gap: 2 }}>
        <Text name="title" ref={cell.title} />
        <Text name="time" size={sizes.least} color={colours.soft} ref={cell.time} />
      </node>
      <node name="loot" layout={{ row: true, gap: 6 }} node={cell.loot}>
        {[0, 1, 2].map(i => (
          <Reward size={62} icon={cell.icons[i]} frame={cell.frames[i]} />
        ))}
      </node>
      <Text name="get" text="已领取" size={sizes.small} color={colours.soft} node={cell.got} />
      <RedDot layout={{ pin: { right: -6, top: -6 } }} node={cell.isNew} />
    </Row>
  );
};

export default prefab("GameUI", "mailPanel/Email", MailPanel, panel => (
  <Window tap="close" title="邮件" close="btn_back" tallest="86%" use={part(UiOpenAnim)}>
    <Box
      name="banner"
      picture="banner/mail"
      layout={{ height: 200, margin: { left: -4, right: -4, top: -30 }, padding: [0, 28], justify: "center" }}
    >
      <Text
        name="tips"
        size={sizes.small}
        color={colours.cream}
        wrap
        layout={{ width: 250, margin: { top: 24 } }}
        ref={panel.tips}
      />
    </Box>
    <List row={116} cell={<Mail />} fits layout={{ minHeight: 500 }} ref={panel.list} />
    <Nothing text="暂无邮件" layout={{ pin: { left: 0, right: 0, top: 260, bottom: 120 } }} node={panel.nothing} />
    <Button
      name="btn_getall"
      tap={panel.getClick}
      text="一键领取"
      look="claim"
      node={panel.getAll}
      layout={{ self: "center", width: 280 }}
    />
  </Window>
));
