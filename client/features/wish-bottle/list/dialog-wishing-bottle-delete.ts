import type { Node } from '#engine';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { BottleDeleteData } from '../pop-config';
import { WishingBottleManager } from '../wishing-bottle-manager';
import type { WishingBottleUserInfo } from '../wishing-bottle-user-info';

const bottles = WishingBottleManager.instance;

/** Asks before a bottle goes. */
export class DialogWishingBottleDelete extends UiDialogCloseable<BottleDeleteData> {
  atlas!: HeadAtlasDialogBase;
  userInfo!: WishingBottleUserInfo;
  deleteBtn!: UiButton;
  mibo!: ScatteredSpineSetter;
  blockMask!: Node;
  private _bottleId = '';

  override init({ uid, bottleId, skinId, nickname, avatar, areaCode, closeCb }: BottleDeleteData): void {
    this.uncover();
    this._bottleId = bottleId;
    this.closeCallBack = closeCb;
    this.userInfo.setUid(uid).setName(nickname).setArea(areaCode).setAvatar(this.atlas, avatar);
    this.mibo.wear(skinId, 'Jump4');
  }

  protected override onLoad(): void {
    super.onLoad();
    this.deleteBtn.onClick(() => {
      this.blockMask.active = true;
      void bottles.reqBottleDelete(this._bottleId);
    }, 1000);
    bottles.msgEvent.onBottleDelete.on(this.onBottleDelete, this);
    bottles.msgEvent.onNetDisconnect.on(this.uncover, this);
  }

  private onBottleDelete(isDeleted: boolean, bottleId: string): void {
    this.uncover();
    if (!isDeleted || bottleId !== this._bottleId) return;
    bottles.redDots.removeBottleRedDot(bottleId);
    this.close();
  }

  private uncover(): void {
    this.blockMask.active = false;
  }
}
