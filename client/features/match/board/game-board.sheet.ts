/*
 * Builds a preview scene around a real board: a level is generated from a fixed plan, wrapped as a
 * message and played with a fixed seed. The board begins only after the node has been handed back.
 */
import { Node, prefab } from '#engine';
import { GameMap } from '#messages/level-map';
import { type DayPlan, makeLevels } from '#rules/level-generator';
import type { Values } from '#schema/message';
import { backdrop } from '#ui/kit';
import { lessons } from '../../../../content/maps/lessons';
import { pictures } from '../../../../content/maps/sky';
import { BlockLoadManager } from './block-load-manager';
import { gameBoard } from './game-board';

/** A level with gold blocks, as soon as all its tiles have landed. */
export default prefab(() => {
  const node = new Node('game');
  backdrop(node, 'lilac', -173);
  const board = gameBoard(node);
  BlockLoadManager.instance.loadBlock();
  const plan: DayPlan = { number: 3, title: '热气球上', relief: 'rings', extra: 'gold', types: 12, rare: 0 };
  const [, level] = makeLevels(plan, { lessons, pictures });
  node.on('children', () => {}, node);
  // As a microtask this waits until the synchronous code is through, so whoever asked for the node
  // can place it before any blocks are laid.
  queueMicrotask(() => board.begin([new GameMap(level as Values<GameMap>)], [1, 2, 3, 4]));
  return node;
}, 'block');
