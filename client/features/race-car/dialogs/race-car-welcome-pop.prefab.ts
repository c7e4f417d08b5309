/*
 * Builds the race's announcement with a poster and the parts for both of its forms, the preview
 * and the open race. Some parts overlap, such as the time pill and the description, since
 * `RaceCarWelcomePop` shows them in turn.
 */
import { Node, prefab } from '#engine';
import { button, dialog, picture, pill, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { kart } from '../road/kart';
import { RaceCarWelcomePop } from './race-car-welcome-pop';

export default prefab(() => {
  const { node, panel, title, close } = dialog('dialog-race-car-welcome', '', 640, 790);
  const poster = picture(panel, 'race-car/image/poster', { y: 98 }).node;
  // Given to `kart` as its second node and kept inactive, so whatever a kart puts there stays
  // hidden on the poster.
  const unseen = poster.addChild(new Node({ active: false }));
  kart(poster, unseen, 2841, false).node.set({ x: -150, y: -100, scale: 1.3 });
  kart(poster, unseen, 'own', true).node.set({ x: 70, y: -180, scale: 2 });
  text(poster, '咪波拉力赛', texts.sign, { y: 140 });
  const time = pill(panel, '', { y: -180, width: 440, style: texts.body });
  const descNode = text(panel, '参与咪波咪波拉力赛，丰厚奖励等你拿', texts.line, { y: -172 }).node;
  const ruleBtn = button(panel, '活动详情', { x: -145, y: -290, paint: 'lilac' }).button;
  const okBtn = button(panel, '敬请期待', { x: 145, y: -290 }).button;
  const playBtn = button(panel, '立即参与', { y: -280, size: 'large' }).button;
  const parts = { titleTxt: title, timeTxt: time.label, timeNode: time.node, descNode, ruleBtn, okBtn, playBtn };
  // `okBtn` is also a close button, which is why `RaceCarWelcomePop` gives it no click handler of
  // its own.
  return node.add(RaceCarWelcomePop, { ...parts, popNode: panel, closeBtnArray: [close, okBtn] }).node;
}, 'race-car');
