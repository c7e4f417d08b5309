/*
 * Builds the postcard dialog for a single spot, with an enlarged stamp above its story. The stamp
 * is the plain one without buttons, so it offers neither copying nor a further postcard.
 */
import { Node, prefab } from '#engine';
import { button, closeButton, list, picture, text, veil } from '#ui/kit';
import { texts } from '#ui/theme';
import { spotStamp } from './spot-stamp';
import { WorldDynamicDetailsPop } from './world-dynamic-details-pop';

export default prefab(() => {
  const node = new Node('worldDynamicDetailsPop');
  veil(node);
  const card = picture(node, 'journal/airmail', { name: 'postcard' }).node;
  const item = spotStamp(card, { y: 170, scale: 1.35, angle: 2 });
  // The story goes into a scrolling box of fixed height, so a long one doesn't run into the button
  // below.
  const { content } = list(card, 510, 220, { y: -190 });
  const description = text(content, '', texts.line, { width: 510, wrap: true, align: 'left' });
  description.lineHeight = 44;
  const closeBtnArray = [
    closeButton(card, { x: 290, y: 440 }),
    button(card, '确定', { y: -364, paint: 'mint' }).button,
  ];
  return node.add(WorldDynamicDetailsPop, { popNode: card, closeBtnArray, item, description }).node;
}, 'world-journal');
