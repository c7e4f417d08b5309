import { assets, type Label, Node, SpriteWithMask } from '#engine';
import { picture, text } from '#ui/kit';
import { crowdMibo } from '#ui/mascot/crowd-mibo';
import { GrassDynamicalAtlasSpine } from '#ui/mascot/grass-dynamical-atlas-spine';
import { swing } from '#ui/motion';
import { colours, texts } from '#ui/theme';
import { BODY } from '../geometry';

/** The scale of mibos and tombs. */
export const FIGURE = 0.32;
const SIZE = { width: 190, height: 220, anchorY: 0 };
/** The scale of boards. Their pictures are larger, because boards grow under the finger. */
export const BOARD = 0.8;

/** The plants around a flock, with x and y from its middle. */
const PLANTS = [
  ['daisy', -286, 262],
  ['mushroom', 268, 268],
  ['flower', 290, -222],
  ['sprout', -276, -226],
] as const;

export function liveMibo(): Node {
  const node = new Node({ name: 'mibo', ...SIZE });
  crowdMibo(node, 0.4);
  return node;
}

export const tombItem = (): Node => new Node({ name: 'tomb', ...SIZE }).add(GrassDynamicalAtlasSpine).node;

export function head(): Node {
  const node = new Node({ name: 'avatar', width: 32, height: 32 });
  node.add(SpriteWithMask, { autoSize: false, mask: assets.picture('ui/head-mask-round') });
  picture(node, 'field/rim', { name: 'rim' });
  return node;
}

/** A flock without its players. Each part lies in a layer of its own, so that all flocks draw in a few batches. */
export interface Ground {
  lawn: Node;
  board: Node;
  words: Node;
  lines: [place: Label, winners: Label, name: Label];
}

/** The best three flocks have boards of their own: `podium` is their place, from 1. */
export function ground(podium?: number): Ground {
  const lawn = new Node('lawn');
  for (const [size, opacity] of [
    [664, 50],
    [470, 50],
  ] as const) {
    picture(lawn, 'field/lawn', { y: BODY - 16, width: size, height: size, opacity });
  }
  for (const [name, x, y] of PLANTS) {
    const plant = picture(lawn, `load/${name}`, { name: 'plant', x, y, anchorY: 0, scale: 0.7 }).node;
    swing(plant, 1.6, { angle: 4 }, { angle: -4 });
  }
  const board = new Node('board');
  picture(board, podium ? `field/board-${podium}` : 'field/board', { anchorY: 0, y: 5, scale: 0.9 });
  const words = new Node('words');
  const line = (size: number, y: number, colour: number = colours.ink) =>
    text(words, '', { ...texts.line, size, colour }, { y, width: 126, height: 40, overflow: 'shrink' });
  return { lawn, board, words, lines: [line(30, 140), line(29, 70, colours.night), line(36, 103)] };
}
