/*
 * Builds the dialog for a game whose day is over, and hands its panel and its one visible button
 * to `DialogMapUpdate`.
 */
import { I18n } from '#core/text/i18n';
import { prefab } from '#engine';
import { button, dialog, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogMapUpdate } from './dialog-map-update';

export default prefab(() => {
  const say = (key: string) => I18n.instance.trans(key);
  const { node, panel, close } = dialog('dialog-map-update', say('map_update_title'), 605, 640);
  // This leaves `back` as the button to leave by, and that one runs `closeFun` before it closes
  // the dialog.
  close.node.active = false;
  picture(panel, 'hall/alarm', { y: 130 });
  text(panel, say('map_update_label1'), texts.body, { y: -40, width: 470, wrap: true });
  const back = button(panel, say('return_flock'), { size: 'large', width: 420, y: -194 });
  node.add(DialogMapUpdate, { popNode: panel, back: back.button });
  return node;
}, 'hall');
