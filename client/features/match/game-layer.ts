/*
 * Runs one board game at a time, from loaded level data to its result. `initLevelLayer` leads to
 * `resetLevel`, which stores the game, zeroes the counters and starts the board; the board answers
 * through the events wired in `onLoad`. A win and a final loss both go through `reportData`, which
 * records, reports and uploads the result. A win then continues through `gameOverShowFunc`,
 * `celebrate` and `showWinPop`, while after a loss the fail dialog stays in charge. The shared
 * `game` field lets work that finishes late see whether its game is still the current one.
 */
import { reportFatalError, reportTACommon } from '#core/analytics/analytics';
import type { ReportKey } from '#core/analytics/report-key';
import { noReenter } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { CollectLastCakeBlock } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { ERankState, ETodayWinState } from '#core/game/game-result';
import { GAMETYPE, MODULETYPE } from '#core/game/game-type';
import { saveDailyData } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { I18n } from '#core/text/i18n';
import { DateManager, today } from '#core/time/date-manager';
import { clock, events, sounds } from '#engine';
import { giveUpGame, type LoadedGame } from '#net/level-maps';
import { openDialog } from '#ui/dialog';
import { hideLoading, showLoading } from '#ui/loading/progress-hub';
import { Costume } from '../costume/costume.api';
import { BoardLayer, EventMatchBeganResult, Hall, SetupType, UploadRuntimeInfoEvent } from '../hall/hall.api';
import { Returning } from '../returning/returning.api';
import { Theme } from '../theme/theme.api';
import { BlockLoadManager } from './board/block-load-manager';
import type { GameBoard } from './board/game-board';
import type { DayEnd } from './day-end';
import { isUseBackflowAlgorithm, withLevelsFromServer } from './dealt/levels-from-server';
import { useRandomProp } from './dealt/server-shuffle';
import { afterBlockCrushed } from './farm-count';
import type { GameMusic } from './game-music';
import { GiveUpMatchEvent, type Grants } from './match.api';
import { userBlockTips } from './own-blocks';
import { GameParty } from './party/game-party';
import type { GameUiLayer } from './props/game-ui-layer';
import { propsUsed, recordGame } from './result/game-record';
import { noGrants } from './result/grants';
import { uploadResult } from './result/upload-result';
import { cakeCount, type SpecialLayers } from './special-layer';
import { countForSide } from './topic-side';

/** The name of each kind of game in analytics. */
const reportKeys: Partial<Record<GAMETYPE, ReportKey>> = {
  [GAMETYPE.GAMEDAILY]: 'regular_level',
  [GAMETYPE.GAME_WORLD]: 'big_world_level',
};

/** Seconds that the cake of a theme level has the screen to itself. */
const CAKE_FIRST = 2;

/** Where board games are played, from the first level to the way back to the hall. */
export class GameLayer extends BoardLayer {
  /**
   * This class never assigns these five. `onLoad` already uses `board`, so it has to be set before
   * then.
   */
  board!: GameBoard;
  ui!: GameUiLayer;
  specials!: SpecialLayers;
  music!: GameMusic;
  dayEnd!: DayEnd;

  /** Undefined between two games, and after one is lost for good. */
  private game: LoadedGame | undefined;
  /**
   * What the win dialog will show. It is kept here because `celebrate` and `showWinPop` run later,
   * from a timer or an event, and take no arguments.
   */
  private grants = noGrants;
  /** When the game began, and how long the player has played it. Dialogs stop the clock. */
  private clientStartTime = 0;
  /**
   * Counts up, in fractions of a second; `reportData` rounds it down, so 83.7 is reported as 83.
   */
  private countdown = 0;
  private gameIsStop = true;
  private crushedBlockCount = 0;
  /** The player owns costumes, so there is somebody to have a party. */
  private haveMoreSkin = false;
  /** Several ways lead to the win dialog: the first one opens it. */
  private isWinShown = false;

  override initLevelLayer(game: LoadedGame, isAgain = false): void {
    if (!isAgain) BlockLoadManager.instance.loadBlock();
    // A returning player may come straight from the last game's party.
    this.node.getBelow(GameParty)?.resetFunc();
    // The levels may be replaced before anything is stored, so the rest of the class sees one
    // consistent `LoadedGame`.
    this.resetLevel(withLevelsFromServer(game));
  }

  /** Opens the settings. */
  showSetUpLayer(): void {
    // The clock stands still until the dialog calls `closeFunc`.
    this.gameIsStopFunc(true);
    const closeFunc = () => this.gameIsStopFunc(false);
    openDialog(ResConfig.setupPop, { setupType: SetupType.GameLayer, closeFunc });
  }

