import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { Node, type NodeFields } from '#engine';
import { PopManagerNew } from '#ui/dialog';
import { caption, picture } from '#ui/kit';
import { colours } from '#ui/theme';
import { type EPlanetTaskType, PlanetWays } from '../planet/planet.api';

/** What both pages of the cork board have. */

export const ATLAS = 'planet-task';
export const NO_TASK = '任务暂未开启';

export const closeBoard = (): void => PopManagerNew.instance.close(ResConfig.planetTaskNewPop);

export function goPlay(type: EPlanetTaskType): void {
  closeBoard();
  use(PlanetWays)?.gotoByTaskType(type);
}

/** A sheet with its shadow, whose own middle is at the place. */
export function paper(parent: Node, width: number, height: number, { x = 0, y = 0, ...fields }: NodeFields = {}): Node {
  const look = { name: 'paper', width: width + 6, height: height + 6, tint: colours.cream, x: x + 3, y: y - 3 };
  return picture(parent, 'planet-task/paper', { ...look, ...fields }).node;
}

export const pin = (parent: Node, colour: number, fields: NodeFields): Node =>
  picture(parent, `planet-task/pin-${colour}`, { name: 'pin', ...fields }).node;

export function noTaskTip(parent: Node): Node {
  const node = parent.addChild(new Node({ name: 'no-task', active: false }));
  picture(node, 'planet-task/snoozing', { y: 80 });
  caption(node, NO_TASK, { y: -70, scale: 1.3 });
  return node;
}
