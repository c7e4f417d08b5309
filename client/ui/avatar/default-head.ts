import { insist, shared } from '#core/calls';
import { Log } from '#core/log';
import { assets, type Node, Picture, Sprite } from '#engine';
import { DEFAULT_HEAD } from '#ui/atlas/set-avatar';
import { showPicture } from '#ui/loaded-picture';

/** Small, and wanted by every list of players: once it is here it stays. */
let defaultHead: Picture | null = null;
/** What each node asked for last while it wasn't here. */
const waiting = new Map<Node, () => void>();

/** Whether the default head is here. If not, it is sent for. */
export function isDefaultHeadReady(): boolean {
  if (!defaultHead) load().catch(() => {});
  return defaultHead !== null;
}

/**
 * Takes a player's face off a node, also one that is still on its way, and shows the default head. Calls `then` once
 * that is seen, unless the node has been given to somebody else by then.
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

/** The first load that works serves all who wait, whatever pause each is in, and none of them goes to others in between. */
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
