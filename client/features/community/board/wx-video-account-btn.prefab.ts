/*
 * Makes the hall's sticker for the video channel. A tap opens the channel's profile in WeChat, and
 * the switch `wxVideoLinkOpen` decides whether the sticker is shown.
 */
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { WxSdk } from '#host/wechat/wx-sdk';
import { gated } from '#live/entrance/gate';
import { sticker, stickerPrefab } from '#live/entrance/sticker';

/** `WxVideoAccountBtn`: leads to the maker's video channel. */
export default stickerPrefab(() => {
  const { node, mainBtn } = sticker({ name: '视频号', picture: 'host-entrances/channel' });
  mainBtn.onClick(WxSdk.openChannelsUserProfile);
  return gated(node, () => GameModelDataManager.instance.isOpen('wxVideoLinkOpen'));
}, 'host-entrances');
