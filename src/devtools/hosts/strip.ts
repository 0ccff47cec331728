import { possible, type StandIn } from "./StandIn.ts";

const form = document.querySelector("form")!;
const calls = document.querySelector("ol")!;

/** What the form says, as it stands in the page's address. */
export const query = new URLSearchParams(location.search);

const element = <More extends object>(name: string, more: More) => Object.assign(document.createElement(name), more);

/** Has the form show what the address says. */
function fill() {
  for (const field of form.querySelectorAll<HTMLInputElement | HTMLSelectElement>("[name]"))
    field.value = query.get(field.name) ?? field.value;
}
fill();

/** Shows beside the game how the host answers, and what it is asked. */
export function showStrip(host: StandIn) {
  const start = form.querySelector("button")!;
  for (const question of host.questions) {
    const label = element("label", { textContent: question });
    const choice = element("select", { name: question });
    choice.append(...possible[question].map(answer => new Option(answer)));
    label.append(choice);
    start.before(label);
  }
  for (const [textContent, onclick] of Object.entries(host.acts))
    calls.before(element("button", { textContent, onclick }));

  for (const [name, value] of Object.entries(host.query)) query.set(name, value);
  const heed = () => {
    for (const [name, value] of new FormData(form)) query.set(name, String(value));
    history.replaceState(null, "", `?${query}`);
    host.delay = Number(query.get("delay"));
    for (const question of host.questions) Object.assign(host.answers, { [question]: query.get(question) });
  };
  fill();
  heed();
  form.onchange = heed;
  host.called = write;
  host.restart = () => {
    for (const question of host.questions) query.set(question, host.answers[question]);
    location.search = String(query);
  };
}

/** The newest stands on top. A link into the game can be followed. */
function write(name: string, values: readonly unknown[]) {
  const texts = values.map(value => (typeof value === "string" ? value : JSON.stringify(value)));
  const line = element("li", { textContent: ` ${texts.join(" ")}` });
  line.prepend(element("b", { textContent: name }));
  const { query: shared } = Object(values[0]) as { query?: string };
  if (shared?.includes("=")) {
    const friend = new URLSearchParams({ host: query.get("host")!, account: `friend-${Date.now() % 100_000}` });
    line.append(
      " ",
      element("a", { textContent: "Open it as a friend", href: `?${friend}&${shared}`, target: "friend" }),
    );
  }
  calls.prepend(line);
}
