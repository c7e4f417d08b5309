/*
 * Builds the sticker that opens the subscription dialog, behind a gate that asks Douyin whether
 * the player has subscribed.
 */
import { ResConfig } from '#core/res-config';
import { TtSdk } from '#host/douyin/tt-sdk';
import { gated } from '#live/entrance/gate';
import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { SECOND } from '#schema/times';
import { openDialog } from '#ui/dialog';

/** `TTFeedPushBtn`: for players who haven't subscribed. */
export default stickerPrefab(() => {
  const { node, mainBtn } = sticker({ name: '订阅有礼', picture: 'host-entrances/bell', paint: 'sun' });
  // The dialog calls this when there is nothing more to claim, so the sticker goes without another
  // check.
  const succ = () => node.destroy();
  mainBtn.onClick(() => openDialog(ResConfig.ttFeedPushPop, { succ }), 0.5 * SECOND);
  return gated(node, async () => !(await TtSdk.checkFeedSubscribeStatus()));
}, 'host-entrances');
