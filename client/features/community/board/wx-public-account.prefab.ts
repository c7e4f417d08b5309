/*
 * Shows the steps in a dialog of their own. It only has to open and close, so the general
 * closeable dialog serves without a subclass.
 */
import { prefab } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { dialog } from '#ui/kit';
import { publicAccountSteps } from './public-account';

/** `WxPublicAccount`: how to follow the maker's public account. */
export default prefab(() => {
  const { node, panel, close, veil } = dialog('wx-public-account', '关注公众号', 640, 780);
  publicAccountSteps(panel, -20);
  return node.add(UiDialogCloseable<object>, { popNode: panel, closeBtnArray: [close], veil }).node;
}, 'community');
