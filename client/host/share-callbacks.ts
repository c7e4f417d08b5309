import { page } from '#engine';
import type { ShowCall } from './family/show-and-hide';
import type { FriendCall } from './host';
import { host } from './hosts';

/** The listeners for how a share went. There is one of each kind: a new one takes the place of the last. */

/** Gives two functions, which set such a listener and remove it. */
function onlyOne<Call>(on: (call: Call) => unknown, off: (call: Call) => unknown) {
  let current: Call | undefined;
  const remove = (): void => {
    if (current) off(current);
    current = undefined;
  };
  const set = (call: Call): void => {
    remove();
    current = call;
    on(call);
  };
  return [set, remove] as const;
}

export const [setOnShow, offOnShow] = onlyOne<() => void>(
  (call) => page.on('show', call),
  (call) => page.off('show', call),
);

export const [setOnShowOnce, offOnShowOnce] = onlyOne<ShowCall>(
  (call) => host().lists?.setOnShowOnce(call),
  (call) => host().lists?.setOffShowOnce(call),
);

export const [setOnShareMessageToFriend, offShareMessageToFriend] = onlyOne<FriendCall>(
  (call) => host().setOnShareMessageToFriend?.(call),
  (call) => host().offShareMessageToFriend?.(call),
);
