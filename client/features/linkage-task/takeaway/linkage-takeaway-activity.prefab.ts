/*
 * Lays out the partner's dialog: a poster with the remaining time, two lines of text, and the
 * buttons for each stage of the event. The component gets the views by field name and decides in
 * init which of them show.
 */
import { Layout, Node, prefab } from '#engine';
import { joinButton } from '#live/panel/game-type-join-btn-tip';
import { GameTypeTimeCalc } from '#live/panel/game-type-time-calc';
import { button, dialog, picture, pill, text } from '#ui/kit';
import { swing } from '#ui/motion';
import { colours, texts } from '#ui/theme';
import { LinkageTakeawayActivity, LinkageTakeawayJoinBtn } from './linkage-takeaway-activity';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-takeaway-linkage-activity', '咪波外卖', 680, 980);
  const poster = picture(panel, 'takeaway/street', { y: 140 }).node;
  swing(picture(poster, 'takeaway/rider', { y: -62 }).node, 0.3, { y: -56 }, { y: -62 });
  text(poster, '大额红包送到啦', texts.sign, { y: 200 });
  const left = pill(poster, '', { x: -170, y: -268, width: 240, style: texts.note });
  const lines = panel.addChild(new Node({ name: 'lines', y: -226 }));
  lines.add(Layout, { flow: 'column', spacingY: 6 });
  text(lines, '常规关卡进度达50%，即可领取红包', texts.line);
  // Three buttons share this spot, and init leaves one of them active.
  const large = { size: 'large', y: -366 } as const;
  const join = joinButton(panel, { y: large.y });
  const parts = {
    time: left.node.add(GameTypeTimeCalc, { remainTimeLabel: left.label }),
    dateLabel: text(lines, '', { ...texts.body, colour: colours.night }),
    ruleBtn: button(poster, '规则', { size: 'small', paint: 'lilac', x: 210, y: -268 }).button,
    preBtn: button(panel, '敬请期待', { ...large, paint: 'lilac' }).button,
    joinBtn: join.node.add(LinkageTakeawayJoinBtn, join.parts).node,
    jumpBtn: button(panel, '前往领取', { ...large, paint: 'sun' }).button,
  };
  // The preview button is listed twice: as a close button, and among the parts so that init can
  // show or hide it.
  return node.add(LinkageTakeawayActivity, { popNode: panel, closeBtnArray: [close, parts.preBtn], ...parts }).node;
}, 'takeaway');
