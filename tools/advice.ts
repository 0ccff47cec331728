/** What helps where a build breaks off for a reason that lies outside the game. */
const advice: [sign: RegExp, help: string][] = [
  [/ENOSPC|No space left/, "The disk is full. Make room, then start again."],
  [
    /EACCES|Permission denied/,
    "Files here belong to another user, as after `sudo npm start`. `sudo chown -R $USER .` gives them back.",
  ],
  [/SIGKILL/, "The memory has run out. Close other programs, then start again."],
];

process.on("uncaughtException", error => {
  const [, help] = advice.find(([sign]) => sign.test(error.message)) ?? [];
  console.error(help ? `${error.message}\n${help}` : error);
  process.exit(1);
});
