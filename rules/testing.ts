import { type BlockNode, EBlockMetaType, type LevelMap, minBlockNum } from './block';
import { playOn } from './casual-player';
import { Game, type GameEvent } from './game';
import { settle } from './settle';
import { XorShift } from './xor-shift';

/** Blocks side by side, each with the type of its letter: A is 1. Those of upper layers lie on the ones below. */
export function levelOf(...layers: string[]): LevelMap {
  const lists = layers.map((letters, layerNum) => ({
    list: [...letters].flatMap((letter, column) =>
      letter === ' ' ? [] : [{ ...plain, type: typeOf(letter), layerNum, rolNum: column * minBlockNum }],
    ),
  }));
  return { blockTypeData: {}, levelData: { ...lists } };
}

const plain = { id: '', rowNum: 0, moldType: 1, metaType: EBlockMetaType.Normal, metaData: 0 };
const typeOf = (letter: string): number => letter.charCodeAt(0) - 64;
export const lettersOf = (blocks: readonly BlockNode[]): string =>
  blocks.map(({ type }) => String.fromCharCode(64 + type)).join('');

/** Taps a free block for each letter. Gives the events of the last tap. */
export function take(game: Game, letters: string): GameEvent[] | undefined {
  return [...letters]
    .map((letter) => {
      const blocks = [...game.moveOutArea.blocks, ...game.board.remaining];
      const block = blocks.find((each) => each.type === typeOf(letter) && game.isFree(each));
      if (!block) throw new Error(`No ${letter} is free`);
      return game.removeCardNode(block);
    })
    .at(-1);
}

export const idsOf = (blocks: readonly BlockNode[]): number[] => blocks.map(({ cardId }) => cardId);

/** Tries one way after another until a level is won, and gives the blocks to take. */
export function planWin(level: LevelMap, mapSeed: readonly number[], { withUfo = false } = {}): number[] {
  const chance = new XorShift();
  for (;;) {
    const game = new Game([level], mapSeed);
    const blocks = playOn(game, chance);
    // The UFO fetched the blocks that the player didn't take.
    const hasUfo = blocks.length < game.board.blocks.length;
    if (!game.gameOverStatus && (hasUfo || !withUfo)) return idsOf(blocks);
  }
}

/** Takes blocks that don't go together until the row holds `count` of them. */
export function fillRow(game: Game, count: number): number[] {
  const { board, crushArea } = game;
  const taken: BlockNode[] = [];
  while (crushArea.blocks.length < count) {
    const isLonely = ({ type }: BlockNode) => crushArea.blocks.filter((block) => block.type === type).length < 2;
    const block = board.remaining.find((each) => board.checkIsShow(each) && isLonely(each))!;
    game.removeCardNode(block);
    settle(game);
    taken.push(block);
  }
  return idsOf(taken);
}
