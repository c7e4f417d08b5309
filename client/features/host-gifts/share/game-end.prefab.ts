/*
 * Puts a share sticker into the corner of the end dialog, for players who have lost. The sticker's
 * body starts hidden and bounces in once the dialog's own buttons are shown.
 */
import { ResConfig } from '#core/res-config';
import type { Node } from '#engine';
import { stickerPrefab } from '#live/entrance/sticker';
import { openDialog, type UiButton } from '#ui/dialog';
import { bounceIn } from '#ui/motion';
import { Guest } from '#ui/place';
import { endSticker } from '../end-sticker';
import { SharePage } from './share-node-pop';

/** Lets a player who has lost tell their friends. */
class ShareAfterLoss extends Guest<'match/end-edges'> {
  body!: Node;
  button!: UiButton;

  protected override async onStart(): Promise<void> {
    // After a win the body simply stays hidden.
    if (this.host.isWon) return;
    const data = { type: SharePage.link };
    this.button.onClick(() => openDialog(ResConfig.shareNodePop, data));
    await this.wait(this.host.buttonsShown);
    bounceIn(this.body);
  }
}

export default stickerPrefab(() => {
  const { node, ...parts } = endSticker({ name: '分享', picture: 'host-entrances/megaphone', paint: 'mint' });
  // The class sits on the outer node, which stays active while the body is hidden.
  return node.add(ShareAfterLoss, parts).node;
}, 'host-entrances');
