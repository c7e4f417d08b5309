/*
 * Lays out the dialog for a banned account and leaves its texts empty, for LoginErrPop to fill in.
 */
import { prefab } from '#engine';
import { button, dialog, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { LoginErrPop } from './login-err-pop';

export default prefab(() => {
  const { node, panel, title, close } = dialog('login-err-pop', '', 605, 640);
  // Without the close button that dialog() brings, the player is left with ok, which ends the
  // game.
  close.node.destroy();
  picture(panel, 'confirm/mibo', { y: 140 });
  const description = text(panel, '', texts.line, { y: -30, width: 500, height: 120, wrap: true, overflow: 'shrink' });
  const uid = text(panel, '', texts.note, { y: -98 });
  const ok = button(panel, '', { size: 'large', width: 420, y: -210 });
  node.add(LoginErrPop, { popNode: panel, title, description, uid, ok });
  return node;
}, 'confirm');
