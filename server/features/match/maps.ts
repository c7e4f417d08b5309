import { C2SS_GameGiveUp, C2SS_GetSeed, SS2C_GetSeedAck } from '#messages/match';
import { ItemId } from '#schema/items';
import { gamePaths } from '#schema/paths';
import { bytesIn, decode } from '../../frame/messages';
import { Refusal } from '../../frame/refusal';
import { DayLevels } from '../../services/day-levels';
import type { Feature } from '../../services/feature';
import { isConfirmed } from '../../services/modes';
import { deal } from './dealt/deal';

/** Begins board games: which levels, and the seed that deals their blocks. */
export const maps: Feature = ({ routes, messages, clock, games, modes, seeds, wallet, switches }) => {
  switches.add({ big_mibo_circle: true });

  for (const [kind, { start }] of Object.entries(gamePaths)) {
    // That is no board game. Its feature tells the maps.
    if (kind === 'stackCard') continue;
    routes.get(start, ({ uid, session, query }) => {
      const own = games.ownLevels(kind, uid);
      const stakes = games.stakesOf(kind);
      const stake = stakes?.stakeOf(uid);
      const levels = own ?? stakes?.levels() ?? DayLevels.of(clock.day);
      const mode = modes.begin(uid, kind);
      // Only the daily game has the day's first level, to warm up. But dealt and confirmed games always have two.
      const maps = own || kind === 'daily' || mode !== 'classic' ? levels.maps : levels.maps.slice(-1);
      const dealt = mode === 'dealt' ? deal(kind, maps, seeds) : undefined;
      const how = isConfirmed(mode)
        ? { mode, mapSeed: [] }
        : { mapSeed: dealt?.mapSeed ?? seeds.winnable(levels.solvers), isDealt: dealt !== undefined };
      // The card is paid when the game has arrived, so that a lost answer or file costs nothing.
      const user_item = query.flag('use_item') && wallet.count(uid, ItemId.AdCard) > 0;
      return {
        is_device_changed: games.endOthers(uid, session.id),
        user_item,
        title: levels.title,
        map_md5: maps,
        // The real seed comes later, in cipher.
        need_seed: !isConfirmed(mode),
        map_seed: [0, 0, 0, 0],
        map_seed_2: games.begin({
          kind,
          uid,
          session: session.id,
          map: maps.at(-1)!,
          stake,
          costsCard: user_item,
          ...how,
        }),
        need_wx_encrypt: true,
        match_data: dealt?.matchData ?? '',
        mibo_out: 21,
        sync_match_step_to_server: isConfirmed(mode),
      };
    });
  }

  for (const path of new Set(Object.values(gamePaths).map(({ seed }) => seed))) {
    messages.at(path, C2SS_GetSeed, ({ seed }, { uid }) => {
      try {
        const { id, game } = games.find(uid, seed);
        games.play(id);
        const { Success: code } = SS2C_GetSeedAck.AckCode;
        return new SS2C_GetSeedAck({ code, mapSeed: game.mapSeed, mapSeed2: `${id}.${game.seal}` });
      } catch (error) {
        if (error instanceof Refusal) return new SS2C_GetSeedAck({ code: SS2C_GetSeedAck.AckCode.Fail });
        throw error;
      }
    });
  }

  routes.post('/mibo/v1/game/game_give_up', ({ uid, body }) => {
    const { seed } = decode(C2SS_GameGiveUp, bytesIn(body, 'info'));
    games.end(games.find(uid, seed).id);
  });
};
