/*
 * Builds the whole dialog of the prize wheel and hands its parts to `DialogPlanetSlot`. Separate
 * functions build the wheel, the multiplier, the missions and the top bar; the first three return
 * a component that already holds its own nodes. Much of what is built starts hidden, with no
 * width, scale or opacity, and is there for the components to bring out. Nodes added later are
 * drawn over earlier ones unless a `zIndex` says otherwise, so the order of the calls matters.
 */
import { Align, assets, Mask, Node, Particles, type Point, ProgressBar, prefab } from '#engine';
import { doneBanner } from '#live/panel/done-banner';
import { ItemId } from '#schema/items';
import { UiButton } from '#ui/dialog';
import { coinPurse } from '#ui/item/coin-purse';
import { itemIcon } from '#ui/item/item-views';
import { backdrop, button, closeButton, picture, progress, ribbon, richText, text } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { Spine } from '#ui/mascot/spine';
import { colours, texts } from '#ui/theme';
import { DialogPlanetSlot } from './dialog-planet-slot';
import { PlanetSlotLight } from './planet-slot-light';
import { PlanetSlotTaskItem } from './planet-slot-task-item';
import { SlotFleetBanner } from './slot-fleet-banner';
import { SlotMissions } from './slot-missions';
import { SlotOdds, type Step } from './slot-odds';
import { SlotWheel } from './slot-wheel';

/** Heights: of the wheel's middle, and of the row of missions. */
const HUB = 110;
const MISSIONS = -330;

/** `count` places on a circle, clockwise from the top. */
const circle = (count: number, radius: number): Point[] =>
  Array.from({ length: count }, (_, index) => {
    // With 10 places a step is 36 degrees: index 0 lies at (0, radius) and index 5 opposite, at
    // (0, -radius).
    const turn = (2 * Math.PI * index) / count;
    return { x: radius * Math.sin(turn), y: radius * Math.cos(turn) };
  });

export default prefab(() => {
  const node = new Node('dialog-planet-slot');
  backdrop(node, 'night', -260);
  const popNode = node.addChild(new Node('stall'));
  picture(popNode, 'planet-wheel/booth', { y: 520, anchorY: 1 });
  picture(popNode, 'planet-wheel/awning', { y: 616 });
  picture(popNode, 'planet-wheel/counter', { y: -180, anchorY: 1 });
  picture(popNode, 'planet-wheel/queue', { name: 'queue', y: -668, anchorY: 1 });
  const wheel = wheelView(popNode);
  ribbon(popNode, '幸运转盘', { paint: 'sun', y: 486, width: 340, height: 108 });
  // The button has to exist before `oddsView`, which hangs the price on it.
  const slotBtn = button(popNode, '转一次', { name: 'spin', size: 'large', y: -570 });
  const odds = oddsView(popNode, slotBtn.node);
  // Moves the words to the left, since the price tag takes the button's right half, from x 37 to
  // 207.
  slotBtn.label.node.x = -92;
  const missions = missionsView(popNode);
  // Created after the wheel, the odds and the missions, so that whatever flies passes over them.
  // That is why the wheel gets it only now.
  wheel.flyRoot = popNode.addChild(new Node('flying'));
  const views = {
    popNode,
    wheel,
    odds,
    missions,
    slotBtn: slotBtn.button,
    banner: doneBanner(node, SlotFleetBanner),
    ...topBar(node),
  };
  return node.add(DialogPlanetSlot, views).node;
}, 'planet-wheel');

