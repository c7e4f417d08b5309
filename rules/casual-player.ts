import { type BlockNode, type LevelMap, typeLimit } from './block';
import { Game } from './game';
import { settle } from './settle';
import { XorShift } from './xor-shift';

/** The most that chance adds to a block's worth. It causes the player's mistakes. */
const WHIM = 2.4;

/**
 * Plays on until the game is won or lost, as a decent player does: completes triples, keeps an eye on what lies
 * directly below, and makes mistakes. Uses no props. Gives the blocks in the order in which they were taken.
 */
export function playOn(game: Game, chance: XorShift): BlockNode[] {
  const taken: BlockNode[] = [];
  while (!game.gameOverStatus && game.getBlockCount() > 0) {
    const block = choose(game, chance);
    game.removeCardNode(block);
    settle(game);
    taken.push(block);
  }
  return taken;
}

/** Enough to tell an easy level from a hard one. */
const games = 16;

/** How often such a player loses a level, from 0 to 1. */
export function measureHardness(map: LevelMap): number {
  const chance = new XorShift();
  let lost = 0;
  for (let number = 1; number <= games; number++) {
    const game = new Game([map], [number, 0, 0, number]);
    playOn(game, chance);
    if (game.gameOverStatus) lost++;
  }
  return lost / games;
}

function choose(game: Game, chance: XorShift): BlockNode {
  const { board, crushArea, moveOutArea } = game;
  const { free } = board;
  for (const column of moveOutArea.columns) free.push(...column.slice(-1));
  const held = countTypes(crushArea.blocks);
  const offered = countTypes(free);
  const room = 7 - crushArea.blocks.length;

  const rate = (block: BlockNode): number => {
    const own = held[block.type]!;
    const missing = 3 - own;
    let worth = offered[block.type]! >= missing && missing <= room ? 10 - 2 * missing : 2 * own;
    for (const { type } of board.freedBy(block)) worth += 0.2 + 0.2 * Math.min(2, held[type]! + offered[type]!);
    return worth + WHIM * chance.random();
  };
  let [best, most] = [free[0]!, 0];
  for (const block of free) {
    const worth = rate(block);
    if (worth > most) [best, most] = [block, worth];
  }
  return best;
}

function countTypes(blocks: readonly BlockNode[]): Uint8Array {
  const counts = new Uint8Array(typeLimit);
  for (const { type } of blocks) counts[type]!++;
  return counts;
}
