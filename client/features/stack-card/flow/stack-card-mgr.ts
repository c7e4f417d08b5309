/*
 * Takes a game from the start request back to the lobby or out of the small game. `startGame`
 * chooses the levels, and `play` lays out one of them and lets taps through as its last step. The
 * checks in `PoolPlay` then call `gameWin` or `gameFail`, which both halt the level before they
 * show anything. A revive goes on with the same board, while the other ways out end in
 * `backHomePage` or `quitGame`. The waits run on `show`, so halting also cancels a sequence that
 * is still under way.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { AssetHandler } from '#core/assets/asset-handler';
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { DateManager } from '#core/time/date-manager';
import { assets, events, SkeletonData } from '#engine';
import type { Item } from '#messages/common';
import { EPlanetGameType } from '#messages/planet-game';
import { getFirstLevel, getSecondLevel, LESSON, type StackCardLevel } from '#rules/stack-card/levels';
import { ItemType } from '#schema/items';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { SetupType } from '../../hall/hall.api';
import { SmallGames, waitsForStart } from '../../small-games/small-games.api';
import type { StackCardUiMgr } from '../lobby/stack-card-ui-mgr';
import { FIGURES } from '../ring/figures';
import type { StackCard } from '../stack-card';
import { StackCardPopCfg as pops } from '../stack-card.api';
import {
  playSound,
  StackCardQuitGameEvent,
  StackCardReviveEvent,
  StackCardStartGameEvent,
  stackCardMapCfg,
} from '../stack-card-config';
import { LimitFreeCode, StackCardDataMgr, type Visit } from '../stack-card-data-mgr';
import { PoolPlay } from './pool-play';

const data = StackCardDataMgr.instance;

/** Sorts the rewards: card boxes come first, and cards last. */
const rank = ({ ItemType: type }: Item): number => Number(type === ItemType.Card) - Number(type === ItemType.CardBox);

/** A game from the start button to its last dialog: levels, the tutorial, the loss with its revive, and the win. */
export class StackCardMgr extends PoolPlay implements Visit {
  stackCard!: StackCard;
  uiMgr!: StackCardUiMgr;

  /** Empty while the player is in the lobby. */
  private levels: StackCardLevel[] = [];
  private currentLevelIndex = 0;
  private startTime = 0;
  /** The step of the tutorial: 1 is the first hint, 2 the lesson on animals. */
  private _guideIndex = 0;
  private readonly figures = Object.values(FIGURES).map((path) => new AssetHandler(path, SkeletonData, this));

  protected override onLoad(): void {
    super.onLoad();
    data.loadCfg(this);
    StackCardStartGameEvent.on(this.requestStart, this);
    StackCardQuitGameEvent.on(this.onQuit, this);
    // `showFailure` emits this event with false, which must not revive anything here.
    StackCardReviveEvent.on((isGranted) => isGranted && this.revive(), this);
  }

  /**
   * The dialogs are closed by hand, so that none of them stays open over whatever follows the
   * game.
   */
  protected override onDisable(): void {
    for (const pop of [pops.stackCardOver, pops.stackCardRevive, pops.stackCardFail, pops.stackCardPropPop])
      PopManagerNew.instance.close(pop);
  }

  loadFigures(): Promise<unknown> {
    // Every figure is hurried before the first wait, and the promise resolves only when all of
    // them have loaded.
    for (const { path } of this.figures) assets.hurry(path, SkeletonData);
    return Promise.all(this.figures.map((figure) => figure.loadAsync()));
  }

  GMWin(): void {
    if (this.isPlaying) void this.gameWin();
  }

  GMFail(): void {
    if (this.isPlaying) void this.gameFail();
  }

  /**
   * This runs after the check for the end of the level. If the same scoop led to `teachAnimals`,
   * the index is already 2, so the first hint doesn't replace the lesson on animals.
   */
  protected afterTake(): void {
    if (this._guideIndex <= 1) this.pointAtFirstRing();
  }

  protected async gameWin(): Promise<void> {
    this.halt();
    if (this.idGuide) this.endGuide();
    // With the tutorial and the day's level, the first win raises the index from 0 to 1 and play
    // goes on; the second makes it 2, which ends the game. With a single level, the first win ends
    // it.
    if (++this.currentLevelIndex >= this.levels.length) return this.victory();
    await this.show.wait(1.2);
    // The board is copied before `play` clears it, otherwise an empty pool would slide out.
    this.mapMgr.nextAnim();
    this.uiMgr.nextAnim();
    void this.play();
    await this.show.wait(1);
    openDialog(ResConfig.nextLevelPop, { joinAfterStr: '通关后即可上岸' });
  }

