import { readdirSync, readFileSync } from "node:fs";
import { toJson } from "@bufbuild/protobuf";
import { type SPlayerInfo, SPlayerInfoSchema } from "../../src/proto/gen/pro_player_pb.ts";

type Json = ReturnType<typeof toJson> | undefined;
type Fields = { [name: string]: Json };

/** The page notes the time at which it hears of something: on a slow line so many seconds after the server. */
const latest = 15;

/** Every word of the page's own code. A field that none of it names is kept by the server alone. */
let words: Set<string> | undefined;
const isShown = (field: string) => {
  words ??= new Set(
    readdirSync("src", { recursive: true, encoding: "utf8" })
      .filter(file => /\.tsx?$/.test(file) && !/\.test\.|fixtures|devtools|proto.gen/.test(file))
      .flatMap(file => readFileSync(`src/${file}`, "utf8").match(/\w+/g) ?? []),
  );
  return /^\d/.test(field) || words.has(field);
};

/** Lists of things are compared by what they name, in any order. */
const named = (value: Json) =>
  (Array.isArray(value) && typeof value[0] === "object"
    ? Object.fromEntries((value as Fields[]).map(thing => [nameOf(thing), thing]))
    : (value ?? {})) as Fields;
const nameOf = (thing: Fields) =>
  Object.keys(thing)
    .filter(field => /(Id|Type)$/.test(field))
    .map(field => thing[field])
    .join(" ");

/** Where two records differ: one line a field, with what the page and the server hold there. */
export function differences(page: SPlayerInfo, server: SPlayerInfo) {
  const found: string[] = [];
  const compare = (path: string[], a: Json, b: Json) => {
    if (typeof (a ?? b) === "object") {
      const [left, right] = [named(a), named(b)];
      for (const name of new Set([...Object.keys(left), ...Object.keys(right)]))
        if (isShown(name.split(" ")[0])) compare([...path, name], left[name], right[name]);
      return;
    }
    if (a === b || (/Time$/.test(path.at(-1)!) && Math.abs(Number(a ?? 0) - Number(b ?? 0)) <= latest)) return;
    found.push(`${path.join(".")}: ${a ?? "nothing"} on the page, ${b ?? "nothing"} on the server`);
  };
  compare([], toJson(SPlayerInfoSchema, page), toJson(SPlayerInfoSchema, server));
  return found;
}
