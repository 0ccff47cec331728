declare const __MARKS__: Record<string, string>;
const marks = typeof __MARKS__ === "object" ? __MARKS__ : {};

/** Where a picture or a sound lies. In a built page a mark of its content follows, so that browsers keep it for good. */
export const addressOf = (file: string) => (marks[file] ? `/${file}?${marks[file]}` : `/${file}`);
