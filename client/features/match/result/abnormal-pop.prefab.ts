import { Node, prefab } from '#engine';
import { button, dialog, divider, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { AbnormalPop } from './abnormal-pop';

export default prefab(() => {
  const { node, panel, title: titleLabel, close } = dialog('abnormal-pop', '', 605, 670);
  const descLabel = text(panel, '', texts.line, { y: 190 });
  const codeLabel = text(panel, '', texts.note, { y: 130 });
  divider(panel, 480, { y: 84 });
  const userIDLabel = text(panel, '', texts.line, { y: 28, x: -90 });
  const copyBtn = button(panel, '点击复制', { size: 'small', width: 170, paint: 'lilac', x: 160, y: 28 });
  const contact = panel.addChild(new Node({ name: 'contact', y: -50 }));
  text(contact, '本局成绩未计入', texts.body);
  text(contact, '(请截图并联系官方客服)', texts.note, { y: -50 });
  const place = { size: 'large', width: 420, y: -212 } as const;
  const backBtn = button(panel, '返回咪波群', { ...place, paint: 'mint' });
  const againBtn = button(panel, '重新提交', place);
  const views = { titleLabel, descLabel, codeLabel, userIDLabel, contact, copyBtn, backBtn, againBtn };
  node.add(AbnormalPop, { popNode: panel, closeBtnArray: [close], ...views });
  return node;
});
