/*
 * Holds what the client knows of the guild's race: the room of this week, the player's fleet, the
 * league's tables and the state of the chests. An answer about the room goes through
 * `parseServerRoomData` and replaces the stored room, while a successful claim just patches it.
 * Both then call `updateRewardRedDot`, which works out the red dots from the room, the fleet's
 * score and the tables. The tables are loaded when first needed and kept, and the rest of the game
 * shares the one `instance`.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { loadJsonDataAsync } from '#core/assets/load-utils';
import { ensureApiSuccess } from '#core/calls';
import { Log } from '#core/log';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { type ActivityStatusInfo, EActivityType } from '#messages/activity';
import type { Item } from '#messages/common';
import {
  C2PS_ClaimSpaceshipRankReward,
  C2PS_ClaimSpaceshipScoreReward,
  C2PS_GetSpaceshipRoomInfo,
  C2PS_SpaceshipLevelSettle,
  PS2C_ClaimSpaceshipRankReward_Ack as RankRewardAck,
  PS2C_GetSpaceshipRoomInfo_Ack as RoomAck,
  PS2C_ClaimSpaceshipScoreReward_Ack as ScoreRewardAck,
  PS2C_SpaceshipLevelSettle_Ack as SettleAck,
} from '#messages/star-fleet';
import { ask } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { UpToDate } from '#net/up-to-date';
import {
  type DatedRow,
  fleetTables,
  SEGMENT_NAMES,
  type StarFleetPointRewardConfig,
  type StarFleetRoomRankRewardConfig,
  type StarFleetSegmentConfig,
} from '#schema/star-fleet';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { RedDotTreeRoot } from '#ui/red-dot/red-dot-tree';
import { claim, claims } from '#ui/reward/claim';
import { StarFleetScoreRewardUpdateEvent } from './events';
import { showPrizes } from './rewards/chests';
import { ownFleetOf, roomOf, type StarFleetCrewInfo, type StarFleetFleetInfo, type StarFleetRoomInfo } from './room';

/** A segment with the chests along its track. */
export interface StarFleetSegPointRewardInfo {
  /**
   * The chests up to the segment's `highPoint`, in the order of `box`.
   */
  pointAwards: StarFleetPointRewardConfig[];
  segConf: StarFleetSegmentConfig;
}

export const FLEET_DOT = 'game,starFleetRaceActivity';

const askRoom = () => ask('planet', new C2PS_GetSpaceshipRoomInfo(), RoomAck);

/** The player's room of this week, the league's tables, and the claims of its chests. */
export class StarFleetRankDataManager {
  static readonly instance = new StarFleetRankDataManager();
  /**
   * Segments count from 1, so the first name gets the key 1.
   */
  static readonly RankNameMap: Readonly<Record<number, string>> = Object.fromEntries(
    SEGMENT_NAMES.map((name, index) => [index + 1, name]),
  );

  readonly activityType = EActivityType.SpaceshipActivity;
  isDoubleWeekNotified = false;

  private room: StarFleetRoomInfo | undefined;
  private readonly rooms = new UpToDate(claims);
  /** The player's fleet in the last room. It stays when a later request brings no room. */
  private selfFleet: StarFleetFleetInfo | undefined;
  /**
   * The code of the last refused request for the room. It stays undefined after a success or when
   * no answer came.
   */
  private refusal: number | undefined;
  private readonly tables = new Map<string, DatedRow[]>();
  private readonly segPointRewards = new Map<number, StarFleetSegPointRewardInfo>();

  getRoomInfo(): StarFleetRoomInfo | undefined {
    return this.room;
  }

  getSelfFleetData(): StarFleetFleetInfo | undefined {
    return this.selfFleet;
  }

  getIsNoSeat(): boolean {
    return this.refusal === RoomAck.AckCode.NoRoom;
  }

  getIsNoPlanet(): boolean {
    return this.refusal === RoomAck.AckCode.NoPlanet;
  }

  /**
   * Looks in the player's own fleet, so members of other fleets give undefined.
   */
  getFleetCrewInfo(userId: string): StarFleetCrewInfo | undefined {
    return this.selfFleet?.playerList.find(({ userID }) => userID === userId);
  }

  activityIsOpen(): boolean {
    return ActivityDataMgr.instance.checkActivityOpen(this.activityType);
  }

  activityIsSettle(): boolean {
    return ActivityDataMgr.instance.checkActivitySettle(this.activityType);
  }

  /** When the present phase ends, in seconds. */
  activityOpenEndTime(): number {
    // Gives 0 while the status of the activity isn't known.
    return this.status?.endTime ?? 0;
  }