  protected async gameFail(): Promise<void> {
    this.halt();
    this.props.forbiddenProp();
    // In the tutorial a dead end is no loss but the cue for the second lesson.
    if (this.idGuide) return this.teachAnimals();
    this.guideMgr.closePropGuide();
    await this.show.wait(0.5);
    this.mapMgr.overAnim(this.gameMgr.getAllCardList());
    // The second part of `overAnim` starts after 0.6 seconds, so it is already running when the
    // banner opens.
    await this.show.wait(0.8);
    banner('<color = #FF0000>没有可以捞的了</color>');
    await this.show.wait(3);
    if (this.gameMgr.getRevivePropCount() > 0) this.offerRevive();
    else this.showFailure();
  }

  private requestStart(): void {
    // `levels` stays filled until `backHomePage` empties it, so a start request during a game does
    // nothing.
    if (this.levels.length > 0) return;
    void data.loadMapAndStartGame(EPlanetGameType.StackCard, () => this.isValid && this.startGame());
  }

  private startGame(): void {
    this.uiMgr.enterGame();
    const level = getSecondLevel(stackCardMapCfg.getSecondMapCfg());
    // A player whose guide index is still 0 gets the tutorial first, and then the day's level in
    // the same game.
    this.levels = data.guideIndex === 0 ? [getFirstLevel(), level] : [level];
    this.currentLevelIndex = 0;
    this._guideIndex = 0;
    this.startTime = DateManager.instance.serverSeconds;
    void this.play();
  }

  private async play(): Promise<void> {
    // The order matters: the board is cleared before it is filled, and `mapMgr.init` must come
    // before `setStartCard`, because it sets the card scale that the start card uses. The waits
    // add up to 2.6 seconds, and taps do nothing until the last line sets `isPlaying`.
    const { gameMgr, mapMgr, show } = this;
    const level = this.levels[this.currentLevelIndex]!;
    this.clearBoard();
    this.idGuide = level.guid > 0;
    gameMgr.init(level, data.getMapPatternData(level.difficulty));
    mapMgr.init(level);
    mapMgr.setStartCard(gameMgr.setStartCard());
    mapMgr.startAct(level.dealCardCount);
    await show.wait(0.1);
    this.refreshDisplay();
    await show.wait(1);
    if (this.currentLevelIndex === 0 && !this.idGuide) banner('<color = #ffffff>让全部小动物上岸</color>');
    this.immediatelyPrompt();
    await show.wait(0.5);
    this.pointAtFirstRing();
    await show.wait(1);
    mapMgr.gameStartAfter(gameMgr.getTopCardList());
    this.isPlaying = true;
  }

  private clearBoard(): void {
    this.mapMgr.reset();
    this.gameMgr.reset();
    this.guideMgr.closePropGuide();
  }

  // The tutorial.

  private pointAtFirstRing(): void {
    if (!this.idGuide) return;
    this._guideIndex = 1;
    // This is called again after each scoop of the first step. `playGuide` then only hides the
    // hand, because the step hasn't changed.
    this.guideMgr.playGuide(1, this.mapMgr.getView(LESSON.first));
  }

  /** When no ring has the spoon's colour any more, some get an animal, and the player learns that animals match. */
  private async teachAnimals(): Promise<void> {
    this._guideIndex = 2;
    // The rules get the animals first, and the board shows them a second later. Taps stay off
    // until the lesson is on the screen.
    this.gameMgr.guideAddCard(LESSON.deadEnd, LESSON.animal);
    await this.show.wait(1);
    this.mapMgr.guideAddCard(LESSON.deadEnd, LESSON.animal);
    await this.show.wait(1);
    this.guideMgr.playGuide(2);
    await this.show.wait(0.2);
    this.isPlaying = true;
  }

  private endGuide(): void {
    this.idGuide = false;
    data.completeGuide();
    this.guideMgr.closeGuide();
  }

  // The end of a game.

