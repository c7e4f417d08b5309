import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { MODULETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { getUserData } from '#core/save/save';
import { events, timers } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { LoginSuccessAck } from '#messages/gateway';
import { MemberInfo, UserChangeFlagAck } from '#messages/planet';
import {
  C2RS_GuideFinish,
  type GroundState,
  RS2C_AnimalSync,
  RS2C_ChangeCamp,
  RS2C_CheerACK,
  RS2C_ClaimFarmScoreReward_Ack,
  RS2C_FarmScoreRewards_Ack,
  RS2C_GetCampMushroomRank_Ack,
  RS2C_GetFarmMemberContributeList_Ack,
  RS2C_GetMyCheerInfoAck,
  RS2C_GetRallyConfigAck,
  RS2C_GuideFinishAck,
  RS2C_LogList,
  RS2C_NotifySettleAward,
  RS2C_PlayerInfo,
  RS2C_ReceiveAwardAck,
  RS2C_RedPointSync,
  RS2C_SyncGroundState,
  RS2C_SyncMultiTrackState,
  RS2C_SyncRefreshedTracks,
  RS2C_SyncTrackState,
  RS2C_TransportInfo,
  RS2C_UseMushroom_Ack,
} from '#messages/rally';
import { ENetKey, type NetCloseCode, NetStatus } from '#net/socket/net-consts';
import type { NetMessage, RequestOptions } from '#net/socket/requests';
import { socketUrl } from '#ui/connection/net-data-mgr-base';
import { PopManagerNew } from '#ui/dialog';
import { Planet } from '../../planet/planet.api';
import { CheerCardTakenEvent } from '../cheer-card';
import { GuidePlay } from './guide-play';
import { MiboRallyNewGuideStepE } from './rally-knowledge';
import type { RallyLine, RallyStandIn } from './stand-in';

/** How many seconds the first ground may take once the connection is open. Until then players see no way out. */
const ARRIVAL_LIMIT = 15;

/** Owns the rally's connection. Its base classes keep the state, send requests, take answers and play the guide. */
export class MiboRallyNewManager extends GuidePlay {
  static readonly instance = new MiboRallyNewManager();

  /** Only the test scene sets one. */
  standIn: RallyStandIn | null = null;
  protected override _netKey = ENetKey.planet;
  /** The ground on the screen when the connection opened. Once a ground has arrived, the screen has another object. */
  private groundBefore: GroundState | undefined;

  constructor() {
    super();
    CheerCardTakenEvent.on(() => this.isGuideMode && this.hideGuide());
  }

  override async getWsId(): Promise<void> {
    this._defaultWs = socketUrl('/ws_planet');
    this._url = this._defaultWs;
  }

  /** The guild's lobby uses the same route, and the client never holds both connections. */
  override async initNet(): Promise<void> {
    try {
      if (use(Planet)?.net) use(Planet)?.closeNet();
      if (this.standIn) {
        this.registerNetMsg();
        this.standIn.init(false);
      } else await super.initNet();
    } catch (error) {
      Log.Error('矿场连接失败', error);
      this.closeNet();
    }
  }

  override closeNet(): void {
    timers.cancel(this, this.checkArrival);
    this.standIn?.stopGuide();
    super.closeNet();
  }

  override sendMsg(message: object): void {
    // A connection that can't send is about to drop, and the player will see that.
    this.line?.sendMsg(message).catch(() => {});
  }

  override request<Ack>(message: object, Kind: NetMessage<Ack>, options?: RequestOptions<Ack>): Promise<Ack> {
    return this.standIn?.request(message, Kind, options) ?? super.request(message, Kind, options);
  }

  /** The guide's last step. The server hears of it at the next login. */
  reqFinishGuide(): void {
    if (!this.isGuideMode) return;
    this.state.guideStep = MiboRallyNewGuideStepE.ready_finish;
    void this.initNet();
  }

  /** Leads back to the hall. */
  override exit(): void {
    this.clear();
    this.closeAllPop();
    events.emit(EMITKEY.SHOWTRANSITLAYER, () => events.emit(EMITKEY.SHOWMODULE, MODULETYPE.COMMON));
  }

  /** Room, configuration and rewards stay for the next visit. */
  clear(): void {
    this.forgetPlayer();
    this.closeNet();
    this.hideGuide();
  }

  closeAllPop(): void {
    for (const res of Object.values(this.resConfig)) PopManagerNew.instance.close(res);
  }

  protected override registerNetMsg(): void {
    const { line } = this;
    if (!line) return;
    line.offAllMsg();
    line.onMsg(this, this.wss_onLoginSuccess, LoginSuccessAck);
    line.setStatusChangeCB(this.onNetStatusChange);
    line.onMsg(this, this.onMemberChange, UserChangeFlagAck);
    line.onMsg(this, this.s2c_onPlayerInfoArrive, RS2C_PlayerInfo);
    line.onMsg(this, this.s2c_onRallyConfigArrive, RS2C_GetRallyConfigAck);
    line.onMsg(this, this.s2c_onDomainInfoUpdate, RS2C_SyncGroundState);
    line.onMsg(this, this.s2c_onSelfAnimalUpdate, RS2C_AnimalSync);
    line.onMsg(this, this.s2c_onAwardsReceived, RS2C_ReceiveAwardAck);
    line.onMsg(this, this.s2c_onTracksRefresh, RS2C_SyncRefreshedTracks);
    line.onMsg(this, this.s2c_onTracksUpdate, RS2C_SyncMultiTrackState);
    line.onMsg(this, this.s2c_onTrackUpdate, RS2C_SyncTrackState);
    line.onMsg(this, this.s2c_onChangeCampAck, RS2C_ChangeCamp);
    line.onMsg(this, this.s2c_onUseMushroomAck, RS2C_UseMushroom_Ack);
    line.onMsg(this, this.s2c_onAwardSettled, RS2C_NotifySettleAward);
    line.onMsg(this, this.s2c_onLogListArrive, RS2C_LogList);
    line.onMsg(this, this.s2c_onWorkingTracksInfoArrive, RS2C_TransportInfo);
    line.onMsg(this, this.s2c_onCheerStateArrive, RS2C_GetMyCheerInfoAck);
    line.onMsg(this, this.s2c_onCheerUpdate, RS2C_CheerACK);
    line.onMsg(this, this.s2c_onRedStateUpdate, RS2C_RedPointSync);
    line.onMsg(this, this.s2c_onFinishGuide, RS2C_GuideFinishAck);
    line.onMsg(this, this.s2c_on_getFarmMemberContributeListAck, RS2C_GetFarmMemberContributeList_Ack);
    line.onMsg(this, this.s2c_on_farmScoreRewardsAck, RS2C_FarmScoreRewards_Ack);
    line.onMsg(this, this.s2c_on_claimFarmScoreReward_Ack, RS2C_ClaimFarmScoreReward_Ack);
    line.onMsg(this, this.s2c_on_getCampMushroomRankAck, RS2C_GetCampMushroomRank_Ack);
  }

  protected override onNetStatusChange = (status: NetStatus): void => this.onNetStatusChange_override(status);

  protected override cancelReconnect(): void {
    this.exit();
  }

  protected override showKick(code: NetCloseCode): void {
    if (this.isGuideMode) return;
    this.removeGuideOverlay();
    super.showKick(code);
  }

  private get line(): RallyLine | null {
    return this.standIn ?? this._net;
  }

  /** Players who have never logged in don't wait for a failing connection, but get back to the hall. */
  private onNetStatusChange_override(status: NetStatus): void {
    if (this.isGuideMode) return;
    timers.cancel(this, this.checkArrival);
    if (status === NetStatus.Connected) {
      this.groundBefore = this.currentDomains;
      timers.add(this, this.checkArrival, { delay: ARRIVAL_LIMIT, repeat: 0 });
    }
    if (status === NetStatus.Connected || status === NetStatus.Connecting || this.state.isLoginSuccess) {
      this.showStatus(status);
      return;
    }
    this.exit();
    tell(`网络错误，请稍后重试${status}`);
  }

  private wss_onLoginSuccess({ code }: LoginSuccessAck): void {
    if (code === LoginSuccessAck.AckCode.Fail) {
      this.giveUp('网络连接失败');
      return;
    }
    this.state.isLoginSuccess = true;
    if (!this.isGuideMode) this.closeAllPop();
    if (this.guideStep === MiboRallyNewGuideStepE.ready_finish) this.sendMsg(new C2RS_GuideFinish());
    else this.event.netConnect.emit();
    void use(Planet)?.loadCfg();
  }

  /** Without the guild the player has no ground. */
  private onMemberChange({ member }: UserChangeFlagAck): void {
    const isRemoved = member?.flag === MemberInfo.ChangeFlag.Delete && member.userId === getUserData().userID;
    if (isRemoved) this.giveUp('你已被踢出');
  }

  /** After the pulling no ground is asked for, so only the player's record has to arrive. */
  private readonly checkArrival = (): void => {
    const isSettling = ActivityDataMgr.instance.checkActivitySettle(this.activityType);
    const hasArrived = isSettling ? this.selfRallyPlayInfo : this.currentDomains !== this.groundBefore;
    if (!hasArrived) this.giveUp('获取用户数据失败');
  };
}
