/*
 * Turns a table of headings and words into a dialog whose pages and dots exist from the start, and
 * returns them as the fields that PagedPop expects. PagedPop later only switches these nodes on
 * and off, so both arrays must keep the same order and length.
 */
import { Layout, Node } from '#engine';
import { UiButton } from '#ui/dialog';
import { dialog, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';

type HelpPage = readonly [heading: string, words: string];

/** A dialog of pages. Their pictures are `folder/1`, `folder/2` and so on. */
export function pagedDialog(name: string, title: string, folder: string, pages: readonly HelpPage[]) {
  const { node, panel, close, veil } = dialog(name, title, 640, 900);
  const contentArray = pages.map(([heading, words], index) => {
    // Pages start inactive, and the init of PagedPop then shows the first.
    const page = panel.addChild(new Node({ name: `content${index + 1}`, active: false }));
    picture(page, `${folder}/${index + 1}`, { y: 140 });
    text(page, heading, texts.heading, { y: -130 });
    text(page, words, { ...texts.note, size: 30 }, { y: -170, anchorY: 1, width: 540, wrap: true }).lineHeight = 42;
    return page;
  });
  const pointContainer = panel.addChild(new Node({ name: 'dots', y: -362 }));
  pointContainer.add(Layout, { flow: 'row', spacingX: 12 });
  // The inner picture is the mark, a child of its dot. WorldHelpPop relies on this when it removes
  // a dot through the parent of its mark.
  const pointArray = pages.map(() => picture(picture(pointContainer, `${folder}/dot`).node, `${folder}/mark`).node);
  const arrow = (label: string, side: string, x: number) =>
    picture(panel, `ui/step-${side}`, { name: label, x, y: -362 }).node.add(UiButton);
  const arrows = { arrowBtn1: arrow('previous', 'left', -236), arrowBtn2: arrow('next', 'right', 236) };
  return { node, veil, parts: { popNode: panel, closeBtnArray: [close], contentArray, pointArray, ...arrows } };
}
