import { DESIGN, machine, stage } from '#engine';
import type { NetworkType } from '#engine/machine/machine';
import { Log } from '../log';
import { ETodayWinState } from './game-result';
import { GAMETYPE } from './game-type';

/** One step on the board, as the server checks it. */
interface Operation {
  /** The number of the block, or that of the prop with a minus. */
  id: number;
  /** The block's type, or what the prop tells. */
  color: number;
  /** Milliseconds since the step before. */
  delay: number;
}

/** What is being played, and what the player does on the board. */
export class GameManager {
  static readonly instance = new GameManager();

  /** How today's daily challenge stood when the player pressed start. */
  todayState = ETodayWinState.none;
  /** The day on which the running game was asked for, as `yyyymmdd`. */
  gameBeginDate = '';
  /** Help that was used in the running game. */
  readonly miboMark = { resurgenceCount: 0, propRemoveCount: 0, propCancelCount: 0, propRandomCount: 0 };
  /** Blocks on the board, now and at first, and the level: 0 the first, 1 the second. */
  readonly blacksInfo = { blockCurCount: 0, blockAllCount: 0, levelID: 0 };
  /** Challenges played on the world map today. */
  bigWorldPlayCount = 0;

  private playing = GAMETYPE.GAMEDAILY;
  private isRestart = false;
  private ads = 0;
  private operations: Operation[] = [];
  private lastOperation: number | undefined;

  static getNetwork(): Promise<NetworkType> {
    return machine().networkType();
  }

  get gameType(): GAMETYPE {
    if (this.playing === GAMETYPE.Invalid) Log.Error('无效的游戏类型');
    return this.playing;
  }

  /** Something else is played from now on. */
  setGameType(type: GAMETYPE): void {
    this.playing = type;
    this.resetOp();
  }

  /** The player begins a game, or the same one again. */
  gameStart(isRestart = false): void {
    this.isRestart = isRestart;
    this.ads = 0;
    this.resetOp();
  }

  get gameIsRestart(): boolean {
    return this.isRestart;
  }

  /** A rewarded video was watched. */
  addAd(): void {
    this.ads++;
  }

  /** Rewarded videos watched in this game. */
  get gameAdCount(): number {
    return this.ads;
  }

  /** The steps since the level began. */
  get operationList(): readonly Operation[] {
    return this.operations;
  }

  addOp(id: number, color = 0): void {
    const now = machine().now();
    this.operations.push({ id, color, delay: Math.round(now - (this.lastOperation ?? now)) });
    this.lastOperation = now;
  }

  /** Every level begins with an empty log. */
  resetOp(): void {
    this.operations = [];
    this.lastOperation = undefined;
  }

  /** The screen is taller than the design, so that the board may stand lower. */
  get isFullScreen(): boolean {
    const { width, height } = stage.visible;
    return height > DESIGN.height || height > 2 * width;
  }
}
