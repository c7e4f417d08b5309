import { EActivityType } from '#messages/activity';
import { PlanetGameType } from '#messages/planet-game';
import { ESpaceshipTaskType as Type } from '#messages/star-fleet';
import { ItemId } from '#schema/items';
import type { Dice } from '../../frame/dice';
import type { GameKind } from '../../services/game-ended';
import type { Services } from '../../services/services';

/** A task as it is offered. */
export interface Offer {
  TaskId: number;
  TaskType: Type;
  ItemId: number;
  MaxProgress: number;
  Score: number;
}

type ByGrade = readonly [easy: number, middling: number, hard: number];

interface Kind {
  desc: string;
  /** The easiest first. */
  goals: readonly number[];
  /** The item or the cards that the task asks for, if it asks for any. */
  item?(grade: number, dice: Dice): number;
  /** The game whose wins count. */
  game?: GameKind;
  isOpen?(services: Services): boolean;
}

const FEW: ByGrade = [1, 2, 3];
/** For a game that can be won once a day: more would take days. */
const ONCE = [1];
/** The games with a limit of wins a day. */
const RATIONED: readonly (GameKind | undefined)[] = ['world', 'zandor', 'stackCard'];
const HALF_A_DAY = 720;
const POINTS: ByGrade = [90, 140, 190];
const WHEEL_ITEMS = [160001, 160002, 160003, 160004];

const hasCards = ({ calendar }: Services) => calendar.effective(EActivityType.CardActivity) !== undefined;
const guildGame = (desc: string, game: GameKind, type: PlanetGameType): Kind => ({
  desc,
  goals: FEW,
  game,
  isOpen: ({ guilds }) => guilds.games.has(type),
});

export const kinds = new Map<Type, Kind>([
  [Type.ESpaceshipMainGame, { desc: '今日挑战进度达到{0}%', goals: [50, 75, 100] }],
  [Type.ESpaceshipWorldGame, { desc: '通关{0}次大世界关卡', goals: ONCE, game: 'world' }],
  [Type.ESpaceshipZandor, guildGame('Zandor通关{0}次', 'zandor', PlanetGameType.Zandor)],
  [Type.ESpaceshipMahjong, guildGame('在麻将中获胜{0}局', 'mahjong', PlanetGameType.Mahjong)],
  [Type.ESpaceshipFennix, guildGame('完成{0}局Fennix', 'fennix', PlanetGameType.Fennix)],
  [Type.ESpaceshipStackCard, { ...guildGame('泳池救援通关{0}次', 'stackCard', PlanetGameType.StackCard), goals: ONCE }],
  [
    Type.ESpaceshipWheel,
    { desc: '在转盘中获得{0}个{1}', goals: [5, 10, 20], item: (_, dice) => dice.pick(WHEEL_ITEMS) },
  ],
  [Type.ESpaceshipWorldHelp, { desc: '在大世界帮助他人通关{0}次', goals: FEW, game: 'worldHelp' }],
  [Type.ESpaceshipCard, { desc: '获得{0}张{1}星卡牌', goals: [3, 3, 3], item: (grade) => grade + 1, isOpen: hasCards }],
  // Clients would fill a "{1}" with the box's number.
  [
    Type.ESpaceshipCardBox,
    { desc: '获得{0}个普通卡盒', goals: FEW, item: () => ItemId.NormalCardBox, isOpen: hasCards },
  ],
]);

/** The kinds of task that can be done now. */
export const openKinds = (services: Services): Type[] =>
  [...kinds].flatMap(([type, { isOpen }]) => (isOpen?.(services) === false ? [] : type));

/** How long a member has for a task. All of today's wins may be behind them when they take it. */
export const minutesFor = (type: Type): number => (RATIONED.includes(kinds.get(type)!.game) ? 2 : 1) * HALF_A_DAY;

const pointsFor = (grade: number, level: number): number => POINTS[grade]! + 10 * level;

export const mostPointsIn = (level: number): number => pointsFor(POINTS.length - 1, level);

export function drawOffer(TaskId: number, level: number, types: readonly Type[], dice: Dice): Offer {
  const TaskType = dice.pick(types);
  const { goals, item } = kinds.get(TaskType)!;
  const grade = dice.between(0, goals.length - 1);
  return {
    TaskId,
    TaskType,
    ItemId: item?.(grade, dice) ?? 0,
    MaxProgress: goals[grade]!,
    Score: pointsFor(grade, level),
  };
}
