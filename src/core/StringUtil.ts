import { md5 } from "js-md5";

const specialKeys = /[`~!@#$^&*()=|{}':;,[\].<>/?！￥…（）—【】‘；：”“。，、？]/;
const shortUnits: [size: number, unit: string][] = [
  [1e12, "T"],
  [1e9, "B"],
  [1e6, "M"],
  [1e3, "K"],
];
/** The battle fonts draw these glyphs as K, M, B and T. Billions run on to 100 trillions. */
const fightUnits: [from: number, size: number, glyph: string][] = [
  [1e14, 1e12, "?"],
  [1e9, 1e9, ">"],
  [1e6, 1e6, "="],
  [1e3, 1e3, "<"],
];
const isHighSurrogate = (text: string, at: number) => (text.charCodeAt(at) & 0xfc00) === 0xd800;

/** How numbers and names read on the screen, and the digest that signs requests. */
export class StringUtil {
  /** 1.5K, 12.3M: the decimal is cut, not rounded, and only the exact unit goes without it. */
  static numStringState(v: number, abbreviate = true) {
    if (!abbreviate) return v ? StringUtil.toThousands(v) : "";
    if (v < 1000) return String(v);
    if (v >= 1e15) return `${Math.floor(v / 1e15)}Q`;
    const [size, unit] = shortUnits.find(([from]) => v >= from)!;
    if (v === size) return `1${unit}`;
    return `${Math.floor(v / size)}.${Math.floor((v % size) / (size / 10))}${unit}`;
  }

  /** A number in the battle fonts, never with a decimal. */
  static fightNumStringState(v: number) {
    const [, size, glyph] = fightUnits.find(([from]) => v >= from) ?? [0, 1, ""];
    return Math.floor(v / size) + glyph;
  }

  /** A long name is cut to four characters; half an emoji is left out. */
  static playerName(name: string) {
    if (!StringUtil.isTooLong(name)) return name;
    return `${name.slice(0, isHighSurrogate(name, 3) ? 3 : 4)}...`;
  }

  /** Whether a name is longer than any player may have. */
  static isTooLong(name: string) {
    return StringUtil.calculateByteLength(name) > 32;
  }

  /** Bytes counted by UTF-16 unit, so that an emoji is 6. */
  static calculateByteLength(text: string) {
    let bytes = 0;
    for (let i = 0; i < text.length; i++) {
      const unit = text.charCodeAt(i);
      bytes += unit <= 127 ? 1 : unit <= 2047 ? 2 : 3;
    }
    return bytes;
  }

  /** An attribute as players read it: unit 1000 is per mille, 100 per cent, others plain. */
  static heroPropValue(value: number, unit: number) {
    if (unit === 1000) return `${(value / 10).toFixed(1).replace(/\.0$/, "")}%`;
    return unit === 100 ? `${value}%` : String(value);
  }

  /** "F00000FF" as red, green, blue and alpha from 0 to 1. */
  static colorExpression(rgba: string) {
    const part = (i: number) => Number.parseInt(rgba.slice(2 * i, 2 * i + 2), 16) / 255;
    return { r: part(0), g: part(1), b: part(2), a: part(3) };
  }

  /** The MD5 digest of a text's UTF-8 bytes. */
  static md5Str(text: string) {
    return md5(text);
  }
  /** The MD5 digest of a text whose characters are bytes. */
  static hex_md5(bytes: string) {
    return md5(Uint8Array.from(bytes, c => c.charCodeAt(0)));
  }

  static convertUrlParams(): Record<string, string> {
    const query = location.href.split("?")[1] ?? "";
    return Object.fromEntries(query.split("&").map(pair => pair.split("=")));
  }
  static toThousands(v: number | string = 0) {
    return String(v).replace(/\d+/, digits => digits.replace(/\B(?=(\d{3})+$)/g, ","));
  }
  static parmasStr(params: Record<string, unknown>, withQuestionMark = true) {
    const text = Object.entries(params).map(([key, value]) => `${key}=${value}`);
    return (withQuestionMark ? "?" : "") + text.join("&");
  }
  static objectToSrt(object: object, text = ""): string {
    for (const [key, value] of Object.entries(object))
      text += value && typeof value === "object" ? `${key}:{${StringUtil.objectToSrt(value)}} ` : `${key}:${value} `;
    return text;
  }
  /** Display width: a wide character counts two. */
  static stringHasCharNum(text: string) {
    let width = 0;
    for (let i = 0; i < text.length; i++) width += text.charCodeAt(i) < 299 ? 1 : 2;
    return width;
  }
  static insertFlg(text: string, insertion: string, position: number) {
    return text.slice(0, position) + insertion + text.slice(position);
  }
  /** "{0}" takes the first value, "{1}" the second. */
  static paramFormat(template: string, ...values: unknown[]) {
    return StringUtil.paramFormat2(template, values);
  }
  static paramFormat2(template: string, values: unknown[]) {
    return values.reduce<string>((text, value, i) => text.replaceAll(`{${i}}`, () => String(value)), template || "");
  }
  static paramFormat3(text: string, pattern: string | RegExp, values: unknown[]) {
    return values.reduce<string>((t, value) => t.replace(pattern, () => String(value)), text);
  }
  static checkStringHasSpecialKey(text: string) {
    return specialKeys.test(text);
  }
  static trim(text?: string | null) {
    return text?.trim() ?? "";
  }
  static stringHasCharLen(text: string) {
    return text.length;
  }
}
