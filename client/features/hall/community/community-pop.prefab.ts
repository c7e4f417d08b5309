/*
 * Builds the dialog with an empty title and text, which `CommunityPop` fills when it loads. Each
 * service is paired with its button here, so the component needn't know the layout.
 */
import { prefab } from '#engine';
import { button, dialog, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { type Paint, texts } from '#ui/theme';
import { CommunityPop, type Service } from './community-pop';

const services: [Service, Paint][] = [
  ['Twitter', 'mint'],
  ['Facebook', 'lilac'],
  ['Ins', 'coral'],
  ['Discord', 'sun'],
];

export default prefab(() => {
  const { node, panel, title, close } = dialog('community-pop', '', 640, 740);
  miboFigure(panel, { y: 30, scale: 0.8 }).wear('own', 'Jump1');
  const words = text(panel, '', texts.body, { y: -24, width: 540, height: 50, overflow: 'shrink' });
  const buttons = services.map(([service, paint], index): CommunityPop['buttons'][number] => {
    // Two columns and two rows in the order of `services`: index 0 lies at (-142, -136), index 3
    // at (142, -250).
    const place = { x: index % 2 ? 142 : -142, y: index < 2 ? -136 : -250 };
    return [service, button(panel, service, { paint, ...place }).button];
  });
  node.add(CommunityPop, { popNode: panel, closeBtnArray: [close], title, text: words, buttons });
  return node;
});
