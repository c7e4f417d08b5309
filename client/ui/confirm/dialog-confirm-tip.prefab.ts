import { prefab } from '#engine';
import { dialog, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogConfirmTip } from './dialog-confirm-tip';

export default prefab(() => {
  const { node, panel, title } = dialog('dialog-confirm-tip', '提示', 600, 480);
  const content = text(panel, '', texts.body, { y: 20 });
  node.add(DialogConfirmTip, { titleLabel: title, descLabel: content });
  return node;
});
