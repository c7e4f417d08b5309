/*
 * Lays out the question about the terms: a notice, two links to the full texts, and the buttons to
 * refuse and agree. Nothing reacts to taps until `UserAgreementPop` sets the handlers in its
 * `init`.
 */
import { prefab } from '#engine';
import { button, link, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { UserAgreementPop } from './user-agreement-pop';
import { wideDialog } from './wide-dialog';

const NOTICE =
  '进入游戏前，请先读一读用户协议和隐私政策，尤其是关于责任、权利和争议处理的部分。如果不同意，就进不了游戏。';

export default prefab(() => {
  // `wideDialog` takes away the cross, so the player is left with the two answers below.
  const { node, panel } = wideDialog('user-agreement-pop', '用户协议与隐私政策', 640, 660);
  text(panel, NOTICE, texts.line, { y: 135, width: 540, wrap: true, align: 'left' });
  text(panel, '点击查看', faded(texts.note), { y: -22 });
  const user = link(panel, '《用户协议》', { x: -130, y: -80 });
  const privacy = link(panel, '《隐私政策》', { x: 130, y: -80 });
  const refuse = button(panel, '拒 绝', { paint: 'white', x: -145, y: -220 });
  const agree = button(panel, '同 意', { x: 145, y: -220 });
  // The links are passed as `UiButton`, the answers as the kit's `Button`, whose inner `button`
  // takes the tap.
  node.add(UserAgreementPop, { popNode: panel, user, privacy, refuse, agree });
  return node;
});
