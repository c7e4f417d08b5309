import { EDrawMapType } from '#messages/activity';
import { EBlockMoldType } from '#rules/block';
import type { DayPlan, Level } from '#rules/level-generator';
import { lazy } from '../../frame/lazy';
import { Levels } from '../../services/day-levels';

const { EDrawMapTypeChange, EDrawMapTypeUfo, EDrawMapTypeCountdown, EDrawMapTypeRandom, EDrawMapTypeCoin } =
  EDrawMapType;

/** The special blocks of each kind of level. The client alone makes the countdown. */
const extras: Partial<Record<EDrawMapType, DayPlan['extra']>> = {
  [EDrawMapTypeChange]: 'colors',
  [EDrawMapTypeUfo]: 'gold',
  [EDrawMapTypeCoin]: 'coins',
};

/** The levels, each with its kind, its picture and its relief. */
const table: readonly [EDrawMapType, string, DayPlan['relief']][] = [
  [EDrawMapTypeChange, '彩蝶翩翩', 'checks'],
  [EDrawMapTypeChange, '换件新衣', 'rings'],
  [EDrawMapTypeUfo, '天外来客', 'stripes'],
  [EDrawMapTypeUfo, '星环漫步', 'waves'],
  [EDrawMapTypeCountdown, '时光沙漏', 'checks'],
  [EDrawMapTypeCountdown, '一颗糖果', 'rings'],
  [EDrawMapTypeRandom, '拆开礼物', 'stripes'],
  [EDrawMapTypeRandom, '别怕别怕', 'waves'],
  [EDrawMapTypeCoin, '闪亮宝石', 'checks'],
  [EDrawMapTypeCoin, '回家路上', 'rings'],
];

/** Fewer types of blocks than the days' levels have, because these are meant to be easy. */
const TYPES = 8;
/** One in this many blocks hides its face. */
const HIDING = 4;

function withHiddenFaces(level: Level): Level {
  const layers = Object.entries(level.levelData).map(([layer, { list }]) => [
    layer,
    { list: list.map((node, index) => (index % HIDING ? node : { ...node, moldType: EBlockMoldType.randomTypeShow })) },
  ]);
  return { ...level, levelData: Object.fromEntries(layers) };
}

/** The levels of the lottery. The boards of each are made when they are first played. */
export const lotteryLevels = table.map(([type, title, relief], index) => {
  const id = index + 1;
  const plan = { number: id, title, relief, extra: extras[type] ?? 'none', types: TYPES, rare: 0 };
  return { id, type, boards: lazy(() => new Levels(plan, type === EDrawMapTypeRandom ? withHiddenFaces : undefined)) };
});
