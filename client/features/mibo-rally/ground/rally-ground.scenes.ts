/*
 * Puts the ground into named states, from a quiet home to a guide halfway through. The tracks,
 * pulls, cheers and food are laid on the rig first, and `entersRally` then opens the screen on
 * them. `winning` goes on changing the rig after that, so those changes meet a screen that is
 * already open. `bowlAt` and `guideAt` make families of scenes that differ in one number.
 */
import { pass } from '#engine/testing';
import { type RunningGame, scene } from '#testing';
import { MiboRallyNewManager } from '../manager/mibo-rally-new-manager';
import { cardOfMate, entersRally, followsGuide, rallyNewcomer, rallyPlayer, rigOf, visits } from './testing';

const still = { ...rallyPlayer, after: 0 };

/** A pull that is won, one that is lost, a stalemate, and one that nobody fights. */
function battles(game: RunningGame): void {
  const { uid } = game;
  const { rig, mates, rivals } = rigOf(game);
  // The item ids come out as 1, 2, 3 and 1 for tracks 0 to 3. The sign of `currPoint` tells which
  // side is ahead.
  for (const [idx, currPoint] of [1500, -4000, 0, -1000].entries()) rig.lay(uid, idx, 1 + (idx % 3), { currPoint });
  rig.pull(uid, uid, 0, 6);
  rig.pull(rivals[0]!, uid, 0, 2);
  rig.cheer(mates[0]!, uid, uid, 0);
  rig.feed(uid, uid, 3);
  rig.pull(uid, uid, 1, 1);
  rig.pull(rivals.at(-1)!, uid, 1, 10);
  rig.feed(rivals.at(-1)!, uid, 12);
  rig.pull(mates[1]!, uid, 2, 3);
  rig.pull(rivals[1]!, uid, 2, 3);
  rig.pull(mates[2]!, uid, 3, 1);
}

/** Three a side at a bowl, all cheered and fed. */
const bowlAt = (currPoint: number) =>
  scene(still, async (game) => {
    const { uid } = game;
    const { rig, mates, rivals } = rigOf(game);
    for (const idx of [1, 3]) rig.lay(uid, idx, 0);
    rig.lay(uid, 2, 6, { currPoint });
    // The first three are the owner's side and the last three the raiders.
    const camps = [uid, ...mates.slice(0, 2), ...rivals.slice(0, 3)];
    for (const [place, each] of camps.entries()) {
      // The last argument runs from 5 to 10, so no two of the six pull with the same number.
      rig.pull(each, uid, 2, 5 + place);
      // Fans start at the fourth rival, so that nobody who pulls here is also a fan. Odd places
      // get up to nine of them, even ones up to five.
      for (const fan of rivals.slice(3, place % 2 ? 12 : 8)) rig.cheer(fan, each, uid, 2);
    }
    rig.feed(uid, uid, 4);
    rig.feed(rivals[0]!, uid, 2);
    await entersRally(game);
  });

/** The guide's hand rests on the control of a step. */
const guideAt = (step: number) =>
  scene({ ...rallyNewcomer, after: 0.6 }, async (game) => {
    await entersRally(game);
    // Step 3 needs two taps before it: the hand then rests on the third control, which stays
    // untapped.
    await followsGuide(game, step - 1);
    await game.sees('guide-btn');
  });

export default {
  home: scene(still, entersRally),
  battles: scene(still, async (game) => {
    battles(game);
    await entersRally(game);
  }),
  bowl: bowlAt(0),
  'bowl-slipping': bowlAt(-130_000),
  'bowl-nearly-won': bowlAt(350_000),
  'bowl-nearly-lost': bowlAt(-350_000),
  visit: scene(still, async (game) => {
    const { rig, rivals } = rigOf(game);
    for (const [idx, item] of [3, 0, 5, 0, 1].entries()) rig.lay(rivals[0]!, idx, item);
    rig.pull(game.uid, rivals[0]!, 4, 4);
    await entersRally(game);
    await visits(game, rivals[0]!);
  }),
  sowing: scene(still, async (game) => {
    await entersRally(game);
    MiboRallyNewManager.instance.reqRefreshAwards();
    // Stops while the refresh is still being shown.
    await pass(1.25);
  }),
  winning: scene({ ...rallyPlayer, after: 1.6 }, async (game) => {
    const { uid } = game;
    const { rig, mates, rivals } = rigOf(game);
    rig.lay(uid, 1, 1, { currPoint: 5900 });
    rig.pull(mates[0]!, uid, 1, 3);
    rig.pull(uid, uid, 3, 2);
    await entersRally(game);
    rig.pull(rivals[0]!, uid, 2, 7);
    rig.feed(uid, uid, 1);
  }),
  invitation: scene(still, async (game) => {
    await entersRally(game, cardOfMate(game));
    await pass(1.5);
  }),
  'guide-track': guideAt(1),
  'guide-worker': guideAt(3),
  'guide-reward': guideAt(6),
  'guide-refresh': guideAt(8),
  rules: scene(rallyPlayer, async (game) => {
    await entersRally(game);
    await game.taps('rule-btn');
  }),
};
