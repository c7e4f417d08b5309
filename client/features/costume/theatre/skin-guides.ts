import { setUserSetting, userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import type { Component } from '#engine';
import { openDialog } from '#ui/dialog';
import { GuideType } from '../../guide/guide.api';
import type { CostumeManager } from '../costume.api';
import { STANDS } from './skin-pages';

/** With less than a page of costumes nobody needs favourites. */
const hasMany = (costumes: CostumeManager): boolean => costumes.getSeverSkinMap().size >= STANDS;

/** Tells players how to mark several favourites at once. Each player sees it once. */
export async function offerBatchGuide(page: Component, costumes: CostumeManager, callBack: () => void): Promise<void> {
  if (!hasMany(costumes) || userSetting.collect_skin) return;
  await page.wait(0.5);
  const onSeen = () => setUserSetting('collect_skin', 1);
  openDialog(ResConfig.worldGuidePop, { type: GuideType.batchCollection, callBack }, { onSeen });
}

/** Tells where the favourites are, once on each device. */
export function offerShowGuide(costumes: CostumeManager, callBack: () => void): void {
  if (!hasMany(costumes) || getItem(STORAGEKEY.showCollection) > 0) return;
  const onSeen = () => setItem(STORAGEKEY.showCollection, 1);
  openDialog(ResConfig.worldGuidePop, { type: GuideType.showCollection, callBack }, { onSeen });
}
