import { wrong } from '../../frame/refusal';
import type { Feature } from '../../services/feature';

export interface EventCount {
  count: number;
  /** What the latest event told. A long report is cut off, and so becomes a text. */
  last: unknown;
}

/** Anybody may report, so the store sets limits: for the kinds of events, and for the characters of a report. */
const MOST = 1000;
const LONGEST = 4000;

function textOf(told: object): string {
  try {
    return JSON.stringify(told);
  } catch {
    throw wrong('An event is nested too deeply.');
  }
}

/** Receives what clients report: how often each event came, and what the latest one said. */
export const events: Feature = ({ routes, store }) => {
  const table = store.table<EventCount>('events');
  const receive = (name: unknown, told: object) => {
    if (typeof name !== 'string' || !/^\w{1,64}$/.test(name)) throw wrong('An event has no proper name.');
    const kept = table.get(name);
    if (!kept && table.size >= MOST) return;
    const text = textOf(told);
    table.set(name, { count: (kept?.count ?? 0) + 1, last: text.length > LONGEST ? text.slice(0, LONGEST) : told });
  };

  routes.post('/mibo/v1/game/report/event', ({ body }) => {
    receive(body.text('name'), { clickid: body.text('clickid'), sources: body.text('sources') });
  });

  // Analytics: {events: [{name, time, properties}]}, from players and from people who haven't logged in yet.
  routes.open('POST', '/analytics/events', ({ body }) => {
    for (const event of body.list('events')) {
      const { name, ...told } = Object(event) as Record<string, unknown>;
      receive(name, told);
    }
  });
};
