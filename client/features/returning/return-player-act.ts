import { GAMETYPE } from '#core/game/game-type';
import {
  type ActEventConfig,
  EActEntranceContainerType,
  EActEventState,
  EActPriority,
  EActSceneType,
  EActState,
  EActType,
} from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { BaseAct } from '#live/act/base-act';
import { ReturnStatusEvent } from '#net/join-game';
import { mustKnow } from '#net/must-know';
import { isWinWaiting, ResultAnsweredEvent } from '#net/results';
import { BEGIN_BUTTON, ReturnDataManager, ReturnReportUserAction } from './return-data-manager';

const returns = ReturnDataManager.instance;

/** Welcomes returning players, and shows them a button in the hall while they have levels to draw or win. */
export class ReturnPlayerAct extends BaseAct {
  readonly actType = EActType.ReturnPlayer;
  override readonly eventConfigs = [this.event(EActPriority.ReturnPlayerWelcome, '回流欢迎弹窗')];
  override readonly entranceConfigs = [this.entrance(BEGIN_BUTTON, EActEntranceContainerType.BottomCenter, 2)];

  /** The player has got the welcome's costume, but hasn't seen the welcome yet. */
  private isGranted = false;

  async initAct(): Promise<void> {
    // The server may tell only later whether this is a returning player, and that can change at midnight.
    ReturnStatusEvent.on(this.onReturnStatus, this);
    this.onReturnStatus();
    // Asks again when the server has the result. Before that it may still list a level that is won.
    ResultAnsweredEvent.on((type) => type === GAMETYPE.GAME_ReturnLevel && void this.learnLottery(), this);
  }

  override enterScene(): void {
    this.showEntrance();
  }

  override updateActState(scene: EActSceneType): EActState {
    return scene === EActSceneType.MainScene ? this.actState : EActState.Inactive;
  }

  override async onFocus(event: ActEventConfig): Promise<void> {
    if (!this.isGranted) await this.claimWelcome();
    const { isGranted } = this;
    // A player who has begun something else meanwhile is welcomed after that.
    const isAway = ActMaster.instance.gameType !== GAMETYPE.GAMEMAIN;
    this.isGranted &&= isAway;
    try {
      if (isGranted && !isAway) await returns.openReturnWelcomeAnim();
    } finally {
      event.state = !isGranted ? EActEventState.Yield : isAway ? EActEventState.WaitFocus : EActEventState.Focused;
      this.onUnFocus(event);
    }
  }

  override onClickEntrance(): void {
    if (!returns.isReturnPlayer) return;
    if (returns.selectMap && !returns.isGM) returns.startReturnLevel();
    else if (returns.isGM || returns.leftSelectTimes > 0) returns.openReturnLevelSelect();
  }

  /** The server grants the costume once, however often it is asked. */
  private readonly claimWelcome = mustKnow(async () => {
    const isGranted = await returns.reqReturnWelcomeAnimStatus();
    this.isGranted = isGranted === true;
    // The other acts didn't wait for a late answer, so the welcome asks again to pop up.
    const { priority, state } = this.eventConfigs[0]!;
    if (isGranted && state === EActEventState.Yield) this.requestFocus(priority);
    return isGranted !== undefined;
  });

  private readonly learnLottery = mustKnow(async () => {
    const answer = await returns.reqReturnLevelSelectMap();
    this.showEntrance();
    return answer;
  });

  private showEntrance(): void {
    // Until the server knows about a win, it would draw the same level.
    const mayPlay = returns.isReturnPlayer && !isWinWaiting(GAMETYPE.GAME_ReturnLevel);
    this.actEntranceVisible = mayPlay && (Boolean(returns.selectMap) || returns.leftSelectTimes > 0);
  }

  private onReturnStatus(): void {
    const wasActive = this.actState === EActState.Active;
    this.actState = returns.isReturnPlayer ? EActState.Active : EActState.Inactive;
    if (!returns.isReturnPlayer) {
      returns.forgetLottery();
      return;
    }
    // Doesn't wait for the answer, which would hold up the other acts.
    void this.learnLottery();
    if (wasActive) return;
    returns.reportUserAction(ReturnReportUserAction.Login);
    if (returns.returnSkin) this.requestFocus(EActPriority.ReturnPlayerWelcome);
  }
}
