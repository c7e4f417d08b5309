import { Component, type Node } from '#engine';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { button, dialog, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { closeBoard } from '../board';

/** Tells a member who came from another guild today that there are no tasks for them. */
export class DialogPlanetTaskNopermissionUi extends Component {
  buttons!: UiButton[];

  protected override onLoad(): void {
    for (const each of this.buttons) each.onClick(closeBoard, SECOND);
  }
}

/** Covers only the daily page, so that members can still turn to the weekly one. */
export function noPermissionView(parent: Node): Node {
  const { node, panel, close, veil } = dialog('no-permission', '无法执行任务', 600, 660);
  veil.destroy();
  picture(panel, 'planet-task/newcomer', { y: 116 });
  text(panel, '※退出星球当日不可再次参与 星球任务，领取星球活跃奖励', texts.line, { y: -92, width: 430, wrap: true });
  node.add(DialogPlanetTaskNopermissionUi, { buttons: [close, button(panel, '好吧', { y: -226 }).button] });
  return parent.addChild(node);
}
