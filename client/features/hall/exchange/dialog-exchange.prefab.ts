/*
 * Lays out the dialog for codes and hands its input and button to `DialogExchange`, which does the
 * rest.
 */
import { prefab } from '#engine';
import { EditBoxCtrl } from '#ui/edit-box-ctrl';
import { button, dialog, input, picture } from '#ui/kit';
import { DialogExchange } from './dialog-exchange';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-exchange', '兑换码', 620, 690);
  picture(panel, 'exchange/surprise', { y: 130 });
  const ticket = picture(panel, 'exchange/ticket', { name: 'ticket', y: -76 }).node;
  // The input hangs on the ticket, so its position counts from the ticket's centre and it moves
  // along with the picture.
  const inputTxt = input(ticket, '请输入兑换码', { width: 372, x: 40, y: 3 });
  const inputCtrl = inputTxt.node.add(EditBoxCtrl, { inputTxt });
  const { button: exchangeBtn } = button(panel, '兑换', { y: -234, width: 320 });
  node.add(DialogExchange, { popNode: panel, closeBtnArray: [close], inputCtrl, exchangeBtn });
  return node;
}, 'exchange');
