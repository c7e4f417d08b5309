/*
 * Draws the two steps, each a phone with its caption below, and a button that copies the account's
 * name for the search. Both the community board and the separate dialog use it.
 */
import { release } from '#core/environment/release';
import { Node } from '#engine';
import { copyToClipboard } from '#host/sdk';
import { button, picture, pill } from '#ui/kit';

/** Shows players how to find and follow the maker's public account, 560 × 640. */
export function publicAccountSteps(parent: Node, y: number): Node {
  const node = parent.addChild(new Node({ name: 'steps', y }));
  const steps = [
    ['search', '1. 搜索公众号'],
    ['follow', '2. 点击关注'],
  ] as const;
  // Step 0 stands on the left at -140, step 1 on the right at 140.
  for (const [place, [phone, words]] of steps.entries()) {
    const x = place ? 140 : -140;
    picture(node, `community/phone-${phone}`, { x, y: 110 });
    pill(node, words, { x, y: -128, width: 264, height: 62 });
  }
  button(node, '复制公众号', { y: -244, width: 400 }).button.onClick(() =>
    copyToClipboard(release.wechatPublicAccount, '复制成功'),
  );
  return node;
}
