import { MatchPlayInfo } from '#messages/match';
import { replay } from '#rules/replay';
import { gamePaths } from '#schema/paths';
import { Fields } from '../../frame/fields';
import { bytesIn, decode } from '../../frame/messages';
import { Refusal, refusals, wrong } from '../../frame/refusal';
import { readMap } from '../../services/day-levels';
import type { Feature } from '../../services/feature';
import type { Game } from '../../services/games';

const passed = 1;
const failed = 2;

/** Plays a game again that was won, and says what is wrong with it. */
function findFault({ kind, map, mapSeed }: Game, result: Fields): string | undefined {
  // It has rules of its own.
  if (kind === 'stackCard') return undefined;
  const { stepInfoList } = decode(MatchPlayInfo, bytesIn(result, 'play_info'));
  const log = stepInfoList.map(({ chessIndex, timeTag }) => ({ id: chessIndex, color: timeTag }));
  return replay(readMap(map), mapSeed, log).fault;
}

/** Takes the results of board games, each once, and keeps the player's row in the ranking of the day. */
export const results: Feature = ({ routes, keys, clock, players, games, today, costumes }) => {
  /** The result that the client enciphered; the plain fields beside it could be anybody's. */
  function decipher(uid: string, body: Fields): Fields {
    const version = body.integer('encrypt_key_version');
    if (!version) return body;
    const text = Buffer.from(keys.apply(uid, version, bytesIn(body, 'encrypt_data'))).toString('latin1');
    try {
      return Fields.ofBody(decodeURIComponent(text));
    } catch {
      throw new Refusal(refusals.keyInvalid, 'The result is in another cipher.');
    }
  }

  for (const [kind, { over }] of Object.entries(gamePaths)) {
    routes.postAgain(over, ({ uid, body }) => {
      const result = decipher(uid, body);
      const { id, game, sealed } = games.find(uid, result.text('map_seed_2'));
      if (!sealed || game.kind !== kind) throw new Refusal(refusals.gameUnknown, 'This is no result of such a game.');
      if (game.reply) return game.reply;
      if (game.fault) throw new Refusal(refusals.resultWrong, game.fault);
      if (game.day !== clock.day) throw new Refusal(refusals.dayOver, 'The day of this game is over.');
      const state = result.integer('rank_state');
      if (state !== passed && state !== failed) throw wrong('rank_state is no result.');

      const fault = state === passed ? findFault(game, result) : undefined;
      if (fault) {
        games.end(id, { fault });
        // Returned, not thrown: the verdict is to be kept.
        return new Refusal(refusals.resultWrong, fault);
      }

      const isWonAnew = kind === 'daily' && state === passed && today.get(uid).state !== passed;
      const { played } = today.change(uid, (row) => {
        row.played[kind] = (row.played[kind] ?? 0) + 1;
        if (kind !== 'daily') return;
        row.skin = result.integer('skin') || row.skin;
        if (state === failed) row.fail++;
        // A day that was won stays won.
        row.state = row.state === passed ? passed : state;
      });
      const reply = {
        use_seconds: result.integer('rank_time'),
        today_challenge_times: played[kind],
        skin_id: isWonAnew ? costumes.award(uid) : undefined,
      };
      games.end(id, { reply });
      return reply;
    });
  }

  routes.get('/mibo/v1/game/user_rank_info', ({ uid }) => {
    const { nickName, avatar, area } = players.get(uid);
    const { state, fail, skin } = today.get(uid);
    return {
      user: { uid: Number(uid), fid: uid, nick_name: nickName, avatar, ad_code: area, state, fail, skin },
    };
  });
};
