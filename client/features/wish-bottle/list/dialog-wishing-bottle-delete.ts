/*
 * Shows whose bottle is about to go and deletes it once the player confirms. `init` keeps the
 * bottle's id, which `delete` later uses for the request and for the red dots.
 */
import type { Node } from '#engine';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { BottleDeleteData } from '../pop-config';
import { WishingBottleManager } from '../wishing-bottle-manager';
import type { WishingBottleUserInfo } from '../wishing-bottle-user-info';

const bottles = WishingBottleManager.instance;

/** Asks the player before a bottle is deleted. */
export class DialogWishingBottleDelete extends UiDialogCloseable<BottleDeleteData> {
  atlas!: HeadAtlasDialogBase;
  userInfo!: WishingBottleUserInfo;
  deleteBtn!: UiButton;
  mibo!: ScatteredSpineSetter;
  blockMask!: Node;
  private _bottleId = '';

  override init({ uid, bottleId, skinId, nickname, avatar, areaCode, closeCb }: BottleDeleteData): void {
    this._bottleId = bottleId;
    this.closeCallBack = closeCb;
    this.userInfo.setUid(uid).setName(nickname).setArea(areaCode).setAvatar(this.atlas, avatar);
    this.mibo.wear(skinId, 'Jump4');
  }

  protected override onLoad(): void {
    this.deleteBtn.onClick(() => void this.delete(), SECOND);
  }

  private async delete(): Promise<void> {
    this.blockMask.active = true;
    const { ack } = await this.wait(bottles.reqBottleDelete(this._bottleId));
    this.blockMask.active = false;
    // Without an answer the dialog stays open with the cover lifted, so the player can try again
    // or cancel.
    if (!ack) return;
    // For a bottle that isn't among the player's own ones with news, this may ask the server for
    // the dots anew.
    bottles.redDots.removeBottleRedDot(this._bottleId);
    this.close();
  }
}
