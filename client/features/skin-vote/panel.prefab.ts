/*
 * Lays out the voting panel and hands its nodes to DialogDrawSkinVote. It makes no cards itself:
 * it passes on itemNode, which the component calls for each work with its place in the list.
 */
import { Node, prefab } from '#engine';
import { iconButton, picture, pill, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogDrawSkinVote } from './dialog-draw-skin-vote';
import { workCard } from './dialog-draw-skin-vote-item';

/**
 * The distance from one card to the next, across and down.
 */
const PITCH = { x: 214, y: 276 };
const tips = {
  withCounter: '为你喜欢的爆改小咪波点赞吧，点赞更高的爆改小咪波会被制作到游戏中，作品每日更新，常来关注哦',
  plain: '点个爱心，助力登场！',
};

/** A garden in which the works hang on three washing lines. */
export function votePanel(layout: keyof typeof tips): Node {
  const node = new Node('dialog-draw-skin-vote');
  picture(node, 'vote/garden');
  const itemContainer = node.addChild(new Node({ name: 'works', y: 272 }));
  // Each line runs 138 above the middle of its row, just over the 240 high cards.
  for (const row of [0, 1, 2]) picture(itemContainer, 'vote/line', { y: 138 - row * PITCH.y });
  const itemNode = (place: number) => {
    // Place 4 gives column 0 and row 1, the middle of the second line.
    const [column, row] = [(place % 3) - 1, Math.floor(place / 3)];
    // The middle card hangs 8 lower, as if the line gave way.
    const sag = column === 0 ? 8 : 0;
    // The four angles repeat out of step with the three columns, so cards above each other never
    // tilt alike.
    return workCard(itemContainer, {
      x: column * PITCH.x,
      y: -row * PITCH.y - sag,
      angle: [2, -1.5, 1, -2][place % 4],
    });
  };
  // The plain layout has no counter, and the component skips a null label.
  const remainTimesLbl =
    layout === 'withCounter' ? pill(node, '今日剩余投票次数：0', { y: 466, style: texts.note }).label : null;
  text(node, tips[layout], layout === 'plain' ? texts.heading : texts.mark, {
    x: -48,
    y: -484,
    width: 540,
    wrap: true,
  });
  const ruleBtn = iconButton(node, 'help', '', { name: 'rules', x: 284, y: -486, scale: 0.85 }).button;
  const okBubble = pill(node, '谢谢～', { name: 'thanks', width: 160, active: false }).node;
  return node.add(DialogDrawSkinVote, { itemNode, itemContainer, okBubble, ruleBtn, remainTimesLbl }).node;
}

/** The panel as a page of another dialog. */
export default prefab(() => votePanel('plain'), 'vote');
