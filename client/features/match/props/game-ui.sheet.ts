/*
 * Draws the bar with its three prop buttons in different states, to be looked at without a game.
 */
import { Node, prefab } from '#engine';
import { PropType } from '#rules/operation';
import { backdrop } from '#ui/kit';
import type { GameBoard } from '../board/game-board';
import { gameUiLayer } from './game-ui-views';

/** Props that the player has, may get, and has used. */
export default prefab(() => {
  const screen = new Node('screen');
  backdrop(screen, 'lilac', -173);
  const ui = gameUiLayer(screen, {} as GameBoard, () => {});
  ui.setLevelStage(1);
  ui.buttons[PropType.remove].setData(1, 0);
  ui.buttons[PropType.cancel].setData(0, 0);
  // None owned and one used makes `isUsedUp` true, so this button is grey.
  ui.buttons[PropType.random].setData(0, 1);
  return screen;
});
