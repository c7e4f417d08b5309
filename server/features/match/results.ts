/*
 * Takes the uploaded result of a board game and turns it into a booked one. An upload is
 * deciphered, matched to its game, checked, and judged by replaying its log; then it is either
 * settled or stored as a fault. What was decided is kept with the game, so a repeated upload gets
 * the same answer and isn't counted again. The player's row of the day, which settling changes,
 * can be read back here.
 */
import { gamePaths } from '#schema/paths';
import { Fields } from '../../frame/fields';
import { bytesIn } from '../../frame/messages';
import { Refusal, refusals, wrong } from '../../frame/refusal';
import type { Feature } from '../../services/feature';
import { judge } from './judge';
import { failed, passed, settle } from './settle';

/** Takes the results of board games, each once, and keeps the player's row in the ranking of the day. */
export const results: Feature = (services) => {
  const { routes, keys, clock, town, games, today } = services;

  /** The result that the client enciphered. The plain fields beside it could be forged. */
  function decipher(uid: string, body: Fields): Fields {
    const version = body.integer('encrypt_key_version');
    if (!version) return body;
    // Latin-1 turns each byte into one character and can't fail. A wrong key therefore shows up in
    // the decoding below, where it becomes a refusal for the key.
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
      if (game.mode) throw new Refusal(refusals.gameUnknown, 'The server has its own result of this game.');
      // The order matters: a kept reply or fault is answered before the day is checked, so a
      // repeat after midnight still gets its first answer.
      if (game.reply) return game.reply;
      if (game.fault) throw new Refusal(refusals.resultWrong, game.fault);
      if (game.day !== clock.day) throw new Refusal(refusals.dayOver, 'The day of this game is over.');
      const state = result.integer('rank_state');
      if (state !== passed && state !== failed) throw wrong('rank_state is no result.');

      const won = state === passed;
      // There is a fault only if the player claims a win that the replay doesn't bear out. A lost
      // game passes with however far its log came.
      const { fault, ...cleared } = judge(game, result.text('play_info'), won);
      if (fault) {
        games.end(id, { fault });
        // Returned, not thrown, so that the verdict is kept.
        return new Refusal(refusals.resultWrong, fault);
      }

      const [seconds, skin] = [result.integer('rank_time'), result.integer('skin')];
      return settle(services, id, game, { won, ...cleared, seconds, skin });
    });
  }

  routes.get('/mibo/v1/game/user_rank_info', ({ uid }) => {
    const { fid, nickName, avatar, area } = town.profile(uid)!;
    const { state, fail, skin } = today.get(uid);
    return {
      user: { uid: Number(uid), fid, nick_name: nickName, avatar, ad_code: area, state, fail, skin },
    };
  });
};