  /** Never rejects. Without a room afterwards, `getIsNoSeat` and `getIsNoPlanet` may tell why. */
  readonly reqStarFleetRankRaceRoomData = mustKnow(async () => {
    // Cleared first, so that an old refusal doesn't explain the outcome of this request.
    this.refusal = undefined;
    // Taken before the request is sent, so that it can tell whether another room arrives in the
    // meantime.
    const hasCome = this.rooms.watch();
    const answer = await this.rooms.ask(askRoom, ({ ack }) => {
      this.room = this.parseServerRoomData(ack);
      this.isDoubleWeekNotified = ack.isDoubleWeekNotified;
    });
    const { failure } = answer;
    // Another request has brought a room meanwhile, so keep that.
    if (failure && hasCome()) return answer;
    // No old room is kept after a failure, so callers can take a missing room as the sign that the
    // request failed.
    if (failure) this.room = undefined;
    if (failure?.kind === 'refused') this.refusal = failure.code;
    // After a refusal there is no room, so the dots go out. When the connection failed nothing new
    // is known, and they stay as they are.
    if (!failure || failure.kind === 'refused') this.updateRewardRedDot();
    return answer;
  });

  /**
   * Also sets `selfFleet`, so it must be called on the manager. When it returns undefined, because
   * of the code or an unknown status, the fleet stays as it was.
   */
  parseServerRoomData(ack: RoomAck): StarFleetRoomInfo | undefined {
    if (ack.code !== RoomAck.AckCode.Success || !this.status) return undefined;
    const room = roomOf(ack, this.status.activityId);
    this.selfFleet = ownFleetOf(room);
    return room;
  }

  /**
   * Logs a failed load and resolves to undefined, so callers must check the result.
   */
  getSegmentConfigs(): Promise<StarFleetSegmentConfig[] | undefined> {
    return this.table<StarFleetSegmentConfig>(fleetTables.segments, ['rankLevel']).catch(logFailure);
  }

  getPointRewardConfigs(): Promise<StarFleetPointRewardConfig[] | undefined> {
    return this.table<StarFleetPointRewardConfig>(fleetTables.pointRewards, ['box']).catch(logFailure);
  }

  /** Rejects when the table can't be loaded. */
  getRoomRankRewardConfigs(): Promise<StarFleetRoomRankRewardConfig[]> {
    return this.table<StarFleetRoomRankRewardConfig>(fleetTables.rankRewards, ['rankLevel', 'groupRank']);
  }

  /** The chests of each segment. The map is empty while a table can't be loaded. */
  async getSegPointRewardMap(): Promise<ReadonlyMap<number, StarFleetSegPointRewardInfo>> {
    const { segPointRewards: map } = this;
    // An empty map counts as not loaded yet, so after a failure the next call tries again.
    if (map.size > 0) return map;
    const [segments, chests] = await Promise.all([this.getSegmentConfigs(), this.getPointRewardConfigs()]);
    if (!segments || !chests) return map;
    for (const segConf of segments) {
      // Relies on points that rise with `box`. With a `highPoint` of 9000 and chests at 3000,
      // 6000, 9000 and 12000 this gives 3, so the first three are kept. When no chest lies beyond,
      // -1 becomes undefined and the slice takes them all.
      const beyond = chests.findIndex(({ pointNum }) => pointNum > segConf.highPoint);
      map.set(segConf.rankLevel, { pointAwards: chests.slice(0, beyond < 0 ? undefined : beyond), segConf });
    }
    return map;
  }

  /** The rows that apply to a week, sorted by `keys`. A row for that week alone replaces one above with equal keys. */
  filterNewDateConfByPropKey<Row extends DatedRow>(rows: readonly Row[], keys: (keyof Row)[], actId: number): Row[] {
    // The first key that differs decides, and later keys count just among equals.
    const compare = (one: Row, other: Row) => keys.reduce((by, key) => by || Number(one[key]) - Number(other[key]), 0);
    const kept: Row[] = [];
    for (const row of rows) {
      if (row.newDate && Number(row.newDate) !== actId) continue;
      // For week 7, a row dated 7 takes the place of an earlier one with the same keys. For week 8
      // that row has been passed over above, and the general one stays. Replacing works only on
      // rows already kept, so a dated row has to come after the general one.
      const replaced = row.newDate ? kept.findIndex((each) => compare(each, row) === 0) : -1;
      kept[replaced < 0 ? kept.length : replaced] = row;
    }
    return kept.sort(compare);
  }

