import { Node, type NodeFields } from '#engine';
import { type Button, button, type Dialog, dialog, picture, text } from '#ui/kit';
import { swing } from '#ui/motion';
import { texts } from '#ui/theme';

/** The atlas that parcels need. */
export const PARCEL = 'host-gifts';

interface Parcel extends Dialog {
  /** The dialog's only button. */
  go: Button;
  /** The parent of the prize, which stands on a cushion. A mibo's feet are at 0. */
  cushion: Node;
}

interface Wrapping {
  title: string;
  /** What the little phone shows. */
  phone: 'sidebar' | 'feed' | 'follow' | 'record' | 'friends';
  words: string;
  action: string;
}

/** A wrapped gift: a little phone shows where to tap, and an arrow leads from it to the prize. */
export function parcel(name: string, { title, phone, words, action }: Wrapping): Parcel {
  const parts = dialog(name, title, 660, 860);
  const paper = picture(parts.panel, 'host-gifts/paper', { name: 'paper', y: 110, width: 600, height: 460 }).node;
  picture(paper, `host-gifts/phone-${phone}`, { x: -170, y: -6 });
  swing(picture(paper, 'host-gifts/arrow', { x: -24, y: -90 }).node, 0.5, { x: -14 }, { x: -26 });
  picture(paper, 'host-gifts/glow', { x: 150, y: -10 });
  picture(paper, 'host-gifts/cushion', { x: 150, y: -140 });
  picture(parts.panel, 'host-gifts/bow', { x: -284, y: 372, angle: 24 });
  const cushion = paper.addChild(new Node({ name: 'prize', x: 150, y: -122 }));
  text(parts.panel, words, texts.line, {
    name: 'words',
    y: -196,
    width: 580,
    height: 130,
    wrap: true,
    overflow: 'shrink',
  });
  return { ...parts, cushion, go: button(parts.panel, action, { name: 'go', size: 'large', y: -326 }) };
}

/** Puts the picture of a prize on the cushion. */
export const onCushion = (cushion: Node, name: string, fields?: NodeFields): Node =>
  picture(cushion, `host-gifts/${name}`, { anchorY: 0, ...fields }).node;
