// Every file of commands, named as the protocol's package, enters its own into the tables.
import "./login.ts";
import "./player.ts";
import "./stage.ts";

export { playerCommands, visitorCommands } from "./tables.ts";
