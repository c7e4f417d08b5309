// Nothing in the game uses this.

import { getUserData } from '#core/save/save';
import { GroundState, RallyItem, TrackState } from '#messages/rally';
import { newWorkers, type Player, type RallyGround, type Worker } from '#rules/rally/ground';
import { type Place, RallyWorld } from '#rules/rally/world';
import { MiboRallyTableManager } from '../utils/mibo-rally-table-manager';
import { now } from '../utils/records';

export const enemyUid = 'npc-enemy';
export const friendUid = 'npc-friend';
export const POWER_PROP = 1001;

/** One worker takes any item in about a minute. */
const GOAL = 600;
const HOME = 'self-planet';

/** A player of the local rally, with what they have won and what they own. */
export interface Lord {
  playerInfo: Player;
  score: number;
  awards: RallyItem[];
  items: RallyItem[];
}

/** The world of the local rally: the shared rules with data in memory, and a few players. */
export class LocalWorld {
  /** All players by their ids, in the order in which they were made. */
  readonly domainsLordMap = new Map<string, Lord>();
  readonly selfPlayer: Lord;
  private readonly workerMap = new Map<string, Worker[]>();
  readonly rules = new RallyWorld({
    grounds: new Map<string, RallyGround>(),
    workers: this.workerMap,
    item: (id) => ({ ...MiboRallyTableManager.instance.getRallyItemDataById(id)!, weight: GOAL * 20 }),
    random: Math.random,
  });
  private curUidIndex = 0;

  /**
   * Makes an enemy and a friend, who have items to pull. In guide mode the player is alone with one ingot. Nothing uses
   * that mode, because newcomers play the guide of `GuidePlay`.
   */
  constructor(readonly isGuideMode: boolean) {
    if (isGuideMode) {
      const { userID, nickName } = getUserData();
      this.selfPlayer = this.settle(userID, nickName, HOME, 0);
      this.rules.lay({ ground: userID, idx: 2 }, 1, now(), { goalPoint: 100, currPoint: 0 });
      return;
    }
    this.selfPlayer = this.settle('self-uid', '玩家自己', HOME, 0, 15);
    this.selfPlayer.awards = [this.item(1, 1)];
    this.selfPlayer.items = [this.item(POWER_PROP, 10), this.item(2, 2), this.item(3, 1)];
    this.settle(enemyUid, '敌人npc', 'enemy-planet', 3);
    this.settle(friendUid, '好友npc', HOME, 5);
  }

  get selfUid(): string {
    return this.selfPlayer.playerInfo.fid;
  }

  get selfWorkerArray(): Worker[] {
    return this.rules.workersOf(this.selfUid);
  }

  /** The players with these ids, as far as they exist here. */
  lords(...uids: string[]): Lord[] {
    return uids.flatMap((uid) => this.domainsLordMap.get(uid) ?? []);
  }

  serial(prefix: string): string {
    return `${prefix}-${this.curUidIndex++}`;
  }

  item(id: number, count: number): RallyItem {
    return new RallyItem({ id, count, serialId: this.serial('item') });
  }

  groundState(uid: string): GroundState | undefined {
    const ground = this.rules.ground(uid);
    return (
      ground &&
      new GroundState({ ...ground, tracks: ground.tracks.map(({ idx }) => this.trackState({ ground: uid, idx })) })
    );
  }

  trackState(place: Place): TrackState {
    return new TrackState({ ...this.rules.track(place), groundOwner: this.rules.ground(place.ground)?.owner });
  }

  /** The ids of the items on a player's tracks. */
  awardsOf(uid: string): number[] {
    return this.rules.ground(uid)?.tracks.map(({ awardId }) => awardId) ?? [];
  }

  private settle(fid: string, nickname: string, planetId: string, items: number, workers = 5): Lord {
    const lord = { playerInfo: { fid, nickname, avatar: '', planetId }, score: 0, awards: [], items: [] };
    this.domainsLordMap.set(fid, lord);
    this.workerMap.set(fid, newWorkers(fid, workers));
    this.rules.open(lord.playerInfo);
    this.rules.refresh(fid, now(), Math.floor(now()) + 2, items);
    return lord;
  }
}
