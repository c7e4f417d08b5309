/*
 * Decides which room a replay shows, turns the server's reply into the race's own model, and
 * derives the replay's pace. `fetchDragonBoatRaceData` picks and checks the room, and `recordFor`
 * supplies the earlier state from which the replay can start. `recordFor` has to run before
 * `recordBoatsData` stores the new room, or the room would be compared with itself. Crew size and
 * pace are written into the shared `DragonBoatBaseConfig`, so they stay in force until the next
 * room changes them.
 */
import { reportFatalError } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { readRecord, removeUserDataOnce, writeRecord } from '#core/save/items';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { isOwnUser, recordFitsRoom } from '#live/guild-race/race-record';
import { GetDragonBoatRoomInfoAck as RoomAck, type TeamInfo } from '#messages/dragon-boat-race';
import { CostumeKeeper } from '#ui/reward/keepers';
import { Planet } from '../../planet/planet.api';
import { DragonBoatDataMgr } from '../dragon-boat-data-mgr';
import { DragonBoatBaseConfig } from './base-config';
import { fakeRoom } from './fake-room';
import { type DragonBoatActivityData, type DragonBoatBoatData, playerOf, rankBoats, UNKNOWN } from './room-model';

const RECORD = 'dragon-boat-race-data';

/** Fetches the room for a replay, and keeps on the device how the player saw it last. */
export class DragonBoatRaceData {
  /** For developers: rooms are made up, and `fakeRecord` is read in place of the device's. */
  static isFakeInfo = false;
  static fakeRecord: DragonBoatActivityData | null = null;

  /** Null when there is no room to show. */
  async fetchDragonBoatRaceData(given?: RoomAck | null): Promise<DragonBoatActivityData | 'no-seat' | null> {
    try {
      // The `await` has to stay inside the `try`: without it a rejected fetch would pass the
      // `catch` and reach the caller.
      const room = DragonBoatRaceData.isFakeInfo ? fakeRoom() : await this.fetchRoom(given);
      if (room && room !== 'no-seat') {
        // Crews of 3, 5 and 4 give 7, while crews of 3 and 12 give 12.
        DragonBoatBaseConfig.maxPlayersAmountInOneBoat = Math.max(
          7,
          ...room.boats.map((boat) => boat.playerList.length),
        );
      }
      return room;
    } catch (error) {
      Log.Error('赛龙舟:异常错误', error);
      return null;
    }
  }

  parseProtolInfo({ teams, ...reply }: RoomAck): DragonBoatActivityData | null {
    const users = teams.flatMap((team) => team.Users);
    // This also refuses rooms without teams or members.
    if (!users.some(({ UserId }) => isOwnUser(UserId))) return complain('赛龙舟:房间里无当前用户');
    // One member without an id makes the whole room unusable, as members are told apart by it.
    if (users.some(({ UserId }) => !UserId)) return complain('赛龙舟:用户信息里没有userId');
    return {
      boats: rankBoats(teams.filter((team) => team.Users.length > 0).map(boatOf)),
      isSettlement: reply.isSettlement,
      rewardAmount: reply.rewardZongZiCount,
      voucherAmount: reply.rewardFurnitureVoucherCount,
      activtyEndTime: this.getEndTime(),
      giftRemainAmount: DragonBoatDataMgr.instance.getAwardCanGetNum(),
    };
  }

  getEndTime(): number {
    const { activityType } = DragonBoatDataMgr.instance;
    // 0 stands for an end time that isn't known.
    return ActivityDataMgr.instance.getActivityData(activityType)?.activityConfig?.endTime ?? 0;
  }

  recordBoatsData(room: DragonBoatActivityData): void {
    writeRecord(RECORD, room);
  }

  removeBoatsRecordData(): void {
    removeUserDataOnce(RECORD);
  }

  getRecordBoatsData(): DragonBoatActivityData | null {
    return DragonBoatRaceData.isFakeInfo ? DragonBoatRaceData.fakeRecord : readRecord(RECORD);
  }

