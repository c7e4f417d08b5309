import { type Dialog, dialog } from '#ui/kit';

/** A dialog without a cross, so that its sign has room for a long title. */
export function wideDialog(name: string, title: string, width: number, height: number): Omit<Dialog, 'close'> {
  const { close, ...parts } = dialog(name, title, width, height);
  close.node.destroy();
  const words = parts.title.node;
  const more = width - 60 - words.parent!.width;
  for (const node of [words, words.parent!]) node.width += more;
  return parts;
}
