/*
 * Shows a visit of the UFO without a real game. It begins a generated level on a board, then sends
 * by hand the events that the layer listens to, and puts the fetched blocks into the crush area
 * itself.
 */
import { Node, prefab, timers } from '#engine';
import { GameMap } from '#messages/level-map';
import { type DayPlan, makeLevels } from '#rules/level-generator';
import type { Values } from '#schema/message';
import { backdrop } from '#ui/kit';
import { lessons } from '../../../../content/maps/lessons';
import { pictures } from '../../../../content/maps/sky';
import { BlockLoadManager } from '../board/block-load-manager';
import { BlockPrefab } from '../board/block-prefab';
import { CollectAllGoldBlock, CollectOneGoldBlock } from '../board/board-events';
import { gameBoard } from '../board/game-board';
import { SpecialLayer } from '../special-layer';
import layer from './gold-block-layer.prefab';

/** The UFO fetches nine blocks from a board. */
export default prefab(
  () => {
    const node = new Node('game');
    backdrop(node, 'lilac', -173);
    const board = gameBoard(node);
    BlockLoadManager.instance.loadBlock();
    const plan: DayPlan = { number: 3, title: '热气球上', relief: 'rings', extra: 'gold', types: 12, rare: 0 };
    const level = new GameMap(makeLevels(plan, { lessons, pictures })[1] as Values<GameMap>);
    const special = node.addChild(layer.build()).get(SpecialLayer)!;
    const begin = (): void => {
      board.begin([level], [1, 2, 3, 4]);
      special.initUI(level, board);
    };
    // Plays the part of the game: one golden block flies to the counter, and at the same time the
    // UFO is called.
    const visit = (): void => {
      const views = board.chessboard.node.getAllBelow(BlockPrefab);
      CollectOneGoldBlock.emit(views.at(-1)!.node);
      const type = views.at(-1)!.block.type;
      // Up to three blocks of the last block's type, then those at places 20 to 22 of the list.
      // The second three may differ in type, and `ufoVisit` then sends them in groups of their
      // own.
      const fetched = [...views.filter(({ block }) => block.type === type).slice(-3), ...views.slice(20, 23)];
      const row: BlockPrefab[] = [];
      CollectAllGoldBlock.emit({
        waiting: [],
        fetched,
        leave: () => {},
        insertCardNode: (view) => {
          row.push(view);
          // A new array each time, so that the crush area never holds the one that later blocks
          // are pushed to.
          board.crushArea.update([...row]);
        },
        done: () => {},
      });
    };
    timers.add(node, begin, { repeat: 0 });
    // The layer listens for the call only once the UFO's figure has loaded, and the board needs
    // time to lay its blocks, hence the four seconds.
    timers.add(node, visit, { repeat: 0, delay: 4 });
    return node;
  },
  'block',
  'match',
);
