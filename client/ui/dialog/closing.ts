import { OnDialogCloseEvent } from '#core/events/event-bus';
import type { ResStruct } from '#core/res-config';

/** Resolves when a dialog goes, however it does: also when it never loads. */
export const closing = ({ path }: ResStruct): Promise<void> =>
  new Promise((resolve) => {
    const forget = OnDialogCloseEvent.on((closed) => {
      if (closed.path !== path) return;
      forget?.();
      resolve();
    });
  });
