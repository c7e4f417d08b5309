/*
 * Builds the node tree of the dialog for a season's end on top of the shared gift frame, and hands
 * its parts to RaceRankEndPop, which runs the show. The title, division, carrots, rewards and both
 * closing buttons start inactive at their places, so that the component can bring them in step by
 * step.
 */
import { Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { button, text } from '#ui/kit';
import { GIFT_ATLAS, gift } from '#ui/reward/gift-views';
import { rewardRow } from '#ui/reward/reward-row';
import { texts } from '#ui/theme';
import { carrot, skipTip } from '../views';
import { division, TROPHY_ATLAS } from './division';
import { RaceRankEndPop } from './race-rank-end-pop';

export default prefab(
  () => {
    const { node, backdrop, light, title, confirm } = gift('race-rank-end-pop', '赛季结束');
    const titleNode = title.node.parent!.set({ y: 530, active: false });
    confirm.node.set({ y: -500, active: false });
    confirm.label.text = '领取奖励';
    light.node.y = 270;
    const rankNode = node.addChild(new Node({ name: 'rank', y: 130, active: false }));
    const carrotNode = node.addChild(new Node({ name: 'harvest', y: -146, active: false }));
    text(carrotNode, '这一季的胡萝卜都收好啦', texts.small);
    // Side is both the place and the mirror: one carrot stands at x -180 with scaleX -1, the other
    // at 180 with scaleX 1, so the pair is symmetrical.
    for (const side of [-1, 1]) carrot(carrotNode, 50, { x: 180 * side, scaleX: side });
    node.add(RaceRankEndPop, {
      ...{ light, titleNode, rankNode, carrotNode },
      mask: backdrop,
      titleLabel: title,
      division: division(rankNode, { scale: 1.1 }),
      rankLine: text(rankNode, '赛季结束时您处于此段位', texts.bare, { name: 'line', y: -206 }).node,
      endLabel: text(node, '', texts.title, { name: 'end', y: -234, active: false }),
      rewards: rewardRow(node, 88, { y: -350, width: 620, active: false }),
      claimBtn: confirm.button,
      okBtn: button(node, '确 定', { name: 'ok', size: 'large', y: -420, active: false }).button,
      skipBtn: skipTip(node, -610).add(UiButton),
    });
    return node;
  },
  'race',
  TROPHY_ATLAS,
  GIFT_ATLAS,
);
