/*
 * Builds one seat as a tree of nodes, with its places read from the plan for the side where the
 * seat lies. Figure, triples, discards and speech bubble are made alike for the four sides. A plan
 * with a `hand` also gets a row of tile backs from `hiddenHand`, and its presence decides which
 * component takes over the finished parts. Triples and tiles are created in fixed numbers,
 * inactive and already in place, so the component receives arrays whose index is the place.
 */
import { Node, type NodeFields, type Point } from '#engine';
import { HandBlockAmount } from '#rules/mahjong/tiles';
import { picture } from '#ui/kit';
import { speechBubble } from '#ui/speech-bubble';
import { type MahjongPlayingData, MaxDiscardAmount, MaxPengAmount, TableRelativeSeatPosE } from '../playing-data';
import { TILE, tileView } from '../tile/tile';
import { tripleView } from '../tile/triple';
import { BlockDis, type HiddenTile, MahjongPlayingStageCompetitor, ROW_STEP } from './competitor';
import { seatFigure } from './figure';
import { MahjongPlayingStagePlayer } from './player';

type Pair = readonly [x: number, y: number];
/** The place of the first thing in a row, and the step to each next one. */
type Row = readonly [first: Pair, step: Pair];

/** Where the things of a seat are, seen from the middle of the table. */
interface Plan {
  /**
   * The figure stands here, and the component gets the same point as `playerPos`.
   */
  feet: Pair;
  /** These two are seen from the feet. */
  face: Pair;
  plate: Pair;
  bubble: Pair;
  triples: Row;
  /** A row, the step to each next line, and how many discards lie in a line. */
  discards: readonly [...Row, line: Pair, inLine: number];
  /**
   * Left out for the player's own seat, which makes `seatView` add the player component instead of
   * the competitor one.
   */
  hand?: Row;
}

const { left, oppsite, right, self } = TableRelativeSeatPosE;

/**
 * The discards of facing seats are point reflections of each other: the own ones start at (−66,
 * −114) and step right, the opposite ones start at (66, 114) and step left. A change to one side
 * needs the same change with turned signs on the other.
 */
const plans: Record<TableRelativeSeatPosE, Plan> = {
  [self]: {
    feet: [-266, -386],
    face: [-66, 34],
    plate: [-6, -26],
    bubble: [-266, -262],
    triples: [
      [-176, -272],
      [90, 0],
    ],
    discards: [[-66, -114], [44, 0], [0, -44], 4],
  },
  [right]: {
    feet: [284, 212],
    face: [50, 100],
    plate: [-4, -30],
    bubble: [284, 342],
    triples: [
      [262, -172],
      [0, 74],
    ],
    discards: [[142, -110], [0, 44], [44, 0], 6],
    hand: [
      [334, -283],
      [0, BlockDis],
    ],
  },
  [oppsite]: {
    feet: [-70, 424],
    face: [-84, 34],
    plate: [126, 22],
    bubble: [-154, 478],
    triples: [
      [180, 296],
      [-90, 0],
    ],
    discards: [[66, 114], [-44, 0], [0, 44], 4],
    hand: [
      [-292, 372],
      [ROW_STEP, 0],
    ],
  },
  [left]: {
    feet: [-284, 212],
    face: [-50, 100],
    plate: [4, -30],
    bubble: [-284, 342],
    triples: [
      [-262, 120],
      [0, -74],
    ],
    discards: [[-142, 110], [0, -44], [-44, 0], 6],
    hand: [
      [-334, 133],
      [0, -BlockDis],
    ],
  },
};

/** How many discards lie on the felt. Later ones lie on top of these. */
const FIRST_LAYER = 12;

const point = ([x, y]: Pair): Point => ({ x, y });
/**
 * `steps` may be a fraction, which `discardPlace` uses for its half steps. Own triple 2 lies at x
 * = −176 + 2 · 90 = 4.
 */
const along = ([[x, y], [dx, dy]]: Row, steps: number): Point => ({ x: x + dx * steps, y: y + dy * steps });

