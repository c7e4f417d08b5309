import { reportFatalError } from '#core/analytics/analytics';
import { loadJsonDataAsync } from '#core/assets/load-utils';
import { inTime } from '#core/calls';
import { Log } from '#core/log';
import { C2LS_GetSeasonAwardInfo, LS2C_GetSeasonAwardInfo_Ack, SegmentAwardInfo } from '#messages/race';
import { ask } from '#net/ask';
import { MsgMarkerKey, MsgMarkerManager } from '#net/msg-marker-manager';
import { mustKnow } from '#net/must-know';
import { get, PATIENCE } from '#net/server';
import { FIRST_LONG_SEASON, LAST_LISTED_SEASON, type RaceRankCfg, type RaceSeasonInfo } from '#schema/race';
import { catchUp } from '#ui/reward/catch-up';

export const NO_NETWORK = '网络异常，请稍后重试';

const FIRST_NAMED_SEASON = 17;
// biome-ignore format: seven a line
const seasonNames = [
  '购物狂欢季', '美味盛宴', '双向奔赴', '一路生花', '蔷薇秘境', '富庶华贵', '暖意融融',
  '大吉大利', '雪上狂欢', '春日之约', '香甜可口', '羽彩缤纷', '闲憩茶语', '星符跃动',
  '戏梦剧场', '购物狂欢季', '秋意拾趣', '彩星魔羽', '花町萌宠', '国风雅集', '软绵生活',
];

/** The highest division has too many stars to show them all. Views write their number instead. */
export const isTopDivision = ({ season, rankLevel, rank }: RaceRankCfg): boolean =>
  season < FIRST_LONG_SEASON ? rankLevel >= 20 : rank >= 18;

/** The ladders of all seasons, and where the player stands in the running one. */
export class RaceSeasons {
  /** The prizes of the last season. They are known after `settlement`. */
  settlementData: SegmentAwardInfo | undefined;

  private raceRankInfo: RaceSeasonInfo | undefined;
  /** The rows of each season, by their step. */
  private readonly otherDataMap = new Map<number, Map<number, RaceRankCfg>>();
  private isGetRaceInfo = false;

  // ---------------------------------------------------------------- asking

  /** Asks for the player's season. False when the server refuses. Rejects when no answer comes. */
  async getUserInfo(): Promise<boolean> {
    const reply = await get<RaceSeasonInfo>({ url: '/mibo/v1/game/race/info' });
    if (reply?.err_code !== 0 || !reply.data) return false;
    this.raceRankInfo = reply.data;
    this.raceRankInfo.current_rank.season_id ||= reply.data.current_season_id;
    return true;
  }

  /** Loads the ladders, once. Rejects after some seconds, because the hall waits for the first try. */
  async loadRaceCfg(): Promise<void> {
    if (this.otherDataMap.size > 0) return;
    for (const row of await inTime(PATIENCE, loadJsonDataAsync<RaceRankCfg[]>('data/gd_segment_data'))) {
      this.otherDataMap.set(row.season, (this.otherDataMap.get(row.season) ?? new Map()).set(row.rankLevel, row));
    }
  }

  async startLoadRaceCfg(): Promise<boolean> {
    const [isKnown] = await Promise.all([this.getUserInfo(), this.loadRaceCfg()]);
    return isKnown;
  }

  /** Like `startLoadRaceCfg`, but repeats it until there is an answer. */
  readonly learnSeason = mustKnow(() => this.startLoadRaceCfg());

  /** Asks for the season after a lost daily game, which may begin it. Once in a run of the game is enough. */
  failUpdateRaceInfo(): void {
    if (this.isGetRaceInfo) return;
    this.isGetRaceInfo = true;
    Log.Info('特殊获取一次赛季数据');
    void this.learnSeason();
  }

  /** The prizes for carrots in a season. After a failure the player is told, and the result is undefined. */
  async reqRaceStageAward(season: number): Promise<LS2C_GetSeasonAwardInfo_Ack | undefined> {
    const question = new C2LS_GetSeasonAwardInfo({ season });
    const { ack } = await ask('POST /mibo/v1/game/race/stage_award', question, LS2C_GetSeasonAwardInfo_Ack, {
      toasts: { unanswered: NO_NETWORK, else: '服务器异常，请稍后重试' },
    });
    return ack;
  }

