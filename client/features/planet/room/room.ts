import { Align, Node, type NodeFields, Sprite } from '#engine';
import { EPlanetFurnitureType } from '#messages/planet-furniture';
import { furniturePositions } from '#schema/planet-room';
import { fill, picture } from '#ui/kit';
import { swing } from '#ui/motion';
import { colours } from '#ui/theme';
import { galaxy } from '../galaxy/galaxy';
import type { Bodies } from '../galaxy/planet-galaxy-bg';
import { FurniturePos } from './furniture-pos';
import { depthAt, SEATS, TABLES } from './seats';

/** Heights on the screen: of the planet's rim, of the floor's upper edge behind it, and of the garden's middle. */
const RIM = 340;
const FLOOR = 266;
const MIDDLE = -110;
const TILE = 250;
/** From the lower edge of a piece's picture to its foot. */
const FOOT = 28;
const ORNAMENTS = [-282, 282].map((x) => ({ x, y: -44 }));
/** The planets in the sky, clear of the lanterns and the buttons. */
const NEIGHBOURS: Bodies = [
  ['moon', 300, 460],
  ['ringed', 290, 590],
];
/** The round place in the garden, where the statue stands. */
export const STATUE = { x: 0, y: -20 };

export interface Room {
  /** Holds all that stands in the garden, sorted by `depthAt`. Its origin is the garden's middle. */
  garden: Node;
  /** Each table's node is at the table's foot. */
  tables: Node[];
  positions: FurniturePos[];
  /** Where the info board stands. */
  boardPlace: Node;
}

/** The tea garden on top of a small planet, still empty. It needs the atlases `planet` and `planet-room`. */
export function room(parent: Node): Room {
  galaxy(parent, NEIGHBOURS).y = 150;
  const floor = tiledFloor(parent);
  const boardPlace = skyline(parent);
  groundMarks(parent.addChild(new Node({ name: 'ground', y: MIDDLE })));
  const garden = parent.addChild(new Node({ name: 'garden', y: MIDDLE }));
  const tables = TABLES.map((place, index) => stand(garden, { name: `player_seat_${index + 1}`, ...place }));
  const ornaments = ORNAMENTS.map((place) => stand(garden, { name: 'ornament', ...place }));
  picture(parent, 'planet-room/foreground').node.add(Align, { to: 'screen', left: -4, right: -4, bottom: -2 });

  const nodes = [...tables, ...ornaments, floor];
  const positions = furniturePositions.map(({ id, type }, index) => {
    const node = nodes[index]!;
    const [first, ...tiles] = node.children;
    const shown =
      type === EPlanetFurnitureType.Floor ? { fullPicNode: first!, targetArray: tiles } : { targetArray: [first!] };
    return node.add(FurniturePos, { posId: id, furnitureType: type, ...shown });
  });
  return { garden, tables, positions, boardPlace };
}

/** A place for a piece that stands in the garden. */
function stand(garden: Node, fields: NodeFields): Node {
  const node = garden.addChild(new Node(fields));
  node.zIndex = depthAt(node.y);
  node.addChild(new Node({ name: 'piece', anchorY: 0, y: -FOOT })).add(Sprite);
  return node;
}

function tiledFloor(parent: Node): Node {
  const size = 5 * TILE;
  fill(parent, colours.sky, { name: 'bare-ground', width: size, height: size, anchorY: 1, y: FLOOR });
  const floor = parent.addChild(new Node({ name: 'floor', y: FLOOR }));
  const whole = floor.addChild(new Node({ name: 'whole', anchorY: 1, active: false }));
  whole.add(Align, { to: 'screen', left: 0, right: 0 });
  whole.height = size;
  for (let index = 0; index < 25; index++) {
    const place = { x: ((index % 5) - 2) * TILE, y: -(Math.floor(index / 5) + 0.5) * TILE };
    // The tiles overlap, or seams would show.
    floor.addChild(new Node({ name: 'tile', ...place, width: TILE + 3, height: TILE + 3 }));
  }
  return floor;
}

/** Draws what stands against the sky. Returns the signboard's place. */
function skyline(parent: Node): Node {
  picture(parent, 'planet-room/tree', { x: -296, y: RIM - 56, anchorY: 0, angle: 10 });
  picture(parent, 'planet-room/tea-house', { x: 292, y: RIM - 44, anchorY: 0, angle: -10 });
  for (const side of [-1, 1]) {
    picture(parent, 'planet-room/post', { x: side * 150, y: RIM + 14 });
    picture(parent, 'planet-room/cord', { x: side * 306, y: RIM + 206, scaleX: side });
    // Wide screens show what the cord hangs from.
    picture(parent, 'planet/star', { x: side * 406, y: RIM + 234, angle: side * 14 });
    for (const [index, [x, y]] of (
      [
        [262, 186],
        [336, 200],
      ] as const
    ).entries()) {
      const place = { x: side * x, y: RIM + y, anchorY: 1, scale: 0.8 };
      const lantern = picture(parent, `planet-room/lantern-${(index + side + 1) % 3}`, place).node;
      swing(lantern, 1.5 + 0.2 * index + 0.1 * side, { angle: 5 }, { angle: -5 });
    }
  }
  const rim = picture(parent, 'planet-room/rim', { name: 'rim', y: RIM + 28, anchorY: 1 }).node;
  rim.add(Align, { to: 'screen', left: -4, right: -4 });
  return parent.addChild(new Node({ name: 'board-place', y: RIM + 124 }));
}

/** Draws what lies on the ground, whichever floor the guild has. */
function groundMarks(ground: Node): void {
  for (const { x, y } of TABLES) picture(ground, 'planet-room/mat', { x, y: y + 4, scale: 2 });
  picture(ground, 'planet-room/plaza', STATUE);
  for (const place of ORNAMENTS) picture(ground, 'planet-room/bed', place);
  for (const table of TABLES) {
    for (const seat of SEATS) picture(ground, 'planet-room/cushion', { x: table.x + seat.x, y: table.y + seat.y });
  }
}
