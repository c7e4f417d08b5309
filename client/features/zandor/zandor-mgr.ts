/*
 * Holds the state of a running game and decides what each touch, prop or dialog answer leads to.
 * Tile events come in, the rules judge them, the view shows the result, and a removed pair leaves
 * the pool before the end of the level is judged. The operation status is the gate for all of
 * this: it says whether a touch, a drag or a prop is accepted at the moment. The pool, the rules
 * and the view each keep their own account of the tiles, so a deal or shuffle has to reach all
 * three.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { setUserSetting, userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { I18n } from '#core/text/i18n';
import { Component, machine } from '#engine';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { SetupType } from '../hall/hall.api';
import { Planet, PlanetQuitGameEvent } from '../planet/planet.api';
import { cellSize } from './board/geometry';
import type { TileCallbacks } from './board/tile-touch';
import { ZandorPropType } from './board/zandor-prop';
import type { Cell, ZandorMoveDirection } from './rules/cells';
import { draw, firstLevel, type Random, reshuffled, secondLevel } from './rules/deals';
import { type Check, type MoveData, ZandorBackState, ZandorGameMgr } from './rules/zandor-game-mgr';
import {
  ZandorEventBlockClick,
  ZandorEventBlockMoveEnd,
  ZandorEventExit,
  ZandorEventMove,
  ZandorEventMovingHoming,
  ZandorEventRestart,
  ZandorEventRevive,
} from './zandor-events';
import type { ZandorUiMgr } from './zandor-ui-mgr';

/**
 * What the player is in the middle of. Props work in None alone, and a new touch is taken in None
 * or, for a fitting partner, in Choice.
 */
export enum ZandorOperationStatus {
  None = 0,
  /**
   * A touch was accepted but has not yet turned out to be a tap or a drag.
   */
  Click = 1,
  Move = 2,
  /** Tiles are dealt or shuffled. */
  Anim = 3,
  /**
   * Several partners are highlighted for the locked tile, and the player has to pick one.
   */
  Choice = 4,
}

const { None, Click, Move, Anim, Choice } = ZandorOperationStatus;
const dialogs = PopManagerNew.instance;

/**
 * Uses for one paid game. They are not renewed between the levels.
 */
const limits = { Tips: 3, Random: 1, Revive: 1 };
/** Seconds that a shuffle takes, and the pause between the levels. */
const SHUFFLE = 2;
const PAUSE = 3;
/** Players who do nothing for this many seconds get the hint on taps. */
const IDLE = 5;

/**
 * Makes a fresh object each time, because the counters are raised in place.
 */
const unused = () => ({ Tips: 0, Random: 0, Revive: 0 });
/**
 * Clearing the first level stores the setting, so later starts go straight to the second.
 */
const levelToBegin = (): number => (userSetting.zandor_first ? 2 : 1);

/** The length of a drag in cells, rounded to whole ones. */
const stepsOf = ({ moveIndex }: MoveData, direction: ZandorMoveDirection, length: number): number =>
  Math.min(moveIndex, Math.max(0, Math.round(length / cellSize(direction))));

/** Runs a game: asks the rules about what the player does, and lets the view show their answers. */
export class ZandorMgr extends Component {
  /**
   * Must be assigned before onLoad, which binds the props and the buttons' functions to it.
   */
  view!: ZandorUiMgr;
  readonly rules = new ZandorGameMgr();
  /** For deals and shuffles. */
  random: Random = Math.random;
  userOperationStatus = None;
  currentLevel = 1;
  /** The kind of each tile that is left. */
  gameFlowerPool: number[] = [];

  /**
   * The tile that waits for a partner while the status is Choice.
   */
  private lockedBlock: Cell | null = null;
  private itemUsage = unused();
  private isStartGame = false;
  private pass = false;
  /**
   * In milliseconds. Each deal sets it anew, so the time shown at victory covers the second level
   * without the first.
   */
  private gameStartTime = 0;
  /** For how many seconds the player has done nothing. −1 when the hint on taps is no longer needed. */
  private stopTime = 0;

  /**
   * Tiles put these questions during a touch and need the answer at once, which events could not
   * return.
   */
  private readonly callbacks: TileCallbacks = {
    stateDetection: (tile) => this.stateDetection(tile),
    moveDetection: (tile, direction) => this.rules.judgeMove(tile, direction),
    touchEndDetection: (tile) => this.rules.judgeClick(tile),
  };

