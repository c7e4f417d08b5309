import { hasPassed } from '#core/calls';
import { tell } from '#core/events/tell';
import { Component, machine, type Node, stopTweens, tween } from '#engine';
import { UserActiveData, type WorldNodeData } from '#messages/world';
import { SECOND } from '#schema/times';
import { EventWorldReqCheckin, EventWorldReqMove, EventWorldTouchMainBegin } from '../../data/events';
import type { MiboMoveSceneMgr } from '../mibo-move-scene-mgr';
import type { MiboMoveItem } from '../tile/mibo-move-item';
import type { Tile } from './held-tiles';

/** A second tap within this time does nothing. */
const CALM = 0.5 * SECOND;
/** Seconds after which a step that got no answer may be asked for again. */
const PATIENCE = 3;

/** Turns taps on the map into events: the player wants to step, to check in, or to play for the gift. */
export class MapTaps extends Component {
  map!: MiboMoveSceneMgr;
  /** A sign that turns on the goal of a step while the answer is slow. */
  walkingNode!: Node;
  private _lock = false;
  private _lastClickTime = Number.NEGATIVE_INFINITY;
  private _lastItemClickTime = Number.NEGATIVE_INFINITY;

  sceneClick(mapNode: WorldNodeData): void {
    const { map } = this;
    if (!hasPassed(CALM, this._lastClickTime) || map._moving || this._lock) return;
    this._lastClickTime = machine().date();
    const tile = map.tiles.at(mapNode.nodeCoord);
    if (tile && tile === map.ownTile) return;
    if (mapNode.discovery) EventWorldReqCheckin.emit(mapNode);
    else if (map.SelfState === UserActiveData.State.BindGift) tell('挑战成功后方可再次移动');
    else if (tile) this.askForStep(tile);
  }

  onItemGiftClick(content: MiboMoveItem): void {
    if (!hasPassed(CALM, this._lastItemClickTime) || this.map._moving) return;
    this._lastItemClickTime = machine().date();
    if (content === this.map.ownTile?.content) EventWorldTouchMainBegin.emit(true);
    else this.sceneClick(content.getMapData());
  }

  /** Stops waiting for the answer to a step. */
  release(): void {
    this.unlock();
    this.unschedule(this.showWaiting);
    this.walkingNode.active = false;
  }

  private askForStep({ ground }: Tile): void {
    const { itemBg: ring, coord } = ground;
    stopTweens(ring);
    tween(ring).set({ scale: 1 }).to(0.1, { scale: 1.2 }).to(0.1, { scale: 1 }).start();
    this._lock = true;
    const side = ring.width - 20;
    this.walkingNode.set({ ...ground.getBlockPos(), width: side, height: side });
    this.scheduleOnce(this.showWaiting, 1);
    this.scheduleOnce(this.unlock, PATIENCE);
    EventWorldReqMove.emit(coord.x, coord.y);
  }

  private unlock(): void {
    this._lock = false;
    this.unschedule(this.unlock);
  }

  private showWaiting(): void {
    const { walkingNode } = this;
    stopTweens(walkingNode);
    walkingNode.set({ active: true, opacity: 0 });
    tween(walkingNode).to(1, { opacity: 255 }).start();
    tween(walkingNode)
      .forever(tween(walkingNode).by(2, { angle: -360 }))
      .start();
  }
}
