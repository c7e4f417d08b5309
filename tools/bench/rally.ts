/*
 * Opens the rally's screen on the stage and counts what it makes or leaves behind. Both figures
 * build on visit, which fills the tracks, lets frames pass and returns a way to close the screen
 * again. They count nodes and pages, not time, and the clock moves only when this code steps it.
 */
import { assets, clock, Node, Page, Prefab, stage } from '#engine';
import { TrackState } from '#messages/rally';
import { SECOND } from '#schema/times';
import screen from '../../client/features/mibo-rally/ground/screen/mibo-rally-main-new.prefab';
import { MiboRallyNewMain } from '../../client/features/mibo-rally/ground/screen/mibo-rally-new-main';
import { rallyView } from '../../client/features/mibo-rally/rally-res';
import { now } from '../../client/features/mibo-rally/utils/records';
import type { Count } from './work';

const camp = (power: number) => ({
  power,
  potionCnt: 2,
  animals: [{}, {}, {}],
  cheers: { first: '', second: '' },
  playerInfo: { fid: `${power}` },
});

/**
 * Pauses after frames 0, 10, 20 and so on, so 120 frames give 12 pauses in which pending loads can
 * go on.
 */
async function frames(count: number): Promise<void> {
  for (let frame = 0; frame < count; frame++) {
    clock.step();
    if (frame % 10 === 0) await new Promise((done) => setTimeout(done, 0.02 * SECOND));
  }
}

/** Opens the rally's screen with five tracks in battle. `leave` closes it. */
async function visit(): Promise<{ node: Node; leave(): void }> {
  const { path } = rallyView.mainRes;
  await assets.open('content/resources.json');
  // The entry has to be in place before hold asks for this path.
  assets.prefabs = { ...assets.prefabs, [path]: async () => ({ default: screen }) };
  const prefab = await assets.hold(path, Prefab);
  const node = stage.root.addChild(prefab.instantiate().set({ x: 375, y: 667 }));
  const item = { awardId: 1, size: 1, goalPoint: 6000, optionTs: now(), finishTs: now() + 600 };
  for (const [idx, widget] of node.get(MiboRallyNewMain)!.field.currentTrackItemArray.entries()) {
    widget.updateTrack(new TrackState({ idx, ...item, defendCamps: [camp(30)], attackCamps: [camp(-15 * idx)] }));
  }
  await frames(120);
  return {
    node,
    leave() {
      node.destroy();
      prefab.decRef();
    },
  };
}

export const nodesOfBattle: Count = async () => {
  const { leave } = await visit();
  // PixiJS numbers what is drawn, so the numbers count the nodes that are made.
  const before = new Node().display.uid;
  for (let frame = 0; frame < 240; frame++) clock.step();
  // The second probe takes a number itself, hence the 1: if before is 100 and nothing was made,
  // the probe gets 101 and the result is 0.
  const made = new Node().display.uid - before - 1;
  leave();
  return made;
};

export const leftByVisits: Count = async () => {
  const pages = new Set<Page>();
  const { addRef } = Page.prototype;
  // Notes any page that gains a reference from here on, then does the usual work.
  Page.prototype.addRef = function (this: Page) {
    pages.add(this);
    return addRef.call(this);
  };
  const counts: number[] = [];
  for (let visits = 0; visits < 10; visits++) {
    (await visit()).leave();
    await frames(10);
    let count = [...pages].filter(({ isValid }) => isValid).length;
    stage.root.walk(() => count++);
    counts.push(count);
  }
  Page.prototype.addRef = addRef;
  // The first visit is the baseline, so what it leaves once and for all doesn't count.
  return counts.at(-1)! - counts[0]!;
};
