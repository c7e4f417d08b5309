/*
 * Runs the offer of coins for a video. `init` chooses the words, a tap starts the shop's video
 * claim, and `onPaid` reports the video and presents the coins. The lobby's counter hears of them
 * through an event, which is handed to the reward dialog as a callback, or sent at once if the
 * offer is already gone.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { type Dialogs, ResConfig } from '#core/res-config';
import type { Label, RichText } from '#engine';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { AdSource } from '../../ads/ads.api';
import { Pay } from '../../pay/pay.api';
import { Shop } from '../../shop/shop.api';
import { ClaimDefaultPlanetCoinEvent } from '../planet.api';

/** The analytics event that reports a watched video, by game. */
const reports: Partial<Record<GAMETYPE, Parameters<typeof reportTACommon>[0]>> = {
  [GAMETYPE.GAME_Fennix]: 'quadrel',
  [GAMETYPE.GAME_Mahjong]: 'mahjong',
  [GAMETYPE.GAME_Zandor]: 'zandor',
  [GAMETYPE.GAME_StackCard]: 'stack_card',
};

const GIFT = '获取<color=#ffff00>200</c>星球币';

/** Offers planet coins for a video, in apps where players can't buy them. */
export class DialogGetGameCoin extends UiDialogCloseable<Dialogs['getGameCoinPop']> {
  titleTxt!: Label;
  descTxt!: Label;
  adLabel!: RichText;
  adBtn!: UiButton;

  /**
   * Without a count, or with 0, title and description keep the words from the prefab.
   */
  override init({ count = 0 }: Dialogs['getGameCoinPop'] = {}): void {
    if (count > 0) {
      this.titleTxt.text = '金币不足';
      this.descTxt.text = `(游玩该玩法需最少拥有 ${count} 星球币)`;
    }
    this.adLabel.text = use(Pay)?.isOpenAdFree()
      ? `尊贵的咪波咪波会员，已帮您跳过视频广告,${GIFT}`
      : `观看广告以${GIFT}`;
  }

  protected override onLoad(): void {
    const paid = (coins: number) => this.onPaid(coins);
    // Where the shop feature is absent, a tap does nothing.
    this.adBtn.onClick(() => void use(Shop)?.claimCoinsByVideo(this, paid, AdSource.fennix), 2 * SECOND);
  }

  private onPaid(coins: number): void {
    // Games that `reports` doesn't list send no report, but their players get the coins presented
    // all the same.
    const report = reports[GameManager.instance.gameType];
    if (report) reportTACommon(report, { ad: 1 });
    const callBack = () => ClaimDefaultPlanetCoinEvent.emit(coins);
    // Players who have closed the offer get no dialog, but the lobby's counter must hear of the coins.
    if (!this.isValid) {
      callBack();
      return;
    }
    this.close();
    openDialog(ResConfig.itemNewPop, { item_id: ItemId.PlanetCoin, item_count: coins, title: '奖励发放', callBack });
  }
}