  private offerRevive(): void {
    const closeFunc = () => this.showFailure();
    // Accepting only emits the event; the listener from `onLoad` then calls `revive`. Closing the
    // offer leads to the failure dialog.
    const reviveFunc = (): void => {
      StackCardReviveEvent.emit(true);
      data.trackLimitFreeActCode(LimitFreeCode.revive);
    };
    const terms = { retryLoadPopName: '上岸复活弹窗', onLost: closeFunc };
    openDialog(pops.stackCardRevive, { closeFunc, reviveFunc }, terms);
  }

  private async revive(): Promise<void> {
    const { gameMgr } = this;
    PopManagerNew.instance.close(pops.stackCardRevive);
    const rings = gameMgr.useReviveProp();
    // Without rings from the rules there is nothing to put back, so the level stays halted.
    if (!rings) return;
    this.props.cancelForbidden();
    this.mapMgr.useReviveProp(rings);
    const counts = { reviveProp: gameMgr.propUseReviveCount, eliminateCount: gameMgr.getTakeCardCount() };
    reportTACommon('stack_card_use_prop', { action: 2, ...counts });
    await this.show.wait(0.7);
    playSound('revive');
    await this.show.wait(1);
    this.resume();
  }

  private showFailure(): void {
    if (!this.isValid) return;
    const counts = { count: this.gameMgr.getTakeCardCount(), maxCount: this.gameMgr.getMaxCardCount() };
    const backFunc = () => this.backHomePage();
    // The start event is emitted after the transition has emptied `levels`; any earlier,
    // `requestStart` would ignore it.
    const restartFunc = () => this.backHomePage(StackCardStartGameEvent.emit);
    openDialog(
      pops.stackCardFail,
      { ...counts, backFunc, restartFunc, canRevive: false },
      { retryLoadPopName: '上岸失败弹窗', onLost: backFunc },
    );
    StackCardReviveEvent.emit(false);
    reportTACommon('stack_card', { status: 2 });
  }

  private victory(): void {
    // The time covers the whole game, with the tutorial if there was one, since `startTime` is set
    // once in `startGame`.
    const time = DateManager.instance.serverSeconds - this.startTime;
    const count = this.gameMgr.getTakeCardCount();
    const backFunc = () => (this.stackCard.fromQuickPlay ? this.quitGame() : this.backHomePage());
    const celebrate = (rewards: Item[]): void => {
      data.trackLimitFreeActCode(LimitFreeCode.settled);
      // `rank` gives -1 to a card box, 1 to a card and 0 to the rest. The copy keeps the caller's
      // list in its order.
      const items = [...rewards].sort((one, other) => rank(one) - rank(other));
      for (const item of items)
        if (item.ItemType === ItemType.Card) reportTACommon('card_stack_card', { num: item.ItemId });
      // Cards are reported before this check, so they count even if the game's view is gone by the
      // time the rewards arrive.
      if (!this.isValid) return;
      openDialog(
        pops.stackCardWin,
        { time, count, items, backFunc },
        {
          retryLoadPopName: '上岸成功弹窗',
          onLost: () => void ItemDataManager.instance.showBookedAni(items).then(backFunc),
        },
      );
    };
    reportTACommon('stack_card', { status: 1 });
    void data.reqEndGame(EPlanetGameType.StackCard, celebrate, () => this.backHomePage());
  }

  // Leaving.

  private onQuit(bySettings = false): void {
    if (waitsForStart(data.isStartGame)) return;
    // `isPlaying` is read when the player really leaves, not when the settings open. During play
    // the way leads to the lobby, otherwise out of the small game.
    const leave = () => (this.isPlaying ? this.backHomePage() : this.quitGame());
    if (this.idGuide) tell('请先完成新手引导');
    else if (!bySettings) leave();
    else {
      openDialog(ResConfig.setupPop, { setupType: SetupType.StackCard, giveUpFunc: leave });
    }
  }

  private backHomePage(then?: () => void): void {
    if (!this.isValid) return;
    // Halting comes first, so that no delayed step touches the board during the transition. The
    // board itself is cleared inside the callback, which checks again that the component still
    // exists.
    this.halt();
    this.uiMgr.setGameInfo();
    events.emit(EMITKEY.SHOWTRANSITLAYER, () => {
      if (!this.isValid) return;
      this.levels = [];
      this.clearBoard();
      this.uiMgr.enterScene();
      then?.();
    });
  }

  private quitGame(): void {
    if (!this.isValid) return;
    this.halt();
    use(SmallGames)?.leave('stackCard');
  }
}

function banner(txt: string): void {
  openDialog(pops.stackCardOver, { txt });
}
