/*
 * Draws a still board of the daily game from maps of letters: `tiles` turns rows of letters into
 * places and types, and `tile` stacks the pictures of one tile. `board` adds its parts from back
 * to front, since later ones lie over earlier ones. The night sheet and the dialog sheet call it
 * too.
 */
import { Align, Node, prefab } from '#engine';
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
      // "a" has the code 97 and so becomes type 1. The "k" in the first covered row is type 11 at
      // x = -220 + 4 * 98 = 172 and y = 410.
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
export function board(night = false): Node {
  const node = new Node('board');
  backdrop(node, night ? 'night' : 'lilac', -173);
  tiles(node, COVERED, -220, 410, true);
  // Added after the covered tiles to lie over them, 49 (half a pitch) further left and 46 higher.
  tiles(node, FREE, -269, 456, false);
  const tray = picture(node, night ? 'block/tray-night' : 'block/tray', { width: 705, y: -391, height: 151 }).node;
  // Slots lie 96 apart around slot 3, so these five run from -288 to 96 and leave room for two
  // more on the right.
  for (const [slot, type] of [4, 4, 8, 5, 5].entries()) tile(tray, type, (slot - 3) * 96, 2, 0.8);
  pill(node, '第 2 关', { style: texts.body, height: 76 }).node.add(Align, { to: 'screen', top: 51 });
  iconButton(node, 'settings', '').node.add(Align, { to: 'screen', left: 22, top: 44 });
  const props = [
    iconButton(node, 'move-out', '移出', { paint: 'mint', x: -225 }),
    iconButton(node, 'undo', '撤回', { paint: 'sun' }),
    iconButton(node, 'shuffle', '打乱', { paint: 'coral', x: 225 }),
  ];
  for (const prop of props) prop.node.add(Align, { to: 'screen', bottom: 40 });
  return node;
}

export default prefab(() => board(), 'block');