function wheelView(parent: Node): SlotWheel {
  const { node } = picture(parent, 'planet-wheel/wheel', { name: 'wheel', y: HUB });
  const group = (name: string): Node => node.addChild(new Node(name));
  const lightRoot = group('lamps');
  // Thirty lamps, 12 degrees apart.
  for (const place of circle(30, 279)) picture(lightRoot, 'planet-wheel/lamp', place);
  const slotPosRoot = group('places');
  // Bare nodes that mark positions. They and the cells sit in groups at the wheel's middle, so a
  // place's coordinates can be used for a cell as they are.
  for (const place of circle(10, 188)) slotPosRoot.addChild(new Node(place));
  const logoFrames = [0, 1, 2, 3, 4, 5].map((frame) => assets.picture(`planet-wheel/logo-${frame}`));
  const logo = picture(node, 'planet-wheel/logo-0', { name: 'logo' });
  // Transparent but active, unlike the light below, which is switched off.
  const slotSelectTracks = [0, 1, 2].map(() => picture(node, 'planet-wheel/trail', { opacity: 0 }).node);
  const slotSelectFlag = node.addChild(new Node({ name: 'light', active: false }));
  // Added after the trails and the light, so that the prizes are drawn over both.
  const cells = group('cells');
  // Makes one cell at a given point. The plate goes behind the icon, and the count is centred
  // under it.
  const slotItem = ({ x, y }: Point) => {
    const cell = itemIcon(cells, 68, { name: 'cell', x, y });
    cell.bg = picture(cell.node, 'planet-wheel/plate', { zIndex: -1 }).node;
    cell.countLabel.node.set({ anchorX: 0.5, x: 0, y: -36 });
    return cell;
  };
  // The two fireworks mirror each other: the left one, at x -310, has directions from 60 to 84,
  // the right one, at 310, from 96 to 120, the same distances from 90.
  return node.add(SlotWheel, {
    ...{ slotItem, slotPosRoot, logo, logoFrames, slotSelectTracks, slotSelectFlag },
    light: node.add(PlanetSlotLight, { lightRoot }),
    slotSelectImage: picture(slotSelectFlag, 'planet-wheel/chosen').node,
    slotSelectSpine: slotSelectFlag.addChild(new Node({ name: 'figure', active: false })).add(Spine),
    fireworks: [-1, 1].map((side) =>
      node.addChild(new Node({ name: 'firework', x: side * 310, y: -280, active: false })).add(Particles, {
        picture: assets.picture('planet-wheel/spark'),
        tints: [colours.sun, colours.white, colours.mint, colours.coral],
        ...{ count: 36, duration: 0.25, life: [0.9, 1.4], gravity: 900, speed: [600, 1100], spin: [-300, 300] },
        ...{ direction: [78 + side * 18, 102 + side * 18], startSize: [20, 36], endSize: 14, endOpacity: 120 },
      }),
    ),
  });
}

/** The multiplier, and the price on the button that turns the wheel. */
function oddsView(parent: Node, slotBtn: Node): SlotOdds {
  const node = parent.addChild(new Node({ name: 'odds', y: -456 }));
  picture(node, 'planet-wheel/window', { width: 230, height: 72 });
  const view = node.addChild(new Node({ name: 'window', width: 170, height: 60 }));
  view.add(Mask);
  // Both numbers lie in the same masked window, so whatever part of one moves beyond 170 by 60 is
  // cut off.
  const number = () => text(view, '', { ...texts.heading, colour: colours.sun });
  // The button sits on a fixed square of 84 and the figure in a child of it, so the figure can
  // move or change without changing the area to touch.
  const step = (name: string, x: number, animation: Step['animation']): Step => {
    const place = node.addChild(new Node({ name, x, width: 84, height: 84 }));
    return { animation, button: place.add(UiButton), figure: place.addChild(new Node('figure')).add(Spine) };
  };
  // Belongs to the spin button and moves with it, though `SlotOdds`, which gets the label, sits on
  // another node.
  const tag = picture(slotBtn, 'ui/counter', { x: 122, y: 4, width: 170 }).node;
  itemIcon(tag, 60, { x: -76 }).init({ id: ItemId.PlanetCoin });
  return node.add(SlotOdds, {
    oddsNums: [number(), number()],
    oddsSubBtn: step('minus', -130, 'minus2'),
    oddsAddBtn: step('plus', 130, 'add2'),
    coinNum: text(tag, '', texts.line, { name: 'price', x: 14 }),
  });
}

