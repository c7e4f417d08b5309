import { Log } from '#core/log';
import { getItem, readRecord, removeItem, setItem, writeRecord } from '#core/save/items';
import { DateManager } from '#core/time/date-manager';
import { Component } from '#engine';
import { recordFitsRoom } from '#live/guild-race/race-record';
import type { Contributor } from '#live/guild-race/score-split';
import type { StarFleetFleetInfo, StarFleetRoomInfo } from '../room';
import { StarFleetBaseConfig } from './base-config';

export interface StarFleetFleetRecord
  extends Pick<StarFleetFleetInfo, 'id' | 'planetId' | 'planetName' | 'rank' | 'totalScore'> {
  playerList: Contributor[];
}

/** The room as the player saw it last. Devices have stored it, so these names must stay. */
export interface StarFleetRaceRecord {
  fleetss: StarFleetFleetRecord[];
  actId: number;
}

export const RECORD = 'star-fleet-race-data';
const REPORT_MARK = 'star-fleet-race-report-score';

/** Today as "Mon Jan 05 2026". Devices have stored the day in this form. */
const reportDay = (): string => new Date(DateManager.instance.serverTime).toDateString();

function recordOf({
  id,
  playerList,
  planetId,
  planetName,
  rank,
  totalScore,
}: StarFleetFleetInfo): StarFleetFleetRecord {
  const crew = playerList.map(({ userID, contribution }) => ({ userID, contribution }));
  return { id, playerList: crew, planetId, planetName, rank, totalScore };
}

/** What the device keeps of the race: the room as the player saw it last, and whether today's score is reported. */
export class StarFleetRankFleetDataComp extends Component {
  getRecordBoatsData(): StarFleetRaceRecord | null {
    const record = readRecord<StarFleetRaceRecord>(RECORD);
    return Array.isArray(record?.fleetss) ? record : null;
  }

  recordBoatsData(record: StarFleetRaceRecord): void {
    writeRecord(RECORD, record);
  }

  removeBoatsRecordData(): void {
    removeItem(RECORD);
  }

  judgeValidOfRecord(room: StarFleetRoomInfo, record: StarFleetRaceRecord | null): record is StarFleetRaceRecord {
    if (!record) return false;
    if (record.actId === room.actId) return recordFitsRoom(room.fleets, record.fleetss);
    Log.Warn('缓存数据活动id不对应，缓存无效');
    return false;
  }

  /** Adds fleets that the record lacks. They get their present score, so that they don't move in the replay. */
  completionRecordData(room: StarFleetRoomInfo, { fleetss }: StarFleetRaceRecord): void {
    for (const fleet of room.fleets) {
      if (fleetss.some(({ id }) => id === fleet.id)) continue;
      const entry = recordOf(fleet);
      for (const member of entry.playerList) member.contribution = 0;
      fleetss.push(entry);
    }
  }

  convertToRecordData({ fleets, actId }: StarFleetRoomInfo): StarFleetRaceRecord {
    return { fleetss: fleets.map(recordOf), actId };
  }

  calcMaxMoveDuration(stages: number): void {
    const { phyMoveConfig, runtimeSetting, rowingLaunchDuration } = StarFleetBaseConfig;
    runtimeSetting.onceMoveDuration = Object.values(phyMoveConfig).reduce((sum, seconds) => sum + seconds);
    runtimeSetting.maxMoveDuration = stages * runtimeSetting.onceMoveDuration + rowingLaunchDuration;
  }

  isTodayReportedScore(): boolean {
    return getItem<string>(REPORT_MARK) === reportDay();
  }

  setTodayScoreReported(): void {
    setItem(REPORT_MARK, reportDay());
  }
}