function discardPlace([first, step, line, inLine]: Plan['discards'], at: number): NodeFields {
  const shift = at < FIRST_LAYER ? 0 : 0.5;
  const beneath = at % FIRST_LAYER;
  const start = along([first, line], Math.floor(beneath / inLine) + shift);
  const { x, y } = along([[start.x, start.y], step], (beneath % inLine) + shift);
  // A lower tile on the screen is drawn in front of a higher one. The gap between 750 and 1500 is
  // wider than the spread of y within a heap, so the upper layer stays over the lower.
  return { name: `item${at}`, x, y, zIndex: (shift ? 1500 : 750) - y };
}

/** One of the four seats. Its bubble goes into `overlay`, which has the same middle. */
export function seatView(parent: Node, overlay: Node, seatType: TableRelativeSeatPosE, dataMgr: MahjongPlayingData) {
  const plan = plans[seatType];
  const node = parent.addChild(new Node(`seat-${TableRelativeSeatPosE[seatType]}`));
  const hand = plan.hand && hiddenHand(node, plan.hand);
  const playerPos = point(plan.feet);
  const figure = seatFigure(node, playerPos, point(plan.face), point(plan.plate));

  const pengNodeContainerNode = node.addChild(new Node({ name: 'pengs', zIndex: 1 }));
  const triples = Array.from({ length: MaxPengAmount }, (_, at) =>
    tripleView(pengNodeContainerNode, { ...along(plan.triples, at), active: false }),
  );
  const discardNodeContainerNode = node.addChild(new Node({ name: 'discards', zIndex: 1 }));
  const discardNodeArr = Array.from({ length: MaxDiscardAmount }, (_, at) => {
    const slot = tileView(discardNodeContainerNode, { ...discardPlace(plan.discards, at), active: false });
    slot.container.scale = TILE.onFelt;
    return slot;
  });
  const chatItem = speechBubble(overlay, point(plan.bubble));
  chatItem.paddingNum = 25;

  const heaps = { pengNodeContainerNode, triples, discardNodeContainerNode, discardNodeArr };
  const parts = { dataMgr, seatType, figure, playerPos, chatItem, ...heaps };
  return hand
    ? node.add(MahjongPlayingStageCompetitor, { ...parts, ...hand })
    : node.add(MahjongPlayingStagePlayer, parts);
}

/**
 * Tells a row from a column by `dx`, and an upward column from a downward one by the sign of `dy`.
 */
function hiddenHand(seat: Node, row: Row) {
  const [, [dx, dy]] = row;
  const first = along(row, 0);
  const back = (parent: Node, fields: NodeFields) =>
    picture(parent, 'mahjong/tile-back', { scale: TILE.onFelt, ...fields }).node;
  // The shadow begins at the first tile, and grows with the hand.
  const start = dx
    ? { x: first.x - 19, y: first.y - 8, anchorX: 0, height: 50 }
    : { x: first.x + 3, y: first.y + (dy < 0 ? 22 : -33), anchorY: dy < 0 ? 1 : 0, width: 48 };
  // The fixed edge is the one at the first tile: a downward column anchors its top 22 above that
  // tile, an upward one its bottom 33 below it. Resizing then stretches the shadow along the hand
  // and not to both sides.
  const bigShadowNode = picture(seat, 'mahjong/shadow', { name: 'big-shadow', ...start, active: false }).node;

  const container = seat.addChild(new Node('hand'));
  // In an upward column the later tiles lie higher and go behind, hence the negative order there;
  // otherwise later tiles come in front.
  const sortBlockArray = Array.from({ length: HandBlockAmount }, (_, at): HiddenTile => {
    const node = container.addChild(
      new Node({ name: 'tile', ...along(row, at), zIndex: dy > 0 ? -at : at, active: false }),
    );
    const shadow = dx ? picture(node, 'mahjong/shadow', { name: 'shadow', y: -10, active: false }).node : undefined;
    return {
      node,
      shadow,
      back: back(node, { name: 'item' }),
      block: tileView(node, { size: TILE.onFelt, active: false }),
    };
  });
  return { bigShadowNode, sortBlockArray, drawAni: back(seat, { name: 'drawn', zIndex: 3, active: false }) };
}