  /** The boats as the player saw them last, and new ones without points. Null if the gain since then is unknown. */
  recordFor({ boats, isSettlement }: DragonBoatActivityData): DragonBoatBoatData[] | null {
    // A settled room doesn't use the record at all, so the caller gets null for it. The array
    // check also turns away a stored value of another shape.
    const recorded = isSettlement ? null : this.getRecordBoatsData()?.boats;
    if (!Array.isArray(recorded) || !recordFitsRoom(boats, recorded)) return null;
    for (const boat of boats) {
      if (recorded.some(({ id }) => id === boat.id)) continue;
      const playerList = boat.playerList.map((player) => ({ ...player, contribution: 0 }));
      // A new boat goes behind those already there: with two recorded boats it gets rank 2, and
      // the next one 3. Its copied players leave the room's own contributions untouched.
      recorded.push({ ...boat, playerList, rank: recorded.length, updateTime: 0 });
    }
    return recorded;
  }

  /** Sets the pace of a replay. All distances depend on it. */
  calcBaseConfig(turns: number, scoreSpan: number): void {
    // `turns` must be above zero. A span of 10000 points over 5 turns gives 2000 a turn.
    this.calcNormalSpeed(scoreSpan / turns);
    this.calcMaxMoveDuration(turns);
  }

  calcNormalSpeed(turnScore: number): void {
    const { phyMoveConfig, runtimeSetting } = DragonBoatBaseConfig;
    // This is half the speed that an average turn reaches from rest. With 1000 points, a ratio of
    // 0.04 and one second of acceleration, the peak is 40 and the cruising speed 20.
    phyMoveConfig.normalSpeed = (phyMoveConfig.accDuration * turnScore * runtimeSetting.scoreToAccRatio) / 2;
  }

  calcMaxMoveDuration(turns: number): void {
    const { phyMoveConfig: move, runtimeSetting, rowingLaunchDuration } = DragonBoatBaseConfig;
    // With the configured phases a turn lasts 1 + 1.5 + 0.5 + 0.5 = 3.5 seconds, so four turns
    // take 14 seconds plus the launch.
    runtimeSetting.onceMoveDuration =
      move.accDuration + move.rushKeepDuration + move.decDuration + move.normalKeepDuration;
    runtimeSetting.maxMoveDuration = turns * runtimeSetting.onceMoveDuration + rowingLaunchDuration;
  }

  private async fetchRoom(given?: RoomAck | null): Promise<DragonBoatActivityData | 'no-seat' | null> {
    const race = DragonBoatDataMgr.instance;
    const fresh = await race.reqDragonRoomInfo();
    // Read after the request has ended, so that this is the room the manager holds by then, not
    // the one from before.
    const held = race.getRoomInfo();
    // A settled room that the player hasn't seen goes first. Then comes the server's answer, and then the last room.
    const reply = given ?? (held?.isSettlement ? held : (fresh ?? held));
    if (!reply) return complain('赛龙舟:无房间信息');
    // Having no room is an ordinary answer and isn't reported. Members of a planet get 'no-seat',
    // so the caller can tell them apart from players without one.
    if (reply.code === RoomAck.AckCode.NoRoom) return use(Planet)?.inPlanet ? 'no-seat' : null;
    const room = this.parseProtolInfo(reply);
    if (room && room.boats.length <= 3) return room;
    Log.Error('赛龙舟:船数量不对');
    return null;
  }
}

function boatOf(team: TeamInfo): DragonBoatBoatData {
  const playerList = team.Users.map(({ UserId: uid, Name: name, Avatar: avatar, Skin, AdCode: adCode, Score }) => {
    // For the player, the costume worn on this device goes before the one in the reply. The
    // reply's skin serves if there is no keeper or no current id.
    const skin = (isOwnUser(uid) && use(CostumeKeeper)?.getCurrentSkinId()) || Skin;
    return playerOf({ uid, name, avatar, skin, adCode }, Score);
  });
  return {
    id: team.TeamId,
    rank: 0,
    province: team.Province || UNKNOWN,
    playerList,
    updateTime: team.UpdateTime,
    planetId: team.PlanetId,
    planetName: team.PlanetName,
    rewardAmount: team.AwardNum,
  };
}

/**
 * Returns null so that a check can report and leave in one statement.
 */
function complain(payload: string): null {
  Log.Error(payload);
  reportFatalError({ payload });
  return null;
}
