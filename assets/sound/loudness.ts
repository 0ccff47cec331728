/** How loud the strongest 0.4 seconds are to the ear, in LUFS. */
export function loudness(channels: Float32Array[], rate: number) {
  const heard = channels.map(channel => filter(filter(channel, shelf(rate)), highpass(rate, 38.13547, 0.50033)));
  const span = Math.round(0.4 * rate);
  const power = heard.map(channel => channel.map(value => value * value));
  let [sum, most] = [0, 0];
  for (let i = 0; i < power[0].length; i++) {
    for (const channel of power) sum += channel[i] - (i >= span ? channel[i - span] : 0);
    most = Math.max(most, sum);
  }
  return -0.691 + 10 * Math.log10(most / span + 1e-12);
}

/** The same from a phone's small speaker, which plays next to nothing below 350 hertz. */
export const loudnessOnPhone = (channels: Float32Array[], rate: number) =>
  loudness(
    channels.map(channel => [0.5412, 1.3066].reduce((sound, q) => filter(sound, highpass(rate, 350, q)), channel)),
    rate,
  );

type Filter = readonly [b0: number, b1: number, b2: number, a1: number, a2: number];

/** The head lets high tones through more easily. */
function shelf(rate: number): Filter {
  const [k, q, gain] = [Math.tan((Math.PI * 1681.97) / rate), 0.70718, 10 ** (3.99984 / 20)];
  const [band, a0] = [gain ** 0.49967, 1 + k / q + k * k];
  return [
    (gain + (band * k) / q + k * k) / a0,
    (2 * (k * k - gain)) / a0,
    (gain - (band * k) / q + k * k) / a0,
    (2 * (k * k - 1)) / a0,
    (1 - k / q + k * k) / a0,
  ];
}
/** Tones below so many hertz fade; to the ear, the lowest hardly count. */
function highpass(rate: number, hz: number, q: number): Filter {
  const k = Math.tan((Math.PI * hz) / rate);
  const a0 = 1 + k / q + k * k;
  return [1, -2, 1, (2 * (k * k - 1)) / a0, (1 - k / q + k * k) / a0];
}

function filter(channel: Float32Array, [b0, b1, b2, a1, a2]: Filter) {
  let [x1, x2, y1, y2] = [0, 0, 0, 0];
  return channel.map(x => {
    const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    [x2, x1, y2, y1] = [x1, x, y1, y];
    return y;
  });
}
