import { assets, type Node, type NodeFields, Sprite } from '#engine';
import { type Dialog, dialog, picture, text } from '#ui/kit';
import { swing } from '#ui/motion';
import { texts } from '#ui/theme';
import { iconPath, ZodiacIcons } from './zodiac-icons';

/** A dialog as a window of red lattice and rice paper, with cut banners beside its title. It needs the atlas `zodiac`. */
export function paperDialog(name: string, title: string, width: number, height: number): Dialog {
  const made = dialog(name, title, width, height);
  made.panel.get(Sprite)!.picture = assets.picture('zodiac/window');
  made.title.node.parent!.get(Sprite)!.picture = assets.picture('ui/ribbon-sun');
  for (const side of [-1, 1]) {
    const place = { x: side * (width / 2 - 98), y: height / 2 - 26, anchorY: 1 };
    const banner = picture(made.panel, 'zodiac/banner', { name: 'banner', ...place }).node;
    banner.siblingIndex = 0;
    swing(banner, 1.6, { angle: 3 * side }, { angle: -3 * side });
  }
  return made;
}

/** A camp's big picture, with its name on a seal. */
export function campSign(parent: Node, fields: NodeFields) {
  const iconSp = picture(parent, iconPath('big', 1), { name: 'sign', ...fields });
  const seal = picture(iconSp.node, 'zodiac/seal', { y: -186 }).node;
  return { iconSp, iconSf: iconSp.node.add(ZodiacIcons), nameTxt: text(seal, '', texts.title, { y: 2 }) };
}
