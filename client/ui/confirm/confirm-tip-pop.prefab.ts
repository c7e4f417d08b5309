/*
 * Builds the `ConfirmTipPop` dialog; its title and buttons are translated when the factory runs,
 * not when the module loads.
 */
import { I18n } from '#core/text/i18n';
import { prefab } from '#engine';
import { ConfirmTipPop } from './confirm-tip-pop';
import { confirmViews } from './confirm-views';

export default prefab(() => {
  const say = (key: string) => I18n.instance.trans(key);
  const words = { title: say('common_hint'), ok: say('common_confirm'), cancel: say('common_cancel') };
  const { node, parts } = confirmViews('confirm-tip-pop', words);
  return node.add(ConfirmTipPop, parts).node;
});