  /** Claims a chest, shows its prizes, and returns them. Returns undefined when the claim has failed. */
  async reqClaimScoreReward({ box }: StarFleetPointRewardConfig): Promise<Item[] | undefined> {
    const coming = ask('planet', new C2PS_ClaimSpaceshipScoreReward({ rewardId: box }), ScoreRewardAck);
    const { ack } = await claim(coming, ({ item }) => item, [ScoreRewardAck.AckCode.Fail]);
    // Not awaited: the caller gets undefined at once, and the claims are corrected when the answer
    // comes.
    if (!ack) return void this.learnClaims();
    reportTACommon('airship', { reward: box });
    // Read after the answer, because a newer room may have replaced the earlier one during the
    // claim. The list is updated before the event goes out, so listeners already find the chest
    // claimed.
    const { room } = this;
    // Keeps the chests that are known, because the answer to a later claim may have come first.
    if (room) room.claimedPointRewards = [...new Set([...room.claimedPointRewards, ...ack.gotScoreReward])];
    this.updateRewardRedDot();
    showPrizes(ack.item);
    StarFleetScoreRewardUpdateEvent.emit();
    return ack.item;
  }

  /**
   * Unlike the claim of a score chest, this neither shows the prizes nor emits an event. It
   * returns the items to the caller.
   */
  async reqClaimRankReward(): Promise<Item[] | undefined> {
    if (!this.selfFleet) return void Log.Error('reqClaimRankReward selfFleetData is null');
    const coming = ask('planet', new C2PS_ClaimSpaceshipRankReward(), RankRewardAck);
    const { ack } = await claim(coming, ({ item }) => item, [RankRewardAck.AckCode.Fail]);
    if (!ack) return void this.learnClaims();
    if (this.room) this.room.isRankRewardClaimed = true;
    this.updateRewardRedDot();
    return ack.item;
  }

  /** Tells the server that the player has seen in which segment the fleet races next. */
  async reqStarFleetRankChangeSettle(): Promise<void> {
    const { ack, failure } = await ask('planet', new C2PS_SpaceshipLevelSettle(), SettleAck);
    this.rooms.changed();
    // A refusal that carries an answer counts as told too. When no answer came, the flag keeps its
    // value.
    if (this.room && (ack ?? failure.ack)) this.room.segSettledInfo.isShowRankChange = true;
  }

  /**
   * Counts two kinds of due rewards under `rewards`. The rank chest is known at once, but the
   * score chests need the tables, so their count follows later.
   */
  updateRewardRedDot(): void {
    const dots = RedDotManager.instance;
    const { room } = this;
    if (!room) {
      dots.putOut(RedDotTreeRoot.game.starFleetRaceActivity);
      return;
    }
    // The rank chest is due just during the settlement, when the places are final.
    const hasRankChest = this.activityIsSettle() && !room.isRankRewardClaimed;
    dots.setRedDotCount(`${FLEET_DOT},rewards,roomRankReward`, Number(hasRankChest));
    void this.getSegPointRewardMap().then((segments) => {
      // The tables may arrive after the room has been replaced. A count for the old room would
      // then overwrite the one for the new.
      if (this.room !== room) return;
      const score = this.selfFleet?.totalScore ?? 0;
      const chests = segments.get(room.selfStartSegRank || 1)?.pointAwards ?? [];
      // With 6200 points, chests at 3000, 6000 and 9000 and the first one claimed, only the second
      // is due, so the dot counts 1.
      const due = chests.filter(({ pointNum, box }) => pointNum <= score && !room.claimedPointRewards.includes(box));
      dots.setRedDotCount(`${FLEET_DOT},rewards,scoreReward`, due.length);
    });
  }

  private get status(): ActivityStatusInfo | undefined {
    return ActivityDataMgr.instance.getActivityStatus(this.activityType);
  }

  /**
   * A table is stored once it has loaded, so a failed load is tried again at the next call.
   */
  private async table<Row extends DatedRow>(path: string, keys: (keyof Row)[]): Promise<Row[]> {
    if (!this.tables.has(path)) {
      const rows = await ensureApiSuccess(() => loadJsonDataAsync<Row[]>(path));
      this.tables.set(path, this.filterNewDateConfByPropKey(rows, keys, this.room?.actId ?? 0));
    }
    return this.tables.get(path) as Row[];
  }

  /** Asks which chests are claimed: the server may have paid one though its answer was lost. */
  private async learnClaims(): Promise<void> {
    const { room } = this;
    await this.rooms.askPart(askRoom, ({ ack }) => {
      // The answer is used just for the room that was there at the failed claim, and while its
      // week still runs. Otherwise the claims of one week could end up in the room of another.
      if (!room || room !== this.room || room.actId !== this.status?.activityId) return;
      // Replaces the list instead of merging, since the server's answer is the reference here.
      room.claimedPointRewards = ack.gotScoreReward;
      room.isRankRewardClaimed = ack.isGotRankReward;
      this.updateRewardRedDot();
      StarFleetScoreRewardUpdateEvent.emit();
    });
  }
}

/**
 * Returning undefined turns the rejection into a missing table, which `getSegPointRewardMap`
 * checks for.
 */
function logFailure(error: unknown): undefined {
  Log.Error('飞船赛配置加载失败', error);
}
