/*
 * Builds the node tree of the track dialog and hands its nodes to the components that drive it.
 * The default export makes the crate, then the field with both sides, the tiles and the buttons,
 * and at last adds the dialog component with these parts. Texts that depend on the track start
 * empty and are filled by the components. Several nodes are looked up by name later, such as
 * `pic/self`, `time-tip/clock`, `working-tip` and `mask-btn`, so a name changed here must change
 * there too.
 */
import { Node, Sprite } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { button, picture, pill, text, well } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { bubbleDecoration, itemBubble } from '../../ground/parts/mibo-rally-bubble-decoration';
import { rallyHead } from '../../ground/parts/mibo-rally-head';
import { INGOT_ICON, MUSHROOM_ICON } from '../../ground/parts/pictures';
import { pullingMibo } from '../../ground/parts/pulling-mibo';
import { crate, drawn, plank, rallyDialog, stepButton } from '../frames';
import { DialogMiboRallyTrackInfo } from './dialog-mibo-rally-track-info';
import { MiboRallyTrackInfoPlayer } from './mibo-rally-track-info-player';
import { TrackField } from './track-field';
import { WorkerTiles } from './worker-tiles';

/** Where the camps of a side stand: the first one in the middle. */
const SEATS = [0, -196, 188];

/**
 * Builds one side's three camps in the order of `SEATS`. `TrackField` matches camps to rows by
 * their index among the container's children, so nothing but rows may be added to the container.
 */
function side(field: Node, isDefend: boolean, headAtlas: HeadAtlasDialogBase): Node {
  const container = field.addChild(new Node(isDefend ? 'defend' : 'attack'));
  const y = isDefend ? 110 : -222;
  for (const x of SEATS) {
    const row = container.addChild(new Node({ name: 'player', x, y }));
    // The rope leads from the mibo's waist to the item.
    const reach = y + 30;
    // The rope starts at (x, y + 30) in the field and must end at the item in the origin, so it
    // points along (-x, -reach). For the defender at x = -196, reach is 110 + 30 = 140, which
    // gives a length of about 241 and an angle of about -36 degrees.
    const angle = (Math.atan2(-reach, -x) * 180) / Math.PI;
    drawn(row, 'rope', { y: 30, anchorX: 0, width: Math.hypot(x, reach), angle });
    const miboSkeleton = pullingMibo(row, isDefend);
    const headNode = rallyHead(row, 64, { x: -62, y: 64 });
    picture(row, MUSHROOM_ICON, { x: 54, y: 24, width: 34, height: 34 });
    const miboAmountLabel = text(row, '', texts.label, { name: 'workers', x: 70, y: 66 });
    const mushroomAmountLabel = text(row, '', texts.mark, { name: 'mushrooms', x: 72, y: 22, anchorX: 0 });
    row.add(MiboRallyTrackInfoPlayer, { headNode, headAtlas, miboSkeleton, miboAmountLabel, mushroomAmountLabel });
  }
  return container;
}

/**
 * Returns the two labels with the defence first, at y = 6, and the attack below it, at y = -34.
 * `TrackField.powerTextArray` relies on this order.
 */
function powerBoard(field: Node) {
  const board = plank(field, 160, 146, { name: 'power', x: -212 });
  text(board, '总拉力', texts.note, { y: 46 });
  return (['mint', 'coral'] as const).map((paint, index) => {
    const y = 6 - index * 40;
    drawn(board, `arrow-${paint}`, { x: -42, y, angle: index ? -90 : 90, scale: 0.75 });
    return text(board, '', texts.line, { name: paint, x: 20, y });
  });
}

function timeBoard(field: Node) {
  const remainTimeNode = field.addChild(new Node({ name: 'remain-time', x: 200, y: -34 }));
  const { node: tip, label } = pill(remainTimeNode, '', { name: 'time-tip', width: 188, style: texts.note });
  label.node.x = 18;
  drawn(tip, 'clock', { x: -64 });
  // The clock and the stalemate sign share one place, and `updateRemainTime` shows one of them at
  // a time.
  drawn(tip, 'stalemate', { name: 'icon-stop', x: -64 });
  const pic = remainTimeNode.addChild(new Node({ name: 'pic', x: -112 }));
  drawn(pic, 'arrow-mint', { name: 'self', angle: 90 });
  drawn(pic, 'arrow-coral', { name: 'enemy', angle: -90 });
  return { remainTimeNode, remainTimeLabel: label };
}

