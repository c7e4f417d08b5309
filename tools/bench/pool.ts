/*
 * Deals a game on the pool with the highest count and hands that scene to againstBoard, which
 * makes a figure of it. Atlas and skeletons are loaded first; then the game manager decides and
 * the board view shows. The two aren't linked here, so openPool carries the start card, the
 * display states and the top cards from one to the other.
 */
import type { Container } from 'pixi.js';
import { Atlas, assets, Node, SkeletonData, stage } from '#engine';
import { getSecondLevel } from '#rules/stack-card/levels';
import { countOf, layersOf, stagesFor } from '#rules/stack-card/pool-map';
import { StackCardGameMgr } from '#rules/stack-card/stack-card-game-mgr';
import { SECOND } from '#schema/times';
import { boardView } from '../../client/features/stack-card/board/board-view';
import { FIGURES } from '../../client/features/stack-card/ring/figures';
import { pools } from '../../content/stack-card/pools';
import { againstBoard } from './board';
import type { Count } from './work';

/** The map with the most rings, as play begins. */
async function openPool(): Promise<Node> {
  (await assets.load('stack-card', Atlas)).addRef();
  await Promise.all(Object.values(FIGURES).map((path) => assets.hold(path, SkeletonData)));
  // The sort is descending, so the first entry is the fullest: counts of 40, 90 and 60 become 90,
  // 60 and 40.
  const [layers] = Object.values(pools)
    .map(layersOf)
    .sort((one, other) => countOf(other) - countOf(one));
  const level = getSecondLevel(layers!);
  const game = new StackCardGameMgr(Math.random);
  game.init(level, stagesFor(countOf(layers!), 1));
  const root = stage.root.addChild(new Node({ x: 375, y: 667 }));
  const board = boardView(root, root);
  board.init(level);
  board.setStartCard(game.setStartCard());
  for (const ring of game.topDown()) board.getView(ring.cardId)!.refreshDisplay(game.checkShowSetCardType(ring));
  board.prompt('immediatelyPrompt', game.getShowCardsCollection(), []);
  board.gameStartAfter(game.getTopCardList());
  await new Promise((done) => setTimeout(done, 0.2 * SECOND));
  return root;
}

export const floatInPool = (render: (scene: Container) => void): Promise<Count> => againstBoard(render, openPool);
