import { Log } from '#core/log';
import { assets, type Node, Picture, Sprite } from '#engine';
import { DEFAULT_HEAD } from '#ui/atlas/set-avatar';
import { showPicture } from '#ui/loaded-picture';

/** Small, and wanted by every list of players: once it is here it stays. */
let defaultHead: Picture | null = null;

const keep = (picture: Picture): void => {
  defaultHead ??= picture.addRef();
};

/** Whether the default head is here. If not, it is sent for. */
export function isDefaultHeadReady(): boolean {
  if (!defaultHead) assets.load(DEFAULT_HEAD, Picture).then(keep, (error) => Log.Warn('默认头像加载失败', error));
  return defaultHead !== null;
}

/**
 * Takes a player's face off a node, also one that is still on its way, and shows the default head. Calls `then` once
 * that is seen, unless the node has been given to somebody else by then.
 */
export async function showDefaultHead(node: Node, then: () => void): Promise<void> {
  void showPicture(node, '');
  const sprite = node.get(Sprite)!;
  if (defaultHead) sprite.picture = defaultHead;
  else if (await showPicture(node, DEFAULT_HEAD)) keep(sprite.picture!);
  else return;
  then();
}
