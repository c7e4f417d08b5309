import { button, dialog, text, textButton, well } from '#ui/kit';
import { texts } from '#ui/theme';

/** A dialog that offers to make up for a missed day. The caller puts a picture into `window`, and the price on `ok`. */
export function makeUpView(name: string, line: string, okWords: string) {
  const { node, panel, close } = dialog(name, '补签', 605, 640);
  const window = well(panel, 500, 270, { y: 100 });
  text(panel, line, texts.line, { y: -92 });
  const ok = button(panel, okWords, { name: 'make-up', size: 'large', width: 360, y: -208 });
  const refuse = textButton(panel, '不，谢谢', { y: -390 }).button;
  return { node, window, ok, parts: { popNode: panel, closeBtnArray: [close, refuse], btn: ok.button } };
}
