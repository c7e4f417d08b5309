/*
 * Builds the tree of the dinner dialog and hands its parts to `DialogPreNewYearMain`, which fills
 * them with the player's data. Until then the labels read zero, and the go buttons and the
 * invitation tag stay hidden; the dialog's `fillRows` turns them on. The dialog finds a row by its
 * position, so the order of `TASKS` has to match the task ids and the order of its handlers. The
 * steam and the strip of logos move by themselves from the start.
 */
import { Mask, Node, prefab, tween } from '#engine';
import { button, caption, dialog, iconButton, picture, progress, row, tag, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { faded, texts } from '#ui/theme';
import { DialogPreNewYearMain, type TaskRow } from './dialog-pre-new-year-main';

const TASKS = ['预约直播任务', '邀请3名好友进入游戏', '常规关卡进度达80%'];
const SHOPS = 14;
const LOGO = 84;

/** The family sits behind the table, and steam rises from its pot. */
function table(panel: Node): void {
  const room = picture(panel, 'dinner/room', { y: 318 }).node;
  const family: [number | 'own', x: number, y: number][] = [
    [2604, -196, -92],
    [156, 196, -92],
    ['own', 0, -48],
  ];
  for (const [costume, x, y] of family) miboFigure(room, { x, y, scale: 0.62 }).wear(costume);
  // Added after the figures, so that it covers them from the front.
  picture(room, 'dinner/table', { y: -92 });
  for (const [turn, x] of [-46, 46].entries()) {
    const steam = picture(room, 'dinner/steam', { x, opacity: 0 }).node;
    // One rise takes 2 seconds, and the second steam starts 1 second later, half a rise behind the
    // first. The opacity is 0 at both ends, so the jump back to -48 can't be seen.
    const rise = tween(steam).set({ y: -48 }).to(0.8, { y: -24, opacity: 220 }).to(1.2, { y: 14, opacity: 0 });
    tween(steam).delay(turn).forever(rise).start();
  }
}

function taskRow(panel: Node, words: string, index: number): TaskRow {
  const node = row(panel, 600, 112, { name: `task-${index + 1}`, y: -62 - 120 * index });
  const content = node.addChild(new Node('node'));
  picture(content, `dinner/task-${index + 1}`, { x: -246 });
  text(content, words, texts.note, { x: -196, y: 24, anchorX: 0 });
  return {
    content,
    // Not in `content`, because a full bar that fades would look empty.
    progressBar: progress(node, { x: -72, y: -20, width: 250 }),
    progressLabel: text(node, '0/1', texts.note, { x: 118, y: -20 }),
    go: button(node, '前往', { name: 'go', size: 'small', paint: 'sun', width: 132, x: 220, active: false }),
  };
}

function sponsors(panel: Node): void {
  text(panel, '提供奖品的品牌方', faded(texts.mark), { y: -392 });
  const window = panel.addChild(new Node({ name: 'sponsors', y: -452, width: 600, height: 80 }));
  window.add(Mask);
  const strip = window.addChild(new Node('strip'));
  // The 8 extra logos repeat the first ones, so that the loop has no seam. After a move of 14 * 84
  // = 1176, logo 14 stands at -300, where logo 0 began, and logo 21 at 288 still fills the right
  // end of the 600 wide window.
  for (let at = 0; at < SHOPS + 8; at++) picture(strip, `dinner/shop-${at % SHOPS}`, { x: at * LOGO - 300 });
  tween(strip)
    .forever(
      tween(strip)
        .set({ x: 0 })
        .to(24, { x: -SHOPS * LOGO }),
    )
    .start();
}

export default prefab(() => {
  const { node, panel, close } = dialog('preNewYear-main', '咪波年夜饭', 670, 1100);
  table(panel);
  const scratch = button(panel, '抽奖', { name: 'scratch', size: 'large', width: 300, y: 132 });
  const count = picture(scratch.node, 'ui/dot', { x: 130, y: 46, scale: 1.3 }).node;
  text(panel, '获取途径', texts.line, { x: -296, y: 26, anchorX: 0 });
  text(panel, '任务详情', faded(texts.mark), { x: 296, y: 24, anchorX: 1 });
  const rows = TASKS.map((words, index) => taskRow(panel, words, index));
  sponsors(panel);
  const myPrize = iconButton(panel, 'gift', '', { name: 'my-prizes', x: 238, y: 136, scale: 0.8 });
  caption(panel, '我的奖品', { x: 238, y: 82 });
  const help = iconButton(panel, 'help', '', { name: 'help', paint: 'lilac', x: -238, y: 136, scale: 0.8 });
  caption(panel, '活动规则', { x: -238, y: 82 });
  // The tag is a child of the second row's bar, because the dialog places it in that bar's own
  // coordinates: with a width of 250 it runs from -125 to 125.
  return node.add(DialogPreNewYearMain, {
    popNode: panel,
    closeBtnArray: [close],
    scratchBtn: scratch.button,
    scatchNumLabel: text(count, '0', texts.amount),
    myPrizeBtn: myPrize.button,
    helpBtn: help.button,
    rows,
    shareProgress: tag(rows[1]!.progressBar.node, '0名', 'coral', { active: false }),
  }).node;
}, 'dinner');
