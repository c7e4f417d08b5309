/*
 * Builds the shared layout of the yes-or-no dialogs.
 */
import { button, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { crate } from './frames';

/** A small crate with a question. The buttons in `closeBtnArray` say no. */
export function question(name: string, title: string, words: string, yes: string) {
  const { node, panel, close } = crate(name, title, 650, 430);
  const tipLabel = text(panel, words, texts.body, { name: 'tip', y: 56, width: 510, wrap: true });
  const no = button(panel, '取消', { paint: 'white', x: -140, y: -100, width: 240 }).button;
  const yesBtn = button(panel, yes, { name: 'yes-btn', x: 140, y: -100, width: 240 }).button;
  // `frame` can be spread straight into the fields of a closeable dialog; `yesBtn` stays apart,
  // since it does nothing until the caller gives it a click handler.
  return { node, tipLabel, yesBtn, frame: { popNode: panel, closeBtnArray: [close, no] } };
}
