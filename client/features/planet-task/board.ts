/*
 * Closes the board, leads from a task to its game, and builds the pins on the cards and the notice
 * for a page without tasks.
 */
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { Node, type NodeFields } from '#engine';
import { PopManagerNew } from '#ui/dialog';
import { caption, picture } from '#ui/kit';
import { type EPlanetTaskType, PlanetWays } from '../planet/planet.api';

/** What both pages of the cork board use. */

export const ATLAS = 'planet-task';
export const NO_TASK = '任务暂未开启';

export const closeBoard = (): void => PopManagerNew.instance.close(ResConfig.planetTaskNewPop);

export function goPlay(type: EPlanetTaskType): void {
  // Without the planet feature the optional call does nothing, and the board still closes.
  closeBoard();
  use(PlanetWays)?.gotoByTaskType(type);
}

export const pin = (parent: Node, colour: number, fields: NodeFields): Node =>
  picture(parent, `planet-task/pin-${colour}`, { name: 'pin', ...fields }).node;

/**
 * Starts hidden, because an empty list is known only when a record arrives.
 */
export function noTaskTip(parent: Node): Node {
  const node = parent.addChild(new Node({ name: 'no-task', active: false }));
  picture(node, 'planet-task/snoozing', { y: 80 });
  caption(node, NO_TASK, { y: -70, scale: 1.3 });
  return node;
}
