/*
 * Prepares the world's data, opens the connection and turns the server's login notice into the
 * first state of the day. The preparation runs strictly in sequence and stops as soon as the state
 * is left. The message handlers are bound to the connection and not cleared on leaving, so they
 * keep the scene and the player's phase up to date under the later states. News that the player's
 * gift was won by somebody can therefore switch the state at a later time too.
 */
import { GAMETYPE } from '#core/game/game-type';
import { loadGamePassData } from '#core/game/pass-data';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { StateName } from '#core/state-machine/state-machine';
import type { StateMachineStateBase } from '#core/state-machine/state-machine-state-base';
import { I18n } from '#core/text/i18n';
import { today } from '#core/time/date-manager';
import {
  AchieveNewTitleNtfInfo,
  AllGiftNearByNtfInfo,
  AllUserNearByNtfInfo,
  ChallengeMsgReadReqInfo,
  GiftChallengeSuccessNtfInfo,
  GiftData,
  GiftStateChangeNtfInfo,
  UserActiveData,
  UserLoginNtfInfo,
  UserStateNtfInfo,
  UserTeleportAckInfo,
} from '#messages/world';
import { tryUploadRstData } from '#net/deliver';
import type { GameResult } from '#net/results';
import type { Net } from '#net/socket/net';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { ChallengeEndType, EventNewTitleUpdate } from '../data/events';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { WorldStanding } from '../data/standing';
import { stateOfPhase, WorldState } from './world-state';

const data = MiboWorldDataManager.instance;
const standing = WorldStanding.instance;

/** Connects each time the map shows. It goes on handling that connection's messages while the next states run. */
export class SmLoginState extends WorldState {
  readonly stateName = StateName.SMLoginState;

  /** Grows when the state is left, so that a login that still waits gives up. */
  private attempt = 0;

  override onEnter(previous: StateMachineStateBase | undefined): void {
    super.onEnter(previous);
    this.mgr.uiMgr.setPlayEnable(false);
    // A login that began with attempt 0 finds 1 after the state was left. It then stops before the
    // next step and never opens a line.
    this.addClearAction(() => this.attempt++);
    void this.logIn();
  }

  private async logIn(): Promise<void> {
    const { attempt } = this;
    // These are functions and not promises, so that each step starts only when the one before has
    // finished. The activity is fetched only if it isn't known yet.
    const steps = [
      () => standing.achievementId ?? standing.getSeverActivity(),
      () => data.loadCfg(),
      () => this.resubmit(),
      () => data.getWsId(),
    ];
    for (const step of steps) {
      await step();
      if (attempt !== this.attempt) return;
    }
    this.mgr.line.open((net) => this.listen(net));
  }

  /** Sends a result that hasn't reached the server. Otherwise the login would treat the won gift as still held. */
  private async resubmit(): Promise<void> {
    const result = loadGamePassData<GameResult>(GAMETYPE.GAME_WORLD);
    if (!result) return;
    const { attempt } = this;
    const closeLoading = () => PopManagerNew.instance.close(ResConfig.gameLoading);
    openDialog(ResConfig.gameLoading);
    // If the player leaves during the upload, this closes the loading dialog. After a normal end
    // it is removed again, so that the dialog isn't closed a second time later.
    this.addClearAction(closeLoading);
    const reply = await tryUploadRstData<object>(GAMETYPE.GAME_WORLD, result);
    // Comes before the check of the attempt: the server has accepted the result, so its reply
    // counts even if the player has left the map meanwhile.
    if (reply?.err_code === 0) standing.takeLateResult(reply.data ?? {});
    if (attempt !== this.attempt) return;
    this.removeClearAction(closeLoading);
    closeLoading();
    this.mgr.takeGameOver();
  }

  private listen(net: Net): void {
    const scene = this.mgr.sceneMgr;
    // Registered with this state as the caller. When a later state takes off its own handlers by
    // caller, these stay.
    net.onMsg(this, (notice) => this.onLogin(net, notice), UserLoginNtfInfo);
    net.onMsg(this, (notice) => this.onHelped(net, notice), GiftChallengeSuccessNtfInfo);
    net.onMsg(this, this.onUserState, UserStateNtfInfo);
    net.onMsg(this, (notice) => scene.onAllUserNearByNtfInfo(notice), AllUserNearByNtfInfo);
    net.onMsg(this, (notice) => scene.onAllGiftNearByNtfInfo(notice), AllGiftNearByNtfInfo);
    net.onMsg(this, ({ gifts }) => scene.updateGiftData(gifts), GiftStateChangeNtfInfo);
    net.onMsg(this, (answer) => scene.onUserTeleport(answer), UserTeleportAckInfo);
    net.onMsg(this, EventNewTitleUpdate.emit, AchieveNewTitleNtfInfo);
  }

  private onLogin(net: Net, notice: UserLoginNtfInfo): void {
    const { mgr } = this;
    const { mapMaxX, mapMaxY, mapInfo, userData } = notice;
    // Any login notice proves that the address works. It stops the timer for a silent line, even
    // if the contents turn out to be unusable below.
    mgr.line.hasWorked();
    Object.assign(data, { mapMaxX, mapMaxY });
    mgr.setNet(net, notice.reConnectToken);
    if (userData) mgr.setState(userData.curState);
    // A width or height of 0 counts as missing, just like an empty map: the scene can't be built
    // from it.
    if (!userData || mapInfo.length === 0 || !mapMaxX || !mapMaxY) {
      this.tellLoginError();
      return;
    }
    data.setAchievementSkinInfo(notice);
    mgr.sceneMgr.initMap(notice);
    const state = stateOfPhase[userData.curState];
    if (state) this.changeState(state, net, notice);
    else Log.Error(`还没有处理玩家登录后状态为 ${userData.curState} 的情况`);
  }

  private tellLoginError(): void {
    const ok_str = I18n.instance.trans('common_confirm');
    const ok_action = () => this.mgr.exit();
    openDialog(
      ResConfig.confirmTipPop,
      { content: '登录错误', ok_str, hideClose: true, hideCancel: true, ok_action },
      { onLost: ok_action },
    );
  }

  private onUserState(notice: UserStateNtfInfo): void {
    const { mgr } = this;
    const user = notice.showData?.user;
    mgr.sceneMgr.onUserStateNtfInfo(notice);
    // Notices about other players change only the scene. The player's own phase is taken over
    // here, but this alone doesn't change the running state.
    if (user?.uid === mgr.myUid) mgr.setState(user.curState);
  }

  /** Somebody has won the player's gift. */
  private onHelped(net: Net, { user, reward }: GiftChallengeSuccessNtfInfo): void {
    const { mgr } = this;
    const self = mgr.sceneMgr.getSelfData;
    // Confirmed before the check for repeats, so that a notice which comes a second time is
    // confirmed again instead of coming back forever.
    void net.sendMsg(new ChallengeMsgReadReqInfo());
    // A player wins only one gift a day, so day and helper identify the news.
    if (!data.isNews(`${today()} ${user?.uid}`)) return;
    if (reward) standing.takeOldReward(reward);
    if (user?.uid === mgr.myUid) data.setUserInfo(user);
    mgr.setState(UserActiveData.State.Complete);
    // Built from the reward because the notice carries no gift. Without a reward, type and id stay
    // undefined.
    const gift = new GiftData({ giftType: reward?.rewardType, giftId: reward?.rewardId, owner: self });
    mgr.handOut(gift, { type: ChallengeEndType.Helped, info: user, myInfo: self, rstData: reward });
    this.changeState(StateName.SMHelperState, net);
  }
}
