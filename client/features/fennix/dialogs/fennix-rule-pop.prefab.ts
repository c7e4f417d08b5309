/*
 * Builds the dialog with the rules on a sheet of paper, the prize below and a priced start button,
 * and hands the button to `FennixRulePop`.
 */
import { Layout, Node, prefab } from '#engine';
import { closeButton, panel as paper, tag, text } from '#ui/kit';
import { playButton } from '#ui/start-price';
import { texts } from '#ui/theme';
import { plate, priced, prizeIcon, stallDialog } from '../stall-views';
import { FennixRulePop } from './fennix-rule-pop';

/**
 * The times are fixed text. They have to agree with `SETTLING`, whose 300 seconds are the five
 * minutes from 11:55, and with `getEndTime`, which ends the room day at noon.
 */
const RULES = [
  '1. 每日会匹配其他四名选手作为对手，进行大胃王挑战。',
  '2. 玩家通过挑战关卡消除 ，消除数量越多，排名越靠前。',
  '3. 取当天最好成绩作为玩家排名依据。',
  '4. 每日 11:55 - 12:00 为竞赛结算时间，不可进入游戏挑战。',
  '5. 每日中午 12 点结算上一次竞赛结果。',
];

export default prefab(() => {
  const { node, panel, front, corner } = stallDialog('fennix-rule-pop', '大胃王挑战', 660, 1020);
  const menu = paper(panel, 596, 470, { y: 134 });
  tag(menu, '玩法规则', 'sun', { y: 232, scale: 1.2 });
  const rules = menu.addChild(new Node({ name: 'rules', width: 530, y: -6 }));
  // The column keeps its spacing when a rule wraps, so a longer text pushes the later ones down.
  rules.add(Layout, { flow: 'column', spacingY: 18 });
  for (const rule of RULES) text(rules, rule, texts.note, { width: 530, wrap: true, align: 'left' });
  const prize = plate(panel, 596, 130, { y: -210 });
  tag(prize, '结算奖励', 'sun', { y: 66, scale: 1.2 });
  prizeIcon(prize, 88, { x: -224, y: -6 });
  text(prize, '获胜： 限定砖块兑换卡 x2', { ...texts.bare, size: 32 }, { x: 50, y: -8 });
  // Without a `playFun`, the component hides the price and relabels this button.
  const playBtn = priced(playButton(panel, '开始挑战', { y: -390 }));
  return node.add(FennixRulePop, { popNode: panel, closeBtnArray: [closeButton(front, corner)], playBtn }).node;
}, 'fennix');
