/*
 * Adds a sticker to the end of a game that opens the sidebar's dialog, and offers the share for
 * friendship gold along the way. The sticker bounces in after the match's own buttons, and the
 * first time a hand points at it.
 */
import { ResConfig } from '#core/res-config';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import type { Node } from '#engine';
import { stickerPrefab } from '#live/entrance/sticker';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import { pointingHand } from '#ui/guide/guide-hand-ui';
import { bounceIn } from '#ui/motion';
import { Guest } from '#ui/place';
import { GameEndEvent } from '../../match/match.api';
import { endSticker } from '../end-sticker';
import { ttShowFriendshipGoldDialog } from './dialog-tt-friend-coin';

/** What players in Douyin see after a game: a button for the sidebar's gift, and the share for friendship gold. */
class DouyinGameEnd extends Guest<'match/end-edges'> {
  body!: Node;
  button!: UiButton;
  private hand: Node | null = null;

  protected override async onStart(): Promise<void> {
    this.button.onClick(() => {
      this.hand?.destroy();
      openDialog(ResConfig.ttSidebarPop);
    }, 1.5 * SECOND);
    // After a win the offer waits for `GameEndEvent` and is forced. After a loss it's made at
    // once, but not to players with more than three failures.
    if (this.host.isWon) GameEndEvent.once(() => void ttShowFriendshipGoldDialog(true), this);
    else void ttShowFriendshipGoldDialog();
    await this.wait(this.host.buttonsShown);
    await bounceIn(this.body);
    if (getItem(STORAGEKEY.entryGiftClick)) return;
    // Saved when the hand appears, not when the player taps, so it's shown only once.
    setItem(STORAGEKEY.entryGiftClick, 1);
    this.hand = pointingHand(this.node, { x: -40, y: 8, angle: -118, scale: 0.7 });
  }
}

export default stickerPrefab(() => {
  const { node, ...parts } = endSticker({ name: '入口有礼', picture: 'host-entrances/gift', paint: 'sun' });
  return node.add(DouyinGameEnd, parts).node;
}, 'host-entrances');
