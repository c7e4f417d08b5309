/*
 * Builds the dialog with the rules of the vote: when it is open, and how it works. The texts are
 * fixed here, though the line with the time is also handed to DialogDrawSkinVoteRule.
 */
import { prefab } from '#engine';
import { dialog, tag, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogDrawSkinVoteRule } from './small-dialogs';

const rules = ['1.每天12:00更新一组玩家画的作品。', '2.点赞最多的作品，经过官方加工后，会成为游戏里的装扮。'];

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-draw-skin-vote-rule', '活动规则', 625, 560);
  tag(panel, '活动时间', 'sun', { y: 160 });
  const timeLabel = text(panel, '时间:每周五12:00～周一12:00', texts.line, {
    y: 98,
    width: 560,
    height: 44,
    overflow: 'shrink',
  });
  tag(panel, '投票规则', 'mint', { y: 10 });
  // Anchored at its top edge, so longer rules grow downwards, away from the tag.
  text(panel, rules.join('\n'), texts.line, { y: -34, anchorY: 1, width: 550, wrap: true, align: 'left' });
  return node.add(DialogDrawSkinVoteRule, { timeLabel, popNode: panel, closeBtnArray: [close] }).node;
});
