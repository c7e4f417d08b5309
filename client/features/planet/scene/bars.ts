/*
 * Lays the controls over the lobby: a bar at the top, a bar at the bottom and a column on each
 * side. The contents of the bars and the columns start inactive and are handed to `PlanetUi`
 * together with the buttons. The coin counter is a component of its own on the same node, and gets
 * the lobby's state to queue its effects.
 */
import { Align, DESIGN, Node } from '#engine';
import { EActEntranceContainerType, EActSceneType } from '#live/act/act-config';
import { ActEntranceLoader } from '#live/entrance/act-entrance-loader';
import { CELL, slot } from '#live/entrance/slot';
import type { UiButton } from '#ui/dialog';
import { guideHand } from '#ui/guide/guide-hand-ui';
import { coinPurse } from '#ui/item/coin-purse';
import { button, iconButton, redDot, tag } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { showPicture } from '#ui/loaded-picture';
import { Place } from '#ui/place';
import type { RedDotPath } from '#ui/red-dot/red-dot-tree';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import type { PlanetLobbyState } from '../lobby/planet-lobby-state';
import { CoinCounter } from './coin-counter';
import { infoSteps, PlanetUi } from './planet-ui';

/** Builds all that lies over the lobby onto a node. */
export function bars(node: Node, state: PlanetLobbyState): PlanetUi {
  // The apps that host the game have a button of their own at the right.
  const top = bar(node, 'top', 540, { left: 14, top: BELOW_VERSION }, 300);
  const backBtn = iconButton(top, 'back', '', {
    name: 'back_btn',
    paint: 'coral',
    x: -222,
    scale: 0.85,
  }).button;
  const setBtn = iconButton(top, 'settings', '', { name: 'set_btn', x: 232, scale: 0.7 }).button;
  node.add(CoinCounter, { state, ...coinPurse(top, { x: 48 }) });

  const bottom = bar(node, 'bottom', DESIGN.width, { bottom: 38 }, -260);
  const chatBtn = tile(bottom, 'chat_btn', 'chat', '聊天记录', -284, 'game,planet,chat');
  const infoBtn = tile(bottom, 'union_info_btn', 'info', '星球信息', 284, 'game,planet,planetInfo');
  // The info button carries one guide hand for each step in `infoSteps`.
  for (const step of infoSteps) guideHand(infoBtn.node, step, { x: -20, y: 20, angle: 170 });
  const start = button(bottom, '玩法选择', { name: 'play_game_btn', size: 'large', width: 370, height: 116, y: -8 });
  // This path is the parent of the paths that the rows in the dialog of games use for their dots,
  // such as `game,planet,planetGameChoice,planetMahjong`.
  tag(start.node, '新', 'sun', { x: 156, y: 48 }).node.add(RedDotUi, { path: 'game,planet,planetGameChoice' });

  const buttons = { backBtn, setBtn, chatBtn, infoBtn, startBtn: start.button };
  // `sides(node)` runs while the arguments are put together, so the columns and the entrance
  // loader exist before `PlanetUi` is added.
  return node.add(PlanetUi, { ...buttons, topUIContentNode: top, bottomUIContentNode: bottom, sidesNode: sides(node) });
}

/** Adds a bar, and returns its content, which waits `y` away from its place. */
function bar(parent: Node, name: string, width: number, edges: Partial<Align>, y: number): Node {
  // The outer node is held to the screen's edge and the content sits inside it, so the content's
  // place is `y` 0 on any screen. The top bar starts 300 above that, the bottom bar 260 below.
  const place = parent.addChild(new Node({ name, width, height: 88 }));
  place.add(Align, { to: 'screen', ...edges });
  return place.addChild(new Node({ name: 'content', y, active: false }));
}

function tile(parent: Node, name: string, sign: string, words: string, x: number, path: RedDotPath): UiButton {
  const { node, button, icon } = iconButton(parent, 'planet', words, { name, x, y: 6 });
  // The picture loads on its own time; the button is returned without waiting for it.
  void showPicture(icon.node, `planet-lobby/${sign}`);
  redDot(node, '', { x: 42, y: 44, scale: 0.7 }).node.add(RedDotUi, { path });
  return button;
}

/** A column on each side of the board: entrances of activities at the left, other features' buttons at the right. */
function sides(parent: Node): Node {
  // Both the opacity and the active flag have to change before the columns can be seen.
  const node = parent.addChild(new Node({ name: 'sides', opacity: 0, active: false }));
  const [left, right] = (['left', 'right'] as const).map((side) => {
    const column = slot(node, `top-${side}`, { name: side, height: 3 * CELL.height });
    column.add(Align, { to: 'screen', [side]: 2, top: 136 });
    column.add(Place<`planet/${typeof side}`>, { at: `planet/${side}` });
    return column;
  });
  const { BottomLeft, BottomCenter, BottomRight } = EActEntranceContainerType;
  // The left column takes the entrances of two containers, `BottomLeft` and `BottomCenter`; the
  // right one takes those of `BottomRight`.
  const entranceContainer = [
    { cType: BottomLeft, cNode: left! },
    { cType: BottomCenter, cNode: left! },
    { cType: BottomRight, cNode: right! },
  ];
  // This node is a sibling of the columns and not their child, so it doesn't share their hidden
  // state.
  const flyContainer = parent.addChild(new Node('flyItemContainer'));
  parent.add(ActEntranceLoader, { actSceneType: EActSceneType.Planet, entranceContainer, flyContainer });
  return node;
}
