import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { PlayerItemBase, PlayerLook } from '#ui/avatar/player-item-base';
import { type UiButton, UiDialog } from '#ui/dialog';

interface KickTipData {
  player: PlayerLook;
  /** Called once, with the owner's answer. */
  btnCb(isSure: boolean): void;
  aniName?: PlayerItemBase['miboAni'];
  /** An atlas that has the face already. */
  atlasMgr?: HeadAtlasDialogBase;
}

declare module '#core/res-config' {
  interface Dialogs {
    kickTipPop: KickTipData;
  }
}

/** Asks the owner whether a guest shall really go. */
export class DialogKickTipPop extends UiDialog<KickTipData> {
  figure!: PlayerItemBase;
  heads!: HeadAtlasDialogBase;
  confirmBtn!: UiButton;
  cancelBtns!: UiButton[];

  override init({ player, btnCb, aniName = 'Jump2', atlasMgr = this.heads }: KickTipData): void {
    this.figure.miboAni = aniName;
    this.figure.init(player, atlasMgr);
    const answer = (isSure: boolean) => () => {
      btnCb(isSure);
      this.close();
    };
    this.confirmBtn.onClick(answer(true), SECOND);
    for (const each of this.cancelBtns) each.onClick(answer(false));
  }
}
