import { pass } from '#engine/testing';
import { PopManagerNew } from '#ui/dialog';

/** Lets time pass in few frames, which are enough for waiting. */
export const waits = (seconds: number): Promise<void> => pass(seconds, 5);

/** Closes all dialogs, until none has popped up for `patience` seconds. */
export async function clearsScreen(patience = 0.4): Promise<void> {
  for (let calm = 0; calm < patience; calm += 0.2) {
    if (PopManagerNew.instance.hasAnyPop()) calm = 0;
    PopManagerNew.instance.closeAll();
    await waits(0.2);
  }
}
