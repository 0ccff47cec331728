/** Puts a text into the clipboard, as far as the browser allows it. */
export function copy(text: string) {
  if (typeof document === "undefined") return;
  if (navigator.clipboard) return void navigator.clipboard.writeText(text).catch(() => {});
  // pages that come by plain http have none
  const field = document.createElement("input");
  field.value = text;
  document.body.append(field);
  field.select();
  document.execCommand("copy");
  field.remove();
}
