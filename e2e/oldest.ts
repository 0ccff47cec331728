import table, { type Identifier, type SupportStatement } from "@mdn/browser-compat-data/forLegacyNode";

/** What went by another name, or had to be switched on, wasn't there yet. */
const isIn = (version: number, statements?: SupportStatement) =>
  [statements ?? []].flat().some(({ version_added, flags, prefix, alternative_name }) => {
    const since = Number.parseFloat(`${version_added}`.replace("≤", ""));
    return since <= version && !flags && !prefix && !alternative_name;
  });
const isMissing = ({ __compat }: Identifier) =>
  __compat && !(isIn(15, __compat.support.safari_ios) && isIn(92, __compat.support.chrome_android));

const types = Object.entries({ ...table.api, ...table.javascript.builtins }) as [string, Identifier][];
/**
 * What the oldest browsers that may play lack, Safari 15 or Chromium 92, by the public table of browsers:
 * "Array.prototype.at", "URL.canParse", "structuredClone".
 */
export const missing = types.flatMap(([type, members]) => {
  if (isMissing(members)) return type;
  const names = Object.keys(members).filter(name => isMissing(members[name]));
  if (type === "Window") return names;
  return names.flatMap(name =>
    name.endsWith("_static") ? `${type}.${name.slice(0, -7)}` : [`${type}.${name}`, `${type}.prototype.${name}`],
  );
});
