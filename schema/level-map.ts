import { joinBytes, utf8Of } from './bytes';
import { GameMap } from './generated/level-map';

/** Tells whoever opens the file what it is; readers skip it. */
const HEADER = utf8Of('Tufflo level map v1\r\n');

export function writeLevelMap(map: GameMap): Uint8Array {
  return joinBytes(HEADER, GameMap.encode(map));
}

/** Throws when the bytes are no map, or one without blocks. */
export function readLevelMap(file: Uint8Array): GameMap {
  const map = GameMap.decode(file.subarray(HEADER.length));
  if (Object.keys(map.levelData).length === 0) throw new RangeError('This level map holds no blocks');
  return map;
}
