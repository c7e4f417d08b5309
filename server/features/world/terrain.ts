import { Coord, WorldNodeData } from '#messages/world';
import { nearestSeat, seats } from '#rules/world/seats';
import { MAP_SIZE } from '#schema/world';
import { Dice } from '../../frame/dice';
import { lazy } from '../../frame/lazy';
import { areas } from '../../services/areas';
import { spots } from './catalogue';

/** The map is a function of the coordinate: nothing of it is stored. */

export interface Tile {
  x: number;
  y: number;
}

/** How wide the sea is that lies around the map. */
const RIM = 10;
/** Each patch of this size, in tiles, has one pond. */
const PATCH = { width: 4, height: 5 };

export const keyOf = ({ x, y }: Tile): string => `${x}_${y}`;
export const coordOf = ({ x, y }: Tile): Coord => new Coord({ x, y });

/** In steps, which may be diagonal. */
export const distance = (one: Tile, other: Tile): number =>
  Math.max(Math.abs(one.x - other.x), Math.abs(one.y - other.y));

/** The tiles within some steps, row by row. Within one step they are what a player sees. */
export function around({ x, y }: Tile, reach = 1): Tile[] {
  const side = 2 * reach + 1;
  return Array.from({ length: side * side }, (_, at) => ({
    x: x - reach + (at % side),
    y: y - reach + Math.floor(at / side),
  }));
}

/** The tiles that are exactly this many steps away, and can be walked on. */
export const ring = (middle: Tile, steps = 1): Tile[] =>
  around(middle, steps).filter((tile) => distance(tile, middle) === steps && isWalkable(tile));

export const spotAt = (tile: Tile) => spots().find((spot) => distance(spot, tile) === 0);

const isSea = ({ x, y }: Tile): boolean => Math.min(x, y) < RIM || Math.max(x, y) >= MAP_SIZE - RIM;

/** No pond lies in the last row or column of its patch, so that no two touch. */
function isPond(tile: Tile): boolean {
  const { x, y } = tile;
  const dice = new Dice('pond', Math.floor(x / PATCH.width), Math.floor(y / PATCH.height));
  const [column, row] = [dice.between(0, PATCH.width - 2), dice.between(0, PATCH.height - 2)];
  return x % PATCH.width === column && y % PATCH.height === row && !spots().some((spot) => distance(spot, tile) <= 1);
}

const isLocked = (tile: Tile): boolean => isSea(tile) || isPond(tile);
export const isWalkable = (tile: Tile): boolean => !isLocked(tile) && !spotAt(tile);
export const areaAt = ({ x, y }: Tile): number => nearestSeat(x, y).areaId;

/** The ids of each area's cities. */
const cities = lazy(() => {
  const all = [...areas().values()].filter(({ adCode, cityCode, city }) => adCode === cityCode && city);
  return new Map(
    seats.map(({ areaId, area }) => [areaId, all.flatMap(({ id, province }) => (province === area ? id : []))]),
  );
});

function cityAt(tile: Tile): number {
  const dice = new Dice('city', tile.x, tile.y);
  return dice.chance(1 / 40) && isWalkable(tile) ? (dice.pick(cities().get(areaAt(tile))!) ?? 0) : 0;
}

/** Where a gift may lie. */
export const isPlain = (tile: Tile): boolean => isWalkable(tile) && !cityAt(tile);

/** What a player on a tile sees of the map. */
export const nodesAround = (middle: Tile): WorldNodeData[] =>
  around(middle).map(
    (tile) =>
      new WorldNodeData({
        nodeCoord: coordOf(tile),
        province: isLocked(tile) ? 0 : areaAt(tile),
        discovery: spotAt(tile)?.eventId ?? 0,
        cityId: cityAt(tile),
      }),
  );

/** Two tiles from a spot of the player's own area, or from any spot if they have no home. */
export function firstTile(uid: string, home: string): Tile {
  const dice = new Dice('first tile', uid);
  const province = areas().get(home)?.province;
  const near = spots().filter(({ x, y }) => nearestSeat(x, y).area === province);
  return dice.pick(ring(dice.pick(near.length > 0 ? near : spots()), 2));
}
