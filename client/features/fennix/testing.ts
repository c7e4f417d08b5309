import { GAMETYPE } from '#core/game/game-type';
import { setUserSetting } from '#core/player/user-setting';
import type { Node, Point } from '#engine';
import { pass, touches, until } from '#engine/testing';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { DigitGrid, type GridRange } from '#rules/fennix/digit-grid';
import { EFennixConfig } from '#rules/fennix/fennix-data';
import { findMove } from '#rules/fennix/testing';
import type { RunningGame } from '#testing';
import { centreOf } from './board/bun-board';
import { FennixBlock } from './board/fennix-block';
import { FennixBoard } from './board/fennix-board';

/** Opens the stall. The player has done the lessons, unless `isNew`. */
export async function visitsStall({ sees }: RunningGame, { isNew = false } = {}): Promise<void> {
  await setUserSetting('fennix_guide', isNew ? 0 : 1);
  GoToGameTypeEvent.emit(GAMETYPE.GAME_Fennix);
  await sees('大胃王挑战');
  await pass(2);
}

/** Waits until the clock of a game runs. */
export function boardOf({ shown }: RunningGame): Promise<FennixBoard> {
  return until(() => {
    const board = shown(FennixBoard);
    if (!board.playing) throw new Error("The game's clock doesn't run");
    return board;
  });
}

export async function startsGame(game: RunningGame): Promise<FennixBoard> {
  await game.taps('stall/start');
  return boardOf(game);
}

/** Where on the screen the middle of a cell is. */
export const cellOf = ({ graphicNode }: { graphicNode: Node }, row: number, col: number): Point =>
  graphicNode.toWorld(centreOf({ row, col }));

/** Finds a move among the visible buns. */
export function nextMove({ elementCon }: FennixBoard): GridRange | undefined {
  const { RowMax, ColMax } = EFennixConfig;
  const digits = elementCon.getAllBelow(FennixBlock).map(({ node, blockType }) => (node.active ? blockType : 0));
  return findMove(new DigitGrid(Array.from({ length: RowMax }, () => digits.splice(0, ColMax))));
}

/** Makes this many moves with a finger, or fewer when no more are left. */
export async function eats(board: FennixBoard, moves: number): Promise<void> {
  for (let move = 0; move < moves; move++) {
    const range = nextMove(board);
    if (!range) return;
    const { startRow, startCol, endRow, endCol } = range;
    touches.press(1, cellOf(board, startRow, startCol));
    touches.lift(1, cellOf(board, endRow, endCol));
    await pass(0.15);
  }
}

/** Lets the fuse burn down, but skips most frames of its two minutes. */
export async function runsOut(game: RunningGame, board: FennixBoard): Promise<void> {
  while (board.playing) await game.sleeps(4 / 3600);
}

/** Plays a whole game from the stall, until its end dialog is there. */
export async function playsGame(game: RunningGame, moves: number): Promise<number> {
  const board = await startsGame(game);
  await eats(board, moves);
  await runsOut(game, board);
  await game.sees('游戏结束');
  return board.score;
}
