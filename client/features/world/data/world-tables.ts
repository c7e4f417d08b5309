import { bringJsonData } from '#core/assets/load-utils';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { assets, Letters } from '#engine';
import { UserActiveData } from '#messages/world';
import {
  AchieveTitleType,
  MaxFlagId,
  type WorldAchievementCfg,
  type WorldAreaCfg,
  type WorldAwardCfg,
  type WorldEventCfg,
  type WorldEventCoordCfg,
  WorldEventType,
  type WorldTitleCfg,
} from '#schema/world';
import { Costume } from '../../costume/costume.api';
import { WorldStanding } from './standing';

/** Each title that grows with a counter has this many grades. */
const GRADES = 5;

/** The map isn't drawn anew for a late table, so each is tried twice. More tries would keep the login waiting. */
const load = <Row>(path: string): Promise<Row[]> => bringJsonData<Row>(path, 2);

const indexed = <Row>(rows: readonly Row[], key: keyof Row) => new Map(rows.map((row) => [row[key] as number, row]));

/** The six tables of the world. One that can't be loaded is empty. */
export class WorldTables {
  private events = new Map<number, WorldEventCfg>();
  private regions = new Map<number, WorldEventCfg>();
  private foods = new Map<number, WorldEventCfg>();
  private coords = new Map<number, WorldEventCoordCfg>();
  private awards = new Map<number, WorldAwardCfg>();
  private titles = new Map<number, WorldTitleCfg>();
  private areas = new Map<number, WorldAreaCfg>();
  private sets: readonly WorldAchievementCfg[] = [];

  /** The activity that runs, 0 for none. */
  get achievementId(): number {
    return WorldStanding.instance.achievementId ?? 0;
  }

  setAchievementId(id?: number): void {
    WorldStanding.instance.achievementId = id ?? 0;
  }

  async loadCfg(): Promise<void> {
    assets.load('letters/world-spots', Letters).catch((error) => Log.Warn('字体加载失败', error));
    const [events, coords, awards, titles, areas, achievements] = await Promise.all([
      load<WorldEventCfg>('data/gd_event_data'),
      load<WorldEventCoordCfg>('data/gd_event_map_data'),
      load<WorldAwardCfg>('data/gd_award_data'),
      load<WorldTitleCfg>('data/gd_title_data'),
      load<WorldAreaCfg>('data/gd_map_color'),
      load<WorldAchievementCfg>('data/gd_achievement_data'),
    ]);
    const spots = (type: WorldEventType) => events.filter(({ eventType }) => eventType === type);
    this.events = indexed(events, 'eventId');
    this.regions = indexed(spots(WorldEventType.region), 'id');
    this.foods = indexed(spots(WorldEventType.food), 'id');
    this.coords = indexed(coords, 'eventId');
    this.awards = indexed(awards, 'giftId');
    this.titles = indexed(titles, 'id');
    this.areas = indexed(areas, 'areaId');
    this.sets = achievements;
  }

  /** The sights by their `id`. */
  getRegionMap(): ReadonlyMap<number, WorldEventCfg> {
    return this.regions;
  }

  /** The dishes by their `id`. */
  getFoodMap(): ReadonlyMap<number, WorldEventCfg> {
    return this.foods;
  }

  getEventCfg(eventId: number): WorldEventCfg | undefined {
    return this.events.get(eventId);
  }

  getEventCoordCfg(eventId: number): WorldEventCoordCfg | undefined {
    return this.coords.get(eventId);
  }

  getAwardCfg(giftId: number): WorldAwardCfg | undefined {
    return this.awards.get(giftId);
  }

  getTitleCfg(titleId = 0): WorldTitleCfg | undefined {
    return this.titles.get(titleId);
  }

  getMapAreaMap(areaId: number): WorldAreaCfg | undefined {
    return this.areas.get(areaId);
  }

  /** Titles that grow with a counter show only on players who have won today. */
  isTitleShown(titleId: number, state?: number): boolean {
    const title = this.getTitleCfg(titleId);
    return !!title && (state === UserActiveData.State.Complete || title.type >= AchieveTitleType.CollectFortune);
  }

  /** The highest type that a title has. */
  getMaxAchievement(): number {
    return Math.max(0, ...[...this.titles.values()].map(({ type }) => type));
  }

  /** The first title of a type. */
  getTypeOnceTitle(type: number): WorldTitleCfg | undefined {
    const activity = type - AchieveTitleType.CollectFortune;
    return this.getTitleCfg(activity < 0 ? (type - 1) * GRADES + 1 : MaxFlagId.CollectFortune + activity);
  }

  /** The set of the activity that runs, by `order`. */
  getCollectFortuneMap(): ReadonlyMap<number, WorldAchievementCfg> {
    return indexed(this.set, 'order');
  }

  getCollectFortuneOnceCfg(order: number): WorldAchievementCfg | undefined {
    return this.set.find((row) => row.order === order);
  }

  getCollectFortuneSkinOnceCfg(costumeId: number): WorldAchievementCfg | undefined {
    return this.set.find(({ award }) => award === costumeId);
  }

  /** How many costumes of the activity's set the player owns. */
  getCollectFortuneProgress(): number {
    return this.set.filter(({ award }) => use(Costume)?.getHaveSkin(award)).length;
  }

  /** Looked up each time: at midnight the activity can change while the player is on the map. */
  private get set(): WorldAchievementCfg[] {
    return this.sets.filter(({ activityId }) => activityId === this.achievementId);
  }
}
