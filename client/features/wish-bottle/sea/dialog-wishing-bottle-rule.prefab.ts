/*
 * Builds the dialog with the rules of the wish bottles. It goes through `sections` and puts a tag
 * and a block of wrapped text into a column for each entry; the dialog class only has to close it.
 */
import { Layout, Node, prefab } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { dialog, tag, text } from '#ui/kit';
import { texts } from '#ui/theme';

/**
 * The keys are the headings, and their order here is the order on the panel. Each string becomes a
 * line of its own, and a long one wraps.
 */
const sections = {
  许个愿: ['1. 每日 0点至 24点，玩家可进行一次许愿。'],
  许愿瓶捞取: ['1. 点击捞一个，可查看其他玩家许愿瓶内的留言。', '2. 每日最多可捞取100个瓶子。'],
  留言点赞: [
    '1. 可以对其他玩家的许愿瓶进行点赞与留言。',
    '2. 留言内容可以是愿望、祝福或对其他玩家的鼓励等等。',
    '3. 每个瓶子最多可容纳200条留言。',
  ],
  奖励: [
    '1. 对捞来的瓶子进行留言，有概率获得游戏内奖励。',
    '2. 奖励包含：星球币、十二生肖卡牌、限定砖块兑换卡、限定装扮兑换卡。',
  ],
};

export default prefab(() => {
  const { node, panel, close, veil } = dialog('dialog-wishing-bottle-rule', '许愿瓶规则', 670, 900);
  const column = panel.addChild(new Node({ name: 'rules', width: 604, y: -24 }));
  column.add(Layout, { flow: 'column', spacingY: 16 });
  for (const [heading, lines] of Object.entries(sections)) {
    tag(column, heading, 'lilac');
    text(column, lines.join('\n'), texts.note, { width: 604, wrap: true, align: 'left' }).lineHeight = 42;
  }
  return node.add(UiDialogCloseable<object>, { popNode: panel, closeBtnArray: [close], veil }).node;
});