function missionsView(parent: Node): SlotMissions {
  const node = parent.addChild(new Node({ name: 'missions', y: MISSIONS }));
  // Starts closed, with no width and no opacity. The info is a sibling, not a child, so it has to
  // be opened by its own `scaleX`.
  const taskInfoRoot = picture(node, 'planet-wheel/slip', { name: 'panel', width: 0, height: 132, opacity: 0 }).node;
  const taskInfo = node.addChild(new Node({ name: 'info', scaleX: 0 }));
  const taskProgress = progress(taskInfo, { y: -22, width: 240, height: 38 });
  const tiles = node.addChild(new Node('tiles'));
  // `taskBoxOpenPos` is the wheel's middle as seen from this node. Both hang in the stall at x 0,
  // so y is 110 - (-330) = 440, and it follows when either height changes.
  return node.add(SlotMissions, {
    ...{ taskInfoRoot, taskInfo, taskProgress },
    taskItem: () => tile(tiles),
    taskDesc: richText(taskInfo, '', texts.line, { y: 28 }),
    taskProgressLabel: text(taskProgress.node, '', texts.label),
    taskProgressFull: picture(taskProgress.node, 'ui/tick', { x: 112, width: 52, height: 52 }).node,
    taskItemPos: { x: -208, y: 0 },
    taskBox: node.addChild(new Node({ name: 'box', scale: 0 })).add(Spine),
    taskBoxPos: { x: 214, y: 0 },
    taskBoxOpenPos: { x: 0, y: HUB - MISSIONS },
  });
}

function tile(parent: Node): PlanetSlotTaskItem {
  // The number is taken before the node is added, so the first tile is `mission-1`.
  const node = parent.addChild(new Node({ name: `mission-${parent.children.length + 1}`, width: 164, height: 140 }));
  const dial = picture(node, 'planet-wheel/dial').node;
  const ring = picture(dial, 'planet-wheel/dial-fill');
  ring.fill = { way: 'radial', start: 0.25 };
  // Turning this node carries the picture round the dial on a radius of 57; at angle 0 it stands
  // straight above the middle.
  const progressRotor = dial.addChild(new Node('rotor'));
  picture(progressRotor, 'planet-wheel/rotor', { y: 57 });
  const taskItem = itemIcon(node, 70);
  // Lies behind the icon as its child, so it moves and scales with it.
  picture(taskItem.node, 'planet-wheel/plate', { zIndex: -1, scale: 0.96 });
  const progressBar = dial.add(ProgressBar, { bar: ring.node });
  return node.add(PlanetSlotTaskItem, {
    taskItem,
    progressBar,
    progressRotor,
    btn: node.add(UiButton, { defaultAnim: false }),
  });
}

/** Lies exactly where the lobby's bar does, so that coins fly to the same place with either counter. */
function topBar(parent: Node) {
  const bar = parent.addChild(new Node({ name: 'top', width: 540, height: 88 }));
  // Fixed to the screen's edges, not to the stall, so the bar keeps its place when the stall
  // moves.
  bar.add(Align, { to: 'screen', left: 14, top: BELOW_VERSION });
  const coinRoot = bar.addChild(new Node({ name: 'purse', x: 48 }));
  const { coin, addBtn, counter } = coinPurse(coinRoot, { coinPath: 'goldIcon', labelCompPath: 'amountTip' });
  // The stall writes the number itself, because new coins count only when the player has been shown them.
  coin.itemId = ItemId.None;
  coin.init({ id: ItemId.PlanetCoin });
  // The button is this square of 64. The sheet is drawn inside the white square and so shrinks to
  // 0.7 with it.
  const rule = bar.addChild(new Node({ name: 'rule', x: 232, width: 64, height: 64 }));
  picture(picture(rule, 'ui/square-white', { scale: 0.7 }).node, 'planet-wheel/rule', { y: 5 });
  return {
    coinRoot,
    coinCounter: counter,
    coinLabel: coin.countLabel,
    coinAddBtn: addBtn,
    ruleBtn: rule.add(UiButton),
    closeBtnArray: [closeButton(bar, { x: -222 })],
  };
}
