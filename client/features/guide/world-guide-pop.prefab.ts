/*
 * Builds the dialog with one hidden group of nodes for each kind of guide, of which
 * `WorldGuidePop` later shows the one it is opened for. Each builder fills its group and hands
 * over the parts: buttons in `closeBtnArray` end the guide without a call back, those in
 * `actionBtns` call back first. The copies of the entrance and the menu are laid over the real
 * button while the dialog is open, whereas the copies of page buttons take fixed places from the
 * collection and the costumes. The component is added before the builders run, because they write
 * into it.
 */
import { assets, Node, type NodeFields, Particles, prefab } from '#engine';
import type { UiButton } from '#ui/dialog';
import { pointingHand } from '#ui/guide/guide-hand-ui';
import {
  button,
  closeButton,
  icon,
  iconButton,
  panel,
  picture,
  ribbon,
  richText,
  text,
  textButton,
  veil,
  well,
} from '#ui/kit';
import { colours, faded, texts } from '#ui/theme';
import { COLLECT_SPOTS } from '../collection/collection.api';
import { SKIN_PAGE_BUTTONS } from '../costume/costume.api';
import { GuideType } from './guide.api';
import { WorldGuidePop } from './world-guide-pop';

/** Builds the nodes for one kind of guide, and hands the dialog its parts. */
type Group = (group: Node, guide: WorldGuidePop) => void;

/** Where a button of the costumes' page is on the screen. */
const onPage = (spot: { x: number; y: number; width: number }) => ({ ...spot, y: spot.y + COLLECT_SPOTS.page.y });

/** A board for words, with a cross at its corner. */
function card(parent: Node, guide: WorldGuidePop, width: number, height: number, fields: NodeFields): Node {
  const board = panel(parent, width, height, fields);
  // Positions count from the board's centre, so on the card of 600 by 270 the cross is at x 286, y
  // 125.
  guide.closeBtnArray.push(closeButton(board, { x: width / 2 - 14, y: height / 2 - 10 }));
  return board;
}

const known = (parent: Node, y: number): UiButton => button(parent, '我知道了', { paint: 'white', y }).button;

/**
 * The words go into `box`, apart from the copy of the entrance, because `point` gives `box` only
 * the height of the real button. The card so keeps its place across the screen, 240 above the
 * button, while the copy follows in both directions.
 */
const collectEntrance: Group = (group, guide) => {
  guide.box = group.addChild(new Node('box'));
  const board = card(guide.box, guide, 600, 270, { y: 240 });
  text(board, '可以收藏你已有的装扮哦!', texts.body, { y: 60 });
  guide.closeBtnArray.push(known(board, -42));
  const entrance = iconButton(group, 'costume', '装扮', { name: 'entrance' });
  pointingHand(entrance.node, { x: 34, y: 6, angle: 62 });
  guide.icon = entrance.node;
  // The copy only closes the guide. A tap on it doesn't reach the opener's `callBack`.
  guide.closeBtnArray.push(entrance.button);
};

const block: Group = (group, guide) => {
  const board = card(group, guide, 620, 340, { y: 180 });
  text(board, '现在可以自定义砖块牌面了哦', texts.body, { y: 96 });
  text(board, '点击砖块，自定义牌面图案', faded(texts.line), { y: 32 });
  guide.closeBtnArray.push(known(board, -74));
  // The place is fixed, so this kind can be opened without a `btnNode`. The spot is spread last,
  // so its values win over those before it.
  const tab = button(group, '砖块', { paint: 'lilac', width: 196, ...COLLECT_SPOTS.blockTab });
  pointingHand(tab.node, { x: 70, y: -16 });
  guide.actionBtns.push(tab.button);
};

const menu: Group = (group, guide) => {
  const copy = iconButton(group, 'menu', '', { name: 'menu-copy' });
  guide.actionBtns.push(copy.button);
  guide.menuBtn = copy.node;
  guide.menuTip = group.addChild(new Node('tip'));
  // `point` puts the tip's origin below the button's lower left corner. Half the card's size, 330
  // and -65, therefore lines up its left edge with the button's and hangs its top edge at the
  // origin.
  const board = card(guide.menuTip, guide, 660, 130, { x: 330, y: -65 });
  richText(board, '主界面的一些功能整合到<color=#ff0000>菜单栏</c>了哦~', texts.line, { y: 6 });
  const dismiss = textButton(guide.menuTip, '我知道了', { x: 330, y: -190 });
  guide.closeBtnArray.push(dismiss.button);
  // `showMenuTip` hides this node and fades it in after a second. The cross on the card is not
  // held back.
  guide.menuKnownBtn = dismiss.node;
};

