import { Mask, Node, prefab } from '#engine';
import { button, dialog, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogPlanetGuide, PAGE_PITCH } from './dialog-planet-guide';

const PAGES = ['欢迎来到小星球，和伙伴们一起游戏', '完成每日任务，壮大你的星球', '丰富玩法开发中，敬请关注'];

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-planet-guide', '俺的小星球', 640, 800);
  const frame = panel.addChild(new Node({ name: 'window', width: 628, height: 540, y: 50 }));
  frame.add(Mask);
  const guideNode = frame.addChild(new Node('pages'));
  for (const [index, words] of PAGES.entries()) {
    picture(guideNode, `planet-guide/${index}`, { x: index * PAGE_PITCH, y: 50 });
    text(guideNode, words, texts.line, { x: index * PAGE_PITCH, y: -214 });
  }
  const funcBtn = button(panel, '', { name: 'next', size: 'large', paint: 'white', width: 400, y: -288 });
  return node.add(DialogPlanetGuide, { popNode: panel, closeBtnArray: [close], funcBtn, guideNode }).node;
}, 'planet-guide');
