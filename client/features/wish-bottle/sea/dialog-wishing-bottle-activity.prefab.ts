/*
 * Builds the sea and hands its parts to `DialogWishingBottleActivity`. The scenery comes first,
 * then the sign, the corner buttons and the three buoys, and above them the veil, the bottle and
 * the editor. That order decides what the veil covers, so it is part of the behaviour and not just
 * of the looks.
 */
import { Align, EditBox, Node, prefab, TouchBlocker } from '#engine';
import { GameTypeTimeCalc } from '#live/panel/game-type-time-calc';
import { chatLengths } from '#schema/chat';
import { UiButton } from '#ui/dialog';
import { EditBoxCtrl } from '#ui/edit-box-ctrl';
import { button, caption, iconButton, picture, redDot, text, veil, well } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { faded, texts } from '#ui/theme';
import { bottleFigure } from '../bottle-figure';
import { DialogWishingBottleActivity } from './dialog-wishing-bottle-activity';
import { duskSea } from './dusk-sea';
import { WishingBottleSendPaper } from './wishing-bottle-send-paper';

/** A node around a button. It pops up in place of the button, which changes its own scale when it is touched. */
const seat = (parent: Node, x: number, y: number): Node => parent.addChild(new Node({ name: 'seat', x, y }));

function buoy(parent: Node, sign: string, words: string, x: number, size = 1): UiButton {
  const node = seat(parent, x, 0).addChild(new Node({ name: 'buoy', width: 190, height: 210 }));
  // The centre rises with the size, from 20 at size 1 to 44.5 at 1.35, so that a larger buoy grows
  // upwards and not over its words. The sign is a child of the ring and grows with it.
  const ring = picture(node, 'wish-bottle/buoy', { y: 70 * size - 50, scale: size }).node;
  picture(ring, `wish-bottle/${sign}`, { scale: 0.85 });
  text(node, words, { ...texts.tab, size: 38 }, { y: -66 });
  return node.add(UiButton);
}

function sendPaper(parent: Node): WishingBottleSendPaper {
  const node = parent.addChild(new Node({ name: 'send-paper', y: 100 }));
  const field = well(node, 570, 270, { name: 'wish', y: 20 });
  // Label and placeholder share the same room and line height, so typed words begin exactly where
  // the hint stood.
  const room = { width: 520, height: 230, align: 'left', wrap: true, overflow: 'clamp' } as const;
  const [label, placeholder] = [text(field, '', texts.body, room), text(field, '点击输入', faded(texts.body), room)];
  for (const each of [label, placeholder]) Object.assign(each, { verticalAlign: 'top', lineHeight: 46 });
  const inputTxt = field.add(EditBox, { label, placeholder, maxLength: chatLengths.wish, multiline: true });
  const titleTip = text(node, '写下你的心愿', { ...texts.heading, size: 46 }, { y: 212 });
  // The seals hang on the title and unfold with it. The left one, at -195, gets a `scaleX` of 1,
  // and the right one gets -1, which mirrors it.
  for (const x of [-195, 195]) picture(titleTip.node, 'wish-bottle/seal', { x, scaleX: -Math.sign(x) });
  return node.add(WishingBottleSendPaper, {
    titleTip,
    editBox: field.add(EditBoxCtrl, { inputTxt }),
    cancelBtn: button(seat(node, -150, -195), '取消', { paint: 'white' }),
    sendBtn: button(seat(node, 150, -195), '确定'),
  });
}

export default prefab(() => {
  const node = new Node('dialog-wishing-bottle');
  duskSea(node);
  const sign = node.addChild(new Node({ name: 'sign', width: 320, height: 150 }));
  sign.add(Align, { to: 'screen', top: 70 });
  text(sign, '许愿瓶', { ...texts.sign, size: 84 }, { y: 24 });
  const activityTimeCalcComp = node.add(GameTypeTimeCalc, { remainTimeLabel: caption(sign, '', { y: -58 }).label });
  const [back, rules] = ['back', 'help'].map((name, place) => {
    const { node: tile, button: tap } = iconButton(node, name, '', { name });
    // The first button sits at `BELOW_VERSION`, the second 116 below it.
    tile.add(Align, { to: 'screen', left: 24, top: BELOW_VERSION + place * 116 });
    return tap;
  });

  // The buoys may be added to this node after the veil exists: they still lie below it, because
  // their parent was added earlier.
  const actions = node.addChild(new Node({ name: 'actions', width: 750, height: 210 }));
  actions.add(Align, { to: 'screen', bottom: 50 });
  const myBottleBtn = buoy(actions, 'basket', '俺的瓶子', 240);
  redDot(myBottleBtn.node, '', { x: 56, y: 72 }).node.add(RedDotUi, { path: 'game,wishBottle,list' });
  // The veil must be added after the buttons and before the bottle and the editor, which are made
  // in the call below. Added later, it would cover those two as well.
  const blockMask = veil(node);
  blockMask.add(TouchBlocker);

  return node.add(DialogWishingBottleActivity, {
    popNode: sign,
    closeBtnArray: [back!],
    ruleBtn: rules,
    activityTimeCalcComp,
    wishingBtn: buoy(actions, 'quill', '许个愿', -240),
    getBottleBtn: buoy(actions, 'rod', '捞一个', 0, 1.35),
    myBottleBtn,
    blockMask,
    bottleSpine: bottleFigure(node),
    sendPaper: sendPaper(node),
  }).node;
}, 'wish-bottle');
