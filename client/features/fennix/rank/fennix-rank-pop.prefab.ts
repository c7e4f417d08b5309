/*
 * Builds the node tree of the ranking dialog and hands its parts to `FennixRankPop`, which later
 * fills, moves and shows them. Each place at the table is a `FennixRankItem` that stays inactive
 * until the dialog fills it, and the places share one `HeadAtlasDialogBase`. Siblings added later
 * are drawn over earlier ones, so the order of the calls sets the depth: floor, highlight, throne,
 * players, table.
 */
import { Node, type NodeFields, prefab } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { button, caption, iconButton, picture, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { figure, lantern, plate, prizeIcon, stallDialog, timePlate } from '../stall-views';
import { FennixRankItem } from './fennix-rank-item';
import { FennixRankPop } from './fennix-rank-pop';

/** The table's far edge, and how high above it the champion sits. */
const TABLE = -70;
const THRONE = 92;
/**
 * The index is the number of the place: middle, near left, near right, far left, far right.
 * `FennixRankPop` takes place 0 as the champion's and needs an entry for each of the `PLACES`
 * seats.
 */
const SEATS = [0, -152, 152, -272, 272];

/** A bubble whose tail ends at its node's place. It is hidden at first. */
function bubble(parent: Node, width: number, height: number, fields?: NodeFields) {
  const node = parent.addChild(new Node({ name: 'bubble', active: false, ...fields }));
  // The ground begins 20 above the node, which leaves room for the tail: a height of 60 gives y
  // 50, so it spans 20 to 80.
  const ground = picture(node, 'ui/input', { name: 'ground', width, height, y: 20 + height / 2 }).node;
  picture(node, 'ui/bubble-tail', { anchorY: 0, y: 2 });
  return { node, ground };
}

function rankItem(parent: Node, heads: HeadAtlasDialogBase, fields: NodeFields): FennixRankItem {
  const node = parent.addChild(new Node({ name: 'place', active: false, ...fields }));
  // The stool hangs on the place itself and not on `con`, so either can be shown without the
  // other.
  const emptyNode = picture(node, 'fennix/stool', { name: 'empty', anchorY: 0 }).node;
  caption(emptyNode, '匹配中', { y: 110 });
  const con = node.addChild(new Node('con'));
  const miboNode = con.addChild(new Node({ name: 'eater', width: 170, height: 240, anchorY: 0 }));
  const mibo = miboFigure(miboNode.addChild(new Node('belly')), { scale: 0.84 });
  const head = avatar(con, 76);
  const crown = picture(head, 'fennix/crown', { name: 'crown', x: 18, y: 44, angle: -18, active: false }).node;
  const scoreNode = plate(con, 116, 52, { name: 'score' });
  picture(scoreNode, 'fennix/bun-happy', { x: -34, scale: 0.52 });
  const scoreTxt = text(scoreNode, '', { ...texts.bare, size: 30 }, { x: 18 });
  const talk = bubble(con, 60, 60);
  const talkTxt = text(talk.ground, '', texts.note);
  const cardBtn = miboNode.add(UiButton, { defaultAnim: false });
  const parts = { con, emptyNode, scoreNode, scoreTxt, head, crown, heads, miboNode, mibo, cardBtn, talkTxt };
  return node.add(FennixRankItem, { ...parts, talkNode: talk.node });
}

export default prefab(() => {
  const { node, panel, front, title } = stallDialog('fennix-rank-pop', '', 730, 1090);
  const heads = node.add(HeadAtlasDialogBase);
  picture(panel, 'fennix/glow', { y: 90, width: 690, height: 620, opacity: 70 });
  const lightSp = picture(panel, 'fennix/spotlight', {
    name: 'light',
    y: 470,
    anchorY: 1,
    height: 540,
    active: false,
  }).node;
  picture(panel, 'fennix/floor', { y: -520, anchorY: 0 });
  for (const x of [-284, 284]) lantern(panel, { x, y: 462, scale: 0.8 });
  // The champion's bubble reaches up to the awning, and must lie in front of it.
  front.set({ zIndex: 0, siblingIndex: -1 });
  const selfBg = picture(panel, 'fennix/rays', { name: 'own', active: false }).node;
  picture(panel, 'fennix/throne', { y: TABLE - 10, anchorY: 0 });
  // The row has to stay at the panel's origin, because the dialog uses the places' x and y for
  // `selfBg`, which is a child of the panel.
  const row = panel.addChild(new Node('places'));
  // The middle place gets y 22 (-70 + 92), the others -82 (-70 - 12).
  const places = SEATS.map((x) => rankItem(row, heads, { x, y: TABLE + (x === 0 ? THRONE : -12) }));
  // The top edge is at -66, so the table hides the lowest 16 units of the side places. It must be
  // added after them.
  picture(panel, 'fennix/table', { y: TABLE + 4, anchorY: 1, scale: 0.98 });
  const timeTxt = timePlate(panel, 260, { y: TABLE - 92 });

  const foot = -430;
  const awardSp = figure(panel, 'chest', { x: -210, y: foot });
  // The button has a node of its own with a fixed size, so the area for taps doesn't depend on the
  // chest's animation.
  const awardNode = panel.addChild(new Node({ name: 'prize', x: -210, y: foot, width: 200, height: 170, anchorY: 0 }));
  const tip = bubble(panel, 220, 160, { x: -210, y: foot + 150, zIndex: 1 });
  text(tip.ground, '冠军奖励', texts.line, { y: 46 });
  prizeIcon(tip.ground, 84, { x: -32, y: -24 });
  text(tip.ground, 'x2', texts.heading, { x: 48, y: -26 });
  return node.add(FennixRankPop, {
    popNode: panel,
    titleTxt: title,
    okBtn: button(panel, '确定', { name: 'ok', x: 66, y: -410, width: 240, active: false }).button,
    helpBtn: iconButton(panel, 'help', '', { name: 'rules', paint: 'lilac', x: 268, y: -408, active: false }).button,
    awardNode: awardNode.add(UiButton),
    awardTip: tip.node,
    awardTxt: caption(panel, '查看奖励', { x: -210, y: foot - 36 }).node,
    awardSp,
    timeTxt,
    places,
    lightSp,
    selfBg,
  }).node;
}, 'fennix');
