import { TEvent } from '#core/events/t-event';
import type { Cell, ZandorMoveDirection } from './rules/cells';
import type { MoveData } from './rules/zandor-game-mgr';

type Drag = [moveData: MoveData, direction: ZandorMoveDirection, tile: Cell, length: number];

// What tiles tell the controller.

/** `moved`: the finger tried to drag the tile, which couldn't follow. */
export const ZandorEventBlockClick = new TEvent<[tile: Cell, moved: boolean]>();
export const ZandorEventMove = new TEvent<Drag>();
export const ZandorEventBlockMoveEnd = new TEvent<Drag>();
/** The finger has gone back past where it began. */
export const ZandorEventMovingHoming = new TEvent<[moveData: MoveData, tile: Cell]>();

// What dialogs tell the controller.

export const ZandorEventRevive = new TEvent<[ok: boolean]>();
/** A new start has been paid for. */
export const ZandorEventRestart = new TEvent();
export const ZandorEventExit = new TEvent<[asksFirst?: boolean]>();
