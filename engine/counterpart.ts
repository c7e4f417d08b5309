/** What the copy of a tree holds in place of a value. `copies` has the copy of each node and component. */
export function counterpart(value: unknown, copies: Map<object, object>): unknown {
  if (typeof value !== 'object' || value === null) return value;
  const known = copies.get(value);
  if (known) return known;
  const inCopy = (each: unknown): unknown => counterpart(each, copies);
  /** Registers a copy before it is filled, because its contents may refer back to it. */
  const fresh = <C extends object>(copy: C): C => {
    copies.set(value, copy);
    return copy;
  };
  if (Array.isArray(value)) {
    const list = fresh<unknown[]>([]);
    for (const each of value) list.push(inCopy(each));
    return list;
  }
  if (value instanceof Map) {
    const map = fresh(new Map());
    for (const [key, each] of value) map.set(inCopy(key), inCopy(each));
    return map;
  }
  if (value instanceof Set) {
    const set = fresh(new Set());
    for (const each of value) set.add(inCopy(each));
    return set;
  }
  if (Object.getPrototypeOf(value) !== Object.prototype) return value;
  const record = fresh<Record<string, unknown>>({});
  for (const [key, each] of Object.entries(value)) record[key] = inCopy(each);
  return record;
}