  protected override onLoad(): void {
    this.board.cakeCount = cakeCount;
    // These handlers stay while the layer is disabled, unlike the app-wide ones, which come and go
    // with `onEnable` and `onDisable`.
    this.board.events.on('level', (index) => this.showLevel(index));
    this.board.events.on('left', (blocks) => this.inviteParty(blocks));
    this.board.events.on('crushed', () => afterBlockCrushed(++this.crushedBlockCount));
    this.board.events.on('won', () => this.gameWinFunc());
    this.board.events.on('failed', () => {
      try {
        this.gameOverFunc(1);
      } catch (error) {
        // The list of names matters: an Error's `message` and `stack` aren't enumerable, so plain
        // `JSON.stringify` would leave them out.
        reportFatalError({ payload: `失败弹出失败:${JSON.stringify(error, ['name', 'message', 'stack'])}` });
      }
    });
  }

  protected override onEnable(): void {
    clock.frameRate = 60;
    sounds.musicVolume = 1;
    // Without the costume feature the count is 0, and wins go straight to the dialog.
    this.haveMoreSkin = (use(Costume)?.getHaveSkinCount() ?? 0) > 0;
    events.on(EMITKEY.RESTARTNOWLEVEL, this.restartNowLevel, this);
    events.on(EMITKEY.SHOWMAINLAYER, this.showMainLayer, this);
    events.on(EMITKEY.GAMEOVERRESTART, this.gameOverRestartFunc, this);
    events.on(EMITKEY.GAMEOVERPARTYSKIP, this.showWinPop, this);
    // These three handlers are arrow function fields, so `onDisable` can pass the very same
    // functions to `off`.
    EventMatchBeganResult.on(this.onNextGame);
    GiveUpMatchEvent.on(this.giveUp);
    UploadRuntimeInfoEvent.on(this.uploadRunTimeInfo);
  }

  protected override onDisable(): void {
    events.offOwner(this);
    EventMatchBeganResult.off(this.onNextGame);
    GiveUpMatchEvent.off(this.giveUp);
    UploadRuntimeInfoEvent.off(this.uploadRunTimeInfo);
  }

  protected override onUpdate(seconds: number): void {
    // Time after the last block is cleared doesn't count, even if the win hasn't been handled yet.
    if (!this.gameIsStop && !this.board.isCleared) this.countdown += seconds;
  }

  private gameIsStopFunc(isStopped: boolean): void {
    this.gameIsStop = isStopped;
    this.specials.stop = isStopped;
  }

  private resetLevel(game: LoadedGame): void {
    // A game should have been cleared before the next one begins. A leftover is reported, but the
    // new game goes on and replaces it.
    if (this.game) {
      const [old, now] = [this.game, game].map(({ serverMapInfo }) => JSON.stringify(serverMapInfo));
      const payload = `[GameLayer] 在开始关卡时竟然已经存在一份关卡信息, 可能是个Bug!!!(old: ${old}, new: ${now})`;
      reportFatalError({ payload });
    }
    // These calls may still be scheduled for the last game.
    for (const call of [this.announceLevel, this.leaveYesterday, this.celebrate]) this.unschedule(call);
    // From here on, an upload still running for an earlier game finds another object in `game` and
    // shows no result.
    this.game = game;
    this.grants = noGrants;
    this.isWinShown = false;
    this.clientStartTime = DateManager.instance.serverSeconds;
    this.countdown = 0;
    this.crushedBlockCount = 0;
    this.gameIsStopFunc(false);
    // Undoes what `gameWinFunc` did, as the same layer plays game after game.
    this.dayEnd.enabled = true;
    if (this.gameType === GAMETYPE.GAMEDAILY) saveDailyData(false);
    if (this.gameType === GAMETYPE.GAME_ThemeLevel) use(Theme)?.eventMgr.resetCake.emit();
    this.ui.initGameUi(Boolean(game.serverMapInfo.user_item));
    // Both conditions must hold for the server to choose the shuffle. Otherwise the hook becomes
    // null, which also drops the seed of the last game.
    const asksServer = isUseBackflowAlgorithm(game) && GameModelDataManager.instance.isOpen('serverRandomItemOpen');
    this.board.askShuffle = asksServer ? () => useRandomProp(game.serverMapInfo.map_seed_2) : null;
    // `showLevel` reads `game` without a check, so the board may begin only after the game is
    // stored.
    this.board.begin(game.levelDataArray, game.serverMapInfo.map_seed);
    this.music.playGameBgMusic();
    if (this.gameType === GAMETYPE.GAME_WORLD) userBlockTips();
  }

  private get gameType(): GAMETYPE {
    return GameManager.instance.gameType;
  }

