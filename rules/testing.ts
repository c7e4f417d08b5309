import { type BlockNode, EBlockMetaType, type LevelMap, minBlockNum } from './block';
import type { Game, GameEvent } from './game';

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
