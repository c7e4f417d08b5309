import { type Dialog, dialog } from '#ui/kit';

/** A dialog for a long title, whose sign takes the room of the cross too. */
export function wideDialog(name: string, title: string, width: number, height: number): Omit<Dialog, 'close'> {
  const { close, ...parts } = dialog(name, title, width, height);
  close.node.destroy();
  const words = parts.title.node;
  const more = width - 60 - words.parent!.width;
  for (const node of [words, words.parent!]) node.width += more;
  return parts;
}
