import { Node, prefab } from '#engine';
import { backdrop, iconButton, picture, pill } from '#ui/kit';
import { texts } from '#ui/theme';

/** The tiles that lie free, and those half a tile beside and below them. A letter is a type, "a" the first. */
const FREE = ['ab   c', ' leofff'.slice(0, 6), 'cga   ', ' ei nh', 'b  d i', 'bk  l ', ' cm ag'];
const COVERED = ['f d kj', 'dbclmp', 'cjempb', 'heijdb', 'fjldbh', 'pkfgmj', 'hedj  '];

const PITCH = 98;

function tiles(parent: Node, rows: string[], x: number, y: number, covered: boolean): void {
  for (const [row, letters] of rows.entries()) {
    for (const [column, letter] of [...letters].entries()) {
      if (letter === ' ') continue;
      tile(parent, letter.charCodeAt(0) - 96, x + column * PITCH, y - row * PITCH, PITCH / 120, covered);
    }
  }
}

function tile(parent: Node, type: number, x: number, y: number, scale: number, covered = false): void {
  const node = parent.addChild(new Node({ name: 'tile', x, y, scale }));
  picture(node, 'block/daily/block_bg');
  picture(node, `block/daily/block_${type}`, { y: 10 });
  if (covered) picture(node, 'block/daily/blackMask');
}

/** The board of the daily game with sample content, to see tiles, tray and buttons together. */
export function board(): Node {
  const node = new Node('board');
  backdrop(node, 'lilac', -173);
  tiles(node, COVERED, -220, 410, true);
  tiles(node, FREE, -269, 456, false);
  const tray = picture(node, 'block/tray', { width: 705, y: -391, height: 151 }).node;
  for (const [slot, type] of [4, 4, 8, 5, 5].entries()) tile(tray, type, (slot - 3) * 96, 2, 0.8);
  pill(node, '第 2 关', { style: texts.body, y: 577, height: 76 });
  iconButton(node, 'settings', '', { x: -305, y: 572 });
  iconButton(node, 'move-out', '移出', { paint: 'mint', x: -225, y: -576 });
  iconButton(node, 'undo', '撤回', { paint: 'sun', y: -576 });
  iconButton(node, 'shuffle', '打乱', { paint: 'coral', x: 225, y: -576 });
  return node;
}

export default prefab(board, 'block');
