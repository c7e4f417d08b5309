/*
 * Builds the dialog that offers a prop or a relive, and wires its nodes into `GetPropPop`. Most
 * texts start empty, because `init` fills them in for each offer.
 */
import { I18n } from '#core/text/i18n';
import { Node, prefab } from '#engine';
import { NotAdLabel } from '#ui/ad-marks';
import { button, dialog, text, textButton } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { Place } from '#ui/place';
import { faded, texts } from '#ui/theme';
import { GetPropPop } from './get-prop-pop';

export default prefab(() => {
  const { node, panel, title: titleLabel, close, veil } = dialog('get-prop-pop', '', 605, 700);
  const demo = panel.addChild(new Node({ name: 'demo', y: -6, scale: 1.16 })).add(Spine);
  const descLabel = text(panel, '', texts.line, { name: 'desc', y: -62, width: 540, wrap: true });
  const leftLabel = text(panel, '', faded(texts.note), { name: 'left', y: -120 });
  const claimBtn = button(panel, '', { name: 'claim', size: 'large', y: -204 });
  const claimWords = claimBtn.label.node;
  claimWords.x = 30;
  const claimIcon = claimBtn.node.addChild(new Node({ name: 'icon', width: 68, height: 68, y: 4 }));
  // The words come later and differ in width, so the icon follows their left edge. With `x` 30, a
  // width of 200 puts it at 30 - 100 - 46 = -116, while a width of 100 gives -66 and stops at -90.
  claimWords.on('resize', () => {
    claimIcon.x = Math.min(-90, claimWords.x - claimWords.width / 2 - 46);
  });
  const note = faded(texts.note);
  const hint = text(panel, '(观看视频广告获得道具)', note, { name: 'hint', y: -292 });
  hint.node.add(NotAdLabel, { label: hint });
  // `follow` sets its height: -405, or -447 while the pay box is shown.
  const refuseBtn = textButton(panel, I18n.instance.trans('no_thanks'), { name: 'refuse' });
  const host = node.add(GetPropPop, {
    popNode: panel,
    closeBtnArray: [close],
    ...{ veil, titleLabel, descLabel, leftLabel, demo, claimBtn, claimIcon, hint, refuseBtn },
  });
  panel
    .addChild(new Node({ name: 'pay', y: -356 }))
    .add(Place<'pay/ad-free-module'>, { at: 'pay/ad-free-module', host });
  return node;
});
