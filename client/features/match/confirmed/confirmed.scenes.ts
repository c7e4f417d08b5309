import { SetupKey, setSetup } from '#core/player/user-setting';
import { messagePaths } from '#schema/paths';
import { scene } from '#testing';
import { facesSecondLevel, fillsSlots, isCalm, ownsProps } from './testing';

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
  'lost-step': scene({ failures: {} }, async (game) => {
    await setSetup(SetupKey.NightMode, true);
    await facesSecondLevel(game);
    game.server.failures.set({ [messagePaths.room]: { status: 503 } });
    await fillsSlots(game, 2);
    await game.sees('重试');
  }),
};
