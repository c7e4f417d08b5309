import { Component, Node, type NodeFields, type Point, stopTweens, tween } from '#engine';
import { MahjongBlockE } from '#rules/mahjong/tiles';
import { picture, tag } from '#ui/kit';
import { MahjongShakeYAni, playTableSound, type TableRelativeSeatPosE } from '../playing-data';
import { type MahjongPlayingStageBlock, TILE, tileView } from './tile';

/** Where the three tiles rest. The first lies on the two others. */
const primaryPos: readonly Point[] = [
  { x: 0, y: 14 },
  { x: -22, y: -8 },
  { x: 22, y: -8 },
];

/**
 * Where the three tiles meet in flight, seen from the middle of the table, by the seat's place on the screen. A tile is
 * higher than wide, so tiles above each other lie further apart.
 */
const meetingPoints = [
  [
    [-173, 0],
    [-173, 80],
    [-173, -80],
  ],
  [
    [0, 173],
    [-48, 173],
    [48, 173],
  ],
  [
    [173, 0],
    [173, -80],
    [173, 80],
  ],
  [
    [0, -173],
    [-48, -173],
    [48, -173],
  ],
] as const;

interface TripleFlight {
  /** In the world: the tile that was taken or drawn, then the two from the hand. */
  from: readonly Point[];
  /** The node in the middle of the table, and the seat's place around it. */
  seat: Node;
  seatType: TableRelativeSeatPosE;
  /** A winning triple stays where the three met. */
  stays?: boolean;
}

/** Three tiles of one kind, open or concealed. */
export class MahjongPlayingStagePeng extends Component {
  /** This part shakes, while the node itself keeps its place. */
  body!: Node;
  blocksArray!: MahjongPlayingStageBlock[];
  covers!: Node[];
  covertTip!: Node;
  blockId = MahjongBlockE.bell;
  isCovert = false;

  /** Shows three tiles of a kind, at rest. */
  setColor(kind: MahjongBlockE, isCovert = false): void {
    Object.assign(this, { blockId: kind, isCovert });
    this.node.walk((part) => part !== this.node && stopTweens(part));
    this.body.y = 0;
    for (const [at, block] of this.blocksArray.entries()) {
      block.setColor(kind);
      block.node.set({ ...primaryPos[at], scale: TILE.onFelt });
      this.covers[at]!.active = isCovert;
    }
    this.covertTip.set({ active: isCovert, scaleX: 1 });
  }

  playFlyAni({ from, seat, seatType, stays = false }: TripleFlight, isCovert = this.isCovert): void {
    const { body, covertTip } = this;
    for (const [at, { node }] of this.blocksArray.entries()) {
      const [x, y] = meetingPoints[seatType][at]!;
      const isFromHand = at > 0;
      const cover = this.covers[at]!;
      node.set({ ...body.toLocal(from[at]!), scale: isFromHand || isCovert ? TILE.inHand : TILE.onFelt });
      const flight = tween(node);
      if (isCovert) flight.by(0.3, { y: 20 }, { easing: 'sineOut' });
      if (isCovert && isFromHand) {
        cover.active = false;
        flight.call(() => playTableSound('peng'));
      }
      flight.to(0.3, { ...seat.toSpaceOf(body, { x, y }), scale: TILE.inHand }, { easing: 'sineOut' });
      if (isCovert) flight.call(() => cover.set({ active: true }));
      else flight.delay(0.5);
      if (!stays) flight.to(0.3, { ...primaryPos[at], scale: TILE.onFelt }, { easing: 'sineIn' });
      flight.start();
    }
    if (isCovert) {
      covertTip.scaleX = 0;
      tween(covertTip).delay(0.9).to(0.4, { scaleX: 1 }, { easing: 'elasticOut' }).start();
    }
    tween(body).delay(1.1).sequence(MahjongShakeYAni(body)).start();
  }
}

/** Builds a triple, 90 × 76. It needs the atlas `mahjong-table`. */
export function tripleView(parent: Node, fields?: NodeFields): MahjongPlayingStagePeng {
  const node = parent.addChild(new Node({ name: 'peng', width: 90, height: 76, ...fields }));
  const body = node.addChild(new Node('body'));
  const blocksArray = primaryPos.map((place, at) =>
    tileView(body, { ...place, scale: TILE.onFelt, zIndex: at ? 0 : 1 }),
  );
  // Only the owner sees a concealed triple, so the uppermost face shines through.
  const covers = blocksArray.map(
    ({ node }, at) => picture(node, 'mahjong/tile-back', { name: 'cover', opacity: at ? 255 : 70, active: false }).node,
  );
  const covertTip = tag(body, '暗合', 'mint', {
    name: 'covert-tip',
    y: -27,
    height: 34,
    zIndex: 2,
    active: false,
  }).node;
  return node.add(MahjongPlayingStagePeng, { body, blocksArray, covers, covertTip });
}
