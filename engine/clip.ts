import { mixerOf } from './colour';
import { curveOf, type Easing } from './easing';
import type { Node, NodeFields } from './node';

/** The value that a field has at a second. The easing is for the way there from the key before. */
type Key<Value> = readonly [seconds: number, value: Value, easing?: Easing];

/** The keys of a node's fields, by time. `active` changes at its keys, other fields move between theirs. */
type Keys = { [Field in Exclude<keyof NodeFields, 'name'>]?: readonly Key<NonNullable<NodeFields[Field]>>[] };

/** A movement of a node and its children, as plain data that any number of nodes can play. */
export interface Clip {
  seconds: number;
  /** The keys of each node, by the path of a child; '' is the node itself. */
  nodes: Record<string, Keys>;
  /** Named moments, in the order of time. */
  events?: readonly (readonly [seconds: number, name: string])[];
  /** Whether it repeats, unless `play` says otherwise. */
  loop?: boolean;
}

/** Finds the nodes that a clip moves. Returns a function that gives them their pose at a second of the clip. */
export function poserOf({ nodes }: Clip, root: Node): (time: number) => void {
  const channels = Object.entries(nodes).flatMap(([path, fields]) => {
    const node = path ? root.find(path) : root;
    if (!node) throw new Error(`A clip moves "${path}", which "${root.path}" doesn't have`);
    return Object.entries(fields).map(([field, keys]) => ({ node, field, keys, mix: mixerOf(field) }));
  });
  return (time) => {
    for (const { node, field, keys, mix } of channels) {
      if (node.isValid) (node as unknown as Record<string, unknown>)[field] = valueAt(keys, time, mix);
    }
  };
}

function valueAt(keys: readonly Key<number | boolean>[], time: number, mix: ReturnType<typeof mixerOf>) {
  let next = 0;
  while (next < keys.length && keys[next]![0] <= time) next++;
  const [since, from] = keys[Math.max(0, next - 1)]!;
  if (next === 0 || next === keys.length || typeof from === 'boolean') return from;
  const [until, to, easing = 'linear'] = keys[next]!;
  return mix(from, to as number, curveOf(easing)((time - since) / (until - since)));
}
