import type { Node } from '#engine';
import { showPicture } from '#ui/loaded-picture';
import { cacheLoadTimes } from './avatar-count';
import { avatarAddress } from './load-remote-tex-queue';
import { HeadImage } from './register-head-image';

/** The face of players who have none. */
export const DEFAULT_HEAD = 'head/rank_icon_default';

/** Shows one player's picture on a node's sprite. Lists of players use an atlas instead. */
export async function setAvatar(node: Node, url: string, size?: number): Promise<void> {
  if (url) cacheLoadTimes();
  await (url ? showPicture(node, avatarAddress(url, size), HeadImage) : showPicture(node, DEFAULT_HEAD));
}
