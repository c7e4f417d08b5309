import { createHash } from 'node:crypto';
import { mkdir, readdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { EBlockMoldType, GameMap } from '#messages/level-map';
import { writeLevelMap } from '#schema/level-map';
import { replace } from './memory';

/** Cells from one block to the next. */
const BLOCK = 8;
/** How high the board is for each width, both in blocks. */
const HEIGHTS: Record<number, number> = { 6: 7, 7: 9, 8: 10, 9: 11, 10: 12 };

/** The levels of one game day, in play order. A module in `content/maps/` exports one as `day`. */
export interface Day {
  title: string;
  levels: readonly Level[];
}

export interface Level {
  /** In blocks. */
  width: number;
  /** How many triples of each picture are dealt onto the blocks. */
  triples: Readonly<Record<number, number>>;
  /** From below to the top. */
  layers: readonly Layer[];
}

export interface Layer {
  /** The upper left corner, in half blocks from that of the board. */
  at: readonly [x: number, y: number];
  /** A sign for each place: `#` is a block, a blank is none. */
  rows: readonly string[];
}

/** The file of a level. Throws when the blocks don't fit the board or the triples. */
export function makeMap({ width, triples, layers }: Level): Uint8Array {
  const height = HEIGHTS[width]!;
  const levelData = Object.fromEntries(layers.map((layer, index) => [index + 1, { list: blocks(layer, index + 1) }]));
  const all = Object.values(levelData).flatMap(({ list }) => list);
  const outside = all.find(
    ({ rolNum, rowNum }) => rolNum > (width - 1) * BLOCK || rowNum > (height - 1) * BLOCK || rolNum < 0 || rowNum < 0,
  );
  if (outside) throw new Error(`The block ${outside.id} lies outside the board of ${width} x ${height} blocks`);
  const dealt = 3 * Object.values(triples).reduce((sum, count) => sum + count, 0);
  if (dealt !== all.length) throw new Error(`The triples give ${dealt} pictures for ${all.length} blocks`);
  return writeLevelMap(new GameMap({ widthNum: width, heightNum: height, blockTypeData: { ...triples }, levelData }));
}

function blocks({ at: [x, y], rows }: Layer, layerNum: number) {
  return rows.flatMap((row, down) =>
    [...row].flatMap((sign, right) => {
      if (sign !== '#') return [];
      const [rolNum, rowNum] = [(x / 2 + right) * BLOCK, (y / 2 + down) * BLOCK];
      return [{ id: `${layerNum}-${rolNum}-${rowNum}`, layerNum, rolNum, rowNum, moldType: EBlockMoldType.normal }];
    }),
  );
}

/** Writes the map files, named after what they hold, and a list of the days for the server. Gives all titles. */
export async function buildMaps(sources: string, out: string): Promise<string> {
  await mkdir(out, { recursive: true });
  const days: { title: string; maps: string[] }[] = [];
  for (const file of (await readdir(sources)).sort()) {
    const { day }: { day: Day } = await import(pathToFileURL(join(sources, file)).href);
    const maps = day.levels.map(async (level) => {
      const map = makeMap(level);
      const name = createHash('md5').update(map).digest('hex');
      await writeFile(join(out, `${name}.map`), map);
      return name;
    });
    days.push({ title: day.title, maps: await Promise.all(maps) });
  }
  await replace(join(out, 'days.json'), JSON.stringify(days));
  return days.map(({ title }) => title).join('');
}
