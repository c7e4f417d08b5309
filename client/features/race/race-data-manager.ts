import { ResConfig } from '#core/res-config';
import { getItem, setItem } from '#core/save/items';
import { getUserData } from '#core/save/save';
import { STORAGEKEY } from '#core/save/storage-key';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { DateManager } from '#core/time/date-manager';
import { SECONDS_A_DAY } from '#core/time/dates';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import { get } from '#net/server';
import { type RaceBoard, type RaceRankEntry, SEATS } from '#schema/race';
import { type Opened, openDialog } from '#ui/dialog';
import { catchUp } from '#ui/reward/catch-up';
import type { Reward } from '#ui/reward/keepers';
import { RaceInfoType } from './dialogs';
import type { RaceManager } from './race.api';
import { RaceSeasons } from './race-seasons';

/** Today's board as the player saw it last. */
export interface RaceDailyInfo extends Omit<RaceBoard, 'over'> {
  /** The player has a race today. */
  played: boolean;
}

export const noRace = (): RaceDailyInfo => ({ list: [], expire: 0, race_id: '', race_uid: '', played: false });

/** What is kept of a race that is over: the next one begins with a game. */
export const afterRace = ({ race_id, race_uid }: RaceBoard): RaceDailyInfo => ({
  ...noRace(),
  race_id,
  race_uid,
  expire: DateManager.instance.serverSeconds + SECONDS_A_DAY,
});

export const isOwn = ({ uid }: RaceRankEntry): boolean => uid === getUserData().userID;

/** The board of the day's race, on top of the seasons. */
export class RaceDataManager extends RaceSeasons implements RaceManager {
  static readonly instance = new RaceDataManager();
  static readonly MaxItem = SEATS;
  /** Today's prizes of the sprint. Players who had a block already have got coins for it. */
  sprintPrizes: Reward[] = [];
  private _raceInfo: RaceDailyInfo | undefined;

  checkInRace(): boolean {
    return this._raceInfo?.played ?? false;
  }

  getRaceInfo(): RaceDailyInfo {
    if (!this._raceInfo) {
      const kept = getItem<RaceDailyInfo>(STORAGEKEY.RaceDailyData);
      this._raceInfo = kept && Array.isArray(kept.list) ? kept : noRace();
    }
    return this._raceInfo;
  }

  setRaceInfo(info: RaceDailyInfo): void {
    // The server has paid the last race's prizes. This device may not know, because it may have missed that race.
    if (info.played && info.race_uid !== this.getRaceInfo().race_uid) catchUp();
    this._raceInfo = info;
    this.updateActivityProgress();
    setItem(STORAGEKEY.RaceDailyData, info);
  }

  /** The player's room, by seat. Undefined when the server refuses. Rejects when no answer comes. */
  async fetchBoard(): Promise<RaceBoard | undefined> {
    const question = { url: '/mibo/v1/game/race/rank_list', params: { detail: 1 } };
    const reply = await get<RaceBoard>(question);
    if (reply?.err_code !== 0 || !reply.data) return undefined;
    return { ...reply.data, list: (reply.data.list ?? []).sort((a, b) => a.index - b.index) };
  }

  /**
   * Queues today's board. After a game it shows only if it has news. It never shows if the `asker` has closed by then.
   * Rejects when no answer comes.
   */
  async showRaceInfo(isGameOver = false, asker = { isValid: true }): Promise<Opened | false> {
    if (!GameModelDataManager.instance.isOpen('raceOpen')) return false;
    const before = this.getRaceInfo();
    const isStale = before.list.length === 0 || (before.expire ?? Number.NaN) < DateManager.instance.serverSeconds;
    if (isGameOver || isStale) {
      const board = await this.fetchBoard();
      // Keeps the ids of this race, because its prizes are still to come.
      if (!board) this.setRaceInfo({ ...before, list: [], expire: 0 });
      else this.setRaceInfo(board.over ? afterRace(board) : { ...board, played: board.list.length > 0 });
    }
    const { list, race_uid } = this.getRaceInfo();
    // The earlier board counts only if it shows the same room.
    const hisList = before.race_uid === race_uid ? before.list : [];
    if (list.length === 0 || !asker.isValid || (isGameOver && areAlike(list, hisList))) return false;
    const data = { race_uid, list, hisList, type: RaceInfoType.Today, isGameOver };
    return openDialog(ResConfig.raceRankPop, data, { inTurn: true });
  }

  private updateActivityProgress(): void {
    const percent = this._raceInfo?.list.find(isOwn)?.percent ?? 0;
    ActivityDataMgr.instance.updateActivityProgress(EActivityType.SprintActivity, percent);
  }
}

const areAlike = (one: readonly RaceRankEntry[], other: readonly RaceRankEntry[]): boolean =>
  one.length === other.length &&
  one.every(({ uid, percent }, seat) => uid === other[seat]!.uid && percent === other[seat]!.percent);
