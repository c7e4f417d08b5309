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
  'in-wechat': scene({ after: 1 }, async (game) => {
    const { Zandor, Fennix, StackCard } = PlanetGameType;
    await game.switches({ planet_to_zandor: true, planet_to_fennix: true, planet_to_orrim: true });
    joinsGuild(game);
    await entersLobby(game);
    playIn(Platform.wx);
    PlanetDataMgr.instance.setPlanetGameInfo([Zandor, Fennix, StackCard]);
    await game.taps('玩法选择');
  }),
};
