import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { gated } from '#live/entrance/gate';
import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { UserDataManager } from '#net/user-data-manager';
import { openDialog } from '#ui/dialog';

/** Only these two apps have accounts to follow. */
async function isOffered(): Promise<boolean> {
  const user = UserDataManager.instance;
  await user.getSystemInfo();
  return (
    ['Douyin', 'douyin_lite'].includes(user.ttAppName ?? '') && GameModelDataManager.instance.isOpen('ttVideoLinkOpen')
  );
}

/** `TtVideoAccountBtn`: leads to the gift for following the game's account. */
export default stickerPrefab(() => {
  const { node, mainBtn } = sticker({ name: '关注有礼', picture: 'host-entrances/heart', paint: 'mint' });
  mainBtn.onClick(() => openDialog(ResConfig.ttFollowPop));
  return gated(node, isOffered);
}, 'host-entrances');
