import { playOn } from '#rules/casual-player';
import { Game } from '#rules/game';
import { PropType } from '#rules/operation';
import { settle } from '#rules/settle';
import { EBlockAreaType, ECrushOperateResultType } from '#rules/shared-index';
import { Solver } from '#rules/solver';
import { fillRow, idsOf, planWin } from '#rules/testing';
import { XorShift } from '#rules/xor-shift';
import type { GameServer } from '../../../server';
import { plainLevel } from './deal';
import { Matches } from './matches';
import type { Referee } from './referee';

/** The solver's way through the second level of a player's match: block ids and item types, in the order of play. */
export function winningWay(server: GameServer, uid: string): number[] {
  const { id, seed } = new Matches(server).of(uid)!;
  const { log } = new Solver(plainLevel(server.games.get(id)!.map)).solve(seed)!;
  return log.map(({ id }) => id).filter((input) => input !== -PropType.crushedEvent);
}

/** A way through the same level without props, as block ids. Only easy days have one. */
export function plainWay(server: GameServer, uid: string): number[] {
  const { id, seed } = new Matches(server).of(uid)!;
  return planWin(plainLevel(server.games.get(id)!.map), seed);
}

/** The second level of a player's match as it stands. What is played on it changes nothing on the server. */
export function refereeOf(server: GameServer, uid: string): Referee {
  const matches = new Matches(server);
  return matches.find(uid, matches.of(uid)!.token)!.referee;
}

/** Blocks that make no triple, from the present state until the crush area holds this many. */
export function fillingWay(server: GameServer, uid: string, count = 7): number[] {
  const referee = refereeOf(server, uid);
  const { allBlockRuntimeData: blocks, crushAreaBlocks: row } = referee.rules;
  const takes = (id: number): boolean =>
    blocks[id]!.AreaType === EBlockAreaType.Chessboard &&
    row.filter((other) => blocks[other]!.type === blocks[id]!.type).length < 2 &&
    referee.step(id).resultType !== ECrushOperateResultType.InvalidBlockId;
  const way: number[] = [];
  while (row.length < count) way.push(blocks.findLast(({ blockId }) => takes(blockId))!.blockId);
  return way;
}

/** A way that wins with all props: the blocks before the undo, before remove and shuffle, before the relive, and the rest. */
export function adventure(server: GameServer, uid: string): [number[], number[], number[], number[]] {
  const { id, seed } = new Matches(server).of(uid)!;
  const level = plainLevel(server.games.get(id)!.map);
  const plain = planWin(level, seed);
  // The classic rules know the same covers and draw the same shuffle. The later the props come, the easier the game is won.
  for (let cut = 0, chance = new XorShift(); ; cut = (cut + 3) % (plain.length / 2)) {
    const game = new Game([level], seed);
    const first = fillRow(game, 1);
    game.cancelOneStep();
    const begun = plain.slice(0, cut);
    for (const id of begun) {
      game.removeCardNode(game.board.blocks[id]!);
      settle(game);
    }
    const second = [...begun, ...fillRow(game, 4)];
    game.moveOutBlock();
    game.updateBlockArea();
    const third = fillRow(game, 7);
    game.rebornGameFunc();
    const last = idsOf(playOn(game, chance));
    if (!game.gameOverStatus) return [first, second, third, last];
  }
}
