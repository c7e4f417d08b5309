import type { Node, NodeFields } from '#engine';
import { UiButton } from '#ui/dialog';
import { caption, picture } from '#ui/kit';

/** The small parts that the race's dialogs share. They need the atlas "race". */

export const helpButton = (parent: Node, fields: NodeFields): UiButton =>
  picture(parent, 'race/help', { name: 'help', ...fields }).node.add(UiButton);

export const carrot = (parent: Node, height: number, fields?: NodeFields): Node =>
  picture(parent, 'race/carrot', { name: 'carrot', width: 0.9 * height, height, ...fields }).node;

/** Says below a dialog that a tap skips its show. */
export const skipTip = (parent: Node, y: number): Node =>
  caption(parent, '点击任意区域跳过', { name: 'skip-tip', y }).node;
