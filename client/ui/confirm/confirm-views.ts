import { button, dialog, richText } from '#ui/kit';
import { texts } from '#ui/theme';

/** A text over two buttons, one above the other: the root, and the parts for its component. */
export function confirmViews(name: string, words: { title: string; ok: string; cancel: string }) {
  const { node, panel, title, close } = dialog(name, words.title, 605, 640);
  const content = richText(panel, '', texts.body, { y: 126, width: 500, height: 220, wrap: true, overflow: 'shrink' });
  const ok = button(panel, words.ok, { size: 'large', width: 420, y: -62 });
  const cancel = button(panel, words.cancel, { size: 'large', width: 420, y: -204, paint: 'white' });
  const closeBtnArray = [close, cancel.button];
  return { node, parts: { popNode: panel, closeBtnArray, title, content, ok, cancel, cross: close } };
}
