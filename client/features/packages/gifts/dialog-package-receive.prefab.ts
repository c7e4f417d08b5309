/*
 * Builds the window for a granted gift, with a picture, a text, a row of rewards and one claim
 * button, and hands these parts to DialogPackageReceive, which fills them.
 */
import { prefab } from '#engine';
import { button, dialog, picture, richText, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { rewardPuffs } from '../package-receive-item';
import { DialogPackageReceive } from './dialog-package-receive';

export default prefab(() => {
  const { node, panel, title, close } = dialog('dialog-package-receive', '礼包', 630, 880);
  picture(panel, 'presents/delivery', { y: 256 });
  // The box has a fixed size, so a long text wraps and then shrinks instead of running into the
  // rewards below.
  const words = { y: 72, width: 540, height: 124, wrap: true, overflow: 'shrink' } as const;
  return node.add(DialogPackageReceive, {
    popNode: panel,
    closeBtnArray: [close],
    titleLabel: title,
    strLabel: richText(panel, '', texts.line, words),
    rewards: rewardPuffs(well(panel, 540, 216, { y: -118 }), 510, { y: 4 }),
    claimBtn: button(panel, '领取', { name: 'claim', size: 'large', width: 420, y: -320 }).button,
  }).node;
}, 'presents');
