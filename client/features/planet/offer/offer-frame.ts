import { infoBoard } from '../board/info-board';
import { galaxyDialog } from '../galaxy/galaxy';
import { BOARD_PLACE, memberRing } from '../info/member-ring';

/** Where the words and the buttons go, below the window. */
export const Y = { words: -330, buttons: -472 };

/** A dialog with a window onto another guild. It needs the atlases `planet` and `planet-info`. */
export function offerFrame(name: string, title: string) {
  const { node, panel, close } = galaxyDialog(name, title, 690, 1130);
  panel.y = -28;
  const { window, ring } = memberRing(panel, { y: 118 });
  const board = infoBoard(window, BOARD_PLACE);
  board.unbindEvents();
  return { node, panel, close, parts: { popNode: panel, ring, board } };
}
