import { insist, shared } from '#core/calls';
import { Log } from '#core/log';
import { assets, type Node, Picture, Sprite } from '#engine';
import { DEFAULT_HEAD } from '#ui/atlas/set-avatar';
import { showPicture } from '#ui/loaded-picture';

/** Small, and every list of players needs it. So it stays once it has loaded. */
let defaultHead: Picture | null = null;
/** What each node does once the default head has loaded. */
const waiting = new Map<Node, () => void>();

/** Whether the default head has loaded. If not, this asks for it. */
export function isDefaultHeadReady(): boolean {
  if (!defaultHead) load().catch(() => {});
  return defaultHead !== null;
}

/**
 * Takes a player's face off a node, also one that is still loading, and shows the default head. Then calls `then`,
 * unless the node has been given to another player meanwhile.
 */
export function showDefaultHead(node: Node, then: () => void): void {
  void showPicture(node, '');
  if (!defaultHead) {
    waiting.set(node, then);
    insist(load, () => node.isValid && waiting.get(node) === then).catch(() => {});
    return;
  }
  node.get(Sprite)!.picture = defaultHead;
  then();
}

/** The first load that works serves all waiting nodes at once, however long each would still pause. */
const load = shared(async () => {
  try {
    defaultHead ??= await assets.hold(DEFAULT_HEAD, Picture);
  } catch (error) {
    Log.Warn('默认头像加载失败', error);
    throw error;
  }
  for (const [node, then] of waiting) if (node.isValid) showDefaultHead(node, then);
  waiting.clear();
});
