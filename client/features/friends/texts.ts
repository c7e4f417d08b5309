/*
 * Words for the friend count and for where somebody lives.
 */
import { AddressDataManager } from '#core/player/address-data-manager';
import type { Label } from '#engine';
import { FriendDataMgr } from './friend-data-mgr';

export function friendCountText(): string {
  // A list that has not come yet counts as 0 friends.
  const friends = FriendDataMgr.instance;
  return `好友数量：${friends.getFriendList()?.length ?? 0}/${friends.maxFriendCount}`;
}

/** Writes where somebody lives, as soon as the areas are known. */
export async function showRegion(label: Label, adCode: string): Promise<void> {
  const areas = AddressDataManager.instance;
  const write = (): void => {
    label.text = areas.getAreaNameOfAdCode(adCode, 2) || '未知';
  };
  // Written at once, so the label is not left with old words during loading.
  write();
  await areas.loadCfg();
  // The label may be destroyed while the areas load.
  if (label.isValid) write();
}
