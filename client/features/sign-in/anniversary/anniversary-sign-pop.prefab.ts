/*
 * Builds the anniversary's board: a scrolling garland of ten days above a cake table, with the
 * title, the close button and a hidden box for the present fixed over it. `placeOf` sets the place
 * of each day and `garland` draws the strings from the same `FIRST` and `PITCH`, so days and
 * strings stay together when these change. `slot` gives its parts a layer number, which has to
 * match the layer containers made later. In the end the parts are handed to
 * `Anniversary2ndSignPop`.
 */
import { Align, Node, prefab, ScrollView, TouchBlocker } from '#engine';
import { AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import { AutoLayerItem } from '#ui/auto-layer/auto-layer-item';
import { UiButton } from '#ui/dialog';
import { button, caption, closeButton, picture, ribbon, veil } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { Spine } from '#ui/mascot/spine';
import { swing } from '#ui/motion';
import { dayName } from '../marks';
import { wholeScreen } from '../whole-screen';
import { Anniversary2ndSignDecoration, DecorateMoveType } from './anniversary-sign-decoration';
import { Anniversary2ndSignItem } from './anniversary-sign-item';
import { FOLDER } from './anniversary-sign-mgr';
import { Anniversary2ndSignPop } from './anniversary-sign-pop';

/**
 * The content hangs from its top edge, so y runs from 0 at the top to -2080 at the bottom.
 */
const ROOM = { width: 1040, height: 2080 };
/** The y of the first string, and the distance to the next one. */
const [FIRST, PITCH] = [-330, 380];
const APART = 216;

/**
 * Both repeat one action without end, which the list below relies on: each picture gets a single
 * action, and after a `Normal` one it would stand still.
 */
const { Loop, PingPong } = DecorateMoveType;
/** Clouds and balloons that drift by behind the garland: picture, y and movement. */
const drifting = [
  ['balloon1', -170, { moveType: PingPong, xPosRange: [200, 270], moveSpeed: 0.012 }],
  ['cloud', -620, { moveType: Loop, xPosRange: [100, 950], moveSpeed: 0.015 }],
  ['cloud', -1000, { moveType: PingPong, xPosRange: [800, 200], moveSpeed: 0.012 }],
  ['balloon1', -1560, { moveType: PingPong, xPosRange: [220, 300], moveSpeed: 0.012 }],
  ['balloon2', -1650, { moveType: PingPong, xPosRange: [780, 700], moveSpeed: 0.016 }],
] as const;

/** The garland winds to and fro, three days a string, and ends above the cake. */
function placeOf(day: number) {
  // Odd rows run from right to left. Day 2 is at x 216, y -330, and day 3 hangs right below it at
  // x 216, y -710. Day 9 is alone in its row and would land at x 216 too, so it is put in the
  // middle by hand, at y -1470.
  const row = Math.floor(day / 3);
  const x = day === 9 ? 0 : ((day % 3) - 1) * APART * (row % 2 ? -1 : 1);
  return { x, y: FIRST - row * PITCH };
}

function slot(parent: Node, day: number): Anniversary2ndSignItem {
  const node = parent.addChild(new Node({ name: `item${day}`, ...placeOf(day) }));
  const pentagram = picture(node, 'anniversary/light', { name: 'light', active: false }).node;
  swing(pentagram, 1.1, { scale: 1.12 }, { scale: 0.95 }, day * 0.2);
  const swingSeat = picture(node, 'anniversary/swing', { name: 'swing', y: -126 }).node;
  // The star and the present begin with the look of a day to come; the item's `init` replaces both
  // pictures.
  const starSprite = picture(node, `${FOLDER}/image/star/star_${day}_0`, { name: 'star', y: 8 });
  // The height of the swing's seat. What lies on it is placed from here, and the present has its
  // anchor at the bottom so that it stands there whatever its height.
  const seat = -204;
  const giftSprite = picture(node, `${FOLDER}/image/reward-block-0`, { name: 'gift', y: seat - 6, anchorY: 0 });
  const rewardContainer = node.addChild(new Node({ name: 'rewards', y: seat }));
  const skin = miboFigure(node, { y: seat - 4, scale: 0.54, active: false });
  const { node: slip, label: dayLabel } = caption(node, dayName(day), { name: 'day', y: -238 });
  const claimedTag = picture(node, 'anniversary/tick', { name: 'claimed', x: 72, y: -232, active: false }).node;
  // `as const` keeps words such as 'small' as literal types; otherwise they would widen to plain
  // strings.
  const resign = { name: `resign${day}`, size: 'small', paint: 'sun', width: 130, y: -178, active: false } as const;
  const resignButton = button(node, '补签', resign).button;
  // Has no picture: it is only an area for clicks, from the star down to the present, and is
  // switched on once the day is claimed.
  const signed = node.addChild(new Node({ name: `signed${day}`, y: -90, width: 190, height: 330, active: false }));
  // The position in this list is the layer number: light, swing and star at 0, the present and its
  // contents at 1, writing, tick and button at 2.
  const layers = [
    [pentagram, swingSeat, starSprite.node],
    [giftSprite.node, rewardContainer, skin.node],
    [slip, claimedTag, resignButton.node],
  ];
  for (const [index, layer] of layers.entries()) for (const part of layer) part.add(AutoLayerItem, { index });
  const parts = { starSprite, pentagram, dayLabel, giftSprite, rewardContainer, skin, claimedTag, resignButton };
  return node.add(Anniversary2ndSignItem, { ...parts, rewardedButton: signed.add(UiButton) });
}

function garland(parent: Node): void {
  for (const row of [0, 1, 2]) {
    // Each bend sits where its row ends, halfway down to the next: at x 320, y -520 after row 0,
    // then at x -320, y -900 after row 1. A negative scale mirrors the picture for the left side.
    const [y, side] = [FIRST - row * PITCH, row % 2 ? -1 : 1];
    picture(parent, 'anniversary/string', { y: y - 20 });
    picture(parent, 'anniversary/bend', { x: side * 320, y: y - PITCH / 2, scaleX: side });
  }
  picture(parent, 'anniversary/tail', { x: -320, y: FIRST + 40, anchorX: 1 });
  // Row 2 ends on the right, so the last string leads from there to day 9 in the middle; x 108 is
  // half of that way.
  picture(parent, 'anniversary/last-string', { x: APART / 2, y: FIRST - 3 * PITCH - 20 });
}

export default prefab(() => {
  const node = new Node('anniversary-sign-pop');
  const view = wholeScreen(node, ROOM.width);
  // Belongs to the view and not to the content, so it stays in place while the garland scrolls.
  picture(view, 'anniversary/sky', { name: 'sky', width: ROOM.width, height: 1900 });
  const content = view.addChild(new Node({ name: 'content', ...ROOM, anchorY: 1 }));
  const scrollView = view.add(ScrollView, { content });
  for (const [name, y, action] of drifting) {
    const path = `anniversary/${name}`;
    const { node: thing } = picture(content, path, { name, y });
    // Positions are thousandths of the room's width. The looping cloud goes from 100 to 950, which
    // is x -416 to 468, at 0.015 * 1040 = 15.6 a second, so one way takes about 57 seconds.
    thing.add(Anniversary2ndSignDecoration).setItemData([action], 1, path, ROOM.width);
  }
  for (const y of [-380, -1140]) picture(content, 'anniversary/confetti', { y, scale: 1.4 });
  // Begins 150 above the lower end of the content and reaches 750 below it, so that cloth and not
  // sky is seen beneath the table.
  picture(content, 'anniversary/cloth', { y: 150 - ROOM.height, anchorY: 1, width: ROOM.width, height: 900 });
  picture(content, 'anniversary/table', { y: -ROOM.height, anchorY: 0 });
  garland(content);
  const item = Array.from({ length: 10 }, (_, day) => slot(content, day));
  // One container for each layer number used in `slot`. They are added after the scenery, which
  // keeps them in front of it.
  const containerList = [0, 1, 2].map(() => content.addChild(new Node('layer')));
  const autoLayer = content.add(AutoLayerContainerParentShowNotUpdate, { containerList });

  ribbon(node, '周年庆签到', { paint: 'coral', width: 420 }).node.add(Align, { to: 'screen', top: 50 });
  const closeBtn = closeButton(node);
  closeBtn.node.add(Align, { to: 'screen', top: 56, right: 24 });

  // Far larger than the room and added last, so that while it is active it covers the whole board,
  // the close button included.
  const receiveBox = node.addChild(new Node({ name: 'present', width: 4000, height: 4000, active: false }));
  receiveBox.add(TouchBlocker);
  veil(receiveBox);
  const receiveSpine = receiveBox.addChild(new Node({ name: 'figure', y: -170, scale: 1.5 })).add(Spine);
  // Not awaited: the board is returned while the figure may still be loading.
  void receiveSpine.loadSpine('sign-in/present');
  return node.add(Anniversary2ndSignPop, { closeBtn, scrollView, autoLayer, receiveBox, receiveSpine, item }).node;
}, 'anniversary');
