import { Audio } from '#core/sound/audio';
import { Component, type Point, type Touch } from '#engine';
import { vibrateShort } from '#host/sdk';
import { type Cell, hasTile, isAcross, ways, ZandorMoveDirection } from '../rules/cells';
import type { MoveData } from '../rules/zandor-game-mgr';
import {
  ZandorEventBlockClick,
  ZandorEventBlockMoveEnd,
  ZandorEventMove,
  ZandorEventMovingHoming,
} from '../zandor-events';

/** What a tile asks the controller. */
export interface TileCallbacks {
  /** May a touch begin? */
  stateDetection(tile: Cell): boolean;
  moveDetection(tile: Cell, direction: ZandorMoveDirection): MoveData;
  /** Does the end of a touch count? */
  touchEndDetection(tile: Cell): boolean;
}

/** A touch that the controller has allowed. */
interface Hold {
  finger: number;
  /** True until the finger has moved too far for a tap. */
  moveLock: boolean;
  haveMove: boolean;
  drag?: { direction: ZandorMoveDirection; moveData: MoveData; moveLength: number };
  /** Seconds since the touch began, or last dragged the tile. */
  touchTimeout: number;
}

const { Up, Down, Left, Right } = ZandorMoveDirection;

/** Units that a finger may slip in a tap. */
const SLIP = 20;
/** Seconds after which a press, and a drag that rests, end by themselves. Hosts sometimes lose the end of a touch. */
const LONG_PRESS = 1;
const LONG_REST = 3;

function directionOf({ x, y }: Point): ZandorMoveDirection {
  if (Math.abs(x) > Math.abs(y)) return x > 0 ? Right : Left;
  return y > 0 ? Up : Down;
}

/** Turns the touches on a cell into taps and drags. */
export class TileTouch extends Component {
  blockInfo!: Cell;
  private zandorItemEvent!: TileCallbacks;
  private hold: Hold | null = null;

  protected listen(callbacks: TileCallbacks): void {
    this.zandorItemEvent = callbacks;
    this.node.on('touchstart', this.onTouchStart, this);
    this.node.on('touchmove', this.onTouchMove, this);
    this.node.on('touchend', this.onTouchEnd, this);
    this.node.on('touchcancel', this.onTouchEnd, this);
  }

  private onTouchStart({ id }: Touch): void {
    if (!hasTile(this.blockInfo)) return;
    vibrateShort();
    Audio.playAudioMusic('audio/sound/zandor/block-click');
    if (!this.zandorItemEvent.stateDetection(this.blockInfo)) return;
    this.hold = { finger: id, moveLock: true, haveMove: false, touchTimeout: 0 };
    this.schedule(this.watch);
  }

  private onTouchMove({ id, point, start }: Touch): void {
    const { hold, blockInfo } = this;
    if (hold?.finger !== id || !hasTile(blockInfo)) return;
    const [from, to] = [start, point].map((each) => this.node.parent!.toLocal(each)) as [Point, Point];
    const travel = { x: to.x - from.x, y: to.y - from.y };
    if (hold.moveLock) {
      hold.moveLock = Math.hypot(travel.x, travel.y) < SLIP;
      return;
    }
    hold.haveMove = true;
    const wanted = directionOf(travel);
    if (hold.drag && wanted !== hold.drag.direction && isAcross(wanted) === isAcross(hold.drag.direction)) {
      ZandorEventMovingHoming.emit(hold.drag.moveData, blockInfo);
      hold.drag = undefined;
    }
    if (!hold.drag) {
      const moveData = this.zandorItemEvent.moveDetection(blockInfo, wanted);
      if (!moveData.canMove) return;
      hold.drag = { direction: wanted, moveData, moveLength: 0 };
    }
    const { direction, moveData } = hold.drag;
    hold.drag.moveLength = travel.x * ways[direction].x + travel.y * ways[direction].y;
    hold.touchTimeout = 0;
    ZandorEventMove.emit(moveData, direction, blockInfo, hold.drag.moveLength);
  }

  private onTouchEnd({ id }: Touch): void {
    if (this.hold?.finger === id) this.letGo(this.hold);
  }

  private watch(seconds: number): void {
    const hold = this.hold!;
    hold.touchTimeout += seconds;
    if (hold.touchTimeout >= (hold.haveMove ? LONG_REST : LONG_PRESS)) this.letGo(hold);
  }

  private letGo({ drag, haveMove }: Hold): void {
    const { blockInfo } = this;
    this.unschedule(this.watch);
    this.hold = null;
    if (!this.zandorItemEvent.touchEndDetection(blockInfo)) return;
    if (drag) ZandorEventBlockMoveEnd.emit(drag.moveData, drag.direction, blockInfo, drag.moveLength);
    else ZandorEventBlockClick.emit(blockInfo, haveMove);
  }
}
