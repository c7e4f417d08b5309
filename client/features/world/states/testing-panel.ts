/*
 * Builds the developer's panel and hands its labels, boxes and buttons to the state component as
 * properties. The node starts inactive, so the panel stays hidden until something activates it.
 */
import type { Node } from '#engine';
import { button, input, panel, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { SmTestingState } from './sm-testing-state';

export function testingPanel(parent: Node): SmTestingState {
  const node = panel(parent, 600, 380, { name: 'testing', y: -260, active: false });
  return node.add(SmTestingState, {
    playerCoordLabel: text(node, '', texts.body, { y: 120 }),
    xCoordEditorBox: input(node, 'x', { name: 'x-offset', x: -135, y: 30, width: 250 }),
    yCoordEditorBox: input(node, 'y', { name: 'y-offset', x: 135, y: 30, width: 250 }),
    moveBtn: button(node, '移动', { x: -135, y: -90, width: 250 }).button,
    occupyBtn: button(node, '占领礼物', { x: 135, y: -90, width: 250, paint: 'mint' }).button,
  });
}