  // ---------------------------------------------------------------- a season's end

  checkHasSettleTodo(): boolean {
    return MsgMarkerManager.instance.getMsgMarkerInfo(MsgMarkerKey.segment_award) === 1;
  }

  /** Fetches the end of a season that the player hasn't seen yet. True when all the data for it is here. */
  async settlement(): Promise<boolean> {
    if (!this.checkHasSettleTodo()) return false;
    const { ack } = await ask('GET /mibo/v1/game/race/season_award', null, SegmentAwardInfo);
    if (!ack) return false;
    this.settlementData = ack;
    try {
      await this.loadRaceCfg();
      return true;
    } catch (error) {
      Log.Warn('赛季结算失败', error);
      return false;
    }
  }

  /** The player has seen the season's end. From now on the server names the new division. */
  async onRaceRankEndPopFinish(): Promise<void> {
    catchUp();
    if (await MsgMarkerManager.instance.removeMsgMarker(MsgMarkerKey.segment_award)) void this.learnSeason();
  }

  // ---------------------------------------------------------------- the player's season

  getCurrentRankInfo(): RaceSeasonInfo | undefined {
    return this.raceRankInfo;
  }

  /** For a player who hasn't seen its end, the old season still runs. -1 while nothing is known. */
  getCurrentSeasonId(): number {
    const info = this.raceRankInfo;
    if (!info) return -1;
    if (info.end_state === 1 && this.checkHasSettleTodo()) return info.last_rank.season_id || 1;
    return Math.max(this.settlementData?.curSeasonId ?? 0, info.current_rank.season_id);
  }

  /** The player's step on the season's ladder. */
  getRankId(): number {
    return this.raceRankInfo?.current_rank.division || 1;
  }

  /** When the names are used up, they begin again. */
  getRaceName(season = this.raceRankInfo?.current_season_id): string {
    return season ? `第${season}赛季一${seasonNames[(season - FIRST_NAMED_SEASON) % seasonNames.length] ?? ''}` : '';
  }

  // ---------------------------------------------------------------- the ladders

  getOneSeasonInfo(season: number): ReadonlyMap<number, RaceRankCfg> | undefined {
    return this.otherDataMap.get(Math.min(season, LAST_LISTED_SEASON));
  }

  getOneSeasonRankInfo(season: number, step: number): RaceRankCfg | undefined {
    return this.getOneSeasonInfo(season)?.get(step);
  }

  getOnceRankCfg(step: number): RaceRankCfg | undefined {
    return this.getOneSeasonRankInfo(this.getCurrentSeasonId(), step);
  }

  /** The steps of a season's ladder, the lowest first. */
  getRankCfg(season = this.getCurrentSeasonId()): RaceRankCfg[] {
    return [...(this.getOneSeasonInfo(season)?.values() ?? [])];
  }

  getRankCfgLastOne(season?: number): RaceRankCfg | undefined {
    return this.getRankCfg(season).at(-1);
  }

  getMaxRankLevel(season: number): number {
    return this.getRankCfgLastOne(season)?.rankLevel ?? 0;
  }

  /** How many stars the division of a step has. */
  getRankStarCount(step: number, season = this.getCurrentSeasonId()): number {
    const division = this.getOneSeasonRankInfo(season, step)?.rank;
    return this.getRankCfg(season).findLast(({ rank }) => rank === division)?.level ?? 0;
  }

  getRankName(step: number, season?: number): string | undefined {
    const ladder = season ? this.getOneSeasonInfo(season) : undefined;
    if (season && !ladder) {
      reportFatalError({
        payload: `getRankName by err seasonId [${season}] / otherData len ${this.otherDataMap.size}`,
      });
    }
    const row = ladder ? ladder.get(step) : this.getOnceRankCfg(step || 1);
    return row && (isTopDivision(row) ? `${row.rankName}x${row.level}星` : row.rankName);
  }
}
