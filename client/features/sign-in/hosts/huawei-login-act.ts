import { getPlatform, Platform } from '#core/environment/platform-utils';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { type ActEventConfig, EActPriority, EActState, EActType } from '#live/act/act-config';
import { BaseAct } from '#live/act/base-act';
import { huaweiPublicGetSkin } from '#net/game-calls';
import { mustKnow } from '#net/must-know';
import { ItemType } from '#schema/items';
import { InPlay } from '#ui/in-play';
import { ItemDataManager } from '#ui/item/item-data-manager';

/** Claims the costume for players at Huawei and in the Android app, once a run, when the hall is free. */
export class HuaweiLoginAct extends BaseAct {
  readonly actType = EActType.HuaweiLogin;
  override readonly eventConfigs = [this.event(EActPriority.HuaweiLoginActRewardPop, '华为签到')];

  /** Doesn't wait for the switches, which may come late and would hold up the other acts. */
  async initAct(): Promise<void> {
    if ([Platform.hw, Platform.android].includes(getPlatform()))
      void GameModelDataManager.instance.whenKnown().then(() => this.begin());
  }

  override async onFocus(event: ActEventConfig): Promise<void> {
    if (GameModelDataManager.instance.isOpen('isOpenHwLogin')) await this.claim();
    this.onUnFocus(event);
  }

  private begin(): void {
    this.actState = EActState.Active;
    this.requestFocus(EActPriority.HuaweiLoginActRewardPop);
  }

  /** Can be repeated, because the server gives the costume only once. */
  private readonly claim = mustKnow(async () => {
    const id = await huaweiPublicGetSkin();
    if (!id) return id !== undefined;
    const costume = [{ ItemId: id, ItemType: ItemType.skin, ItemCount: 1 }];
    // A later try may be answered during a game. Then the costume is shown after it.
    ItemDataManager.instance.showAfter(InPlay.end, costume);
    void ItemDataManager.instance.receiveRewardAni(costume);
    return true;
  });
}
