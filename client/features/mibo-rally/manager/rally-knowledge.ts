import { Log } from '#core/log';
import { getUserData } from '#core/save/save';
import { EActivityType } from '#messages/activity';
import type { FarmRoomTeam, FarmScoreRewardCfg, GroundState, PlayerInfo, RS2C_PlayerInfo } from '#messages/rally';
import { TRACKS } from '#rules/rally/track';
import { NetDataMgrBase } from '#ui/connection/net-data-mgr-base';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { resConfig } from '../rally-res';
import { rallyEvents } from './rally-events';

/** What a newcomer is asked to do next. */
export enum MiboRallyNewGuideStepE {
  default = 0,
  touch_track,
  touch_add_btn,
  touch_confirm_btn,
  touch_gold_reward_btn,
  touch_exchange_btn,
  touch_receive_btn,
  touch_exchange_close_btn,
  touch_refresh_btn,
  /** The server is being told that the guide is over. */
  ready_finish,
}

export interface MiboRallyState {
  /** The ground on the screen. At home it is the very record of `selfPlayInfo`. */
  currentDomains?: GroundState;
  /** The player's record. Without a guild it has no ground. */
  selfPlayInfo?: RS2C_PlayerInfo;
  guideStep: MiboRallyNewGuideStepE;
  /** True from the first login on, until the game is started anew. */
  isLoginSuccess: boolean;
  /** A cheer card waits for its answer, and the guide waits for that. */
  isInvitedIn: boolean;
  triggerGuideMask: number;
  rallyConfig: Record<string, string>;
}

/** What the rally's manager knows. */
export class RallyKnowledge extends NetDataMgrBase {
  readonly activityType = EActivityType.RallyActivity;
  readonly event = rallyEvents;
  readonly resConfig = resConfig;
  readonly baseConfig = { domainsTrackAmount: TRACKS, taskItemOpacity: { get: 255, notGet: 128 } };

  /** Empty without a guild. */
  roomId = '';
  /** The guilds of the room. */
  planetVisitInfo: FarmRoomTeam[] = [];

  protected readonly state: MiboRallyState = {
    guideStep: MiboRallyNewGuideStepE.default,
    isLoginSuccess: false,
    isInvitedIn: false,
    triggerGuideMask: 0,
    rallyConfig: { visitCd: '', Size1ItemCount: '', Size5ItemCount: '' },
  };
  protected _rewardList: FarmScoreRewardCfg[] = [];
  protected gotScoreReward: number[] = [];

  get selfRallyPlayInfo(): RS2C_PlayerInfo | undefined {
    return this.state.selfPlayInfo;
  }

  get currentDomains(): GroundState | undefined {
    return this.state.currentDomains;
  }

  get isActive(): boolean {
    return Boolean(this.selfRallyPlayInfo && this.currentDomains);
  }

  get isHome(): boolean {
    return this.selfFid !== undefined && this.isShown(this.selfFid);
  }

  /** The player as the owner of their ground. */
  get ownerInfo(): PlayerInfo | undefined {
    return this.selfRallyPlayInfo?.groundState?.owner;
  }

  get selfPlayerInfo(): PlayerInfo | undefined {
    return this.ownerInfo;
  }

  get selfFid(): string | undefined {
    return this.ownerInfo?.fid;
  }

  get selfPlanetId(): string | undefined {
    return this.ownerInfo?.planetId;
  }

  get selfNickname(): string {
    return getUserData().nickName || (this.ownerInfo?.nickname ?? '');
  }

  get selfAvatar(): string {
    return getUserData().avatar || (this.ownerInfo?.avatar ?? '');
  }

  get ownerScore(): number {
    return this.selfRallyPlayInfo?.score ?? 0;
  }

  /** The player's mushrooms. */
  get powerPropAmount(): number {
    return this.selfRallyPlayInfo?.mushroom ?? 0;
  }

  set powerPropAmount(count: number) {
    if (this.state.selfPlayInfo) this.state.selfPlayInfo.mushroom = count;
  }

  set isInvitedIn(isInvited: boolean) {
    this.state.isInvitedIn = isInvited;
  }

  get guideStep(): MiboRallyNewGuideStepE {
    return this.state.guideStep;
  }

  /** The guide is played without the server. */
  get isGuideMode(): boolean {
    return this.guideStep > MiboRallyNewGuideStepE.default && this.guideStep < MiboRallyNewGuideStepE.ready_finish;
  }

  /** The rewards, the one for the lowest score first. */
  get rewardList(): readonly FarmScoreRewardCfg[] {
    return this._rewardList;
  }

  /** The ids of the rewards that were claimed. */
  get redeemedList(): readonly number[] {
    return this.gotScoreReward;
  }

  isGotScoreReward(id: number): boolean {
    return this.gotScoreReward.includes(id);
  }

  /** The highest reward below a score. */
  getPreCfg(score: number): FarmScoreRewardCfg | undefined {
    return this._rewardList.filter((reward) => reward.score < score).pop();
  }

  /** The lowest reward above a score. */
  getNextCfg(score: number): FarmScoreRewardCfg | undefined {
    return this._rewardList.find((reward) => reward.score > score);
  }

  getOncePlanetData(planetId: string): FarmRoomTeam | undefined {
    return this.planetVisitInfo.find((team) => team.planetId === planetId);
  }

  getRallyConfig(key: string): string | undefined {
    return this.state.rallyConfig[key];
  }

  isTriggerGuideFinish(bits: number): boolean {
    return (this.state.triggerGuideMask & bits) === bits;
  }

  /** Whether the ground on the screen is that player's. */
  isShown(ownerFid: string): boolean {
    return ownerFid === this.currentDomains?.owner?.fid;
  }

  /** Shows the player's own ground as the server last told it. */
  home(): void {
    if (!this.state.selfPlayInfo) return;
    this.state.currentDomains = this.state.selfPlayInfo.groundState;
    this.event.currentDomainsUpdate.emit();
  }

  setRedState({ hasReward, hasLog }: { hasReward: boolean; hasLog: boolean }): void {
    RedDotManager.instance.setRedDotCount('game,miboRally,msg,log', Number(hasLog));
    RedDotManager.instance.setRedDotCount('game,miboRally,reward', Number(hasReward));
  }

  log(...values: unknown[]): void {
    Log.Info('拉力赛数据', ...values);
  }
}
