/*
 * Plays through both events in test scenes. Each scene starts from a prepared day and taps its way
 * by the names of the nodes, or opens a dialog directly where the hall doesn't lead to it. The
 * launch button is plugged in as an extra guest for the scene of the entrances.
 */
import { pass } from '#engine/testing';
import { sleepsDays } from '#live/testing';
import { type RunningGame, scene } from '#testing';
import launchButton from './launch-btn.prefab';
import { popRes } from './linkage-res';
import { LinkageTaskMgr } from './linkage-task-mgr';
import { ladderDay, partnerDay } from './testing';

const ladder = { ...ladderDay, after: 0.6 };
const partner = { ...partnerDay, after: 0.6 };
/**
 * Wraps the prefab the way a dynamic import would deliver it, as a promise of a module with a
 * default export.
 */
const guests = [{ at: 'hall/top-left', order: 1, res: async () => ({ default: launchButton }) }] as const;

async function climbs(game: RunningGame): Promise<void> {
  await game.sees('挑战任务/body');
  // The jumps come before the ladder is opened, so that its missions are fetched after them; the
  // claim button seen below depends on that progress.
  for (const _ of [1, 2, 3]) await LinkageTaskMgr.instance.jumpToGame(4);
  await game.does('挑战任务/body');
  await game.sees('领取');
}

export default {
  entrances: scene({ ...partner, activities: ['linked-game', 'takeaway'], plugIns: [{ guests }] }, () => pass(2)),
  ladder: scene(ladder, async (game) => {
    await climbs(game);
    await game.does('领取', 'item-new-pop/confirm');
  }),
  top: scene({ ...ladder, with: ['star-picker'] }, ({ does }) => does('挑战任务/body')),
  rules: scene(ladder, ({ does }) => does('挑战任务/body', 'help')),
  partner: scene(partner, ({ does }) => does('外卖红包/body')),
  'partner-soon': scene(partner, async (game) => {
    await sleepsDays(game, 55);
    await game.open(popRes.takeaway.activiy, {});
  }),
  'partner-rules': scene(partner, ({ does }) => does('外卖红包/body', '规则')),
  'red-packet': scene({ ...partner, after: 2 }, ({ open }) => open(popRes.takeaway.getPop, {})),
};
