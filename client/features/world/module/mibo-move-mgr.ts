import { EMITKEY, MiboMoveKey } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { MODULETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { getUserData } from '#core/save/save';
import { type StateMachine, StateName } from '#core/state-machine/state-machine';
import { Component, clock, events } from '#engine';
import { GameOverAckInfo, GiftData, UserActiveData, UserCloseConnectNtfInfo } from '#messages/world';
import type { Net } from '#net/socket/net';
import { WorldDynamicRedType } from '#schema/world';
import { type ChallengeEndData, ChallengeEndType, EventPlayGetFateGift, EventReqRed } from '../data/events';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import type { WorldRoot } from '../data/world-root';
import type { MiboMoveUiLayer } from '../hud/mibo-move-ui-layer';
import type { MiboMoveSceneMgr } from '../map/mibo-move-scene-mgr';
import { WorldLine } from '../states/world-line';
import { CheckIns } from './check-ins';

const data = MiboWorldDataManager.instance;

const { Success, NoPermission, NotComplete } = GameOverAckInfo.AckCode;
const verdicts: Record<number, string> = {
  [NoPermission]: '当前礼包未被占领，不能挑战',
  [NotComplete]: '挑战失败，继续加油~',
};

/** The root of the world: it holds the connection between login and level, and drives map and HUD. */
export class MiboMoveMgr extends Component implements WorldRoot {
  uiMgr!: MiboMoveUiLayer;
  sceneMgr!: MiboMoveSceneMgr;
  stateMachine!: StateMachine;
  myUid = '';
  /** The login opens a new connection each time the map shows. */
  readonly line = new WorldLine(() => this.exit());
  _net: Net | undefined;

  private checkIns: CheckIns | undefined;
  /** The gift for which the player plays the level. */
  private challengeGift: GiftData | null | undefined;
  private isLeaving = false;

  /** Without `net` the root lets go of its connection, but doesn't close it. */
  setNet(net?: Net, _reConnectToken?: string): void {
    if (!net) {
      this.checkIns?.end();
      this._net?.offMsgByCaller(this);
      this.checkIns = undefined;
      this._net = undefined;
    } else if (!this._net) {
      this._net = net;
      net.onMsg(this, ({ closeType }) => Log.Warn(`连接被服务器断开: ${closeType}`), UserCloseConnectNtfInfo);
      this.checkIns = new CheckIns(net);
      this.registerUI();
    }
  }

  registerUI(): void {
    if (this._net) this.uiMgr.registerUI(this._net);
  }

  /** Sets the player's state in the data and on the map, so that both agree. */
  setState(state: number): void {
    data.curState = state;
    this.sceneMgr.SelfState = state;
  }

  setChallengeGift(gift: GiftData | null | undefined): void {
    this.challengeGift = gift;
  }

  /** Takes the result of the level that the player has come back from. */
  takeGameOver(): void {
    const [result, gift] = [data.getGameOverData(), this.challengeGift];
    if (!result || !gift) return;
    const verdict = verdicts[result.code];
    if (verdict) tell(verdict);
    if (result.code !== Success) return;
    this.challengeGift = undefined;
    const self = this.sceneMgr.getSelfData;
    if (data.curState === UserActiveData.State.BindGift) {
      gift.owner = self;
      this.handOut(gift, { type: ChallengeEndType.Own, info: self, rstData: result.gameOverResp });
    } else this.handOut(gift, { type: ChallengeEndType.Helper, info: gift.owner, myInfo: self });
  }

  /** Has the map show that a gift is won. */
  handOut(gift: GiftData, showPopData: ChallengeEndData): void {
    gift.giftState = GiftData.GiftState.Occupied;
    EventPlayGetFateGift.emit(gift, { popName: 'worldChallengeEndPop', showPopData });
    EventReqRed.emit(WorldDynamicRedType.trend);
  }

  logout(clear = true): void {
    // When the map shows again, it begins with a new login.
    this.stateMachine.leaveState();
    this.setNet();
    this.line.close();
    if (clear) this.clearViews();
  }

  /** Back to the hall. */
  exit(): void {
    if (this.isLeaving) return;
    this.isLeaving = true;
    this.logout(false);
    events.emit(EMITKEY.SHOWTRANSITLAYER, () => {
      if (!this.isValid) return;
      this.clearViews();
      events.emit(MiboMoveKey.backMain);
      events.emit(EMITKEY.SHOWMODULE, MODULETYPE.COMMON);
    });
  }

  protected override onLoad(): void {
    clock.frameRate = 60;
  }

  protected override onStart(): void {
    this.myUid = `${getUserData().userID}`;
  }

  protected override onEnable(): void {
    this.uiMgr.init(this);
    this.sceneMgr.init(this);
    this.stateMachine.changeState(StateName.SMLoginState);
    this.takeGameOver();
  }

  protected override onDisable(): void {
    this.logout();
  }

  private clearViews(): void {
    this.uiMgr.clear();
    this.sceneMgr.clear();
  }
}
