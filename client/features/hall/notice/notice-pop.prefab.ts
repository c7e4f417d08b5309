/*
 * Builds the notice's dialog: a board, a view for the pages, a text for when there are none, and
 * two arrows. The pages themselves are made later, when `NoticePop` calls `page` once for each
 * text of the notice.
 */
import { Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { dialog, picture, richText, text } from '#ui/kit';
import { pageView } from '#ui/list/page-view';
import { faded, texts } from '#ui/theme';
import { NoticePageItem } from './notice-page-item';
import { NoticePop } from './notice-pop';

const quiet = faded(texts.note);

function page(node: Node): NoticePageItem {
  const contentLabel = richText(node, '', texts.line, {
    y: 26,
    width: 460,
    height: 410,
    wrap: true,
    overflow: 'shrink',
  });
  // Anchored at its right end, so a longer date grows to the left and stays on the sheet.
  const dateLabel = text(node, '', quiet, { x: 235, y: -218, anchorX: 1 });
  return node.add(NoticePageItem, { contentLabel, dateLabel });
}

export default prefab(() => {
  const { node, panel, title, close } = dialog('notice-pop', '', 640, 880);
  // The dialog's own parts are already on the panel, so the board has to be moved behind them.
  picture(panel, 'notice/board', { name: 'board', y: 8 }).node.siblingIndex = 0;
  const area = panel.addChild(new Node({ name: 'sheet', y: -39, width: 520, height: 490 }));
  const arrow = (name: string, x: number) => picture(panel, `ui/step-${name}`, { name, x, y: -350 }).node.add(UiButton);
  node.add(NoticePop, {
    popNode: panel,
    closeBtnArray: [close],
    title,
    pageView: pageView(area, 520, 490, { marksBelow: 62 }),
    pageItemPrefab: page,
    noticeNoneLabel: text(area, '', faded(texts.body)),
    left: arrow('left', -230),
    right: arrow('right', 230),
  });
  return node;
}, 'notice');
