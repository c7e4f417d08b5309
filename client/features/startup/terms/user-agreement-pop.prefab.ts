import { prefab } from '#engine';
import { button, dialog, link, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { UserAgreementPop } from './user-agreement-pop';

const NOTICE =
  '进入游戏前，请先读一读用户协议和隐私政策，尤其是关于责任、权利和争议处理的部分。如果不同意，就进不了游戏。';

export default prefab(() => {
  const { node, panel, close } = dialog('user-agreement-pop', '欢迎来玩', 640, 640);
  close.node.destroy();
  text(panel, NOTICE, texts.line, { y: 110, width: 540, wrap: true, align: 'left' });
  const user = link(panel, '《用户协议》', { x: -130, y: -60 });
  const privacy = link(panel, '《隐私政策》', { x: 130, y: -60 });
  const refuse = button(panel, '拒 绝', { paint: 'white', x: -145, y: -210 });
  const agree = button(panel, '同 意', { x: 145, y: -210 });
  node.add(UserAgreementPop, { popNode: panel, user, privacy, refuse, agree });
  return node;
});
