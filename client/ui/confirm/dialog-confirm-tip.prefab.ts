import { Label, Node, prefab } from '#engine';
import { panel, text } from '#ui/kit';
import { colours } from '#ui/theme';
import { DialogConfirmTip } from './dialog-confirm-tip';

export default prefab(() => {
  const dialog = new Node('dialog-confirm-tip');
  const box = dialog.addChild(panel(600, 480));
  const title = box.addChild(text('提示', 44, colours.ink, { y: 170 }));
  const content = box.addChild(text('', 34, colours.ink, { y: 20 }));
  dialog.add(DialogConfirmTip, { titleLabel: title.get(Label)!, descLabel: content.get(Label)! });
  return dialog;
});
