import { reportFatalError, reportMatchStart } from '#core/analytics/analytics';
import { inTime, sleep, throttlingAndNoReenter } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { GameManager } from '#core/game/game-manager';
import { ETodayWinState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { todayIsWin } from '#core/player/player';
import { ResConfig, type ResStruct } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { DateManager, today } from '#core/time/date-manager';
import { assets, events, type Node, Prefab } from '#engine';
import { PATIENCE } from '#live/feature-module';
import { getAndLoadMap, type LoadedGame } from '#net/level-maps';
import { SECOND } from '#schema/times';
import { InPlay } from '#ui/in-play';
import { hideLoading, showLoading } from '#ui/loading/progress-hub';
import { BoardLayer, EventMatchBeganResult } from './hall.api';

const isConfirmed = ({ serverMapInfo }: LoadedGame): boolean => serverMapInfo.sync_match_step_to_server;

/** How long to wait for the curtain. It needs much less, but stands still while the game is hidden. */
const CURTAIN = 5 * SECOND;

/** The board that plays a game. Theme levels have their own, unless the server has dealt the blocks. */
function boardOf(game: LoadedGame): ResStruct {
  if (isConfirmed(game)) return ResConfig.matchMode;
  const isTheme = GameManager.instance.gameType === GAMETYPE.GAME_ThemeLevel && !game.serverMapInfo.match_data;
  return isTheme ? ResConfig.themeModePrefab : ResConfig.gameLayer;
}

/** Begins the games that are played on a board, one at a time. Between games the boards are hidden beneath the hall. */
export class BoardGames {
  private readonly boards = new Map<ResStruct, BoardLayer>();
  private starts = 0;

  constructor(
    private readonly hall: Node,
    /** Called when no game begins after all. */
    private readonly stay: () => void,
  ) {}

  /** Does nothing while another game is about to begin. */
  readonly beginGameFunc = throttlingAndNoReenter(
    (type: GAMETYPE, useItem?: number) => InPlay.during(this.beginGame(type, useItem)),
    0.002 * SECOND,
  );

  /** Hides the boards. */
  sleep(): void {
    for (const { node } of this.boards.values()) node.active = false;
  }

  /** Loads the next game after a loss. The server may have it played on another board than the last one. */
  playAgain(type: GAMETYPE, useItem: number): Promise<boolean> {
    return InPlay.during(this.restart(type, useItem));
  }

  private async restart(type: GAMETYPE, useItem: number): Promise<boolean> {
    const last = [...this.boards.values()].find(({ node }) => node.active);
    try {
      const game = await this.fetch(type, useItem);
      // The player may have left meanwhile.
      if (!game || !last?.node.active) return false;
      const next = boardOf(game);
      if (this.boards.get(next) === last) last.initLevelLayer(game, true);
      else this.wake(next, game);
      return true;
    } catch (error) {
      Log.Error('重新开始失败', error);
      return false;
    }
  }

  private async beginGame(type: GAMETYPE, useItem = 0): Promise<void> {
    const start = ++this.starts;
    if (type === GAMETYPE.GAMEDAILY && todayIsWin() === ETodayWinState.win) {
      tell(I18n.instance.trans('toast_one_level_day'));
      return this.stay();
    }
    showLoading();
    const game = await this.prepare(type, useItem).catch((error) => Log.Error('开始游戏失败', error));
    hideLoading();
    if (!game) {
      // A board that asked for another game tells players itself, and so does the world.
      const isInHall = this.hall.active;
      EventMatchBeganResult.emit(false);
      if (isInHall && type !== GAMETYPE.GAME_WORLD) tell('游戏开始失败');
      return this.stay();
    }
    GameManager.instance.setGameType(type);
    reportMatchStart({ matchType: GAMETYPE[type], mapMd5: game.serverMapInfo.map_md5.join(',') });
    if (isConfirmed(game)) return this.wake(boardOf(game), game);
    if (!game.serverMapInfo.match_data && type !== GAMETYPE.GAME_ThemeLevel) EventMatchBeganResult.emit(true);
    const begun = new Promise<void>((done) => {
      events.emit(EMITKEY.SHOWTRANSITLAYER, () => done(this.beginGameData(game, start)));
    });
    // `begun` may never come, because another curtain can take the place of this one.
    void InPlay.during(Promise.race([begun, sleep(CURTAIN)]));
  }

  /** Loads the usual board first, because the server counts a game as begun when it answers. */
  private async prepare(type: GAMETYPE, useItem: number): Promise<LoadedGame | undefined> {
    await this.bringBoard(ResConfig.gameLayer);
    if (type === GAMETYPE.GAME_ThemeLevel) await this.bringBoard(ResConfig.themeModePrefab);
    DateManager.instance.setThisDate();
    return this.fetch(type, useItem);
  }

  private async fetch(type: GAMETYPE, useItem: number): Promise<LoadedGame | undefined> {
    // A game belongs to the day on which the server was asked for it, however late it comes.
    GameManager.instance.gameBeginDate = today();
    const game = await getAndLoadMap(type, useItem);
    if (game && isConfirmed(game)) await this.bringBoard(ResConfig.matchMode);
    return game;
  }

  private async bringBoard(res: ResStruct): Promise<void> {
    if (this.boards.has(res)) return;
    const root = (await inTime(PATIENCE, assets.hold(res.path, Prefab))).instantiate();
    root.active = false;
    root.add(InPlay);
    this.hall.parent!.addChild(root, this.hall.siblingIndex);
    this.boards.set(res, root.get(BoardLayer)!);
  }

  private beginGameData(game: LoadedGame, start: number): void {
    if (start !== this.starts) {
      const payload = `[MainLayer] 开始一局比赛时,  开局版本号不是最新设定的${this.starts},${start}`;
      Log.Error(payload);
      reportFatalError({ payload });
      return;
    }
    try {
      this.wake(boardOf(game), game);
      this.hall.active = false;
    } catch (error) {
      Log.Error('关卡初始化失败', error);
      this.sleep();
      this.stay();
    }
  }

  private wake(res: ResStruct, game: LoadedGame): void {
    const board = this.boards.get(res)!;
    this.sleep();
    board.node.active = true;
    board.initLevelLayer(game);
  }
}
