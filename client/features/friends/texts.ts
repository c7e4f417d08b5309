import { AddressDataManager } from '#core/player/address-data-manager';
import { DateManager } from '#core/time/date-manager';
import type { Label } from '#engine';
import { FriendDataMgr } from './friend-data-mgr';

const secondsSince = (time: number): number => DateManager.instance.serverSeconds - time;

const units = [
  [86_400, '天前'],
  [3600, '小时前'],
  [60, '分钟前'],
] as const;

/** How long ago somebody was here, to the minute and without an upper end. */
export function exactActivityText(lastLoginTime: number): string {
  const seconds = secondsSince(lastLoginTime);
  const unit = units.find(([length]) => seconds >= length);
  return unit ? `${Math.floor(seconds / unit[0])}${unit[1]}` : '刚刚';
}

export function friendCountText(): string {
  const friends = FriendDataMgr.instance;
  return `好友数量：${friends.getFriendList()?.length ?? 0}/${friends.maxFriendCount}`;
}

/** Writes where somebody lives, as soon as the areas are known. */
export async function showRegion(label: Label, adCode: string): Promise<void> {
  const areas = AddressDataManager.instance;
  const write = (): void => {
    label.text = areas.getAreaNameOfAdCode(adCode, 2) || '未知';
  };
  write();
  await areas.loadCfg();
  if (label.isValid) write();
}
