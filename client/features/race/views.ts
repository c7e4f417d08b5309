import type { Node, NodeFields } from '#engine';
import { UiButton } from '#ui/dialog';
import { picture, text } from '#ui/kit';
import { texts } from '#ui/theme';

/** The small parts that the race's dialogs share. They need the atlas "race". */

export const helpButton = (parent: Node, fields: NodeFields): UiButton =>
  picture(parent, 'race/help', { name: 'help', ...fields }).node.add(UiButton);

export const carrot = (parent: Node, height: number, fields?: NodeFields): Node =>
  picture(parent, 'race/carrot', { name: 'carrot', width: 0.9 * height, height, ...fields }).node;

/** On the veil, below a dialog with a show. */
export const skipTip = (parent: Node, y: number): Node =>
  text(parent, '点击任意区域跳过', texts.small, { name: 'skip-tip', y }).node;
