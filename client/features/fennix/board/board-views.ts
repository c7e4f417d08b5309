/*
 * Builds the node trees of the lesson and of the timed game, and hands their nodes to the
 * components that run them. Both go through `steamer`, which sizes a board from its rows and
 * columns and returns the nodes that a `BunBoard` works with. Pieces that show only at times, such
 * as the selection frame, the hint and the explosion, start inactive, and the components turn them
 * on later.
 */
import { assets, Node, type NodeFields, Particles, ProgressBar } from '#engine';
import { EFennixConfig } from '#rules/fennix/fennix-data';
import { handFigure } from '#ui/guide/hand-figure';
import { InPlay } from '#ui/in-play';
import { fill, picture, richText } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { figure, plate, stallAwning } from '../stall-views';
import { RIM } from './bun-board';
import { CELL } from './fennix-block';
import { FennixBoard } from './fennix-board';
import { FennixGuideBoard, GUIDE_SIZE } from './fennix-guide-board';
import { PlayPanel } from './play-panel';

const { RowMax, ColMax } = EFennixConfig;
/** How much of the steamer's side shows below it. */
const SIDE = 12;

/** Builds an empty steamer, and returns it with the parts of a `BunBoard`. */
function steamer(parent: Node, rows: number, columns: number, fields?: NodeFields) {
  // The 6 columns of a lesson give 6 * 70 = 420 across the cells, and 420 + 2 * 22 = 464 with the
  // rim.
  const [across, down] = [columns * CELL, rows * CELL];
  const [width, height] = [across + 2 * RIM, down + 2 * RIM];
  const node = parent.addChild(new Node({ name: 'steamer', ...fields }));
  // The picture is 12 units taller and sits 6 lower, so its top stays level with the rim and the
  // extra height shows only below.
  picture(node, 'fennix/steamer', { width, height: height + SIDE, y: -SIDE / 2 });
  // Tints every second row, but not the first or the last: of 6 rows, rows 1 and 3.
  for (let row = 1; row < rows - 1; row += 2)
    fill(node, colours.sun, {
      name: 'slat',
      width: across,
      height: CELL,
      y: down / 2 - (row + 0.5) * CELL,
      opacity: 30,
    });
  const line = { name: 'line', opacity: 60 };
  for (let row = 1; row < rows; row++)
    fill(node, colours.ink, { ...line, width: across, height: 3, y: row * CELL - down / 2 });
  for (let col = 1; col < columns; col++)
    fill(node, colours.ink, { ...line, width: 3, height: down, x: col * CELL - across / 2 });
  // Bindings lie in the middle of the rim. At a width of 464 that is (464 - 22) / 2 = 221, between
  // the cells' edge at 210 and the outer edge at 232.
  for (const side of [-1, 1]) {
    for (const part of [-0.3, 0.3]) {
      picture(node, 'fennix/binding', { x: (side * (width - RIM)) / 2, y: part * down });
      picture(node, 'fennix/binding', { x: part * across, y: (side * (height - RIM)) / 2, angle: 90 });
    }
  }
  // The origin has to be the upper left corner, because `centreOf` and `convertTouchPos` count x
  // from 0 to the right and y from 0 down into the negative.
  const corner = { x: -width / 2, y: height / 2, anchorX: 0, anchorY: 1 };
  const graphicNode = node.addChild(new Node({ name: 'touches', width, height, ...corner }));
  // The children's order decides what covers what: the frame lies over the buns, and the lit
  // digits over the frame.
  const elementCon = graphicNode.addChild(new Node('buns'));
  const frame = picture(graphicNode, 'fennix/selection', { name: 'frame', active: false }).node;
  const litCon = graphicNode.addChild(new Node('lit-digits'));
  return { node, parts: { graphicNode, elementCon, frame, litCon } };
}

