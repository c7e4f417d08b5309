/*
 * Builds the whole node tree of a game once and hands its parts to the `MahjongPlayingStage` that
 * runs it. The tree waits at `OFF_SCREEN`; the stage sets x to 0 for a game and moves it back
 * afterwards. Shared data comes first, because the seats need it, then the parts, and the stage
 * last. Game logic reaches the views only through the fields passed here.
 */
import { Node, TouchBlocker } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { button, picture, ribbon, text } from '#ui/kit';
import { swing } from '#ui/motion';
import { texts } from '#ui/theme';
import { pengHuBubble } from './chat/peng-hu-bubble';
import { quickChat } from './chat/quick-chat';
import { buttonsView } from './controls/buttons';
import { plateView } from './controls/plate';
import { grooveView } from './hand/groove-view';
import { TABLE_Y } from './pavilion';
import { PendingSteps } from './pending-steps';
import { MahjongPlayingData, TableRelativeSeatPosE } from './playing-data';
import { MahjongPlayingStage, OFF_SCREEN } from './playing-stage';
import { seatView } from './seat/seat-view';
import { Seats } from './seat/seats';
import { MahjongPlayingLocalServer } from './simulation/local-server';

/**
 * The hand and the cover of `autoPlayCover` both take their height from this, so they move
 * together.
 */
const HAND_Y = -548;
const { self, right, oppsite, left } = TableRelativeSeatPosE;

/**
 * All that lies on the table of the `pavilion`, off the screen until a game begins. `parent` lies in the middle of the
 * screen, and its prefab needs the atlas `mahjong-table`.
 */
export function playingStage(parent: Node): MahjongPlayingStage {
  const node = new Node({ name: 'playing-stage', x: OFF_SCREEN });
  // The hand has zIndex 2 and the cover 4, so the order from the bottom is felt, table, hand,
  // overlay, cover.
  const layer = (name: string, zIndex: number) => node.addChild(new Node({ name, y: TABLE_Y, zIndex }));
  const [felt, tableNode, overlay] = [layer('felt', 0), layer('table', 1), layer('overlay', 3)];
  const dataMgr = node.add(MahjongPlayingData, { headAtlas: node.add(HeadAtlasDialogBase) });

  const curDiscardArrowNode = tableNode.addChild(new Node({ name: 'arrow', zIndex: 3, active: false }));
  // The picture bobs inside the arrow node, so the node itself can be moved without disturbing the
  // swing.
  swing(picture(curDiscardArrowNode, 'mahjong/arrow', { y: 42 }).node, 0.3, { y: 52 }, { y: 42 });

  const parts = {
    dataMgr,
    tableNode,
    curDiscardArrowNode,
    pending: node.add(PendingSteps),
    seats: new Seats([self, right, oppsite, left].map((place) => seatView(tableNode, overlay, place, dataMgr))),
    groove: grooveView(node, { y: HAND_Y, zIndex: 2 }),
    plateComp: plateView(felt, overlay),
    quickChatComp: quickChat(overlay, { x: 270, y: -258 }, { x: 86, y: -140 }),
    optionsBtnsComp: buttonsView(overlay),
    pengHuBubble: pengHuBubble(overlay),
    gameOverTipNode: drawnGameTip(overlay),
  };
  const localServer = node.addChild(new Node('local-server')).add(MahjongPlayingLocalServer);
  // The stage's `onLoad` reads `parts`, `localServer` and `cancelRobotBtn`, so they are passed as
  // it is added, before the tree joins `parent`.
  const stage = node.add(MahjongPlayingStage, { parts, localServer, ...autoPlayCover(node) });
  parent.addChild(node);
  return stage;
}

/**
 * Starts inactive. Its zIndex of 100 counts among the children of the overlay.
 */
function drawnGameTip(parent: Node): Node {
  const node = parent.addChild(new Node({ name: 'game-over-tip', zIndex: 100, active: false }));
  const band = picture(node, 'ui/panel', { name: 'content-bg', width: 520, height: 190 }).node;
  ribbon(band, '平局', { y: 88, width: 280 });
  text(band, '所有牌已抓完', texts.heading, { y: -16 });
  return node;
}

/**
 * The result is spread into the stage, so its keys must match the stage's field names. The button
 * is a child of the cover and goes away with it.
 */
function autoPlayCover(parent: Node) {
  const robotNode = parent.addChild(
    new Node({ name: 'robot', y: HAND_Y + 6, width: 712, height: 248, zIndex: 4, active: false }),
  );
  robotNode.add(TouchBlocker);
  picture(robotNode, 'ui/toast', { width: 712, height: 248, opacity: 150 });
  return { robotNode, cancelRobotBtn: button(robotNode, '取消托管', { paint: 'sun', width: 300 }).button };
}
