import { noReenter } from '#core/calls';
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
import { BEGIN_BUTTON, ReturnDataManager, ReturnReportUserAction } from './return-data-manager';

const returns = ReturnDataManager.instance;

/** Welcomes a player who has come back, and keeps a button in the hall for as long as they have levels to draw or win. */
export class ReturnPlayerAct extends BaseAct {
  readonly actType = EActType.ReturnPlayer;
  override readonly eventConfigs = [this.event(EActPriority.ReturnPlayerWelcome, '回流欢迎弹窗')];
  override readonly entranceConfigs = [this.entrance(BEGIN_BUTTON, EActEntranceContainerType.BottomCenter, 2)];

  private isLotteryKnown = false;

  async initAct(): Promise<void> {
    this.actState = returns.isReturnPlayer ? EActState.Active : EActState.Inactive;
    if (!returns.isReturnPlayer) return;
    returns.reportUserAction(ReturnReportUserAction.Login);
    if (returns.returnSkin) this.requestFocus(EActPriority.ReturnPlayerWelcome);
    ReturnStatusEvent.on(this.onReturnStatus, this);
    // No other act shall wait for the answer.
    void this.askLottery();
  }

  override enterScene(): void {
    this.showEntrance();
    if (this.actState === EActState.Active && !this.isLotteryKnown) void this.askLottery();
  }

  override updateActState(scene: EActSceneType): EActState {
    return scene === EActSceneType.MainScene ? this.actState : EActState.Inactive;
  }

  override async onFocus(event: ActEventConfig): Promise<void> {
    const isGranted = await returns.reqReturnWelcomeAnimStatus();
    // A player who has begun something else meanwhile is welcomed after that.
    const isAway = isGranted && ActMaster.instance.gameType !== GAMETYPE.GAMEMAIN;
    try {
      if (isGranted && !isAway) await returns.openReturnWelcomeAnim();
    } finally {
      event.state = isAway ? EActEventState.WaitFocus : EActEventState.Focused;
      this.onUnFocus(event);
    }
  }

  override onClickEntrance(): void {
    if (!returns.isReturnPlayer) return;
    if (returns.selectMap && !returns.isGM) returns.startReturnLevel();
    else if (returns.isGM || returns.leftSelectTimes > 0) returns.openReturnLevelSelect();
  }

  private readonly askLottery = noReenter(async () => {
    this.isLotteryKnown = await returns.reqReturnLevelSelectMap();
    this.showEntrance();
  });

  private showEntrance(): void {
    this.actEntranceVisible = returns.isReturnPlayer && (Boolean(returns.selectMap) || returns.leftSelectTimes > 0);
  }

  private onReturnStatus(): void {
    if (returns.isReturnPlayer) void this.askLottery();
    else {
      this.actState = EActState.Inactive;
      returns.forgetLottery();
    }
  }
}
