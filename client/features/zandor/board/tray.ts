/*
 * Builds the tray as a stack of layers and returns its nodes by name. The cell layers cover the
 * same inset area and have their origin in its lower left corner, so a position from homeOf means
 * the same place in each of them, also for a tile that changes layers. The order of creation
 * decides what covers what: the tiles lie below the two dark covers, and the effects come last.
 */
import { Align, assets, Node, type NodeFields, Particles } from '#engine';
import { UiButton } from '#ui/dialog';
import { handFigure } from '#ui/guide/hand-figure';
import { fill, picture, pill } from '#ui/kit';
import { colours } from '#ui/theme';

const CORNER = { anchorX: 0, anchorY: 0 };
const tints = [colours.sun, colours.coral, colours.mint, colours.white, colours.sky];

/** Lays a node over the cells. Its origin is their lower left corner. */
function onCells(node: Node): Node {
  // homeOf counts from the lower left corner, so the anchor has to be zero: the middle of cell 0,0
  // is then at 35.28, 35.5. With a centred anchor the contents would be off by half the layer's
  // size.
  node.setAnchor(0, 0);
  return node.add(Align, { left: 15, right: 15, top: 15, bottom: 35.5 }).node;
}

const layer = (parent: Node, name: string): Node => onCells(parent.addChild(new Node(name)));

/** Darkens the tray and blocks its touches. Tiles that are moved into `lifted` stay bright. */
function dusk(chessboard: Node, name: string) {
  const { node } = picture(chessboard, 'zandor/dusk', { name, active: false });
  node.add(Align, { left: 0, right: 0, top: 0, bottom: 0 });
  // The lifted layer is a child of the cover, so tiles have to leave it before the cover is
  // switched off, or they vanish with it.
  return { node, lifted: layer(node, 'lifted'), button: node.add(UiButton, { defaultAnim: false, clickSound: false }) };
}

function particles(parent: Node, path: string, fields: NodeFields, habits: Partial<Particles>): Particles {
  const node = parent.addChild(new Node({ active: false, ...fields }));
  return node.add(Particles, { picture: assets.picture(path), spin: [-300, 300], ...habits });
}

function effects(chessboard: Node) {
  const node = layer(chessboard, 'effects');
  const trail = {
    loop: true,
    duration: 0.5,
    count: 22,
    life: 0.45,
    speed: [20, 70],
    startSize: [18, 32],
    endSize: 4,
  } as const;
  const burst = {
    tints,
    count: 10,
    life: [0.3, 0.55],
    speed: [160, 420],
    gravity: 800,
    startSize: [26, 42],
    endSize: 6,
    endOpacity: 200,
  } as const;
  // Tints, gravity and start size still come from the burst, so a change to those there alters
  // both effects.
  const shower = {
    ...burst,
    count: 70,
    duration: 0.5,
    life: [1, 1.7],
    direction: [20, 160],
    speed: [400, 1000],
    endSize: 20,
    endOpacity: 0,
  } as const;
  // The shower hangs on the tray itself, so its position isn't counted from the corner of the
  // cells like that of the others.
  return {
    moveParticle: particles(node, 'zandor/glint', { name: 'trail', width: 60, height: 60 }, trail),
    eliminateParticles: [1, 2].map(() =>
      particles(node, 'zandor/spark', { name: 'sparks', width: 30, height: 30 }, burst),
    ),
    passParticle: particles(chessboard, 'zandor/spark', { name: 'shower', width: 300, height: 100 }, shower),
  };
}

/** The wooden tray with its layers, from the wallpaper up to the guide's hand. */
export function tray(parent: Node, fields: NodeFields) {
  const chessboard = picture(parent, 'zandor/tray', { name: 'tray', ...fields }).node;
  const wallpaper = layer(chessboard, 'wallpaper');
  const wallpaperMask = onCells(fill(chessboard, colours.veil, { name: 'shade' }));
  const lanes = layer(chessboard, 'lanes');
  const lane = (name: string): Node => picture(lanes, 'zandor/lane', { name, ...CORNER }).node;
  const [moveIndicateX, moveIndicateY] = [lane('row'), lane('column')];
  const itemContainer = layer(chessboard, 'tiles');
  const guide = dusk(chessboard, 'guide');
  // Made after the lifted layer, so the hand and the hint text are drawn over the lifted tiles.
  const pointer = layer(guide.node, 'pointer');
  const highlight = dusk(chessboard, 'choice');
  return {
    ...{ chessboard, wallpaper, wallpaperMask, moveIndicateX, moveIndicateY, itemContainer },
    guideContainer: guide.node,
    guideItemContainer: guide.lifted,
    guideBtn: guide.button,
    clickGuidNode: pill(pointer, '点击砖块，可提示相同砖块的位置', { name: 'tap-hint', width: 560 }).node,
    guideHand: handFigure(pointer),
    highlightBox: highlight.node,
    highlightContainer: highlight.lifted,
    chosenBox: layer(highlight.node, 'chosen'),
    highlightBtn: highlight.button,
    ...effects(chessboard),
  };
}
