/*
 * Puts together what a board game needs on one node: the board, the controls around it, the
 * special layers, the provisions and the music. Each part gets the board or its own views, and
 * `GameLayer`, added last, receives the finished parts and ties them together. The board is
 * returned so that the caller can use its tray.
 */
import { Node } from '#engine';
import { miboFigure } from '#ui/mascot/figure';
import { type GameBoard, gameBoard } from './board/game-board';
import { DayEnd } from './day-end';
import { debugButtons } from './debug-buttons';
import { GameLayer } from './game-layer';
import { GameMusic } from './game-music';
import { GameUiLayer } from './props/game-ui-layer';
import { gameUiParts } from './props/game-ui-views';
import { Provisions } from './provisions';
import { SpecialLayers } from './special-layer';

/** Turns a node that has its ground and its party into a `GameLayer`. The prefab needs the atlas "block". */
export function gameLayer(node: Node): GameBoard {
  const board = gameBoard(node);
  const bar = node.addChild(new Node('game-ui'));
  // `GameLayer` doesn't exist yet at this point because it needs `ui`, so it is looked up at the
  // tap.
  const openSettings = () => node.get(GameLayer)!.showSetUpLayer();
  const ui = bar.add(GameUiLayer, { ...gameUiParts(bar), board, openSettings });
  const specials = node.addChild(new Node('specials')).add(SpecialLayers, { board });
  if (import.meta.env?.MODE === 'development') debugButtons(node, board);
  node.add(Provisions, { double: miboFigure(node, { active: false }) });
  node.add(GameLayer, { board, ui, specials, music: node.add(GameMusic), dayEnd: node.add(DayEnd) });
  return board;
}
