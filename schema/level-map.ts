import { joinBytes, utf8Of } from './bytes';
import { GameMap } from './generated/level-map';

/** Tells people who open the file what it is. Programs skip it. */
const HEADER = utf8Of('Tufflo level map v1\r\n');

export function writeLevelMap(map: GameMap): Uint8Array {
  return joinBytes(HEADER, GameMap.encode(map));
}

/** Throws when the bytes are no map, or one that can't be laid out. */
export function readLevelMap(file: Uint8Array): GameMap {
  const map = GameMap.decode(file.subarray(HEADER.length));
  const blocks = Object.values(map.levelData).flatMap(({ list }) => list);
  if (blocks.length === 0) throw new RangeError('This level map holds no blocks');
  const triples = Object.values(map.blockTypeData);
  const pool = triples.reduce((sum, count) => sum + 3 * count, 0);
  // The counts may include blocks that have a type of their own.
  const fits = pool >= blocks.filter(({ type }) => type === 0).length && pool <= blocks.length;
  if (!fits || triples.some((count) => count < 0)) throw new RangeError("This level map's counts don't fit its blocks");
  return map;
}
