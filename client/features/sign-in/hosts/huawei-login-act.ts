import { getPlatform, Platform } from '#core/environment/platform-utils';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { type ActEventConfig, EActPriority, EActState, EActType } from '#live/act/act-config';
import { BaseAct } from '#live/act/base-act';
import { huaweiPublicGetSkin } from '#net/game-calls';
import { ItemType } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { catchUp } from '#ui/reward/catch-up';

/** Claims the costume for players at Huawei and in the Android app, once a run, when the hall is free. */
export class HuaweiLoginAct extends BaseAct {
  readonly actType = EActType.HuaweiLogin;
  override readonly eventConfigs = [this.event(EActPriority.HuaweiLoginActRewardPop, '华为签到')];

  async initAct(): Promise<void> {
    if (![Platform.hw, Platform.android].includes(getPlatform())) return;
    this.actState = EActState.Active;
    this.requestFocus(EActPriority.HuaweiLoginActRewardPop);
  }

  override async onFocus(event: ActEventConfig): Promise<void> {
    if (GameModelDataManager.instance.isOpen('isOpenHwLogin')) await this.claim();
    this.onUnFocus(event);
  }

  private async claim(): Promise<void> {
    const id = await huaweiPublicGetSkin();
    if (id === undefined) catchUp();
    if (!id) return;
    const costume = [{ ItemId: id, ItemType: ItemType.skin, ItemCount: 1 }];
    ItemDataManager.instance.book(costume);
    void ItemDataManager.instance.receiveRewardAni(costume);
  }
}
