// Every file of commands, named as the protocol's package, enters its own into the tables.
import "./active.ts";
import "./artifact.ts";
import "./cheat.ts";
import "./dragon.ts";
import "./element.ts";
import "./equip.ts";
import "./follower.ts";
import "./hero.ts";
import "./infinity.ts";
import "./login.ts";
import "./mail.ts";
import "./mission.ts";
import "./pet.ts";
import "./platform.ts";
import "./player.ts";
import "./pvp.ts";
import "./rank.ts";
import "./shop.ts";
import "./skill.ts";
import "./stage.ts";

export { playerCommands, visitorCommands } from "./tables.ts";
