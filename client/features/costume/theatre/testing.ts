import { setUserSetting } from '#core/player/user-setting';
import { setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import type { RunningGame } from '#testing';

/** Goes from the hall to the costumes, as a player who has seen their guides. */
export async function enterTheatre({ taps, sees }: Pick<RunningGame, 'taps' | 'sees'>): Promise<void> {
  await setUserSetting('collect_skin', 1);
  setItem(STORAGEKEY.showCollection, 1);
  await taps('collect');
  await sees('批量收藏');
}
