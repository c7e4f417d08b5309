/*
 * Lists named views of the hunt: a pen with some wool cut, a mibo without wool, and the dialogs.
 * The package is reached through the pen, whose data it needs, while the rules and the preview
 * open directly.
 */
import { pass } from '#engine/testing';
import { scene } from '#testing';
import { preheatPop, resConfig } from './shearing-config';
import { cutsLeft, huntDay, opensPen, shears, tapsWool } from './testing';

export default {
  pen: scene({ ...huntDay, after: 0 }, async (game) => {
    await opensPen(game);
    await shears(game, [...cutsLeft(game, 4).slice(0, 3), ...cutsLeft(game, 2).slice(0, 3)]);
    await tapsWool(game, cutsLeft(game, 1)[0]!);
    await pass(0.4);
  }),
  shorn: scene(huntDay, async (game) => {
    await opensPen(game);
    // Each pair is a mibo's index and a block's id, so this takes blocks 0 to 5 off the third
    // mibo.
    await shears(
      game,
      [0, 1, 2, 3, 4, 5].map((block) => [2, block]),
    );
  }),
  package: scene(huntDay, async (game) => {
    await opensPen(game);
    await game.does('剪刀礼包');
  }),
  rules: scene(huntDay, ({ open }) => open(resConfig.MiboShearingHelp)),
  preview: scene(huntDay, ({ open }) => open(preheatPop)),
};
