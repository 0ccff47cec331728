import type { Children } from "#engine";
import { Icon, SignButton, Title } from "../../blocks/index.ts";

/** The string of flags at the top of every event, its name, and the way out. */
export const EventHead = ({ title, children }: { title?: string; children?: Children }) => (
  <node name="head" layout={{ pin: { left: 0, right: 0, top: 0 } }}>
    <Icon
      name="garland"
      picture="event/garland"
      layout={{ pin: { left: 0, right: 0, top: -6 }, width: "100%", height: 130 }}
    />
    {title !== undefined && <Title text={title} layout={{ margin: { top: 48 } }} />}
    {children}
    <SignButton name="btn_back" picture="ui/close" look="grey" layout={{ pin: { right: 14, top: 14 } }} tap="close" />
  </node>
);
