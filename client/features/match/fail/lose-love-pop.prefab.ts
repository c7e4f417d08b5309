/*
 * Builds the dialog that asks whether to leave a running game: a title, the mascot, a line of text
 * and two buttons side by side. The finished parts go to `LoseLovePop`, which arranges them for
 * the occasion and acts on the button for giving up.
 */
import { I18n } from '#core/text/i18n';
import { prefab } from '#engine';
import { button, dialog, richText } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { LoseLovePop } from './lose-love-pop';

export default prefab(() => {
  const { instance } = I18n;
  const { node, panel, close, veil } = dialog('lose-love-pop', instance.trans('lose_love_title'), 605, 640);
  const mibo = miboFigure(panel, { y: -36, scale: 0.95 });
  const line = { name: 'reminder', y: -92, width: 540, height: 50, overflow: 'shrink' } as const;
  const reminder = richText(panel, instance.trans('lose_love_text1'), texts.line, line).node;
  const place = { y: -196, width: 250 };
  const giveUpBtn = button(panel, instance.trans('give_up_challenge'), { ...place, paint: 'white', x: -138 });
  const stay = button(panel, instance.trans('try_again'), { ...place, x: 138 });
  // The button for staying is listed as a close button beside the dialog's own, so it needs no
  // handler here.
  node.add(LoseLovePop, {
    popNode: panel,
    closeBtnArray: [close, stay.button],
    ...{ veil, mibo, reminder, giveUpBtn },
  });
  return node;
});
