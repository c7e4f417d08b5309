/*
 * Builds the wall with its list and the note for an empty board, and gives `BoardPop` the function
 * `poster`, which it calls once for each entry. A poster's height comes from its contents: the
 * layout sizes the sheet, and the sheet passes its height on to the node that the list stacks.
 */
import { Align, Layout, Node, prefab } from '#engine';
import { button, closeButton, list, picture, ribbon, richText, tag, text, veil } from '#ui/kit';
import { texts } from '#ui/theme';
import { BoardItem } from './board-item';
import { BoardPop } from './board-pop';

/**
 * The sheet is 560 wide, which leaves 30 on either side of the words.
 */
const WRITING = 500;

/** A sheet that hangs a little askew on its pin, and is as long as its words. */
function poster(parent: Node): BoardItem {
  // Counted before the new node is added, so the first poster gets -1 and a coral pin, the second
  // 1 and a mint one, and so on in turn.
  const side = parent.children.length % 2 ? 1 : -1;
  const node = parent.addChild(new Node({ name: 'poster', width: 560 }));
  // Only the sheet is tilted. The node around it stays straight for the list.
  const sheet = picture(node, 'board/sheet', { name: 'sheet', width: 560, angle: side * 0.8 }).node;
  sheet.add(Layout, { flow: 'column', spacingY: 14, padding: [0, 40, 0, 40] });
  // Without this, the list would stack posters by a height that doesn't match their words.
  sheet.on('resize', () => {
    node.height = sheet.height;
  });
  const sp = picture(sheet, 'board/blank').node;
  picture(sp, side > 0 ? 'board/pin-mint' : 'board/pin-coral', { y: sp.height / 2 + 34 });
  const newTag = tag(sp, '新', 'coral', { x: sp.width / 2 - 12, y: sp.height / 2 - 4, angle: -12 }).node;
  const writing = { width: WRITING, wrap: true, align: 'left' } as const;
  const descTxt = richText(sheet, '', texts.body, writing);
  const detailTxt = richText(sheet, '', texts.note, writing);
  const subscribe = button(sheet, '订阅游戏活动提醒', { size: 'small', paint: 'sun', width: 340 });
  return node.add(BoardItem, { sp, descTxt, detailTxt, newTag, subscriptionBtn: subscribe.button });
}

/** A cork wall in a wooden frame. */
export default prefab(() => {
  const node = new Node('board-pop');
  const shade = veil(node);
  const panel = picture(node, 'board/wall', { name: 'panel', y: -20 }).node;
  const { content: listCon } = list(panel, 616, 972, { y: 6 });
  Object.assign(listCon.get(Layout)!, { spacingY: 36, padding: [0, 66, 0, 30] });

  const emptyTxt = picture(panel, 'board/sheet', { name: 'empty', width: 380, height: 180, y: 60, angle: 3 }).node;
  picture(emptyTxt, 'board/pin-coral', { y: 84 });
  text(emptyTxt, '当前没有公告', texts.body);

  ribbon(panel, '公告', { paint: 'sun' }).node.add(Align, { top: -52 });
  const close = closeButton(panel);
  // The negative distances let the cross stick out over the frame's corner.
  close.node.add(Align, { top: -36, right: -18 });
  node.add(BoardPop, { popNode: panel, closeBtnArray: [close], veil: shade, listCon, emptyTxt, itemPf: poster });
  return node;
}, 'board');
