/*
 * Builds the dialog with the donation rules, a scrolling list of pages with one picture and one
 * text each.
 */
import { Node, prefab } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { dialog, list, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';

const PAGES = [
  '加入星球满1天即可募捐\n每天最多捐十次，每次得1点贡献',
  '罐子装满，星球获得一件随机装扮\n多出的星球币留给下一件',
  '球长和球管理可以在“星球信息”里\n点“星球装扮”，把它摆进星球',
];

export default prefab(() => {
  const { node, panel, close, veil } = dialog('dialog-dressup-rule', '募捐规则', 660, 1030);
  const { content } = list(panel, 600, 900, { y: -20 });
  // The index also names the picture, so the first text goes with `rule-0`. Texts that move need
  // their pictures renumbered.
  for (const [index, words] of PAGES.entries()) {
    const page = content.addChild(new Node({ name: 'page', width: 600, height: 350 }));
    picture(page, `planet-donation/rule-${index}`, { y: 54 });
    text(page, words, texts.line, { y: -118 });
  }
  return node.add(UiDialogCloseable<object>, { popNode: panel, closeBtnArray: [close], veil }).node;
}, 'planet-donation');
