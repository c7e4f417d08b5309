/*
 * Scenes that bring up the three dialogs of this feature, each under its own name.
 */
import { Platform } from '#core/environment/platform-utils';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { entersIn } from '#live/testing';
import { scene } from '#testing';

export default {
  televisions: scene({ after: 1.5 }, ({ open }) => open(ResConfig.veltraOtherGame)),
  linked: scene(async (game) => {
    // The linked game's button is a guest only in WeChat, so the platform comes before the fail
    // dialog.
    await entersIn(game, Platform.wx);
    await game.open(ResConfig.failPop, { gameType: GAMETYPE.GAMEDAILY, failType: 2 });
    await game.taps('联动游戏');
  }),
  orrim: scene(({ open }) => open(ResConfig.toOtherGamePop)),
};
