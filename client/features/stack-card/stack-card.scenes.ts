/*
 * Sets up states of the stack-card game as scenes. Some enter the pool through the testing helpers
 * and play from there, while others open a single dialog directly with made-up data. The callbacks
 * in that data do nothing, so a dialog can be shown without a game behind it.
 */
import { pass } from '#engine/testing';
import { StackCardPropType } from '#rules/stack-card/ring';
import { scene } from '#testing';
import { StackCardPopCfg as pops } from './stack-card.api';
import { entersPool, scoops, startsPool } from './testing';

const nothing = (): void => {};
const offer = { closeFunc: nothing, reviveFunc: nothing };
const weekend = { activities: ['stack-card'] };

export default {
  lobby: scene({ after: 0.3 }, (game) => entersPool(game)),
  tutorial: scene({ after: 0.3 }, (game) => startsPool(game, { isNew: true })),
  scoop: scene({ after: 0.2, day: 3 }, async (game) => {
    const { gameMgr } = await startsPool(game);
    // Ends after 24 scoops, or sooner when computeIsCanTake finds no ring. It is asked again after
    // the wait, so the tap goes to a ring that can be taken at that moment.
    for (let count = 0; count < 24 && gameMgr.computeIsCanTake(); count++) {
      await pass(0.2);
      await scoops(game, gameMgr.computeIsCanTake()!);
    }
  }),
  lost: scene({ after: 2.7 }, async (game) => {
    (await startsPool(game)).GMFail();
  }),
  free: scene(weekend, ({ open }) => open(pops.stackCardFreePop)),
  refill: scene(({ open }) => open(pops.stackCardPropPop, { ...offer, propType: StackCardPropType.revocation })),
  revive: scene(({ open }) => open(pops.stackCardRevive, offer)),
  fail: scene({ after: 4 }, ({ open }) =>
    open(pops.stackCardFail, { count: 64, maxCount: 110, backFunc: nothing, restartFunc: nothing, canRevive: false }),
  ),
  win: scene({ after: 4.6 }, ({ open }) =>
    open(pops.stackCardWin, { time: 185, count: 110, items: [], backFunc: nothing }),
  ),
};
