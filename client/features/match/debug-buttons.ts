import { Align, Node } from '#engine';
import { button } from '#ui/kit';
import type { GameBoard } from './board/game-board';

/** Short cuts for developers. The server refuses a forced win, so that button stays hidden. */
export function debugButtons(parent: Node, board: GameBoard): void {
  const node = parent.addChild(new Node({ name: 'debug', width: 150, height: 70 }));
  node.add(Align, { to: 'screen', right: 22, top: 56 });
  const look = { size: 'small', paint: 'white' } as const;
  button(node, 'next', { ...look, name: 'gameNext' }).button.onClick(() => board.playNextLevelMap());
  const gameWin = button(node, '过关', { ...look, name: 'gameWin', y: -90, active: false });
  gameWin.button.onClick(() => board.events.emit('won'));
}
