import { answers, run } from '#engine/testing';
import { PopManagerNew } from '#ui/dialog';

const FRAMES_A_SECOND = 5;

/** Lets time pass in few frames: who only waits needs no more. */
export async function waits(seconds: number): Promise<void> {
  for (let frame = 0; frame < seconds * FRAMES_A_SECOND; frame++) {
    run(1 / FRAMES_A_SECOND, FRAMES_A_SECOND);
    await answers();
  }
}

/** Closes whatever pops up, until nothing has come for so many seconds. */
export async function clearsScreen(patience = 0.4): Promise<void> {
  for (let calm = 0; calm < patience; calm += 0.2) {
    if (PopManagerNew.instance.hasAnyPop()) calm = 0;
    PopManagerNew.instance.closeAll();
    await waits(0.2);
  }
}
