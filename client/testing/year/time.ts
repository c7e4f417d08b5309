import { answers, run } from '#engine/testing';
import { PopManagerNew } from '#ui/dialog';

/** Lets time pass in ten frames a second: who only waits needs no more. */
export async function waits(seconds: number): Promise<void> {
  for (let tenth = 0; tenth < seconds * 10; tenth++) {
    run(0.1, 10);
    await answers();
  }
}

/** Closes whatever pops up, until nothing has come for so many tenths of a second. */
export async function clearsScreen(patience = 3): Promise<void> {
  for (let calm = 0; calm < patience; calm++) {
    if (PopManagerNew.instance.hasAnyPop()) calm = 0;
    PopManagerNew.instance.closeAll();
    await waits(0.1);
  }
}
