/*
 * Turns sections of rules into a scrolling dialog, and opens such dialogs from small buttons. The
 * dialog is built from its outer panel inwards, then each section adds its heading and one
 * numbered text to the list. The closing component is passed in as a class, so a caller can supply
 * its own subclass.
 */
import { release } from '#core/environment/release';
import type { NoData, ResStruct } from '#core/res-config';
import { escapeMarkup, Layout, type Node, type NodeFields } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog, UiDialogCloseable } from '#ui/dialog';
import { button, dialog, list, richText, tag, well } from '#ui/kit';
import { texts } from '#ui/theme';

/** Rules under their headings. */
export type Rules = readonly (readonly [heading: string, ...rules: string[]])[];

/** The end of a sentence: whom players ask about a payment. */
export const contact = (): string => `请联系客服${release.serviceMail && `：${escapeMarkup(release.serviceMail)}`}`;

export const OF_AGE = '未完成实名认证的玩家，以及未满8周岁的玩家';

/** A dialog with rules to scroll through. */
export function rulesView(
  name: string,
  title: string,
  height: number,
  rules: Rules,
  Kind: new () => UiDialogCloseable = UiDialogCloseable,
): Node {
  const { node, panel, close } = dialog(name, title, 660, height);
  // The well and the list shrink with the dialog: a height of 580 leaves 330 and 306.
  const page = list(well(panel, 590, height - 250, { y: 40 }), 570, height - 274);
  page.content.get(Layout)!.padding = 10;
  for (const [heading, ...lines] of rules) {
    if (heading) tag(page.content, heading, 'mint');
    // Numbering restarts at 1 in each section. The lines are joined as markup without escaping, so
    // text from elsewhere must be escaped first, as contact does.
    const words = lines.map((line, index) => `${index + 1}. ${line}`).join('<br/>');
    richText(page.content, words, texts.note, { width: 540, wrap: true, align: 'left' }).lineHeight = 42;
  }
  // The offset follows the height, so a dialog of 580 puts the button at -198.
  const sure = button(panel, '确定', { name: 'confirm', y: 92 - height / 2 }).button;
  return node.add(Kind, { popNode: panel, closeBtnArray: [close, sure] }).node;
}

/** A small button that opens a dialog with rules. */
export function ruleButton(parent: Node, words: string, res: ResStruct<NoData>, fields: NodeFields): void {
  // The caller's fields come last and so override these defaults.
  const made = button(parent, words, { name: 'rule', size: 'small', paint: 'white', width: 190, ...fields });
  made.button.onClick(() => openDialog(res), SECOND);
}
