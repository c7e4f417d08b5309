/*
 * Decides whether a typed code pays, and grants its gifts at most once to each player. The route
 * decodes the request and `submit` runs the checks in a fixed order, where the first that fails
 * gives the answer. Only a code that passes them all changes the use counts and the wallet, while
 * an unknown one is remembered as a guess.
 */
import { C2SS_SubmitRedeemCode, SS2C_SubmitRedeemCodeAck } from '#messages/hall';
import { bytesOf } from '#schema/message';
import { MINUTE } from '#schema/times';
import { Daily } from '../../frame/daily';
import { bytesIn, decode } from '../../frame/messages';
import type { Feature } from '../../services/feature';
import { coins, diamonds, propCards } from '../../services/gifts';

const { AckCode } = SS2C_SubmitRedeemCodeAck;

const SUCCESSES_A_DAY = 5;
const GUESSES_A_MINUTE = 5;

/** Players type codes, and get the gifts behind them. */
export const redeem: Feature = ({ routes, store, clock, players, wallet, codes, switches }) => {
  // How many players have redeemed each word, to be held against the code's own `players`.
  const users = store.table<number>('code-users');
  /** The times at which each player typed a wrong code, in ms. */
  const guesses = store.table<number[]>('code-guesses');
  const today = new Daily(store, clock, 'codes-today', { successes: 0 });

  switches.add({ redeem_code: true });
  codes.add({
    MIBO: { gifts: [coins(500), propCards(1)] },
    YESTERDAY: { gifts: [coins(100)], until: new Date(2025, 0, 1).getTime() },
    TOMORROW: { gifts: [coins(100)], from: new Date(2099, 0, 1).getTime() },
    WECHAT: { gifts: [coins(300)], host: 'wx' },
    FIRST: { gifts: [diamonds(10)], players: 1 },
  });

  function submit(uid: string, typed: string): Partial<SS2C_SubmitRedeemCodeAck> {
    // The window slides: a guess stops counting a full minute after it was typed, and old times
    // leave the table when the next wrong code is stored.
    const lately = (guesses.get(uid) ?? []).filter((time) => time > clock.now - MINUTE);
    // Right codes have to wait, too, or the answer would tell that they are right.
    if (lately.length >= GUESSES_A_MINUTE) return { code: AckCode.WaitAMoment };
    const code = codes.find(typed);
    if (!code) {
      guesses.set(uid, [...lately, clock.now]);
      return { code: AckCode.CodeInvalid };
    }
    // A limit that a code doesn't name gets a default that can't refuse anyone. `from` is the
    // first moment that pays, `until` the first that no longer does.
    const { word, gifts, from = 0, until = Infinity, host, players: most = Infinity } = code;
    if (clock.now < from) return { code: AckCode.CodeNotStart };
    if (clock.now >= until) return { code: AckCode.CodeExpired };
    if (host && !players.isAt(uid, host)) return { code: AckCode.ChannelError };
    // The key is built from the code's own `word` and not from what was typed, so `mibo` and
    // `MiBo` share one grant.
    if (wallet.granted(uid, `code/${word}`) || (users.get(word) ?? 0) >= most) return { code: AckCode.CodeUsed };
    if (today.get(uid).successes >= SUCCESSES_A_DAY) return { code: AckCode.UserUseLimit };
    users.update(word, (count = 0) => count + 1);
    today.change(uid, (record) => record.successes++);
    const items = wallet.grantOnce(uid, `code/${word}`, typeof gifts === 'function' ? gifts(uid) : gifts);
    return { code: AckCode.Success, items };
  }

  routes.post('/mibo/v1/game/redeem_code/submit', ({ uid, body }) => {
    const { code } = decode(C2SS_SubmitRedeemCode, bytesIn(body, 'info'));
    return bytesOf(new SS2C_SubmitRedeemCodeAck(submit(uid, code)));
  });
};