function trackField(panel: Node, heads: HeadAtlasDialogBase): TrackField {
  const field = drawn(panel, 'furrow', { y: 226 });
  const sides = { defendContainer: side(field, true, heads), attackContainer: side(field, false, heads) };
  const item = field.addChild(new Node({ name: 'item', scale: 1.3 }));
  const idleNode = item.addChild(new Node('idle'));
  itemBubble(idleNode);
  // The first sprite lies inside `idle` and vanishes with it; the second hangs on the item itself,
  // so it can show while `idle` is hidden.
  const itemSpriteArray = [idleNode, item].map((parent) => parent.addChild(new Node('picture')).add(Sprite));
  const worth = pill(field, '', { name: 'worth', x: 200, y: 40, width: 188 });
  worth.label.node.x = 24;
  picture(worth.node, INGOT_ICON, { x: -54, y: 2, width: 54, height: 54 });
  return field.add(TrackField, {
    ...sides,
    ...timeBoard(field),
    idleNode,
    itemSpriteArray,
    bubbleDecoration: bubbleDecoration(idleNode),
    yuanbaoCountLabel: worth.label,
    powerTextArray: powerBoard(field),
  });
}

function workerTiles(panel: Node, btnsContainerNode: Node): WorkerTiles {
  const area = well(panel, 610, 195, { name: 'workers', y: -124, anchorY: 1 });
  // The tile is an inactive template that `WorkerTiles.build` clones. Its parent `tiles` exists so
  // that the layout can shift the rows sideways without moving the well.
  const workerNode = plank(area.addChild(new Node({ name: 'tiles', y: -18 })), 88, 96, { active: false });
  drawn(workerNode, 'worker-defend', { name: 'pic', y: 5, scale: 0.84 });
  drawn(workerNode, 'at-work', { name: 'working-tip', active: false });
  return area.add(WorkerTiles, { workerNode, btnsContainerNode });
}

function buttons(block: Node) {
  const options = block.addChild(new Node({ name: 'container-choose-option', y: 34 }));
  const stepper = (kind: 'plus' | 'minus', name: string, x: number) => {
    const made = stepButton(options, kind, { name, x });
    // A grey copy lies over the button's picture, and the dialog switches it on when the step
    // isn't possible.
    drawn(made.node, kind, { name: 'mask-btn' }).get(Sprite)!.grey = true;
    return made;
  };
  text(options, '上阵：', texts.line, { x: -46 });
  // Both rows of buttons take the same place, as the dialog shows just one of them.
  const idle = block.addChild(new Node({ name: 'container-idle-btns', y: -74 }));
  const battle = block.addChild(new Node({ name: 'container-battle-btns', y: -74 }));
  return {
    battleWorkerAmountLabel: text(options, '', texts.heading, { name: 'amount', x: 54 }),
    subWorkerBtn: stepper('minus', 'sub-btn', -180),
    addWorkerBtn: stepper('plus', 'add-btn', 180),
    idleBtnContainerNode: idle,
    battleBtnContainerNode: battle,
    cancelBtn: button(idle, '取消', { paint: 'white', x: -145 }).button,
    giveUpBtn: button(battle, '放弃', { paint: 'white', x: -202, width: 190 }).button,
    helpBtn: button(battle, '助威', { paint: 'mint', width: 190 }).button,
    confirmBtnArray: [
      button(idle, '拉！', { name: 'confirm-btn', x: 145 }).button,
      button(battle, '确定', { name: 'confirm-btn', x: 202, width: 190 }).button,
    ],
  };
}

export default rallyDialog(() => {
  const { node, panel, body, title, close } = crate('track-info', '', 690, 1084);
  const field = trackField(panel, node.add(HeadAtlasDialogBase, { atlasConfig: { x: 256, y: 64 } }));
  text(panel, '拉取聚宝盆，需要至少派遣5只小咪波！', faded(texts.mark), { y: -52 });
  // The block is made before it has a parent, since the tiles need it to move the buttons. It
  // joins the panel only when `parts` is put together.
  const block = new Node('container-btns');
  const tiles = workerTiles(panel, block);
  text(plank(panel, 240, 60, { y: -112 }), '俺的小咪波', texts.line, { y: 3 });
  const parts = { body, titleLabel: title, field, tiles, ...buttons(panel.addChild(block)) };
  return node.add(DialogMiboRallyTrackInfo, { popNode: panel, closeBtnArray: [close], ...parts }).node;
});
