import { wrong } from '../../frame/refusal';
import type { Feature } from '../../services/feature';

export interface EventCount {
  count: number;
  /** What the latest one told. */
  last: unknown;
}

/** How far lists and records may lie within each other. No report comes near it. */
const DEEPEST = 20;

const isDeeper = (value: unknown, levels: number): boolean =>
  typeof value === 'object' &&
  value !== null &&
  (levels === 0 || Object.values(value).some((each) => isDeeper(each, levels - 1)));

/** Receives what clients report: how often each event came, and what the latest one said. */
export const events: Feature = ({ routes, store }) => {
  const table = store.table<EventCount>('events');
  const receive = (name: unknown, last: unknown) => {
    if (typeof name !== 'string' || !/^\w{1,64}$/.test(name)) throw wrong('An event has no proper name.');
    // Anybody may say this, and the store can write what it can't read again.
    if (isDeeper(last, DEEPEST)) throw wrong('An event is too deep.');
    table.update(name, (kept) => ({ count: (kept?.count ?? 0) + 1, last }));
  };

  routes.post('/mibo/v1/game/report/event', ({ body }) => {
    receive(body.text('name'), { clickid: body.text('clickid'), sources: body.text('sources') });
  });

  // Analytics: {events: [{name, time, properties}]}, from players and from those who haven't logged in yet.
  routes.open('POST', '/analytics/events', ({ body }) => {
    for (const event of body.list('events')) {
      const { name, ...told } = Object(event) as Record<string, unknown>;
      receive(name, told);
    }
  });
};
