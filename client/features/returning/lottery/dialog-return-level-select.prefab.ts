/*
 * Lays out the slot machine at which a returning player draws a level, and hands its parts to
 * `DialogReturnLevelSelect`. The shutter with its draw button and the reel stand in the same
 * place; only the shutter is active at first, and the dialog swaps them when a draw succeeds. The
 * buttons to start or go back stay hidden until the reel has stopped.
 */
import { Mask, Node, prefab } from '#engine';
import { button, closeButton, picture, text, textButton, veil } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { GIFT_ATLAS, light } from '#ui/reward/gift-views';
import { texts } from '#ui/theme';
import { marquee } from '../marquee';
import { DialogReturnLevelSelect } from './dialog-return-level-select';
import { levelCard } from './return-select-level-item';
import { ASIDE, PITCH, ReturnSelectLevelView } from './return-select-level-view';

/** The machine stands a little to the left, for its lever. */
const MACHINE = { x: -14, y: 150 };
/** Counted from the middle of the machine. */
const WINDOW = { y: -20, width: 580, height: 320 };
/**
 * Counted from the middle of the machine, like `WINDOW`, while `BUTTON` below is counted from the
 * middle of `popNode`.
 */
const SIGN = 270;
const BUTTON = -404;

function reel(parent: Node): ReturnSelectLevelView {
  const node = parent.addChild(new Node({ name: 'reel', width: WINDOW.width, height: WINDOW.height }));
  // Cuts off the cards at the window's edge. They turn round at x = ±294 (1.5 * `PITCH`), just
  // outside half the width, 290.
  node.add(Mask);
  const cards = [-1, 0, 1].map((place) => {
    const card = levelCard(node);
    card.node.set({ x: place * PITCH, scale: place === 0 ? 1 : ASIDE });
    return card;
  });
  return node.add(ReturnSelectLevelView, { cards });
}

export default prefab(
  () => {
    const node = new Node('dialog-return-level-select');
    veil(node).opacity = 235;
    const shine = light(node, { y: 160 });
    const popNode = node.addChild(new Node({ name: 'pop', width: 750, height: 1160 }));
    const machine = popNode.addChild(new Node({ name: 'machine', ...MACHINE }));
    picture(machine, 'lottery/stage', { x: -MACHINE.x, y: -400 });
    const lever = picture(machine, 'lottery/lever', { name: 'lever', x: 350, y: -40, anchorY: 0.06 }).node;
    picture(machine, 'lottery/machine', { x: 14 });
    marquee(machine, 'lottery/bulbs', { y: 276 });
    const drawnLevel = text(machine, '', texts.sign, { name: 'drawn', y: SIGN });
    const drawsLeft = text(machine, '', texts.line, { x: 0, y: -262 });

    // The window's place within `popNode`: x -14, y 150 - 20 = 130. Children of `welcomeNode`
    // subtract from it to land on the measures of the others: the draw button's y of -404 - 130 =
    // -534 comes out at -404, where the start button also stands.
    const inWindow = { x: MACHINE.x, y: MACHINE.y + WINDOW.y };
    const selectNode = popNode.addChild(new Node({ name: 'select', ...inWindow, active: false }));
    const welcomeNode = popNode.addChild(new Node({ name: 'welcome', ...inWindow }));
    picture(welcomeNode, 'lottery/shutter');
    text(welcomeNode, '关卡抽抽抽', texts.sign, { y: SIGN - WINDOW.y });
    picture(popNode, 'lottery/pointers', inWindow);
    const large = { size: 'large', width: 440 } as const;
    node.add(DialogReturnLevelSelect, {
      ...{ popNode, welcomeNode, selectNode, lever, drawsLeft, drawnLevel, light: shine },
      view: reel(selectNode),
      fan: miboFigure(popNode, { x: -258, y: -290, scale: 0.62 }),
      selectBtn: button(welcomeNode, '抽取关卡', { ...large, x: -inWindow.x, y: BUTTON - inWindow.y }).button,
      startBtn: button(popNode, '开始游戏', { ...large, y: BUTTON, active: false }).button,
      returnBtn: textButton(popNode, '返回', { y: BUTTON - 124, active: false }).button,
      closeBtn: closeButton(popNode, { x: 306, y: 520 }),
    });
    return node;
  },
  'lottery',
  GIFT_ATLAS,
);
