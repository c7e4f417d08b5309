import { createHash, randomUUID } from 'node:crypto';
import { readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { GameMap } from '#messages/level-map';
import { type DayPlan, type Drawings, type Level, makeLevels, planDay, planEasyDay } from '#rules/level-generator';
import { Solver } from '#rules/solver';
import { readLevelMap, writeLevelMap } from '#schema/level-map';
import type { Values } from '#schema/message';
import { DAY } from '#schema/times';
import { built } from '../frame/built';

const folder = join(built, 'maps');

/** The two boards of a game. */
export class Levels {
  readonly title: string;
  /** The names of the map files in play order. */
  readonly maps: readonly string[];
  /** One for each map, in the same order. */
  readonly solvers: readonly Solver[];

  /** @param change Changes the second board in ways that a plan can't describe. */
  constructor(plan: DayPlan, change = (level: Level) => level) {
    const [first, second] = makeLevels(plan, readDrawings());
    const levels = [first!, change(second!)];
    this.title = plan.title;
    this.maps = levels.map((level) => writeMap(new GameMap(level as Values<GameMap>)));
    this.solvers = levels.map((level) => new Solver(level));
  }
}

/** How each game that has new levels every day plans them. */
const planners = { daily: planDay, world: planEasyDay };
type Series = keyof typeof planners;

const latest: Partial<Record<Series, DayLevels>> = {};

/** The levels of one day. */
export class DayLevels extends Levels {
  private constructor(
    readonly day: string,
    series: Series,
  ) {
    const number = Date.UTC(Number(day.slice(0, 4)), Number(day.slice(4, 6)) - 1, Number(day.slice(6))) / DAY;
    super(planners[series](number, readDrawings()));
  }

  /** Makes them when they are first asked for. */
  static of(day: string, series: Series = 'daily'): DayLevels {
    if (latest[series]?.day !== day) latest[series] = new DayLevels(day, series);
    return latest[series];
  }
}

export function readMap(name: string): Level {
  return readLevelMap(readFileSync(join(folder, `${name}.map`)));
}

/** Gives the name of the file, which is the hash of its bytes. */
export function writeMap(map: GameMap): string {
  const bytes = writeLevelMap(map);
  const name = createHash('md5').update(bytes).digest('hex');
  // Another process may be writing the same file.
  const draft = join(folder, `${name}.${randomUUID()}`);
  writeFileSync(draft, bytes);
  renameSync(draft, join(folder, `${name}.map`));
  return name;
}

function readDrawings(): Drawings {
  try {
    return JSON.parse(readFileSync(join(folder, 'drawings.json'), 'utf8'));
  } catch {
    throw new Error('There are no drawings of levels: run `npm run content`.');
  }
}
