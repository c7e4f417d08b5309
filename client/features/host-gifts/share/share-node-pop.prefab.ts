/*
 * Lays out the share dialog and hands its parts to `ShareNodePop`, which fills in the texts and
 * the picture according to the page and the platform.
 */
import { I18n } from '#core/text/i18n';
import { prefab } from '#engine';
import { button, dialog, picture, text, textButton } from '#ui/kit';
import { texts } from '#ui/theme';
import { ShareNodePop } from './share-node-pop';

export default prefab(() => {
  const { node, panel, title, close, veil } = dialog('share-node-pop', '', 620, 660);
  // A second way out below the panel, which closes the dialog just like the cross.
  const exit = textButton(panel, I18n.instance.trans('no_thanks'), { y: -390 }).button;
  return node.add(ShareNodePop, {
    popNode: panel,
    closeBtnArray: [close, exit],
    veil,
    title,
    shareSprite: picture(panel, 'share-pop/share', { y: 120 }),
    words: text(panel, '', texts.line, { y: -76, width: 520, wrap: true }),
    shareBtn: button(panel, '', { size: 'large', y: -222 }),
  }).node;
}, 'share-pop');
