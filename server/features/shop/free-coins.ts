import { randomUUID } from 'node:crypto';
import {
  C2LS_GetClaimCoinInfo,
  C2PS_ClaimCoin,
  C2PS_ClaimCoinStart,
  C2PS_GetFreeCoin,
  LS2C_GetClaimCoinInfo_Ack,
  PS2C_ClaimCoinAck,
  PS2C_ClaimCoinStartAck,
  PS2C_GetFreeCoin_Ack,
} from '#messages/shop';
import { ItemId } from '#schema/items';
import { Daily } from '../../frame/daily';
import type { Feature } from '../../services/feature';
import { coins } from '../../services/gifts';

const FREE = 500;
const PER_VIDEO = 200;
const VIDEOS_A_DAY = 5;
/** Players with this many coins get none for videos. */
const PLENTY = 20_000;

const FREE_KEY = 'shop/free-coins';

/**
 * Players get planet coins once as a gift, and then for videos. The client fetches a token before each video, and hands
 * it in afterwards.
 */
export const freeCoins: Feature = ({ messages, store, clock, wallet }) => {
  const videos = new Daily(store, clock, 'coin-videos', { watched: 0 });
  /** A player has one open token at a time. The last one that paid is kept, in case the client asks again. */
  const tokens = store.table<{ open?: string; paid?: string }>('coin-tokens');
  const held = (uid: string) => wallet.count(uid, ItemId.PlanetCoin);

  messages.on('logic', C2LS_GetClaimCoinInfo, (_, { uid }) => {
    const canFreeGet = !wallet.granted(uid, FREE_KEY);
    return new LS2C_GetClaimCoinInfo_Ack({
      code: LS2C_GetClaimCoinInfo_Ack.AckCode.Success,
      canFreeGet,
      watchedNum: videos.get(uid).watched,
      totalNum: VIDEOS_A_DAY,
      coinNum: canFreeGet ? FREE : PER_VIDEO,
    });
  });

  messages.on('planet', C2PS_GetFreeCoin, (_, { uid }) => {
    const { Success, AlreadyClaimed } = PS2C_GetFreeCoin_Ack.AckCode;
    if (!wallet.grantOnce(uid, FREE_KEY, [coins(FREE)])) return new PS2C_GetFreeCoin_Ack({ code: AlreadyClaimed });
    return new PS2C_GetFreeCoin_Ack({ code: Success, CoinCount: held(uid), AddCoinCount: FREE });
  });

  messages.on('planet', C2PS_ClaimCoinStart, (_, { uid }) => {
    const { Success, TooManyCoins, UpToLimit } = PS2C_ClaimCoinStartAck.AckCode;
    if (videos.get(uid).watched >= VIDEOS_A_DAY) return new PS2C_ClaimCoinStartAck({ code: UpToLimit });
    if (held(uid) >= PLENTY) return new PS2C_ClaimCoinStartAck({ code: TooManyCoins });
    const { open = randomUUID(), paid } = tokens.get(uid) ?? {};
    tokens.set(uid, { open, paid });
    return new PS2C_ClaimCoinStartAck({ code: Success, adToken: open });
  });

  messages.on('planet', C2PS_ClaimCoin, ({ adToken }, { uid }) => {
    const { Success, TooManyCoins, ErrToken } = PS2C_ClaimCoinAck.AckCode;
    const { open, paid } = tokens.get(uid) ?? {};
    if (adToken !== paid) {
      if (adToken !== open) return new PS2C_ClaimCoinAck({ code: ErrToken });
      if (held(uid) >= PLENTY) return new PS2C_ClaimCoinAck({ code: TooManyCoins });
      wallet.grant(uid, [coins(PER_VIDEO)]);
      videos.change(uid, (today) => today.watched++);
      tokens.set(uid, { paid: adToken });
    }
    return new PS2C_ClaimCoinAck({ code: Success, coinCount: held(uid), addCoinCount: PER_VIDEO });
  });
};
