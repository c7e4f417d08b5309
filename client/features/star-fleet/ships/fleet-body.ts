/*
 * Sizes a ship to its crew and places its pictures, ribs and seats. `fleetBody` creates the layers
 * once, and `InitFleetBody` stretches and fills them for a crew size and a look. The hull's right
 * end is fixed and the ship grows to the left, so most positions are negative. `GetSeatPosition`
 * repeats the spacing of the seats laid there, so the two must change together.
 */
import { Component, Node, type Point, Sprite } from '#engine';
import { showPicture } from '#ui/loaded-picture';
import { FOLDER, part } from '../race/parts';

/** The hull of the shortest ship, and what each further row of seats adds. */
const MIN_WIDTH = 380;
const MIN_ROWS = 4;
const ROW_WIDTH = 58;
const UPPER_WING = 150;
const LOWER_WING = 210;

/** A glass-roofed ship, as long as its rows of seats need. */
export class StarFleetRankFleetBody extends Component {
  fleetBgSprite!: Node;
  fleetFgSprite!: Node;
  fleetLeftWingSprite!: Node;
  fleetRightWingSprite!: Node;
  fleetCeiling!: Node;
  fleetDragonBoneContainer!: Node;
  fleetSeatContainer!: Node;
  fleetParticleContainer!: Node;
  /** The places of all seats are counted from here. */
  fleetSeatStartPos: Point = { x: -116, y: -14 };

  /**
   * Holds until `InitFleetBody` has worked out the real width.
   */
  private bodyWidth = 960;
  private rows = 0;
  private fleetId = 0;

  InitFleetBody(crewCount: number, fleetId: number): void {
    // Two members share a row: up to 8 need the minimum of 4 rows, and 9 need 5.
    const rows = Math.max(MIN_ROWS, Math.ceil(crewCount / 2));
    // Nothing is rebuilt for the same length and look. The first call gets through because `rows`
    // starts at 0, below the minimum.
    if (rows === this.rows && fleetId === this.fleetId) return;
    Object.assign(this, { rows, fleetId });
    // Seven rows give 380 + 3 * 58 = 554, and a body width of 654. Seven is also the first count
    // that gets the big wings.
    const hull = MIN_WIDTH + (rows - MIN_ROWS) * ROW_WIDTH;
    const size = rows - MIN_ROWS > 2 ? 'big' : 'small';
    this.bodyWidth = hull + 100;

    const lay = (node: Node, name: string, fields: { width: number } | { x: number }): void => {
      node.set(fields);
      void showPicture(node, `${FOLDER}/fleet/${fleetId}/${name}`);
    };
    // Half the difference between the wings, 30, sets them apart: at a hull of 380 the upper one
    // stands at -220 and the lower one at -310.
    const apart = (LOWER_WING - UPPER_WING) / 2;
    lay(this.fleetBgSprite, 'bg', { width: hull });
    lay(this.fleetFgSprite, 'fg', { width: hull + 33 });
    lay(this.fleetLeftWingSprite, `left-${size}`, { x: 100 - hull + 2 * apart });
    lay(this.fleetRightWingSprite, `right-${size}`, { x: 100 - hull - apart });
    this.fleetCeiling.width = hull - 57;
    this.fleetParticleContainer.setPosition(15 - hull, 12);

    // Old ribs and seats must go first, or a second layout would add to them.
    this.fleetDragonBoneContainer.destroyChildren();
    this.fleetSeatContainer.destroyChildren();
    for (let row = 0; row < rows; row++) {
      const x = -ROW_WIDTH * (row + 1);
      part(this.fleetDragonBoneContainer, 'rib', { x });
      // Seats further right lie on top: with 4 rows, the first gets 3 and the last 0.
      part(this.fleetSeatContainer, 'seat', { x: x - 20, zIndex: rows - row - 1 });
    }
  }

  /** Even seats are in front, odd ones behind and higher. */
  GetSeatPosition(index: number): Point {
    const { x, y } = this.fleetSeatStartPos;
    // Seat 0 lands at x = -116 - 20 + 58 = -78, the same as the first seat picture, and seat 3 at
    // -136, raised by 50.
    return { x: x - 20 - (Math.floor(index / 2) - 1) * ROW_WIDTH, y: y + 50 * (index % 2) };
  }

  GetFleetWidth(): number {
    return this.bodyWidth;
  }
}

/** Builds a ship. The crew belongs into `playersContainer`, between the seats and the glass. */
export function fleetBody(node: Node): { fleetBody: StarFleetRankFleetBody; playersContainer: Node } {
  const group = (name: string, x = 0): Node => node.addChild(new Node({ name, x }));
  const wing = (name: string, fields: Partial<Point> & { anchorX: number }): Node =>
    node.addChild(new Node({ name, ...fields })).add(Sprite).node;
  // The order of creation is the order of drawing, so `back`, the crew and `front` have to be
  // built in this sequence.
  const back = {
    fleetParticleContainer: group('tail'),
    fleetLeftWingSprite: wing('upper-wing', { y: 84, anchorX: 1.1 }),
    fleetBgSprite: part(node, 'fleet/1/bg', { anchorX: 1 }),
    fleetSeatContainer: group('seats'),
  };
  const playersContainer = group('crew');
  const front = {
    fleetCeiling: part(node, 'ceiling', { x: -8, anchorX: 1 }),
    fleetFgSprite: part(node, 'fleet/1/fg', { x: 22, anchorX: 1 }),
    fleetDragonBoneContainer: group('ribs', -36),
    fleetRightWingSprite: wing('lower-wing', { y: -80, anchorX: 0.4 }),
  };
  return { fleetBody: node.add(StarFleetRankFleetBody, { ...back, ...front }), playersContainer };
}