  private showLevel(index: number): void {
    this.ui.setLevelStage(index);
    this.specials.show(this.game!.levelDataArray[index]!, index);
    // The first level changes nothing. If level 1 finds the day undecided, it marks it as failed
    // and announces itself; level 2 then finds `failed` and returns here. With a map selected by a
    // returning player, the day stays undecided, so later levels are announced too.
    if (index === 0 || GameManager.instance.todayState !== ETodayWinState.none) return;
    if (!use(Returning)?.selectMap) GameManager.instance.todayState = ETodayWinState.failed;
    this.scheduleOnce(this.announceLevel, 1);
  }

  /**
   * A field rather than a method, so that `resetLevel` can unschedule the same function.
   */
  private readonly announceLevel = (): void => {
    openDialog(ResConfig.nextLevelPop, { title: this.game?.serverMapInfo.title });
  };

  /** The party begins when the end of the last level is near. */
  private inviteParty(blocks: number): void {
    // With `mibo_out` at 20, nothing happens at 21 blocks and the party is called at 20. Without a
    // value the limit is 0. The event may go out again as more blocks leave; `Ground` ignores the
    // repeats.
    if (GameManager.instance.blacksInfo.levelID === 0 || blocks > (this.game?.serverMapInfo.mibo_out ?? 0)) return;
    if (this.haveMoreSkin) events.emit(EMITKEY.GAMEPARTYSHOW);
  }

  private gameWinFunc(): void {
    this.gameIsStopFunc(true);
    // A new day takes nothing from players who have won, and its message would cover the prizes.
    this.dayEnd.enabled = false;
    this.board.hideCrushArea();
    this.ui.removeGameUiBtn();
    this.count({ status: 1 });
    if (this.gameType === GAMETYPE.GAME_ReturnLevel) use(Returning)?.finishReturnLevel();
    // Remembers how far `reportData` came, so the error report can tell which part failed. 0 means
    // that it failed before the first step was reported.
    let step = 0;
    const reached = (next: number): void => {
      step = next;
    };
    // A failure here must not cost the player the win dialog, so it opens with `noGrants` instead.
    this.reportData(ERankState.passed, reached).catch((error: Error) => {
      const payload = `step: ${step}, stack: ${error.stack}`;
      reportTACommon('match_data_upload_exception', { rank_state: ERankState.passed, payload });
      this.gameOverShowFunc(noGrants);
    });
  }

  /** 1: the crush area is full. 2: the player doesn't want the relive. */
  private gameOverFunc(failType: 1 | 2): void {
    // Nothing is uploaded yet, because a relive may still continue this game. The loss becomes
    // final in `gameOverRestartFunc`.
    this.gameIsStopFunc(true);
    this.count({ status: 2 });
    if (this.gameType === GAMETYPE.GAME_ReturnLevel) use(Returning)?.reportFail();
    openDialog(
      ResConfig.failPop,
      {
        failType,
        gameType: this.gameType,
        rebornGameCallBack: () => this.rebornGameFunc(),
        giveUpReliveCb: () => this.gameOverFunc(2),
      },
      {
        retryLoadPopName: '失败弹窗',
        // Without a dialog nobody could choose, so the loss is made final here. The order matters:
        // `showMainLayer` clears `game`, and `reportData` does nothing without one.
        onLost: () => {
          this.gameOverRestartFunc();
          this.showMainLayer();
        },
      },
    );
  }

  private rebornGameFunc(): void {
    events.emit('closeAllPop');
    // The played time goes on from where it stopped; only `resetLevel` sets it back to 0.
    this.gameIsStopFunc(false);
    this.board.rebornGameFunc();
    this.count({ revive: 1 });
  }

  /** The player failed for good. The fail dialog stays open, and may begin the next game. */
  private readonly gameOverRestartFunc = (): void => {
    // `reportData` takes its copy of `game` before its first `await`, so the next line can't take
    // it away.
    void this.reportData(ERankState.failed);
    this.game = undefined;
  };

