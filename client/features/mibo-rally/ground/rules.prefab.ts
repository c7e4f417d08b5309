/*
 * Builds the dialog with the rules from a fixed list of pictures, titles and words. The numbers in
 * the words are plain text, so a change to the game's rules must be repeated here by hand.
 */
import { type Rule, ruleList } from '#live/panel/rule-page';
import { UiDialogCloseable } from '#ui/dialog';
import { crate, rallyDialog } from '../dialogs/frames';
import { INGOT_ICON, image, MUSHROOM_ICON } from './parts/pictures';

const rules: Rule[] = [
  {
    picture: image('item-small-2'),
    title: '派咪波，拉元宝',
    words:
      '每人有一块领地和10只小咪波，派得越多拉得越快。元宝值10、20或50个；聚宝盆值300至900个，至少要派5只。领地每10分钟可免费刷新一次。',
  },
  {
    picture: image('item-small-4'),
    title: '四个星球来拔河',
    words:
      '同星球的防守，别的星球来抢，力量大的一方获胜，按力量分元宝。元宝每方1人，聚宝盆每方3人。在别人家，一个星球最多同时拉两个物品。',
  },
  {
    picture: MUSHROOM_ICON,
    title: '吃蘑菇，请助威',
    words:
      '每个蘑菇让自己这一方在这块领地的队伍力量+10%，每次助威让一支队伍+25%。每天可为星球成员助威5次，为其他人3次。放弃后加成清零。',
  },
  {
    picture: INGOT_ICON,
    title: '攒元宝，换大奖',
    words: '活动持续5天，元宝从10到5000共有13份奖励，最后一份是装扮。结束时没拉完的不算，没领的奖励会寄到邮箱。',
  },
];

export default rallyDialog(() => {
  const { node, panel, close, veil } = crate('rule', '规则介绍', 690, 950);
  // The list leaves (690 - 620) / 2 = 35 free at each side of the crate, and 60 above and below
  // before the shift.
  panel.addChild(ruleList(rules, { width: 620, height: 830 })).y = -4;
  return node.add(UiDialogCloseable<object>, { popNode: panel, closeBtnArray: [close], veil }).node;
});