export function guideBoard(parent: Node, words: string, fields?: NodeFields): FennixGuideBoard {
  const root = parent.addChild(new Node({ name: 'lesson', ...fields }));
  root.add(InPlay);
  picture(root, 'fennix/board', { width: 670, height: 800, y: -10 });
  stallAwning(root, 670, { y: 440 });
  richText(plate(root, 590, 80, { y: 262 }), words, texts.bare);
  const { parts } = steamer(root, GUIDE_SIZE, GUIDE_SIZE, { y: -76, scale: 1.12 });
  // With this anchor the hint grows to the right and down while its corner stays on the first bun.
  // The hand is its child, so both hide together.
  const hint = { name: 'hint', anchorX: 0, anchorY: 1, zIndex: 1, active: false };
  const guideNode = picture(parts.graphicNode, 'fennix/selection', hint).node;
  return root.add(FennixGuideBoard, { ...parts, guideNode, handSp: handFigure(guideNode) });
}

export function playPanel(parent: Node, fields?: NodeFields): PlayPanel {
  const root = parent.addChild(new Node({ name: 'play', ...fields }));
  root.add(InPlay);
  const { node, parts } = steamer(root, RowMax, ColMax, { y: -68 });
  const sign = picture(root, 'fennix/sign', { name: 'score', width: 330, height: 92, y: 610 }).node;
  picture(sign, 'fennix/bun-happy', { x: -108, y: 6, scale: 0.8 });
  const scoreTxt = richText(sign, '', { ...texts.title, size: 42 }, { x: 30, y: 6 });
  // `PlayPanel.burnTo` puts the flame at the fuse's x plus its width times the part left, which
  // fits only a fuse anchored at its left end.
  const fuse = picture(root, 'fennix/fuse', { name: 'fuse', anchorX: 0, x: -276, y: 538 });
  fuse.fill = { way: 'horizontal' };
  const clock = picture(root, 'fennix/crackers', { name: 'clock', x: -312, y: 556, angle: 8 }).node;
  // Has no x here, since `burnTo` sets it whenever the fuse's length changes.
  const fireEff = flame(root, { y: 538 });
  const boomEff = explosion(root, { x: -290, y: 540, active: false });
  // Comes after the board and the fuse, so that its veil covers them during the start signal.
  const countDownBox = root.addChild(new Node({ name: 'signal', active: false }));
  fill(countDownBox, colours.veil, { width: 4000, height: 4000, opacity: 150 });
  return root.add(PlayPanel, {
    board: node.add(FennixBoard, parts),
    timePro: fuse.node.add(ProgressBar, { bar: fuse.node }),
    startSp: figure(countDownBox, 'start', { active: false }),
    countDownBox,
    scoreTxt,
    clock,
    fireEff,
    boomEff,
  });
}

function flame(parent: Node, fields: NodeFields): Node {
  const node = parent.addChild(new Node({ name: 'flame', ...fields }));
  picture(node, 'fennix/flame');
  node.addChild(new Node('sparks')).add(Particles, {
    picture: assets.picture('fennix/spark'),
    count: 12,
    duration: 0.5,
    loop: true,
    life: [0.25, 0.45],
    speed: [90, 190],
    gravity: 260,
    startSize: [16, 28],
    endSize: 4,
    endOpacity: 255,
    tints: [colours.sun, colours.white, colours.coral],
  });
  return node;
}

function explosion(parent: Node, fields: NodeFields): Node {
  const node = parent.addChild(new Node({ name: 'explosion', ...fields }));
  const cloud = { picture: assets.picture('fennix/puff'), count: 14, startSize: 90, endSize: 190 };
  node.addChild(new Node('smoke')).add(Particles, { ...cloud, life: [0.7, 1.3], speed: [80, 320] });
  // `PlayPanel` looks this node up by the name `blast` to animate it.
  picture(node, 'fennix/boom', { name: 'blast' });
  // Scraps appear for 0.3 seconds and live up to 1.7, so the last are gone after 2 seconds, just
  // before `showEnd` stops waiting at 2.1.
  node.addChild(new Node('scraps')).add(Particles, {
    picture: assets.picture('fennix/scrap'),
    count: 70,
    duration: 0.3,
    life: [1.1, 1.7],
    direction: [-80, 50],
    speed: [200, 900],
    gravity: 700,
    spin: [-500, 500],
    startSize: 24,
    endSize: 18,
    endOpacity: 120,
    tints: [colours.coral, colours.sun, colours.cream],
  });
  return node;
}