  protected override onLoad(): void {
    ZandorEventBlockClick.on(this.onClick, this);
    ZandorEventMove.on(this.onMove, this);
    ZandorEventBlockMoveEnd.on(this.onMoveEnd, this);
    ZandorEventMovingHoming.on(this.onReversal, this);
    ZandorEventRevive.on(this.revive, this);
    ZandorEventRestart.on(this.restart, this);
    ZandorEventExit.on(this.exit, this);
    const { view } = this;
    view.injectedEvent({ playFunc: () => this.playGame(), endFunc: (asksFirst) => this.exit(asksFirst) });
    view.cueProp.init({ type: ZandorPropType.cue, maxCount: limits.Tips, addCount: limits.Tips });
    view.cueProp.bindingEvent((count) => this.useCue(count));
    view.randomProp.init({ type: ZandorPropType.random, maxCount: limits.Random });
    view.randomProp.bindingEvent((count) => this.useRandom(count));
    this.currentLevel = levelToBegin();
  }

  /** Players who hesitate learn, once, that a tap shows all tiles of a kind. */
  protected override onUpdate(seconds: number): void {
    // A negative count ends the waiting for good. The first level never counts.
    if (this.stopTime < 0 || this.currentLevel !== 2) return;
    // Any status but None puts the count back to zero, so the five seconds must be idle without a
    // break.
    this.stopTime = this.userOperationStatus === None ? this.stopTime + seconds : 0;
    if (this.stopTime < IDLE) return;
    const pool = this.gameFlowerPool;
    // With one pair or less there is nothing worth showing, so the count starts again instead of
    // ending.
    this.stopTime = pool.length > 2 ? -1 : 0;
    if (pool.length <= 2 || getItem(STORAGEKEY.ZandorShowClick)) return;
    setItem(STORAGEKEY.ZandorShowClick, 1);
    // Uses Math.random and not this.random, so the hint doesn't shift the sequence that deals and
    // shuffles draw from. The pool has one entry for each tile, so kinds with more tiles left come
    // up more often.
    this.view.showClickGuide(this.rules.getOneBlockIdAll(pool[draw(pool.length, Math.random)]!));
  }

  playGame(): void {
    const level = this.currentLevel;
    // Without the planet feature the player counts as having no wins.
    const { map, pool } = level === 1 ? firstLevel() : secondLevel(use(Planet)?.zandorWinNum ?? 0, this.random);
    this.isStartGame = true;
    this.gameFlowerPool = pool;
    // A longer deal locks touches for longer: 140 tiles give 0.02 × 140 + 0.5 = 3.3 seconds.
    this.holdFor(0.02 * pool.length + 0.5);
    // Not awaited, but it notes the number of tiles before its first pause. setProgress below
    // measures against that number, so it has to come later.
    this.view.generateMap(map, this.callbacks, level);
    this.rules.generateMap(map);
    this.view.setProgress(pool.length, level);
    this.gameStartTime = machine().date();
  }

  exit(asksFirst = false): void {
    if (!asksFirst) PlanetQuitGameEvent.emit();
    else openDialog(ResConfig.setupPop, { setupType: SetupType.Zandor, giveUpFunc: this.giveUp });
  }

  /**
   * An arrow function, because the dialog gets it as a bare function and `this` must still be the
   * controller. A game that is won or not yet begun has nothing to give up, so it is left without
   * a question.
   */
  private readonly giveUp = (): void => {
    const canRevive = this.itemUsage.Revive === 0 && this.gameFlowerPool.length > 0;
    if (this.pass || !this.isStartGame) this.exit();
    else openDialog(ResConfig.zandorEndPop, { canRevive });
  };

  private restart(): void {
    this.itemUsage = unused();
    this.view.cueProp.reset();
    this.view.randomProp.reset();
    // Read again, because the first level may have been cleared since the last start.
    this.currentLevel = levelToBegin();
    this.rules.restart();
    this.view.restart();
    this.playGame();
  }

  // ---------------------------------------------------------------- touches

