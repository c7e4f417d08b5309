/*
 * Builds the node tree of the result dialog: a veil, a scroll that unrolls, four player rows and
 * two buttons at the foot. It holds no game data. Labels start empty and marks start hidden, and
 * the component fields given here are what DialogMahjongResult and its row items later fill, show
 * and animate. Positions are fixed numbers counted down from TOP, so the scroll and the rows have
 * to be changed together.
 */
import { Layout, Node, prefab, tween } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { button, closeButton, counter, icon, picture, ribbon, row, tag, text, veil } from '#ui/kit';
import { hug } from '#ui/kit/hug';
import { miboFigure } from '#ui/mascot/figure';
import { speechBubble } from '#ui/speech-bubble';
import { colours, texts } from '#ui/theme';
import { coinDisplay } from '../scene/coin-display';
import { quickChat } from '../table/chat/quick-chat';
import { resultEffect } from '../table/seat/figure';
import { DialogMahjongResult } from './dialog-mahjong-result';
import { DialogMahjongResultPlayerItem } from './player-item';

const TOP = 500;
const PAPER = 930;
/**
 * A row's ground is 6 shorter than this, which leaves a gap between neighbours. Four rows take 840
 * of the paper's 930.
 */
const PITCH = 210;
/** Where a row's tiles and words begin. */
const LEFT = -166;

/**
 * Makes an empty line that grows to the right from LEFT. The row item fills it with tiles, then
 * runs its Layout once and switches it off.
 */
function tileLine(parent: Node, name: string, y: number): Node {
  const node = parent.addChild(new Node({ name, x: LEFT, y, anchorX: 0 }));
  node.add(Layout, { spacingX: 3 });
  return node;
}

function nickname(parent: Node) {
  const node = parent.addChild(new Node({ name: 'nickname', x: LEFT + 58, y: 66 }));
  // The row item finds this picture by the name 'plate' to tint it on the player's own row, so the
  // name has to stay.
  const plate = picture(node, 'ui/caption', { name: 'plate', anchorX: 0 }).node;
  const label = text(node, '', texts.mark, { x: 16, anchorX: 0 });
  hug(plate, label, 16);
  return { node, label };
}

function playerRow(parent: Node, y: number): DialogMahjongResultPlayerItem {
  // No x is given, because playShowAni slides the row to x 0 whatever was set here.
  const node = parent.addChild(new Node({ name: 'player', y }));
  const bgNode = row(node, 644, PITCH - 6);
  const stand = node.addChild(new Node({ name: 'stand', x: -244, y: -62 }));
  const miboEffect = resultEffect(stand);
  picture(stand, 'mahjong/cushion');
  // Coin and amount share this node so that they can fade in as one.
  const gold = node.addChild(new Node({ name: 'gold', x: 220, y: 66 }));
  // Hidden until the row item stamps it on a winner's row. The word is its child and so scales and
  // fades with it.
  const seal = picture(node, 'mahjong-room/seal', {
    name: 'seal',
    width: 92,
    height: 92,
    x: 106,
    y: 30,
    angle: -12,
    zIndex: 1,
    active: false,
  }).node;
  // Both marks stand at x 256. They can't collide, because a row belongs to a winner or to the
  // discarder, never to both.
  const mark = (words: string, paint: 'coral' | 'sun', x: number) =>
    tag(node, words, paint, { x, y: 12, active: false }).node;
  return node.add(DialogMahjongResultPlayerItem, {
    bgNode,
    miboEffect,
    miboSpine: miboFigure(stand, { scale: 0.46 }),
    miboTouchZoon: stand.addChild(new Node({ name: 'card', width: 120, height: 140, y: 56 })).add(UiButton),
    headNode: avatar(node, 52, { x: LEFT + 26, y: 66 }),
    nickname: nickname(node),
    accumulateLabel: text(node, '', texts.note, { x: LEFT + 4, y: 12, anchorX: 0, active: false }),
    goldAniNode: icon(gold, 'coin', 44, { x: -34 }).node,
    winGoldLabel: text(gold, '', { ...texts.tab, size: 36 }, { name: 'amount', x: -6, anchorX: 0 }),
    handContainerNode: tileLine(node, 'hand', 9),
    pengContainerNode: tileLine(node, 'triples', -53),
    winFlagNode: seal,
    winTagNode: text(seal, '赢', { size: 54, colour: colours.cream }).node,
    zimoTipNode: mark('自摸', 'sun', 256),
    dianPaoTipNode: mark('点炮', 'coral', 256),
    exitTagNode: tag(node, '已离开', 'lilac', { x: -244, y: -72, active: false }).node,
    kickBtn: closeButton(node, { name: 'kick', x: 330, y: 92, width: 54, height: 56, active: false }),
    chatBubbleComp: speechBubble(node, { x: -230, y: 30 }),
  });
}

/** The scroll's paper unrolls from the upper rod. */
function scroll(parent: Node): void {
  const paper = picture(parent, 'mahjong-room/paper', { width: 700, height: 60, y: TOP, anchorY: 1 }).node;
  const [, lower] = [TOP, TOP - 60].map((y) => picture(parent, 'mahjong-room/rod', { y }).node);
  // Paper and lower rod move by the same 870 in the same time and easing: the height goes from 60
  // to 930, the rod from 440 to -430. With different values the rod would part from the paper's
  // edge.
  tween(paper).to(0.35, { height: PAPER }, { easing: 'quadOut' }).start();
  tween(lower!)
    .to(0.35, { y: TOP - PAPER }, { easing: 'quadOut' })
    .start();
  ribbon(parent, '结算', { paint: 'coral', width: 300, y: TOP + 16 });
}

export default prefab(
  () => {
    const node = new Node('dialog-mahjong-result');
    veil(node);
    scroll(node);
    // The rows stand at y 340, 130, -80 and -290. The dialog pairs them with the sorted players by
    // index, so there must be one for each seat.
    const rows = [0, 1, 2, 3].map((at) => playerRow(node, TOP - 160 - at * PITCH));
    // A button scales itself under the finger, so the node around it pops up.
    const place = (x: number) => node.addChild(new Node({ name: 'place', x, y: -598 }));
    // Made before the dialog's fields, because the cost counter is attached to its node. Its words
    // depend on the kind of game and are set later.
    const replay = button(place(130), '', { name: 'replay', size: 'large', width: 380 });
    return node.add(DialogMahjongResult, {
      atlasMgr: node.add(HeadAtlasDialogBase),
      rows,
      replay,
      exit: button(place(-210), '退出', { name: 'leave', size: 'large', paint: 'white', width: 250 }),
      costLabel: counter(replay.node, 'coin', '', { name: 'gold', x: 96, y: 54, scale: 0.85 }).label,
      goldTip: coinDisplay(node),
      quickChatComp: quickChat(node, { x: 318, y: -488 }),
    }).node;
  },
  'mahjong-table',
  'mahjong-room',
);
