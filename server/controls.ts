import type { Failure } from './frame/failures';
import type { Feature } from './services/feature';

/**
 * Clock and failures over the net, for tests that run outside the server's process. PUT, because a browser sends that
 * for no page from elsewhere.
 */
export const controls: Feature = ({ routes, clock, failures }) => {
  routes.open('PUT', '/controls/clock', ({ body }) => {
    clock.set({ time: body.has('time') ? body.integer('time') : undefined, stopped: body.flag('stopped') });
  });

  routes.open('PUT', '/controls/failures', ({ body }) => {
    failures.set(body.all() as Record<string, Failure>);
  });
};