  private stateDetection(tile: Cell): boolean {
    if (!this.rules.judgeClick(tile)) return false;
    const { lockedBlock, userOperationStatus: status } = this;
    // The locked tile can't be its own partner. Another tile of its kind is let through even if it
    // wasn't highlighted, and judgeTwoBlock then decides.
    if (status === Choice) return tile.id !== lockedBlock?.id && tile.blockId === lockedBlock?.blockId;
    if (status === None) this.userOperationStatus = Click;
    // `status` still has the value from before the line above. A second finger finds Click here
    // and is refused.
    return status === None;
  }

  private onClick(tile: Cell, moved: boolean): void {
    const { view, rules, lockedBlock } = this;
    view.hideMoveIndicate();
    // A drag or an animation ends its own status, so a late tap drops the locked tile and leaves
    // the status alone.
    if (this.userOperationStatus === Move || this.userOperationStatus === Anim) {
      this.lockedBlock = null;
      return;
    }
    // With a locked tile the question is whether these two go together, otherwise which partners
    // the tile has.
    const check = lockedBlock ? rules.judgeTwoBlock(lockedBlock, tile) : rules.checkBlockNormal(tile);
    this.blockClickHandle(check, tile);
    view.clickEnd();
    // A failed drag ends here too, but it isn't a request to see the tiles of the kind.
    if (check.state !== ZandorBackState.None || moved) return;
    view.showSameBlock(rules.getOneBlockIdAll(tile.blockId!));
    // No move was left before, but the fail dialog didn't load, and the player gave it up. It is opened again.
    if (!this.pass && !rules.judgeEliminate().eliminate) this.gameFailed();
  }

  private get takesDrags(): boolean {
    return this.userOperationStatus !== Anim && this.userOperationStatus !== Choice;
  }

  private onMove(moveData: MoveData, direction: ZandorMoveDirection, tile: Cell, length: number): void {
    if (!this.takesDrags) return;
    // Keeps the train within its free cells. With cells of 60 and three of them free, a drag of
    // 100 shows as 100 and one of 200 as 180. On release, 100 / 60 rounds to two cells.
    const offset = Math.min(Math.max(0, length), moveData.moveIndex * cellSize(direction));
    this.view.moveTiles(direction, [tile, ...moveData.adjointList], offset, tile);
    this.userOperationStatus = Move;
    this.view.setMoveIndicatePos(stepsOf(moveData, direction, length), direction, tile);
  }

  private onMoveEnd(moveData: MoveData, direction: ZandorMoveDirection, tile: Cell, length: number): void {
    // A finger that went back past its start has already set None, so its release does nothing.
    if (this.userOperationStatus !== Move) return;
    const { view, rules } = this;
    const train = [tile, ...moveData.adjointList];
    view.hideMoveIndicate();
    view.moveEnd();
    // The tiles go home first. If the slide counts, moveTilesBack then places them by their new
    // cells.
    view.movingHoming(train);
    this.userOperationStatus = None;
    if (length <= 0) return;
    const slide = rules.judgeChangeMove(train, direction, stepsOf(moveData, direction, length), tile);
    // When the slide is refused, blockHoming gives the seconds of the way back, and the status
    // stays Move until they are over.
    if (slide.canMove) {
      const landed = slide.selectedInfo;
      view.moveTilesBack(slide.changeBlockList);
      const check = rules.checkBlockNormalExclude(landed, undefined, train.length > 1 ? direction : undefined);
      this.blockClickHandle(check, landed);
    } else this.holdFor(view.blockHoming(train, direction), Move);
  }

  /** Does nothing while the player chooses a partner: a finger that wavers on a candidate must not end the choice. */
  private onReversal({ adjointList }: MoveData, tile: Cell): void {
    if (!this.takesDrags) return;
    this.view.movingHoming([tile, ...adjointList]);
    this.userOperationStatus = None;
  }

  /**
   * Turns a verdict of the rules into the next state. Choice locks the tile and waits, None lifts
   * a lock and its highlight, and anything else removes the pair. The pair must leave the pool
   * before judgeGameEnd, which counts what is left there.
   */
  private blockClickHandle(check: Check, tile: Cell): void {
    if (check.state === ZandorBackState.Choice) {
      this.view.showHighlight(check.blockList, tile);
      this.lockedBlock = tile;
      this.userOperationStatus = Choice;
      return;
    }
    this.lockedBlock = null;
    this.userOperationStatus = None;
    this.view.hideHighlight();
    if (check.state === ZandorBackState.None) return;
    this.view.eliminate(check.blockList);
    this.takePair(check.blockId);
    this.judgeGameEnd();
  }

