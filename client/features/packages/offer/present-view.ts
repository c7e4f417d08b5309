/*
 * Builds the frame that both package dialogs share and returns it in pieces. The callers spread
 * parts into their dialog component, whose fields have the same names, and use bg and time for
 * what differs between them.
 */
import { Align, Node } from '#engine';
import { button, closeButton, picture, pill, ribbon, veil } from '#ui/kit';
import { type Paint, texts } from '#ui/theme';

/** What both packages have: a title with the time beneath, the open present, and the price on its button. */
export function presentView(name: string, title: string, paint: Paint, wrapping: string) {
  const node = new Node(name);
  veil(node).opacity = 230;
  const popNode = node.addChild(new Node({ name: 'offer', width: 740, height: 1140 }));
  const bg = picture(popNode, wrapping, { name: 'present', y: 20 });
  ribbon(popNode, title, { paint, y: 510, width: 420 });
  const time = pill(popNode, '', { name: 'time', y: 416 });
  const buy = button(popNode, '', { name: 'buy', size: 'large', y: -480 });
  buy.label.size = texts.sign.size;
  // Aligned to the edge rather than placed by x, so the picture stays at the left end when a
  // caller changes the pill's width, for example to 500.
  picture(time.node, 'presents/time').node.add(Align, { left: -14 });
  const closeBtnArray = [closeButton(popNode, { x: 300, y: 520 })];
  const parts = { popNode, closeBtnArray, countdownLabel: time.label, buyBtn: buy.button, priceLabel: buy.label };
  return { node, bg, time: time.node, parts };
}
