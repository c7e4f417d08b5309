/*
 * Builds the node tree of the board: the bowl with things around it, the platform with the spoon,
 * and the bar of props. The nodes that are needed during play are handed to StackCardMap, which is
 * added to the board's node and returned. No ring is made here, so both areas and the box on the
 * spoon start empty.
 */
import { Node } from '#engine';
import { UiButton } from '#ui/dialog';
import { picture } from '#ui/kit';
import { propBar } from '../props/prop-bar';
import { StackCardCollection } from './stack-card-collection';
import { contentWidth, StackCardMap } from './stack-card-map';
import { poolBowl } from './stack-card-map-bowl';

/** The height of the rings' area: eight rings of 125 units. */
const RINGS_HEIGHT = 1000;

type Thing = [name: string, x: number, y: number, angle?: number];

const AROUND_SMALL_POOL: Thing[] = [
  ['palm', 325, 400],
  ['beach-ball', -305, 90],
  ['parasol', -280, -640],
  ['towel', 262, -660, 14],
];
/** Visible only on tall phones. */
const BEYOND_LARGE_POOL: Thing[] = [
  ['towel', -60, 556, 82],
  ['beach-ball', 140, 540],
  ['palm', -300, -990],
  ['parasol', 310, -1000],
];

function things(parent: Node, list: Thing[]): Node {
  const node = parent.addChild(new Node('poolside'));
  for (const [name, x, y, angle = 0] of list) picture(node, `stack-card/${name}`, { x, y, angle });
  return node;
}

/** The pool with the spoon on its diving platform, and the props below. */
export function boardView(parent: Node, copyParentNode: Node): StackCardMap {
  const node = parent.addChild(new Node('board'));
  const checkerboardBox = node.addChild(new Node({ name: 'checkerboard', y: 190 }));
  const poolside = things(checkerboardBox, AROUND_SMALL_POOL);
  things(checkerboardBox, BEYOND_LARGE_POOL);
  // Only the things around the small pool are handed on with the bowl; those beyond the large pool
  // just stay in the tree.
  const mapBowl = Object.assign(poolBowl(checkerboardBox), { poolside });
  const platform = mapBowl.divingPlatformNode;
  picture(platform, 'stack-card/platform', { anchorY: 1, y: 6, height: 900 });
  const spoon = platform.addChild(new Node({ name: 'spoon', y: -112, width: 184, height: 184 }));
  // 92 is half of the spoon's 184 units, and the picture hangs from there by its top edge.
  picture(spoon, 'stack-card/spoon', { anchorY: 1, y: 92 });
  const cardBox = spoon.addChild(new Node('cards'));
  // Moves the origin from the middle of the bowl to a corner of the rings' area, 500 units up.
  const area = (name: string) => mapBowl.node.addChild(new Node({ name, x: -contentWidth / 2, y: RINGS_HEIGHT / 2 }));
  return node.add(StackCardMap, {
    ...{ checkerboardBox, copyParentNode, mapBowl },
    blockArea: area('covered'),
    blockArea2: area('free'),
    stackCardCollection: spoon.add(StackCardCollection, { cardBox }),
    spoonBtn: spoon.add(UiButton, { defaultAnim: false, clickSound: false }),
    stackCardProp: propBar(node),
  });
}
