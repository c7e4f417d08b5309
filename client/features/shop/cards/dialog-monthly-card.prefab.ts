/*
 * Puts both cards, a button to their terms and the loading cover into one dialog. The tickets are
 * centred around 28, at 160 and -104, and `cards` names them as `DialogMonthlyCard` expects its
 * fields.
 */
import { ResConfig } from '#core/res-config';
import { prefab } from '#engine';
import { dialog } from '#ui/kit';
import { loadCover } from '../load-cover';
import { ruleButton } from '../rules-view';
import { DialogMonthlyCard } from './dialog-monthly-card';
import { cards } from './monthly-card-item';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-monthly-card', '咪波咪波会员', 680, 750);
  ruleButton(panel, '订阅须知', ResConfig.dialogMonthlyCardRule, { y: -292 });
  const parts = { ...cards(panel, 28), load: loadCover(node) };
  return node.add(DialogMonthlyCard, { popNode: panel, closeBtnArray: [close], ...parts }).node;
}, 'tickets');
