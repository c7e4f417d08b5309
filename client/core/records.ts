/**
 * Small helpers for records and lists, of which the game uses only `copy`. Servers write some numbers as texts, so 1
 * and '1' are equal here.
 */

type Values<Value> = Readonly<Record<string, Value>>;

// biome-ignore lint/suspicious/noDoubleEquals: see above
const isLike = (one: unknown, other: unknown): boolean => one == other;

/** Whether a value is of a built-in kind: `array`, `date`, `null`… */
export const isType = (value: unknown, name: string): boolean =>
  Object.prototype.toString.call(value).slice(8, -1).toLowerCase() === name;

/** A deep copy of what JSON can hold. */
export const copy = <Value>(value: Value): Value => JSON.parse(JSON.stringify(value));

/** The place of the first equal element, or −1. */
export const inArray = (value: unknown, list: readonly unknown[]): number =>
  list.findIndex((each) => isLike(each, value));

/** Each element once, in the order in which they first come. */
export const arrayRemoveEqu = <Value>(list: readonly Value[]): Value[] =>
  list.filter((each, place) => inArray(each, list) === place);

/** How many elements are equal, or with `invert` how many are not. */
export const countArray = (list: readonly unknown[], value: unknown, invert = false): number =>
  list.filter((each) => isLike(each, value) !== invert).length;

export const getKey = (record: Values<unknown>, value: unknown): string | undefined =>
  Object.keys(record).find((key) => isLike(record[key], value));

export const getObjectLen = (record: object): number => Object.keys(record).length;

export const join = (record: object, separator = ','): string => Object.values(record).join(separator);

/** The fields of all records in one. Where several have the same key, the last one wins. */
export const concat = <Value>(...records: Values<Value>[]): Record<string, Value> => Object.assign({}, ...records);

/** The values, or keys and values in turns. */
export const toArray = (record: object, withKeys = false): unknown[] =>
  withKeys ? Object.entries(record).flat() : Object.values(record);

/** One field of each value. */
export const valueArray = <Row, Field extends keyof Row>(record: Values<Row>, field: Field): Row[Field][] =>
  Object.values(record).map((row) => row[field]);

export const getSum = (record: Values<number>): number => Object.values(record).reduce((sum, each) => sum + each, 0);

export const getAverage = (record: Values<number>): number => getSum(record) / getObjectLen(record);

/** The value at a path such as `a.b.c`. With `value` it writes that there first. */
export function parseToObject(record: object, path: string, value?: unknown, separator = '.'): unknown {
  const steps = path.split(separator);
  const last = steps.pop()!;
  const inner = steps.reduce((outer, step) => outer[step] as typeof outer, record as Record<string, unknown>);
  if (value !== undefined) inner[last] = value;
  return inner[last];
}
