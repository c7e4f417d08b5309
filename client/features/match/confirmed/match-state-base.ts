import { ResConfig } from '#core/res-config';
import { StateMachineStateBase } from '#core/state-machine/state-machine-state-base';
import { I18n } from '#core/text/i18n';
import { Timeline } from '#engine';
import type { GameStateSync } from '#rules/shared-index';
import type { CommonSecondaryData } from '#ui/confirm/dialog-common-secondary';
import { openDialog } from '#ui/dialog';
import type { HallManager } from '../../hall/hall.api';
import type { SyncCause } from './commands';
import type { MatchStateMachine } from './match-state-machine';

export enum MatchStateName {
  MatchEmptyState = 'MatchEmptyState',
  MatchEndState = 'MatchEndState',
  MatchFullSyncState = 'MatchFullSyncState',
  MatchLevelPlayingState = 'MatchLevelPlayingState',
  MatchLevelTranslateState = 'MatchLevelTranslateState',
  MatchLoginState = 'MatchLoginState',
  MatchRandomItemState = 'MatchRandomItemState',
  MatchReliveState = 'MatchReliveState',
}

/** What each state is entered with, besides the hall. */
export interface MatchStateParams {
  MatchEmptyState: object;
  MatchEndState: { isWin: boolean };
  MatchFullSyncState: { errCode: SyncCause };
  /** The second level, while the first is played. */
  MatchLevelPlayingState: { nextLevelSyncData?: GameStateSync };
  MatchLevelTranslateState: { nextLevelSyncData: GameStateSync };
  MatchLoginState: { title: string; use_item: boolean };
  MatchRandomItemState: object;
  MatchReliveState: object;
}

/** A state of a confirmed match. When the match leaves it, everything that it has begun ends. */
export abstract class MatchStateBase<Name extends MatchStateName> extends StateMachineStateBase {
  abstract override readonly stateName: Name;
  protected mainLayer: HallManager | undefined;
  /** The state waits only through this timeline, which ends as soon as another state is asked for. */
  protected stay = new Timeline(this);
  /** Blocks may still be moving in the crush area. */
  continueUpdate = false;

  get owner(): MatchStateMachine {
    return this.stateMachine as MatchStateMachine;
  }

  override onEnter(previous: StateMachineStateBase | undefined, ...[params]: unknown[]): void {
    super.onEnter(previous);
    const given = params as MatchStateParams[Name] & { mainLayer?: HallManager };
    this.mainLayer = given.mainLayer;
    this.stay = new Timeline(this);
    this.continueUpdate = true;
    this.begin(given);
  }

  override onExit(): void {
    this.stay.stop();
    this.unscheduleAll();
    super.onExit();
  }

  protected abstract begin(params: MatchStateParams[Name]): unknown;

  protected override onUpdate(seconds: number): void {
    if (this.continueUpdate) this.continueUpdate = this.owner.board.updateAndCrushBlock(seconds);
  }

  protected go<Next extends MatchStateName>(name: Next, params: MatchStateParams[Next]): void {
    this.stay.stop();
    this.changeStateByName(name, { ...params, mainLayer: this.mainLayer });
  }

  /** Ends the match on this device. */
  readonly leave = (): void => this.go(MatchStateName.MatchEmptyState, {});

  /** For states in which taps may still be on their way: reacts to the server's answers. */
  protected hearServer(): void {
    const { owner } = this;
    const retry = () => owner.trySyncServerCommand();
    const timeOut = { confirmStr: I18n.instance.trans('common_confirm'), confirmCb: this.leave, hideCancel: true };
    for (const forget of [
      owner.eventGamePassed.on((isWin) => this.go(MatchStateName.MatchEndState, { isWin })),
      owner.eventNeedFullSync.on((errCode) => this.go(MatchStateName.MatchFullSyncState, { errCode })),
      owner.eventQuitMatch.on(() => this.ask('挑战已超时', timeOut)),
      owner.eventSyncWithServerFailed.on(() => this.offerRetry('网络异常，数据同步失败', retry)),
    ]) {
      this.addClearAction(forget);
    }
    owner.catchUp();
  }

  protected offerRetry(words: string, retry: () => void): void {
    this.ask(words, { confirmStr: '重试', confirmCb: retry, cancelStr: '退出挑战', cancelCb: this.leave });
  }

  /** Asks the player. The question closes when the match leaves the state. */
  private ask(substanceStr: string, answers: CommonSecondaryData): void {
    const title = I18n.instance.trans('common_hint');
    const { node } = openDialog(
      ResConfig.commonSecondaryPop2,
      { title, substanceStr, showMascot: true, hideClose: true, ...answers },
      { onLost: this.leave },
    );
    this.addClearAction(() => node.destroy());
  }
}
