/*
 * Two test scenes enter the lobby as a guild member and open the dialog of games, once with the
 * default setup and once as in WeChat.
 */
import { Platform } from '#core/environment/platform-utils';
import { playIn } from '#host/testing';
import { PlanetGameType } from '#messages/planet-game';
import { scene } from '#testing';
import { entersLobby, joinsGuild } from '../lobby/testing';
import { PlanetDataMgr } from '../manager/planet-data-mgr';

export default {
  games: scene(async (game) => {
    joinsGuild(game);
    await entersLobby(game);
    await game.taps('玩法选择');
  }),
  // With the maker's other games, and one that the server hasn't opened.
  'in-wechat': scene({ after: 1 }, async (game) => {
    joinsGuild(game);
    await entersLobby(game);
    // The platform is set before the tap, because the dialog filters the promoted games while it
    // is being built.
    playIn(Platform.wx);
    PlanetDataMgr.instance.setPlanetGameInfo([PlanetGameType.Zandor, PlanetGameType.Fennix]);
    await game.taps('玩法选择');
  }),
};
