/*
 * Lays out sample parts of the kit on one sheet, to see them side by side. Parts inside `board`
 * are placed from the middle of that panel, the others from the middle of the sheet. The sheet
 * adds no handlers of its own: states such as ticked or claimed are set by hand.
 */
import { Node, prefab } from '#engine';
import {
  backdrop,
  button,
  caption,
  counter,
  divider,
  iconButton,
  input,
  list,
  panel,
  pill,
  progress,
  redDot,
  ribbon,
  row,
  tabs,
  tag,
  text,
  textButton,
  tickBox,
  toast,
  toggle,
  well,
} from '#ui/kit';
import { type Paint, texts } from '#ui/theme';

/**
 * The order counts twice: for the row of small buttons, and for the icon buttons further down,
 * which pick their paint by place.
 */
const PAINTS: Paint[] = ['coral', 'sun', 'mint', 'lilac', 'white'];

/** Everything that the kit makes, once. */
export default prefab(() => {
  const sheet = new Node('kit');
  backdrop(sheet, 'lilac', -300);
  counter(sheet, 'coin', '12,860', { x: -240, y: 620 });
  counter(sheet, 'diamond', '320', { x: -30, y: 620 });
  pill(sheet, '第 2 关', { x: 220, y: 620, width: 220 });

  const board = panel(sheet, 710, 760, { y: 160 });
  ribbon(board, '大家的零件', { y: 374 });
  tabs(board, ['金币', '钻石', '蘑菇'], 620, { y: 262 });
  const rows = list(well(board, 640, 250, { y: 88 }), 620, 234);
  for (const [place, name] of ['咪波', '小博士', '画家'].entries()) {
    // No y is given, because the list's layout stacks the rows. Three of 110 with gaps of 10 make
    // 350, more than the 234 that the list shows, so there is something to scroll.
    const entry = row(rows.content, 610, 110);
    text(entry, name, texts.heading, { x: -285, anchorX: 0, y: 14 });
    text(entry, '三天前来过', texts.note, { x: -285, anchorX: 0, y: -24 });
    // Place 0 is falsy, so only the first row is new and still has a prize to claim.
    tag(entry, place ? '稀有' : '新', place ? 'lilac' : 'coral', { x: -110, y: 16 });
    button(entry, place ? '已领取' : '领取', { size: 'small', paint: place ? 'white' : 'sun', x: 210, y: 3 });
  }
  divider(board, 620, { y: -58 });
  toggle(board, true, { x: -255, y: -105 });
  toggle(board, false, { x: -130, y: -105 });
  tickBox(board, { x: -20, y: -105 }).mark.active = true;
  progress(board, { x: 170, y: -105, width: 280 }).progress = 0.6;
  for (const [place, paint] of PAINTS.entries()) {
    button(board, '好的', { size: 'small', paint, x: (place - 2) * 130, y: -190, width: 120 });
  }
  button(board, '确定', { paint: 'mint', x: -150, y: -290 });
  button(board, '再想想', { paint: 'white', x: 150, y: -290 });

  const gift = iconButton(sheet, 'gift', '签到', { x: -300, y: -290 });
  redDot(gift.node, '3', { x: 42, y: 44 });
  iconButton(sheet, 'shop', '商店', { paint: 'sun', x: -190, y: -290 });
  for (const [place, name] of ['settings', 'back', 'plus', 'help'].entries()) {
    // `at(-1)` takes the last paint, so the four buttons are white, coral, sun and mint.
    iconButton(sheet, name, '', { paint: PAINTS.at(place - 1), x: -60 + place * 115, y: -290 });
  }
  toast(sheet, '还剩 00分18秒', { x: -170, y: -412 });
  caption(sheet, '1234567890', { x: 190, y: -412 });
  button(sheet, '开始今日挑战', { size: 'large', y: -520 });
  input(sheet, '写点什么…', { x: -125, y: -625 });
  textButton(sheet, '放弃挑战', { x: 250, y: -625 });
  return sheet;
});