  /** Ignores taps and drags for this many seconds. */
  private holdFor(seconds: number, status = Anim): void {
    this.userOperationStatus = status;
    // A release from an earlier hold would otherwise end this one too soon.
    this.unschedule(this.release);
    this.scheduleOnce(this.release, seconds);
  }

  private release(): void {
    this.userOperationStatus = None;
  }

  // ---------------------------------------------------------------- the end

  private takePair(kind: number): void {
    const pool = this.gameFlowerPool;
    // The two indexes are equal when the kind occurs once or not at all, and then the pool stays
    // as it is. Otherwise [3, 5, 3] without a pair of 3 becomes [5].
    if (pool.indexOf(kind) === pool.lastIndexOf(kind)) Log.Error('消除异常花色', kind);
    else for (let taken = 0; taken < 2; taken++) pool.splice(pool.indexOf(kind), 1);
  }

  private judgeGameEnd(): void {
    const left = this.gameFlowerPool.length;
    this.view.setProgress(left, this.currentLevel);
    const isOdd = left === 2 && this.rules.onlyOneBlock();
    if (isOdd) reportTACommon('zandor_bug', { action: 1 });
    // Clearing is tested before the search for a move, so a finished board is never judged as
    // lost. Two last tiles that onlyOneBlock reports also count as cleared.
    if (left === 0 || isOdd) this.clearLevel();
    else if (!this.rules.judgeEliminate().eliminate) this.gameFailed();
  }

  private clearLevel(): void {
    this.view.passAnim(this.currentLevel);
    if (this.currentLevel === 1) {
      // Not awaited. nextLevel sets the level itself and doesn't read this setting.
      void setUserSetting('zandor_first', 1);
      this.scheduleOnce(this.nextLevel, PAUSE);
      return;
    }
    this.pass = true;
    this.view.gameVictory((machine().date() - this.gameStartTime) / 1000);
    reportTACommon('zandor', { status: 1 });
  }

  private nextLevel(): void {
    this.currentLevel = 2;
    this.playGame();
  }

  private gameFailed(): void {
    reportTACommon('zandor', { status: 2 });
    // If a revive leaves no move, the dialog of the first failure is still open here. It closes itself only after this.
    dialogs.close(ResConfig.zandorFailPop);
    openDialog(
      ResConfig.zandorFailPop,
      { canRevive: this.itemUsage.Revive < limits.Revive },
      { retryLoadPopName: 'Zandor失败弹窗' },
    );
  }

  // ---------------------------------------------------------------- props

  private mayUse(prop: 'Tips' | 'Random', count: number): boolean {
    if (this.userOperationStatus !== None) return false;
    // Only a spent limit brings the message. A count of zero is refused silently.
    if (this.itemUsage[prop] < limits[prop]) return count > 0;
    tell(I18n.instance.trans('toast_pass_once'));
    return false;
  }

  private useCue(count: number): boolean {
    if (!this.mayUse('Tips', count)) return false;
    const hint = this.rules.judgeEliminate();
    // Leaves before the use is counted, so a hint that finds nothing costs nothing.
    if (!hint.eliminate) return false;
    this.itemUsage.Tips++;
    this.view.triggerGuide(hint);
    return true;
  }

  /** A cleared board has nothing to shuffle, and mustn't be cleared a second time. */
  private useRandom(count: number): boolean {
    if (this.gameFlowerPool.length === 0 || !this.mayUse('Random', count)) return false;
    this.itemUsage.Random++;
    this.resetFlower();
    return true;
  }

  private revive(ok: boolean): void {
    if (!ok || this.itemUsage.Revive >= limits.Revive) return;
    // Counted before the shuffle, because resetFlower may end in gameFailed, which reads this
    // number to decide whether to offer another revive.
    this.itemUsage.Revive++;
    this.resetFlower();
  }

  private resetFlower(): void {
    this.holdFor(SHUFFLE);
    // The pool keeps the same tiles in a new order, and the rules lay them out in that order. The
    // end is judged at once, while touches are still held.
    this.gameFlowerPool = reshuffled(this.gameFlowerPool, this.random);
    this.view.resetFlower(this.rules.resetFlower(this.gameFlowerPool));
    this.judgeGameEnd();
  }
}
