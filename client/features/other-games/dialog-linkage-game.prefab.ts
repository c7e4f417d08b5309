/*
 * Shows the linked game in the shared one-game dialog and sends the player there through WeChat's
 * jump, with the campaign in the query. The target comes from the release's settings when the
 * dialog starts.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { prefab } from '#engine';
import { WxSdk } from '#host/wechat/wx-sdk';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { MoreGameEnum } from './more-game-data-mgr';
import { oneGame } from './one-game';

/** Leads to the game that ours is linked with, which only WeChat can open. */
class DialogLinkageGame extends UiDialogCloseable {
  jumpBtn!: UiButton;

  protected override onStart(): void {
    const { appId, campaign } = release.otherGames.linked;
    this.jumpBtn.onClick(() => void WxSdk.jumpToOther(appId, `?wxgamecid=${campaign}`));
    // On another platform the dialog closes itself as soon as it starts.
    if (!isPlatform(Platform.wx)) this.close();
  }
}

export default prefab(() => {
  const { node, panel, close, jumpBtn } = oneGame('dialog-linkage-game', '规则介绍', MoreGameEnum.Pulvo);
  return node.add(DialogLinkageGame, { popNode: panel, closeBtnArray: [close], jumpBtn }).node;
}, 'other-games');
