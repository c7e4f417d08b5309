/*
 * Builds the dialog with empty texts and with the parts for both kinds of trouble.
 * AbnormalPop.init then fills in the texts, sets the height and shows only the parts that fit.
 */
import { Node, prefab } from '#engine';
import { button, dialog, divider, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { AbnormalPop } from './abnormal-pop';

export default prefab(() => {
  const { node, panel, title: titleLabel, close } = dialog('abnormal-pop', '', 605, 670);
  const descLabel = text(panel, '', texts.line, { y: 190 });
  const codeLabel = text(panel, '', texts.note, { y: 130 });
  // Holds the line, the id and the copy button, so that init can move them together by setting one
  // y.
  const identity = panel.addChild(new Node('identity'));
  divider(identity, 480);
  const userIDLabel = text(identity, '', texts.line, { y: -56, x: -90 });
  const copyBtn = button(identity, '点击复制', { size: 'small', width: 170, paint: 'lilac', x: 160, y: -56 });
  const contact = panel.addChild(new Node({ name: 'contact', y: -50 }));
  text(contact, '本局成绩未计入', texts.body);
  text(contact, '(请截图并联系官方客服)', texts.note, { y: -50 });
  const mibo = miboFigure(panel, { y: -22, scale: 0.6 });
  // Both buttons can have the same place, because init shows the first for type 1 and the second
  // for type 2.
  const place = { size: 'large', width: 420, y: -212 } as const;
  const backBtn = button(panel, '返回咪波群', { ...place, paint: 'mint' });
  const againBtn = button(panel, '重新提交', place);
  const views = { titleLabel, descLabel, codeLabel, identity, userIDLabel, contact, mibo, copyBtn, backBtn, againBtn };
  node.add(AbnormalPop, { popNode: panel, closeBtnArray: [close], ...views });
  return node;
});
