import { signsOf } from '#engine';

/** Puts the values in the places `{0}`, `{1}` and so on. */
export const formatStr = (pattern: string, ...values: unknown[]): string => formatStrMail(pattern, { ...values });

/** Puts the values in the places that bear their names: `{name}`. */
export function formatStrMail(pattern: string, values: Record<string, unknown>): string {
  return Object.entries(values).reduce(
    (text, [name, value]) => text.replaceAll(`{${name}}`, () => String(value)),
    pattern,
  );
}

/** The names of a pattern's places, in their order. */
export const extractBrackets = (pattern: string): string[] =>
  pattern.match(/\{[^{}]+\}/g)?.map((place) => place.slice(1, -1)) ?? [];

export const trim = (text?: string | null): string => text?.trim() ?? '';

/** What stands before and after the first separator. */
export function simpleSplit(text: string, separator: string): [before: string, after: string] {
  const [before = '', ...rest] = text.split(separator);
  return [before, rest.join(separator)];
}

/** Writes a number as 1,234,567.89. Without `decimals` it has as many as it needs. */
export function formatNumber(value: number, isGrouped = true, decimals = -1): string {
  const text = decimals > -1 ? value.toFixed(decimals) : `${value}`;
  return isGrouped ? text.replace(/\d+/, (whole) => whole.replace(/\B(?=(\d{3})+$)/g, ',')) : text;
}

/** A text of exactly this length. Side 0 fills it up or cuts it off on the left, any other side on the right. */
export function fixLength(value: unknown, length: number, side = 0, pad = '0'): string {
  const text = side === 0 ? `${value}`.padStart(length, pad) : `${value}`.padEnd(length, pad);
  return side === 0 ? text.slice(text.length - length) : text.slice(0, length);
}

/** The length of a text, in which all but Latin characters count twice. */
export const getByteLen = (text: string): number => text.length + (text.match(/[\u0100-\uffff]/g)?.length ?? 0);

/** The beginning of a text, with at most `length` 16-bit units. An emoji is kept whole or left out. */
export function cutText(text: string, length: number): string {
  let kept = '';
  for (const sign of signsOf(text)) {
    if (kept.length + sign.length > length) break;
    kept += sign;
  }
  return kept;
}

/** The beginning of a text, as wide as `width` Chinese characters. Others take half the room. */
export function formatSize(text: string, width: number): string {
  let room = width;
  let beginning = '';
  for (const sign of signsOf(text)) {
    if (room <= 0) break;
    beginning += sign;
    room -= /[\u4e00-\u9fa5]/.test(sign) ? 1 : sign.length / 2;
  }
  return beginning;
}

/** Flags, pictographs, digits in boxes, and characters that devices draw as pictures. */
const picture =
  '(?:[\\u{1f1e6}-\\u{1f1ff}]{2}|[\\u{1f000}-\\u{1fbff}\\u2122-\\u2b55\\u303d\\u3030©®]|[\\d*#]\\ufe0f\\u20e3|[\\d#]\\u20e3|[\\u203c-\\u3299](?=\\ufe0f))';
/** A picture with its style and its skin tone. */
const sign = `${picture}[\\ufe0f\\u{1f3fb}-\\u{1f3ff}\\u{e0020}-\\u{e007f}]*`;
/** Several signs may make one emoji, such as a family. */
const emoji = new RegExp(`${sign}(?:\\u200d${sign})*\\u200d?`, 'gu');

export const hasEmoji = (text: string): boolean => text.search(emoji) >= 0;

/** Chats show a word in place of each emoji. */
export const filterEmoji = (text: string): string => text.replace(emoji, '[表情]').trim();

export const snakeToCamel = (name: string): string =>
  name.replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase());

/** A copy with all names of fields in camel case; servers write `some_field`. */
export function convertKeysToCamelCase(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(convertKeysToCamelCase);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, each]) => [snakeToCamel(name), convertKeysToCamelCase(each)]),
  );
}
