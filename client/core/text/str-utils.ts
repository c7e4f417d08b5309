/** Puts the values in the places `{0}`, `{1}` and so on. */
export const formatStr = (pattern: string, ...values: unknown[]): string => formatStrMail(pattern, { ...values });

/** Puts the values in the places that bear their names: `{name}`. */
export function formatStrMail(pattern: string, values: Record<string, unknown>): string {
  return Object.entries(values).reduce(
    (text, [name, value]) => text.replaceAll(`{${name}}`, () => String(value)),
    pattern,
  );
}

/** The beginning of a text that is so many Chinese signs wide. Other signs take half the room. */
export function formatSize(text: string, width: number): string {
  let room = width;
  let beginning = '';
  for (const sign of text) {
    if (room <= 0) break;
    beginning += sign;
    room -= /[\u4e00-\u9fa5]/.test(sign) ? 1 : sign.length / 2;
  }
  return beginning;
}

/** Pictographs, digits in boxes, and signs that devices draw as pictures. */
const emoji =
  /[\u{1f000}-\u{1fbff}](?:\u200d|\ufe0f)?|[\d*#]\ufe0f\u20e3|[\d#]\u20e3|[\u203c-\u3299]\ufe0f\u200d?|[\u2122-\u2b55\u303d\u3030©®]/gu;

/** Chats show no pictures that players type. */
export const filterEmoji = (text: string): string => text.replace(emoji, '[表情]').trim();

/** A copy with all names of fields in camel case; servers write `some_field`. */
export function convertKeysToCamelCase(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(convertKeysToCamelCase);
  if (typeof value !== 'object' || value === null) return value;
  const rename = (name: string) => name.replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase());
  return Object.fromEntries(Object.entries(value).map(([name, each]) => [rename(name), convertKeysToCamelCase(each)]));
}
