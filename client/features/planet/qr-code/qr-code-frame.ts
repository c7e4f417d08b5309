import { Layout, Node } from '#engine';
import { dialog, picture } from '#ui/kit';

/** A dialog with the picture of a code on top and a row for buttons at its foot. It needs the atlas `planet-info`. */
export function qrCodeFrame(name: string, height: number) {
  const { node, panel, close } = dialog(name, '二维码', 640, height);
  picture(panel, 'planet-info/group', { y: height / 2 - 216 });
  const buttons = panel.addChild(new Node({ name: 'buttons', height: 92, y: 94 - height / 2 }));
  buttons.add(Layout, { spacingX: 20 });
  return { node, panel, close, buttons };
}
