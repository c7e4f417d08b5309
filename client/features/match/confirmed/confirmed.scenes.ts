/*
 * Drives a game into four situations of a match and stops there: a second level after a prop,
 * blocks on their way in, a shuffle, and steps that the server refuses.
 */
import { SetupKey, setSetup } from '#core/player/user-setting';
import { messagePaths } from '#schema/paths';
import { scene } from '#testing';
import { takes } from '../testing';
import { MatchStateName } from './match-state-base';
import { beginsMatch, facesSecondLevel, fillsSlots, firstWay, isCalm, isIn, matchOf, ownsProps } from './testing';

export default {
  'second-level': scene(async (game) => {
    await facesSecondLevel(game);
    await fillsSlots(game, 4);
    await isCalm(game);
    ownsProps();
    await game.taps('移出');
    await isCalm(game);
    await fillsSlots(game, 5);
  }),
  'slide-in': scene({ after: 1 }, async (game) => {
    await beginsMatch(game);
    await takes(game, firstWay(matchOf(game)));
    await isIn(game, MatchStateName.MatchLevelTranslateState);
  }),
  shuffle: scene({ after: 0.6 }, async (game) => {
    await facesSecondLevel(game);
    ownsProps();
    await game.taps('洗牌');
  }),
  'lost-step': scene({ failures: {} }, async (game) => {
    await setSetup(SetupKey.NightMode, true);
    await facesSecondLevel(game);
    // Set only after the second level is reached, so that the way there isn't disturbed. The queue
    // then uses up its tries, and the player is asked.
    game.server.failures.set({ [messagePaths.room]: { status: 503 } });
    await fillsSlots(game, 2);
    await game.sees('重试');
  }),
};
