import "core-js/actual/array/to-reversed";
import "core-js/actual/array/to-sorted";
import "core-js/actual/array/to-spliced";
import "core-js/actual/array/with";

/** What the game uses and Safari 15 hasn't got: phones that get no newer one play, too. Newer browsers never load this. */
AbortSignal.timeout ??= milliseconds => {
  const late = new AbortController();
  setTimeout(() => late.abort(), milliseconds);
  return late.signal;
};
