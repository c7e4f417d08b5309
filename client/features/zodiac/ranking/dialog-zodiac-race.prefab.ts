/*
 * Lays out the ranking window and the hidden template of one camp's row. The dialog clones that
 * template into `container` for each camp once the ranking has arrived, so nothing here depends on
 * the server's data. The pictures, buttons and texts are passed to the dialog as fields.
 */
import { Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { button, picture, redDot, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { paperDialog } from '../paper';
import { iconPath, ZodiacIcons } from '../zodiac-icons';
import { CampRow } from './camp-row';
import { DialogZodiacRace } from './dialog-zodiac-race';

/**
 * The bar's left edge and full length, which stands for the best camp's clears. `CampRow` reads
 * both from the node, so the lane, bar and number all build on these values.
 */
const BAR = { x: -252, width: 392 };

function rowTemplate(parent: Node): Node {
  // Inactive, so the template itself stays unseen. The dialog switches on each clone, and stacks
  // the clones by this node's height of 62.
  const node = parent.addChild(new Node({ name: 'camp', width: 620, height: 62, active: false }));
  const stamp = picture(node, 'zodiac/stamp', { name: 'stamp', x: -284 }).node;
  picture(node, 'zodiac/lane', { name: 'lane', x: BAR.x, anchorX: 0, width: 552 });
  // The number is placed 38 past the full bar's end, at -252 + 392 + 38 = 178. `CampRow.init`
  // measures that gap and keeps it as the bar changes length.
  node.add(CampRow, {
    bar: picture(node, 'zodiac/bar', { name: 'bar', anchorX: 0, ...BAR }).node,
    icon: picture(node, iconPath('small', 1), { name: 'icon', scale: 0.62 }),
    numTxt: text(node, '', texts.note, { name: 'numTxt', x: BAR.x + BAR.width + 38, anchorX: 0 }),
    nameTxt: text(stamp, '', { ...texts.small, size: 30 }, { name: 'nameTxt', y: 1 }),
  });
  return node;
}

export default prefab(() => {
  const { node, panel, close } = paperDialog('dialog-zodiac-race', '生肖排行', 684, 1170);
  panel.y = -20;
  picture(panel, 'zodiac/fair', { name: 'fair', y: 7, height: 1112 }).node.siblingIndex = 0;
  picture(panel, 'zodiac/scroll', { name: 'scroll', y: 48, width: 632, height: 840 });
  const tipTxt = text(panel, '', texts.body, { y: 412 });
  const container = panel.addChild(new Node({ name: 'container', y: 364, scale: 0.93 }));
  const note = '※所属生肖通关人数越多，排名越靠前，奖励越丰厚';
  text(panel, note, faded(texts.mark), { y: -318, width: 560, height: 40, overflow: 'shrink' });
  picture(panel, 'zodiac/guest', { name: 'guest', x: 256, y: -458 });
  // The dialog makes this node pulse instead of the button, whose own scale changes under the
  // finger.
  const around = panel.addChild(new Node({ name: 'day', y: -456 }));
  const getBtn = button(around, '挑战限定关卡', { name: 'getBtn', paint: 'white', size: 'large', width: 380 });
  const parts = {
    iconSf: node.add(ZodiacIcons),
    redDot: redDot(getBtn.node, '', { name: 'red-dot', x: 174, y: 46, active: false }).node,
    helpBtn: picture(panel, 'zodiac/help', { name: 'help', x: -252, y: -456 }).node.add(UiButton),
    itemNode: rowTemplate(panel),
  };
  return node.add(DialogZodiacRace, { popNode: panel, closeBtnArray: [close], tipTxt, container, getBtn, ...parts })
    .node;
}, 'zodiac');