  /** Calls `reached` with its steps, for error reports: 4 record made, 5 day checked, 6 day marked, 7 game reported. */
  private async reportData(state: ERankState, reached?: (step: number) => void): Promise<void> {
    const { game, gameType } = this;
    if (!game) return;
    const { removed, randTimes } = this.board;
    const seconds = Math.floor(this.countdown);
    const result = recordGame(state, game.serverMapInfo, { seconds, removed, randTimes }, reached);
    // A game that began yesterday is recorded but not uploaded. The player reads the message for
    // 1.5 seconds and is then led to the hall.
    if (today() !== GameManager.instance.gameBeginDate) {
      tell(I18n.instance.trans('toast_map_update'));
      this.scheduleOnce(this.leaveYesterday, 1.5);
      return;
    }
    reached?.(5);
    const { map_md5, map_seed_2 } = game.serverMapInfo;
    const winsDay = state === ERankState.passed && gameType === GAMETYPE.GAMEDAILY;
    // The day is marked as won before the upload, and the mark is taken back below if the server's
    // answer brings no grants.
    if (winsDay) saveDailyData(true);
    reached?.(6);
    reportTACommon('game_end', {
      game_type: gameType,
      stage_id: map_md5.join('_'),
      result: state,
      duration: seconds,
      items: propsUsed().join(','),
      map_seed: map_seed_2,
    });
    reached?.(7);
    const grants = await uploadResult(gameType, result);
    if (winsDay && !grants) saveDailyData(false);
    if (grants && gameType === GAMETYPE.GAMETOPIC) countForSide(state);
    if (grants && !grants.isPending && gameType === GAMETYPE.GAME_ThemeLevel)
      use(Theme)?.countLevel(state === ERankState.passed);
    // A loss ends here, since the fail dialog is already open. So does a win whose game was left
    // or replaced during the upload.
    if (state !== ERankState.passed || this.game !== game) return;
    if (grants) this.gameOverShowFunc(grants);
    else this.showMainLayer();
  }

  private gameOverShowFunc(grants: Grants): void {
    if (grants.isTakenOver) return;
    this.grants = grants;
    if (this.gameType === GAMETYPE.GAME_ThemeLevel) {
      // While the result is pending, the cake isn't collected, but the wait before the celebration
      // stays the same.
      if (!grants.isPending) CollectLastCakeBlock.emit();
      this.scheduleOnce(this.celebrate, CAKE_FIRST);
    } else this.celebrate();
  }

  /** The mascots celebrate, if there are any, until the player sends them away. */
  private readonly celebrate = (): void => {
    // With a party, `showWinPop` is called later, by `GAMEOVERPARTYSKIP`.
    if (this.haveMoreSkin) events.emit(EMITKEY.GAMEOVEREMOVEALL);
    else this.showWinPop();
  };

  private readonly showWinPop = (): void => {
    if (this.isWinShown) return;
    this.isWinShown = true;
    // A time of 0 also falls back to the server's clock, which includes pauses: begun at 1000 and
    // shown at 1095 gives 95, whatever `countdown` says.
    const time = this.grants.time || DateManager.instance.serverSeconds - this.clientStartTime;
    openDialog(
      ResConfig.winPop,
      { ...this.grants, time, gameType: this.gameType },
      { retryLoadPopName: '胜利弹窗', onLost: this.showMainLayer },
    );
  };

  private readonly restartNowLevel = noReenter(async (useItem?: unknown): Promise<void> => {
    showLoading();
    const hasBegun = await use(Hall)!.playAgain(this.gameType, Number(useItem ?? 0));
    hideLoading();
    if (hasBegun) events.emit('closeAllPop');
    else if (this.isRunning) {
      // Reached only if the layer is still running, so a player who has left meanwhile isn't sent
      // to the hall again.
      tell('获取关卡数据失败');
      this.showMainLayer();
    }
  });

  /** Called when the player has asked for another game at the end of this one. The dialogs are closed by now. */
  private readonly onNextGame = (isStarted: boolean): void => {
    this.game = undefined;
    if (isStarted) return;
    tell('获取关卡数据失败');
    this.showMainLayer();
  };

  private readonly leaveYesterday = (): void => {
    this.showMainLayer();
    events.emit(EMITKEY.SHOWMODULE, MODULETYPE.COMMON);
  };

  private readonly giveUp = (): void => {
    if (this.game) void giveUpGame(this.gameType, this.game.serverMapInfo.map_seed_2);
  };

  private readonly uploadRunTimeInfo = (info: Record<string, unknown>): void => {
    const { blockCurCount: blockArea } = GameManager.instance.blacksInfo;
    // The sender's object is filled in place. The board is described only while there is a game.
    if (this.game) info.blockinfo = this.board.getAllBlockImgState();
    info.GameLayer = { ...BlockLoadManager.instance.state, blockArea };
  };

  private readonly showMainLayer = (): void => {
    this.game = undefined;
    this.gameIsStopFunc(true);
    // The features that began these games are still shown.
    const showHallUi = this.gameType !== GAMETYPE.GAME_WORLD && this.gameType !== GAMETYPE.GAME_ThemeLevel;
    // The board is cleared inside the callback, so it stays as it is until the transition layer
    // calls back. `game` is already undefined by then.
    events.emit(EMITKEY.SHOWTRANSITLAYER, () => {
      events.emit('closeAllPop');
      this.board.clear();
      BlockLoadManager.instance.reset();
      use(Hall)?.showMainLayer(showHallUi);
    });
  };

  private count(props: Record<string, number>): void {
    // Kinds of games without an entry in `reportKeys` are silently not counted.
    const key = reportKeys[this.gameType];
    if (key) reportTACommon(key, props);
  }
}
