import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import type { Component } from '#engine';
import {
  C2PS_ClaimCoin,
  C2PS_ClaimCoinStart,
  C2PS_GetFreeCoin,
  PS2C_ClaimCoinAck,
  PS2C_ClaimCoinStartAck,
  PS2C_GetFreeCoin_Ack,
} from '#messages/shop';
import { ask } from '#net/ask';
import { ItemId, ItemType } from '#schema/items';
import { claim } from '#ui/reward/claim';
import { AdActionType, AdSource, Ads, pretendedVideo } from '../ads/ads.api';

/** The manager that counts the claims. */
interface Book {
  hasGetFreeCoin(): void;
  addClaimCoinInfo(): void;
  reqGetClaimCoinInfo(): Promise<void>;
}

type Paid = (coins: number) => void;

const TOO_MANY = '星球币已满，消耗一些再来补充吧！';
const NO_ANSWER = '请求看广告失败，请稍后再试';
/** The granted coins as a reward. The total in the same answer isn't used: it may be from before a purchase. */
export const added = (count: number) => [{ ItemId: ItemId.PlanetCoin, ItemType: ItemType.prop, ItemCount: count }];

/** Claims the day's planet coins: first a gift, then for videos. Closing the view doesn't lose a watched video. */
export class CoinClaims {
  /** The token of a watched video, until its claim is answered. */
  private adToken = '';

  constructor(private readonly book: Book) {}

  async free(paid: Paid): Promise<void> {
    const { AlreadyClaimed } = PS2C_GetFreeCoin_Ack.AckCode;
    const coming = ask('planet', new C2PS_GetFreeCoin(), PS2C_GetFreeCoin_Ack, {
      single: true,
      toasts: {
        AlreadyClaimed: '已经领取过啦！',
        refused: '请求领取免费星球币失败',
        else: '请求领取免费星球币失败，请稍后再试',
      },
    });
    const { ack, failure } = await claim(coming, ({ AddCoinCount }) => added(AddCoinCount), [AlreadyClaimed]);
    if (ack) {
      this.book.hasGetFreeCoin();
      paid(ack.AddCoinCount);
    }
    // The gift was claimed on another device, or by a request whose answer was lost.
    else if (failure.code === AlreadyClaimed) void this.book.reqGetClaimCoinInfo();
  }

  async byVideo(view: Component, paid: Paid, source = AdSource.planetCoin): Promise<void> {
    if (this.adToken) return this.claim(paid, true);
    const { ack } = await ask('planet', new C2PS_ClaimCoinStart(), PS2C_ClaimCoinStartAck, {
      single: true,
      toasts: {
        TooManyCoins: TOO_MANY,
        UpToLimit: '今日星球币获取已达上限！',
        refused: '请求看广告失败',
        else: NO_ANSWER,
      },
    });
    // Players who have left meanwhile see no video.
    if (!ack || !view.isValid) return;
    use(Ads)?.watchAdV2({
      source,
      source_extra: { action: AdActionType.planetCoin },
      success: async () => {
        await pretendedVideo();
        this.adToken = ack.adToken;
        await this.claim(paid, false);
      },
      fail: () => tell('获取失败,请稍候重试'),
    });
  }

  private async claim(paid: Paid, isRepeat: boolean): Promise<void> {
    const coming = ask('planet', new C2PS_ClaimCoin({ adToken: this.adToken }), PS2C_ClaimCoinAck, {
      single: true,
      toasts: { TooManyCoins: TOO_MANY, ErrToken: '获取星球币校验失败', refused: '星球币领取失败', else: NO_ANSWER },
    });
    const { ack, failure } = await claim(coming, ({ addCoinCount }) => added(addCoinCount));
    if (ack || failure.kind === 'refused') this.adToken = '';
    if (!ack) return;
    // The server may have counted the first try, and `claimCoinInfo` may contain it already.
    if (isRepeat) void this.book.reqGetClaimCoinInfo();
    else this.book.addClaimCoinInfo();
    paid(ack.addCoinCount);
  }
}
