import { type Animal, AnimalStatus, CampInfo, type TrackState } from '#messages/rally';
import { strengthOf } from '#rules/rally/ground';
import { hasCamps } from '#rules/rally/track';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';

const rally = MiboRallyNewManager.instance;
const utils = MiboRallyNewUtils.instance;

/** Where a worker is. The workers are shown in this order. */
export enum Post {
  Here,
  Free,
  Elsewhere,
}

/** How a track would stand with more or fewer of the player's workers. It changes only its own copies. */
export class TrackPreview {
  readonly currentTrack: TrackState;
  readonly currentSelfWorkerArray: Animal[];
  readonly isDefend: boolean;
  /** Somebody pulled when the preview began. */
  readonly isPrimaryBattle: boolean;
  private readonly primaryBattleWorkerUidArray: string[];

  constructor(track: TrackState, workers: readonly Animal[]) {
    this.currentTrack = utils.cloneTrack(track);
    this.currentSelfWorkerArray = workers.map(utils.cloneAnimal);
    this.isDefend = utils.judgeIsSelfInCamp(track);
    this.isPrimaryBattle = hasCamps(track);
    this.primaryBattleWorkerUidArray = this.serialIds;
    this.sort();
  }

  get isSelfPrimaryBattle(): boolean {
    return this.primaryBattleWorkerUidArray.length > 0;
  }

  get isBattle(): boolean {
    return hasCamps(this.currentTrack);
  }

  /** The player has a camp there, or their side has room for one. */
  get canTakePart(): boolean {
    return this.ownCamp !== undefined || utils.judgeIsItemCanBeSteal(this.currentTrack, this.isDefend);
  }

  /** The ids of the player's workers on the track, in the order in which they came. */
  get serialIds(): string[] {
    return this.ownCamp?.animals.map(({ serialId }) => serialId) ?? [];
  }

  get isChanged(): boolean {
    const { serialIds, primaryBattleWorkerUidArray: before } = this;
    return serialIds.length !== before.length || before.some((id) => !serialIds.includes(id));
  }

  get sumAlreadyBattleAmount(): number {
    return this.currentSelfWorkerArray.filter((worker) => this.postOf(worker) === Post.Here).length;
  }

  get sumCanBattleAmount(): number {
    return this.currentSelfWorkerArray.filter((worker) => this.postOf(worker) !== Post.Elsewhere).length;
  }

  get firstFree(): Animal | undefined {
    return this.currentSelfWorkerArray.find(({ status }) => status === AnimalStatus.Free);
  }

  get ownSide(): CampInfo[] {
    return this.isDefend ? this.currentTrack.defendCamps : this.currentTrack.attackCamps;
  }

  postOf(worker: Animal): Post {
    if (utils.isWorkerInTrack(worker, this.currentTrack)) return Post.Here;
    return worker.status === AnimalStatus.Working ? Post.Elsewhere : Post.Free;
  }

  /** Sends the first free worker, if there is one. */
  add(): void {
    if (!this.ownCamp) {
      const { selfFid: fid, selfPlanetId: planetId, selfAvatar: avatar, selfNickname: nickname } = rally;
      this.ownSide.push(new CampInfo({ playerInfo: { fid, planetId, avatar, nickname } }));
    }
    const { firstFree: worker, ownCamp: camp, currentTrack: track } = this;
    if (!worker || !camp) return;
    Object.assign(worker, {
      status: AnimalStatus.Working,
      atWhoseGround: track.groundOwner?.fid,
      atWhichTrack: track.idx,
    });
    camp.animals.push(worker);
    this.weigh(camp);
    this.sort();
  }

  /** Takes the last worker off, and says whether there was one. */
  remove(): boolean {
    const camp = this.ownCamp;
    const last = camp?.animals.pop();
    if (!camp || !last) return false;
    const worker = this.currentSelfWorkerArray.find(({ serialId }) => serialId === last.serialId);
    if (worker) Object.assign(worker, { status: AnimalStatus.Free, atWhoseGround: '', atWhichTrack: 0 });
    this.weigh(camp);
    this.sort();
    return true;
  }

  private get ownCamp(): CampInfo | undefined {
    return utils.getSelfCampInTrack(this.ownSide);
  }

  private weigh(camp: CampInfo): void {
    camp.power = (this.isDefend ? 1 : -1) * strengthOf(camp);
  }

  private sort(): void {
    this.currentSelfWorkerArray.sort((one, other) => this.postOf(one) - this.postOf(other));
  }
}
