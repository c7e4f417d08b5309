import type { Failure } from './frame/failures';
import type { Feature } from './services/feature';

/** Clock, extras and failures over the net, for tests that run outside the server's process. */
export const controls: Feature = ({ routes, store, clock, extras, failures }) => {
  routes.control('clock', ({ body }) => {
    const setting = { time: body.has('time') ? body.integer('time') : undefined, stopped: body.flag('stopped') };
    const advance = body.integer('advance');
    // The clock moves when this is written, so that each timer on the way gets a transaction of its own.
    store.afterWrite(() => (body.has('advance') ? clock.advance(advance) : clock.set(setting)));
  });

  routes.control('with', ({ body }) => extras.turnOn(body.list('names').map(String)));

  routes.control('failures', ({ body }) => {
    failures.set(body.all() as Record<string, Failure>);
  });
};
