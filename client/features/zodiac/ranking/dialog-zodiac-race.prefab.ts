import { Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { button, picture, redDot, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { paperDialog } from '../paper';
import { iconPath, ZodiacIcons } from '../zodiac-icons';
import { CampRow } from './camp-row';
import { DialogZodiacRace } from './dialog-zodiac-race';

const BAR = { x: -252, width: 392 };

function rowTemplate(parent: Node): Node {
  const node = parent.addChild(new Node({ name: 'camp', width: 620, height: 62, active: false }));
  picture(node, 'zodiac/lane', { name: 'lane', x: BAR.x, anchorX: 0, width: 552 });
  node.add(CampRow, {
    bar: picture(node, 'zodiac/bar', { name: 'bar', anchorX: 0, ...BAR }).node,
    icon: picture(node, iconPath('small', 1), { name: 'icon', scale: 0.62 }),
    numTxt: text(node, '', texts.note, { name: 'numTxt', x: BAR.x + BAR.width + 38, anchorX: 0 }),
    nameTxt: text(node, '', texts.line, { name: 'nameTxt', x: -282 }),
  });
  return node;
}

export default prefab(() => {
  const { node, panel, close } = paperDialog('dialog-zodiac-race', '生肖排行', 684, 1170);
  panel.y = -20;
  const tipTxt = text(panel, '', texts.body, { y: 478 });
  const container = panel.addChild(new Node({ name: 'container', y: 398 }));
  const note = '※所属生肖通关人数越多，排名越靠前，奖励越丰厚';
  text(panel, note, { ...texts.mark, colour: colours.faded }, { y: -352, width: 600, height: 40, overflow: 'shrink' });
  const around = panel.addChild(new Node({ name: 'day', x: 50, y: -456 }));
  const getBtn = button(around, '挑战限定关卡', { name: 'getBtn', paint: 'white', size: 'large', width: 440 });
  const parts = {
    iconSf: node.add(ZodiacIcons),
    redDot: redDot(getBtn.node, '', { name: 'red-dot', x: 200, y: 46, active: false }).node,
    helpBtn: picture(panel, 'zodiac/help', { name: 'help', x: -246, y: -456 }).node.add(UiButton),
    itemNode: rowTemplate(panel),
  };
  return node.add(DialogZodiacRace, { popNode: panel, closeBtnArray: [close], tipTxt, container, getBtn, ...parts })
    .node;
}, 'zodiac');
