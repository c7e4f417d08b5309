import { Container, Sprite as PixiSprite, type Texture } from 'pixi.js';
import { Atlas, assets, clock, Node, stage } from '#engine';
import { GameMap } from '#messages/level-map';
import { minBlockNum } from '#rules/block';
import { Board } from '#rules/board';
import { CrushGameStateOperate, EGameType, InvalidBlockId, stateOfDeal } from '#rules/shared-index';
import { SECOND } from '#schema/times';
import { BlockLoadManager } from '../../client/features/match/board/block-load-manager';
import { BlockPrefab } from '../../client/features/match/board/block-prefab';
import type { BoardAreas } from '../../client/features/match/board/board-areas';
import { type GameBoard, gameBoard } from '../../client/features/match/board/game-board';
import { type MatchBoard, matchBoard } from '../../client/features/match/confirmed/match-board';
import { median } from './median';
import type { Count, Work } from './work';

/** Three layers of ten by ten blocks; the middle one is shifted by half a block. */
const places = Array.from({ length: 300 }, (_, index) => ({
  id: `${index}`,
  type: 0,
  layerNum: Math.floor(index / 100),
  rowNum: (Math.floor(index / 10) % 10) * minBlockNum + (Math.floor(index / 100) % 2) * 4,
  rolNum: (index % 10) * minBlockNum + (Math.floor(index / 100) % 2) * 4,
  moldType: 1,
}));
const level = new GameMap({
  widthNum: 10,
  blockTypeData: Object.fromEntries(Array.from({ length: 10 }, (_, type) => [type + 1, 10])),
  levelData: Object.fromEntries(
    [0, 1, 2].map((layer) => [layer, { list: places.slice(layer * 100, layer * 100 + 100) }]),
  ),
});

/** Opens a board of either kind, and waits until all its blocks have their pictures and lie still. */
async function open<Shown extends BoardAreas>(
  make: (parent: Node) => Shown,
  lay: (board: Shown) => void,
): Promise<Shown> {
  await assets.open('content/resources.json');
  (await assets.load('block', Atlas)).addRef();
  BlockLoadManager.instance.loadBlock();
  const board = make(stage.root.addChild(new Node({ x: 375, y: 667 })));
  lay(board);
  while (BlockLoadManager.instance.state.requestLength) await new Promise((done) => setTimeout(done, 0.05 * SECOND));
  for (let frame = 0; frame < 600; frame++) clock.step();
  return board;
}

const openBoard = (): Promise<GameBoard> => open(gameBoard, begin);

/** The same level, as the server would send it. */
async function openConfirmedBoard(): Promise<{ board: MatchBoard; state: CrushGameStateOperate }> {
  const { blocks } = new Board(level, [1, 2, 3, 4]);
  const { gameState, crushMapInfo } = stateOfDeal(blocks, { gameType: EGameType.GameDaily, widthNum: 10 }, []);
  const state = new CrushGameStateOperate(gameState);
  return { board: await open(matchBoard, (board) => void [...board.createBlocks(state, crushMapInfo, 0)]), state };
}

const begin = (board: GameBoard): void => board.begin([level], [1, 2, 3, 4]);

/** What PixiJS needs to know to show the same tiles: their places and pictures, the lowest first. */
function tilesOf(board: BoardAreas) {
  const picture = (path: string): Texture => BlockLoadManager.instance.find(`block/daily/${path}`, () => {})!.texture;
  return board.chessboard.node.getAllBelow(BlockPrefab).map(({ node, look, checkIsLight }) => ({
    place: { x: node.worldPosition.x, y: 1334 - node.worldPosition.y, scale: node.parent!.parent!.scale * node.scale },
    textures: [picture('block_bg'), picture(`block_${look.type}`), ...(checkIsLight ? [] : [picture('blackMask')])],
  }));
}

function bareBoard(tiles: ReturnType<typeof tilesOf>): Container {
  const scene = new Container();
  for (const { place, textures } of tiles) {
    const tile = scene.addChild(new Container(place));
    for (const texture of textures) tile.addChild(new PixiSprite({ texture, anchor: 0.5 }));
  }
  return scene;
}

/** What PixiJS does for a frame in which the uppermost tile flies. */
function bareFlight(board: BoardAreas, render: (scene: Container) => void): () => void {
  const scene = bareBoard(tilesOf(board));
  const flying = scene.children.at(-1)!;
  return () => {
    flying.position.set(flying.x + 0.1, flying.y + 0.1);
    flying.scale.set(flying.scale.x + 1e-5);
    render(scene);
  };
}

export async function flyOverBoard(render: (scene: Container) => void): Promise<Work> {
  const board = await openBoard();
  const bare = bareFlight(board, render);
  board.chessboard.node.getAllBelow(BlockPrefab).at(-1)!.goTo({ x: 0, y: 0 }, 0.8, 1e6);
  return { engine: () => clock.step(), bare };
}

/** The milliseconds that 1,000 frames take with nothing else on the stage. */
function framesOf(root: Node, play?: (frame: number) => void): number {
  root.active = true;
  let start = 0;
  // The first five frames bring the game back onto the screen and don't count. A hundred would be too few for a figure:
  // the code is still being compiled.
  for (let frame = 0; frame < 1005; frame++) {
    if (frame === 5) start = performance.now();
    play?.(frame);
    clock.step();
  }
  root.active = false;
  return performance.now() - start;
}

/** Compares the frames of another game with those of this board. `play` is what its player does in each frame. */
export async function againstBoard(
  render: (scene: Container) => void,
  openOther: () => Promise<Node>,
  play?: (frame: number) => void,
): Promise<Count> {
  await flyOverBoard(render);
  const daily = stage.root.children.at(-1)!;
  daily.active = false;
  const other = await openOther();
  return () => median(Array.from({ length: 25 }, () => framesOf(other, play) / framesOf(daily)));
}

export async function flyOverConfirmedBoard(render: (scene: Container) => void): Promise<Work> {
  const { board, state } = await openConfirmedBoard();
  const bare = bareFlight(board, render);
  state.crushBlock(places.length - 1);
  board.take(places.length - 1, InvalidBlockId);
  return {
    engine() {
      // The block flies so slowly that it never arrives.
      board.updateAndCrushBlock(1e-7);
      clock.step();
    },
    bare,
  };
}

export async function buildBoard(render: (scene: Container) => void): Promise<Work> {
  const board = await openBoard();
  const tiles = tilesOf(board);
  let last: Container | undefined;
  return {
    engine: () => begin(board),
    bare() {
      last?.destroy({ children: true });
      last = bareBoard(tiles);
    },
    clear() {
      clock.step();
      render(last!);
    },
  };
}

export async function drawBoard(): Promise<Work> {
  await openBoard();
  return { engine: () => clock.step() };
}

export async function drawConfirmedBoard(): Promise<Work> {
  await openConfirmedBoard();
  return { engine: () => clock.step() };
}
