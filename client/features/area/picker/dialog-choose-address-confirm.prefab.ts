/*
 * Builds the dialog that asks for a last confirmation of a home: a mibo on a hill, a ribbon for
 * the team's name, a warning and two buttons. The ribbon starts empty, and
 * `DialogChooseAddressConfirm` fills it when the dialog opens.
 */
import { prefab } from '#engine';
import { button, dialog, picture, ribbon, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { faded, texts } from '#ui/theme';
import { DialogChooseAddressConfirm } from './dialog-choose-address-confirm';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-choose-address-confirm', '确定吗?', 605, 740);
  const hill = picture(panel, 'area-picker/hill', { y: 140 }).node;
  const miboSpine = miboFigure(hill, { y: -90, scale: 0.62 });
  const team = ribbon(panel, '', { paint: 'sun', style: texts.heading, y: -20, width: 360, height: 96 });
  text(panel, '选择咪波队后无法更改！', texts.line, { y: -112 });
  text(panel, '(更改后次日生效)', faded(texts.note), { y: -160 });
  const cancel = button(panel, '取消', { paint: 'white', x: -135, y: -266, width: 240 });
  const confirm = button(panel, '确定', { x: 135, y: -266, width: 240 });
  // 取消 closes the dialog just as the cross does. 确定 isn't among the closing buttons, because its
  // own handler closes the dialog and then reports the choice.
  node.add(DialogChooseAddressConfirm, {
    popNode: panel,
    closeBtnArray: [close, cancel.button],
    provinceNameLabel: team.label,
    miboSpine,
    confirmBtn: confirm.button,
  });
  return node;
}, 'area-picker');
