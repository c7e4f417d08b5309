import type { Node } from '#engine';
import { showPicture } from '#ui/loaded-picture';
import { cacheLoadTimes } from './avatar-count';
import { avatarAddress } from './load-remote-tex-queue';

/** Shows one player's picture on a node's sprite; lists of many have an atlas for theirs. */
export async function setAvatar(node: Node, url: string, size?: number): Promise<void> {
  if (url) cacheLoadTimes();
  await showPicture(node, url ? avatarAddress(url, size) : 'head/rank_icon_default');
}
