import { TEvent } from '#core/events/t-event';
import { events } from '#engine';
import { isGone } from '#engine/owner';

/** Every typed event that has had a listener. These events don't know their own names. */
const heard = new Set<TEvent<never>>();
for (const way of ['on', 'once'] as const) {
  const listen = TEvent.prototype[way] as (...args: unknown[]) => unknown;
  Object.assign(TEvent.prototype, {
    [way](this: TEvent<never>, ...args: unknown[]): unknown {
      heard.add(this);
      return listen.apply(this, args);
    },
  });
}

interface Listener {
  call: { name: string };
  owner?: object | null;
  target?: object | null;
}
const listenersOf = (event: object): unknown => (event as { listeners: unknown }).listeners;

/** The functions that listen to events now, without those whose owner is destroyed. */
export function listeners(): string[] {
  const awake = (list: Listener[]) => list.filter(({ owner, target }) => !isGone(owner ?? target ?? {}));
  const named = [...(listenersOf(events) as Map<string, Listener[]>)].flatMap(([event, list]) =>
    awake(list).map(({ call }) => `${event} → ${call.name}`),
  );
  const typed = [...heard]
    .flatMap((event) => awake(listenersOf(event) as Listener[]))
    .map(({ call }) => `→ ${call.name}`);
  return [...named, ...typed].sort();
}
