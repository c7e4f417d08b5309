/*
 * Lays out the dialog with its two tickets and the close button, and passes them to AdsPop. Each
 * ticket becomes an AdsCard, whose title, period, time and button text stay empty here until the
 * card fills them in.
 */
import { I18n } from '#core/text/i18n';
import { Node, prefab } from '#engine';
import { button, closeButton, picture, richText, text, veil } from '#ui/kit';
import { texts } from '#ui/theme';
import { AdsCard } from './ads-card';
import { AdsPop } from './ads-pop';

/** The x of the middle of a ticket, without its stub. */
const X = 104;

function ticket(parent: Node, name: 'week' | 'month', y: number): AdsCard {
  const say = (key: string) => I18n.instance.trans(key);
  const { node } = picture(parent, `pay-bundles/${name}`, { name, y });
  const title = text(node, '', texts.title, { x: X, y: 128, width: 390, height: 76, overflow: 'shrink' });
  const period = richText(node, '', texts.heading, { x: X, y: 40 });
  // Lies almost on top of the period. That works because the card shows only one of the two at a
  // time.
  const timeLeft = text(node, '', texts.heading, { x: X, y: 36 });
  // Our font has only the usual plus sign.
  text(node, say('ads_pop_label2').replace('﹢', '+ '), texts.line, { x: X, y: -20 });
  const buyBtn = button(node, '', { x: X, y: -114, width: 300 });
  const activeMark = picture(node, 'pay-bundles/stamp', { name: 'active', x: X, y: -114, angle: 5 }).node;
  text(activeMark, say('ads_pop_label3'), texts.heading, { x: 24 });
  return node.add(AdsCard, { title, period, timeLeft, activeMark, buyBtn });
}

export default prefab(() => {
  const node = new Node('ads-pop');
  veil(node);
  const popNode = node.addChild(new Node({ name: 'tickets', width: 690, height: 1040 }));
  // AdsPop notes these heights when it loads and moves the tickets back to them, so a new layout
  // needs changes only here.
  const weekCard = ticket(popNode, 'week', 200);
  const monthCard = ticket(popNode, 'month', -240);
  const close = closeButton(popNode, { x: 290, y: 460 });
  return node.add(AdsPop, { popNode, closeBtnArray: [close], closeNode: close.node, weekCard, monthCard }).node;
}, 'pay-bundles');
