/*
 * Builds the game's whole screen in layers: the street at the back, the sliding panels in front of
 * it and a touch mask on top. `FennixGame` receives the parts and moves the player between them.
 * Only the start panel is visible at first. The board is built hidden, and the lesson panels are
 * made on request.
 */
import { Layout, Node, prefab, TouchBlocker } from '#engine';
import { iconButton, picture, tag, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { BetweenCovers } from '#ui/screen/between-covers';
import { BgAdapter } from '#ui/screen/bg-adapter';
import { FrameRate } from '#ui/screen/frame-rate';
import { startOnMat } from '#ui/start-price';
import { texts } from '#ui/theme';
import { guideBoard, playPanel } from './board/board-views';
import { FennixGame } from './fennix-game';
import { lantern, lessonWords, priced, signboard, timePlate } from './stall-views';
import { StartPanel } from './start-panel';

function street(parent: Node): void {
  const node = parent.addChild(new Node('street'));
  node.add(BgAdapter);
  // Sky and ground fade out at their edges, which have to lie outside the screen.
  const horizon = { y: -40, width: 1000 };
  picture(node, 'fennix-market/sky', { ...horizon, anchorY: 0, height: 870 });
  picture(node, 'fennix-market/stars', { y: 600 });
  // With an `anchorY` of 1 the ground hangs down from its y, while the sky stands on the horizon.
  // The ground begins 12 higher, at -28, so the two overlap where they meet.
  picture(node, 'fennix-market/ground', { ...horizon, y: horizon.y + 12, anchorY: 1, height: 800 });
  picture(node, 'fennix-market/paving', { y: horizon.y, anchorY: 1, height: 776 });
  picture(node, 'fennix-market/houses', { y: horizon.y - 4, anchorY: 0 });
  picture(node, 'fennix-market/garland', { y: 716 });
}

function startPanel(parent: Node) {
  const node = parent.addChild(new Node('stall'));
  // The stall, the mibo, the lanterns, the sign and the clock are all placed from this height and
  // move with it. The start button, the free-time tag and the row of round buttons have heights of
  // their own.
  const foot = -250;
  picture(node, 'fennix/glow', { y: foot - 60, width: 900, height: 320, opacity: 80 });
  picture(node, 'fennix-market/stall', { y: foot - 4, anchorY: 0 });
  const mibo = miboFigure(node, { y: foot + 190, scale: 1.08 });
  // Added after the mibo so that it is drawn in front, and the mibo appears to sit behind the
  // counter.
  picture(node, 'fennix-market/counter', { y: foot - 26, anchorY: 0 });
  for (const x of [-312, 312]) lantern(node, { x, y: foot + 520, scale: 0.9 });
  signboard(node, '大胃王挑战', { y: foot + 700, width: 480, height: 146 }, texts.sign);
  text(node, '距本轮结算', texts.label, { y: foot + 132 });
  const row = node.addChild(new Node({ name: 'ways', y: -560 }));
  row.add(Layout, { flow: 'row', spacingX: 110 });
  const panel = node.add(StartPanel, {
    mibo,
    timeTxt: timePlate(node, 260, { y: foot + 80 }),
    playBtn: priced(startOnMat(node, '开始游戏', -396)),
    freeTimeTxt: tag(node, '', 'sun', { name: 'free-time', y: -320 }).label,
    helpBtn: iconButton(row, 'help', '玩法规则介绍', { name: 'help', paint: 'lilac' }).button,
    raceBtn: iconButton(row, 'race', '当前赛况', { name: 'room' }).button,
    rankBtn: iconButton(row, 'rank', '好友排行', { name: 'friends', paint: 'mint' }).button,
  });
  // The exit button is a child of the stall, so it slides away with the start panel. It is
  // returned separately because `FennixGame` handles its clicks, not `StartPanel`.
  return { panel, exit: iconButton(node, 'back', '', { name: 'exit', paint: 'coral', x: -312, y: 576 }).button };
}

export default prefab(
  () => {
    const node = new Node('fennix');
    street(node);
    const panels = node.addChild(new Node('panels'));
    panels.add(BetweenCovers);
    const { panel, exit } = startPanel(panels);
    const boardBox = playPanel(panels, { active: false });
    // Belongs to the container and not to one panel, so it stays in place while they slide. The
    // `zIndex` keeps it above the lesson panels, which are added later.
    const setupBtn = iconButton(panels, 'settings', '', { name: 'settings', x: 312, y: 576, zIndex: 1 }).button;
    // Comes after the street and the panels, so it lies over both, and it is made far larger than
    // the screen. It blocks nothing until `FennixGame` activates it.
    const maskNode = node.addChild(new Node({ name: 'mask', width: 4000, height: 4000, active: false }));
    maskNode.add(TouchBlocker);
    node.add(FrameRate);
    return node.add(FennixGame, {
      startBox: panel,
      exitBtn: exit,
      // Only newcomers need the lessons, so a panel is built when it is asked for. `FennixGame`
      // destroys each one after it has slid out.
      guideBoard: (level) => guideBoard(panels, lessonWords[level], { active: false }),
      boardBox,
      setupBtn,
      maskNode,
    }).node;
  },
  'fennix',
  'fennix-market',
);
