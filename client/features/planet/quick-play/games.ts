import { use } from '#core/feature';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import { PlanetGameType } from '#messages/planet-game';
import { World } from '../../world/world.api';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { EPlanetCpsType, EPlanetTaskType } from '../planet.api';

export interface Game {
  name: string;
  line: string;
  taskType: EPlanetTaskType;
  /** Masks the row until the server opens this game. */
  gameType?: PlanetGameType;
  dot?: 'planetZandor' | 'planetMahjong' | 'planetFennix' | 'planetStackCard';
  /** What `planet_click` reports. */
  action?: number;
  /** Without it the row is always there. */
  isListed?(): boolean;
}

const { daily, worldChallenge, mahjong, fennix, zandor, stackCard } = EPlanetTaskType;

/** The rows of the list. `isListed` says whether a row is shown. */
export const games: readonly Game[] = [
  { name: '加入咪波群', line: '每天一关，过了就是自己人', taskType: daily, action: 3 },
  {
    name: '咪波咪波大世界',
    line: '一路闯关，带装扮回家',
    taskType: worldChallenge,
    action: 4,
    isListed: () => Boolean(use(World)),
  },
  {
    name: '咪波麻将',
    line: '四人一桌，就等你了',
    taskType: mahjong,
    gameType: PlanetGameType.Mahjong,
    dot: 'planetMahjong',
    isListed: () => ActivityDataMgr.instance.checkActivityOpen(EActivityType.MahjongActivity),
  },
  {
    name: 'Quadrel',
    line: '框选数字，凑成十就消',
    taskType: fennix,
    dot: 'planetFennix',
    isListed: () => PlanetDataMgr.instance.getOpenGame(PlanetGameType.Fennix),
  },
  {
    name: 'Zandor',
    line: '挪一挪，让方块碰个面',
    taskType: zandor,
    gameType: PlanetGameType.Zandor,
    dot: 'planetZandor',
  },
  {
    name: '泳池救援',
    line: '让全部小动物上岸',
    taskType: stackCard,
    gameType: PlanetGameType.StackCard,
    dot: 'planetStackCard',
  },
];

/** The maker's other games, which only players in WeChat see. */
export const otherGames = [
  { name: 'Zandor', gameType: EPlanetCpsType.zandor, key: 'planet_to_zandor' },
  { name: 'Quadrel', gameType: EPlanetCpsType.fennix, key: 'planet_to_fennix' },
  { name: 'Orrim', gameType: EPlanetCpsType.orrim, key: 'planet_to_orrim' },
] as const;
