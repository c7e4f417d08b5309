/*
 * Settles a finished match. begin sets up its listeners and starts getResult, which asks the
 * server once and then goes one of four ways: the answer is late, there is none, the match was
 * refused, or it was counted. A counted win sends the party event and waits for the skip event,
 * which opens the win dialog, while a loss with any reply opens the fail dialog. From there
 * GameEndEvent reaches onGameEnd, which leaves or has the hall begin another match.
 */
import { noReenter } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { saveDailyData } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { events, machine } from '#engine';
import { learnUserRank } from '#net/results';
import { EGameType } from '#rules/shared-index';
import { SECOND } from '#schema/times';
import { openDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { hideLoading, showLoading } from '#ui/loading/progress-hub';
import { catchUp } from '#ui/reward/catch-up';
import { Hall } from '../../../hall/hall.api';
import { GameEndEvent, type WinData } from '../../match.api';
import { takeGrants } from '../../result/grants';
import { ResultUncountedEvent, soon, tellRefusal } from '../../result/upload-result';
import { MatchStateBase, MatchStateName, type MatchStateParams } from '../match-state-base';
import { fetchResult } from '../room';

/** Seconds after the result until the dialogs hear of it, and until the party gathers. */
const TELLING = 0.5;
const GATHERING = 0.6;

/** The match is over: fetches its result, once, and leads through party and dialogs to the hall or the next one. */
export class MatchEndState extends MatchStateBase<MatchStateName.MatchEndState> {
  readonly stateName = MatchStateName.MatchEndState;

  protected override begin({ isWin }: MatchStateParams['MatchEndState']): void {
    if (isWin) {
      this.owner.board.hideCrushArea();
      this.owner.uiLayer.removeGameUiBtn();
    }
    this.addClearAction(GameEndEvent.on(noReenter((restart, useItem) => this.onGameEnd(restart, useItem))));
    // The skip listener is added later, in getResult, with this state as its owner. Removing by
    // owner covers it whether or not it was ever added.
    this.addClearAction(() => events.offOwner(this));
    this.addClearAction(hideLoading);
    void this.getResult(isWin);
  }

  private async getResult(isWin: boolean): Promise<void> {
    const { owner, stay } = this;
    const { gameType } = owner;
    const isDaily = gameType === EGameType.GameDaily;
    // Whole seconds, rounded down, so 83.9 seconds become 83. It is taken before the request, so
    // waiting for the server doesn't lengthen the player's time.
    const time = Math.floor((machine().date() - owner.startTime) / SECOND);
    // Saved before the server has answered, so the outcome stands even if no answer comes. A
    // refusal below saves false instead.
    if (isDaily) saveDailyData(isWin);
    showLoading();
    const recount = ItemDataManager.instance.watchLists();
    const result = fetchResult(owner.getMatchToken(), gameType);
    const reply = await stay.wait(soon(result, isWin));
    hideLoading();
    if (reply === 'late') {
      // This deliberately goes around stay: the request keeps running, and its reply leads to
      // catchUp even when the player has already moved on. An undefined result does nothing.
      void result.then((late) => late && catchUp());
      this.showFailPop();
      this.scheduleOnce(this.tellUncounted, TELLING);
      return;
    }
    // fetchResult gives undefined only after its attempts are used up. No dialog is opened here,
    // so the state has to leave by itself.
    if (!reply) {
      catchUp();
      return this.leaveWithoutNetwork();
    }
    const isCounted = reply.err_code === 0;
    if (isDaily && !isCounted) saveDailyData(false);
    if (isDaily) void learnUserRank();
    // Comes before the check for a refusal, so a lost match gets its dialog either way. That is
    // why refuse leaves only after a win.
    if (!isWin) this.showFailPop();
    if (!isCounted) return this.refuse(reply.err_code, isWin);

    const grants = takeGrants(reply.data ?? {});
    recount();
    const { skinID, otherData, isAdvance } = grants;
    this.scheduleOnce(() => events.emit(EMITKEY.GAMEOVERSUCCESS, skinID, otherData, isAdvance), TELLING);
    // A loss already has its dialog. When isTakenOver is set, neither the party nor the win dialog
    // is begun from here.
    if (!isWin || grants.isTakenOver) return;
    // Registered before the party event is scheduled, so a skip that follows the party at once is
    // still heard.
    events.on(EMITKEY.GAMEOVERPARTYSKIP, () => this.onPartySkip({ ...grants, time, gameType }), this);
    this.scheduleOnce(() => events.emit(EMITKEY.GAMEOVEREMOVEALL), GATHERING);
  }

  private readonly tellUncounted = (): void => void ResultUncountedEvent.emit();

  /** The server didn't count the match: tells the player, and celebrates nothing. */
  private async refuse(errCode: number, isWin: boolean): Promise<void> {
    this.scheduleOnce(this.tellUncounted, TELLING);
    await this.stay.wait(tellRefusal(errCode, isWin));
    if (isWin) this.leave();
  }

  private showFailPop(): void {
    openDialog(
      ResConfig.failPop,
      { failType: 2, gameType: this.owner.gameType },
      { retryLoadPopName: '失败弹窗', onLost: this.leave },
    );
  }

  private onPartySkip(win: WinData): void {
    openDialog(ResConfig.winPop, win, { retryLoadPopName: '胜利弹窗', onLost: this.leave });
  }

  private async onGameEnd(restart: boolean, useItem: number): Promise<void> {
    if (!restart) return this.leave();
    showLoading();
    // When the next match has begun, nothing more is done here, and the loading sign stays until
    // this state's clear action hides it.
    const hasBegun = await this.stay.wait(use(Hall)!.playAgain(this.owner.gameType, useItem));
    if (!hasBegun) this.leaveWithoutNetwork();
  }

  private leaveWithoutNetwork(): void {
    tell(I18n.instance.trans('common_net_err'));
    this.leave();
  }
}
