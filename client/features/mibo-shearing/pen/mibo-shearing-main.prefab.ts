/*
 * Builds the pen's screen and hands its parts to `MiboShearingMain`, which gives them life.
 * Children that are added later lie over earlier ones, so the order here decides what is drawn and
 * tapped on top: pens, effects, the cover, then the banner and buttons. Pens are made by a
 * function, since each new stage slides in a pen of its own. They go into one container, so a pen
 * that is made later still lies under the effects and the cover.
 */
import { PayState } from '#core/player/pay-state';
import { Node, prefab, TouchBlocker } from '#engine';
import { ItemId } from '#schema/items';
import { UiButton } from '#ui/dialog';
import { uiItem } from '#ui/item/item-views';
import { caption, iconButton, picture, tag, text } from '#ui/kit';
import { swing } from '#ui/motion';
import { BgAdapter } from '#ui/screen/bg-adapter';
import { texts } from '#ui/theme';
import { TITLE } from '../shearing-config';
import { MiboShearingMain } from './mibo-shearing-main';

const PEN_Y = -138;

function meadow(parent: Node): void {
  const node = parent.addChild(new Node({ name: 'meadow', width: 750, height: 1624 }));
  node.add(BgAdapter);
  picture(node, 'mibo-shearing/meadow');
}

/** Three gift boxes hang on its banner. */
function airplane(parent: Node) {
  const node = parent.addChild(new Node({ name: 'airplane', y: 474 }));
  swing(node, 1.6, { y: 482 }, { y: 474 });
  picture(node, 'mibo-shearing/airplane');
  // The position in this array is the reward's index in the stage's list. The boxes stand at x 10,
  // 122 and 234.
  const rewardPlaces = [0, 1, 2].map((index) => picture(node, 'mibo-shearing/secret', { x: 10 + 112 * index }).node);
  return { rewardPlaces, gotContainer: node.addChild(new Node('got')) };
}

function scissors(parent: Node): void {
  const plate = picture(parent, 'ui/counter', { name: 'scissors', x: -236, y: -604, width: 190 }).node;
  const { countLabel } = uiItem(plate, 76, ItemId.Scissors, { x: -76 });
  // Centred on its own middle, so the number stays in place when it gains or loses a digit.
  countLabel.node.set({ anchorX: 0.5, x: 96, y: 0 });
}

export default prefab(() => {
  const node = new Node('mibo-shearing-main');
  meadow(node);
  const popNode = node.addChild(new Node('screen'));
  const pens = popNode.addChild(new Node({ name: 'pens', y: PEN_Y }));
  const makePen = (): Node => {
    const pen = pens.addChild(new Node('pen'));
    // Three rows of fence, 320 apart, at 394, 74 and -246.
    for (const y of [388, 68, -252]) picture(pen, 'mibo-shearing/fence', { y: y + 6 });
    return pen;
  };
  // Lies outside the pens, so an effect neither slides nor disappears with an old pen.
  const effectLayer = popNode.addChild(new Node('effects'));
  // Comes before the buttons, so a player can still go back or read the rules while the pen is
  // blocked.
  const penCover = popNode.addChild(new Node({ name: 'pen-cover', y: PEN_Y + 68, width: 750, height: 960 }));
  penCover.add(TouchBlocker);
  const banner = airplane(popNode);
  text(popNode, TITLE, texts.title, { y: 612 });
  scissors(popNode);
  // The package costs money, so its picture is hidden where payment isn't open. This is read once,
  // when the screen is built.
  const gift = picture(popNode, 'mibo-shearing/package', {
    name: 'package',
    x: 270,
    y: -590,
    width: 104,
    height: 104,
    active: PayState.instance.payOpen,
  }).node;
  caption(gift, '剪刀礼包', { y: -46 });
  return node.add(MiboShearingMain, {
    ...banner,
    popNode,
    defaultAnim: false,
    makePen,
    effectLayer,
    penCover,
    closeBtnArray: [iconButton(popNode, 'back', '', { name: 'back', paint: 'coral', x: -312, y: 580 }).button],
    helpBtn: iconButton(popNode, 'help', '', { name: 'help', paint: 'lilac', x: 312, y: 580 }).button,
    packageBtn: gift.add(UiButton),
    levelLabel: tag(popNode, '第1阶段', 'sun', { x: 30, y: -580, scale: 1.15 }).label,
    timeLabel: caption(popNode, '', { x: 30, y: -630 }).label,
  }).node;
}, 'shearing');