const STEPS = [
  ['批量编辑', 'hints/several'],
  ['收藏', 'hints/marked'],
  ['取消', 'hints/unmarked'],
] as const;

const batchCollection: Group = (group, guide) => {
  const board = card(group, guide, 640, 560, { y: -110 });
  ribbon(board, '皮肤收藏', { y: 274 });
  text(board, '可以收藏你已有的装扮哦!', texts.body, { y: 160 });
  for (const [place, [words, path]] of STEPS.entries()) {
    // The places 0, 1 and 2 give x -192, 0 and 192, which leaves gaps of 16 between wells that are
    // 176 wide.
    const step = well(board, 176, 220, { x: (place - 1) * 192, y: 0 });
    picture(step, path, { y: 24 });
    text(step, words, texts.note, { y: -78 });
  }
  const dismiss = known(board, -186);
  // `known` takes only a height, so the button is moved aside afterwards, to mirror the one at
  // 146.
  dismiss.node.x = -146;
  guide.closeBtnArray.push(dismiss);
  const sort = button(board, '手动排序', { paint: 'lilac', x: 146, y: -186 });
  const batch = button(group, '批量收藏', onPage(SKIN_PAGE_BUTTONS.batch));
  // This hand is to the left of its button, so it is mirrored. The one in `showCollection` is to
  // the right and isn't.
  pointingHand(batch.node, { x: -112, y: 4, angle: -50, scaleX: -1 });
  // Both buttons run the same `callBack` without arguments, so the opener can't tell which one was
  // tapped.
  guide.actionBtns.push(sort.button, batch.button);
};

const showCollection: Group = (group, guide) => {
  const spot = onPage(SKIN_PAGE_BUTTONS.view);
  // The card is placed from the button, so it moves along if the page's layout changes. Its lower
  // edge is 128 - 80 = 48 above the button's middle.
  const board = card(group, guide, 640, 160, { y: spot.y + 128 });
  picture(board, 'hints/marked', { x: -220, y: 8, scale: 0.8 });
  text(board, '收藏的装扮都在这里哦', texts.body, { x: 46, y: 6 });
  const show = button(group, '显示收藏', spot);
  pointingHand(show.node, { x: 112, y: 4, angle: 50 });
  guide.actionBtns.push(show.button);
};

/**
 * This group has no buttons. `flyTo` ends the guide itself when the world lands.
 */
const worldBtn: Group = (group, guide) => {
  guide.worldNode = group.addChild(new Node('world'));
  // As a child of the world, the tail travels with it. `add` returns the component, so
  // `worldParTail` is the particles, and `flyTo` reaches their node through it.
  guide.worldParTail = guide.worldNode.addChild(new Node({ name: 'tail', width: 50, height: 50 })).add(Particles, {
    picture: assets.picture('hints/spark'),
    tints: [colours.sun, colours.white, colours.coral],
    count: 24,
    duration: 0.5,
    life: [0.25, 0.5],
    speed: [60, 260],
    spin: [-240, 240],
    startSize: [24, 40],
    endSize: 6,
  });
  icon(guide.worldNode, 'world', 96);
};

/**
 * The `Record` makes the compiler ask for a builder whenever a kind is added to `GuideType`.
 */
const groups: Record<GuideType, Group> = {
  [GuideType.collectEntrance]: collectEntrance,
  [GuideType.block]: block,
  [GuideType.menu]: menu,
  [GuideType.batchCollection]: batchCollection,
  [GuideType.showCollection]: showCollection,
  [GuideType.worldBtn]: worldBtn,
};

export default prefab(() => {
  const node = new Node('worldGuidePop');
  const mask = veil(node);
  const popNode = node.addChild(new Node('pop'));
  // `onLoad` attaches handlers to the buttons it finds in `actionBtns`, so the builders must have
  // filled the array by then.
  const guide = node.add(WorldGuidePop, { mask, popNode, actionBtns: [] });
  const built = Object.entries(groups).map(([type, build]) => {
    // `Object.entries` turns the enum's numbers into strings, and `Number` turns them back to look
    // up the name: '2' becomes 'menu'. Groups must stay at the origin of `popNode`, because the
    // dialog reckons the places of their nodes in its space.
    const group = popNode.addChild(new Node({ name: GuideType[Number(type)], active: false }));
    build(group, guide);
    return [type, group];
  });
  guide.groups = Object.fromEntries(built);
  return node;
}, 'hints');
