import { release } from '#core/environment/release';
import { tell } from '#core/events/tell';
import { Node } from '#engine';
import { copyToClipboard } from '#host/sdk';
import { button, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';

/** How one finds and follows the maker's public account, 560 × 640. */
export function publicAccountSteps(parent: Node, y: number): Node {
  const node = parent.addChild(new Node({ name: 'steps', y }));
  const steps = [
    ['search', '1. 搜索公众号'],
    ['follow', '2. 点击关注'],
  ] as const;
  for (const [place, [phone, words]] of steps.entries()) {
    const x = place ? 140 : -140;
    picture(node, `community/phone-${phone}`, { x, y: 110 });
    text(node, words, texts.line, { x, y: -126 });
  }
  button(node, '复制公众号', { paint: 'mint', y: -244, width: 340 }).button.onClick(() => {
    copyToClipboard(release.wechatPublicAccount);
    tell('复制成功');
  });
  return node;
}
