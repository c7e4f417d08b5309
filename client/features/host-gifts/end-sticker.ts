import { Align, Node } from '#engine';
import { type StickerLook, sticker } from '#live/entrance/sticker';
import type { UiButton } from '#ui/dialog';

/** A sticker in the lower right corner of the fail or the win dialog. Its `body` is hidden until the buttons come. */
export function endSticker(look: StickerLook): { node: Node; body: Node; button: UiButton } {
  const { node: body, mainBtn } = sticker(look);
  const node = new Node({ name: 'corner', width: body.width, height: body.height });
  node.add(Align, { to: 'screen', right: 24, bottom: 24 });
  node.addChild(body).active = false;
  return { node, body, button: mainBtn };
}
