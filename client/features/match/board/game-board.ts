import { reportTACommon } from '#core/analytics/analytics';
import { EMITKEY } from '#core/events/emit-key';
import { GameManager } from '#core/game/game-manager';
import { Log } from '#core/log';
import { Audio } from '#core/sound/audio';
import { Emitter, events, Node } from '#engine';
import type { GameMap } from '#messages/level-map';
import { type BlockNode, changesColour, EBlockMetaType, EBlockType } from '#rules/block';
import { Game, type GameEvent } from '#rules/game';
import type { BlockPrefab } from './block-prefab';
import { BoardAreas, boardAreas } from './board-areas';
import {
  type AlienFetch,
  ChessboardInitEnd,
  CollectAllGoldBlock,
  CollectOneCakeBlock,
  CollectOneGoldBlock,
  CrushCoinBlock,
} from './board-events';

interface BoardEvents {
  /** A level begins: 0 is the first. */
  level: [index: number];
  /** How many blocks lie on the board. */
  left: [blocks: number];
  /** Three blocks have vanished, and not because of the UFO. */
  crushed: [];
  won: [];
  /** The crush area is full. */
  failed: [];
}

/** Plays a game: tells the rules what the player does, and lets the areas show what follows. */
export class GameBoard extends BoardAreas {
  readonly events = new Emitter<BoardEvents>();

  /** Hook: asks the server how to shuffle. Without it, or without an answer, the board shuffles by itself. */
  askShuffle: (() => Promise<readonly number[] | undefined>) | null = null;

  /** Hook: how many blocks of a later level are cakes. */
  cakeCount = (): number => 0;

  private game!: Game;
  private levels: readonly GameMap[] = [];
  private readonly views = new Map<BlockNode, BlockPrefab>();
  /** The level is ready: the player may tap. */
  private boardInit = false;
  /** The server's shuffle, while the board waits for it. */
  private asking: Promise<unknown> | null = null;

  protected override onLoad(): void {
    super.onLoad();
    this.chessboard.tapped = (view) => this.removeCardNode(view);
    this.chessboard.isFree = (block) => this.game.isFree(block);
    this.crushArea.rested = ({ block }) => this.play(this.game.rest(block));
  }

  /** Begins a game at its first level. */
  begin(levels: readonly GameMap[], mapSeed: readonly number[]): void {
    this.clear();
    this.levels = levels;
    this.game = new Game(levels, mapSeed);
    this.fadeCrushArea(0, 255);
    this.chessboard.playInitBlockAnimate(this.layLevel(0.7));
  }

  /** Removes all blocks, and stops whatever still runs. */
  clear(): void {
    this.unscheduleAll();
    this.asking = null;
    this.views.clear();
    this.clearAreas();
    events.emit(EMITKEY.HIDEMASKLAYER);
  }

  /** Whether the level is done: all blocks that are left vanish by themselves. */
  get isCleared(): boolean {
    return this.game.checkGameWin();
  }

  /** How many blocks of the level are gone. */
  get removed(): number {
    return this.game.board.blocks.length - this.game.getBlockCount();
  }

  /** How many random numbers the level has used. */
  get randTimes(): number {
    return this.game.board.mapXorShift.randTimes;
  }

  /** What the uppermost blocks look like. */
  getAllBlockImgState(): object[] {
    const uppermost = this.onBoard.slice(-10).reverse();
    return uppermost.map(({ look }) => look.getBlockImgState());
  }

  /** Called when the game is won. */
  hideCrushArea(): void {
    this.fadeCrushArea(255, 0);
  }

  /** How many of the first three blocks in the crush area are on their way: the remove prop has to wait for them. */
  get firstThreeBlockNonStopCount(): number {
    return this.game.crushArea.firstThreeBlockNonStopCount;
  }

  /** The remove prop. Like the other props it returns false when there is nothing for it to do. */
  moveOutBlock(): boolean {
    return this.act((game) => game.moveOutBlock());
  }

  /** The undo prop. */
  cancelOneStep(): boolean {
    return this.act((game) => game.cancelOneStep());
  }

  /** The shuffle prop. */
  async updateBlockArea(): Promise<boolean> {
    let given: readonly number[] | undefined;
    if (this.askShuffle && this.takesInput && this.game.canShuffle) {
      events.emit(EMITKEY.SHOWMASKLAYER, 4);
      const asking = this.askShuffle();
      this.asking = asking;
      given = await this.wait(asking);
      // The game is over by now.
      if (this.asking !== asking) return false;
      this.asking = null;
      events.emit(EMITKEY.HIDEMASKLAYER, 4);
    }
    const isDone = this.act((game) => game.updateBlockArea(given));
    if (isDone) this.chessboard.shuffle(this.onBoard);
    return isDone;
  }

  /** The relive. */
  rebornGameFunc(): boolean {
    return this.act((game) => game.rebornGameFunc());
  }

  /** Skips a level, and removes the blocks that the player has taken from it. */
  playNextLevelMap(): boolean {
    const isDone = this.act((game) => game.playNextLevelMap());
    if (isDone) for (const area of [this.crushArea, this.moveOutArea]) area.clear();
    return isDone;
  }

  private get takesInput(): boolean {
    return this.boardInit && !this.asking;
  }

  private act(input: (game: Game) => GameEvent[] | undefined): boolean {
    const results = this.takesInput ? input(this.game) : undefined;
    if (results) this.play(results);
    return results !== undefined;
  }

  private removeCardNode(view: BlockPrefab): void {
    // Gold blocks, and those that change colours, look plain once they are taken.
    view.look.refresh();
    if (!this.act((game) => game.removeCardNode(view.block))) view.reductionBlock();
    else if (this.game.crushArea.isFull && !this.game.playingAlien) events.emit(EMITKEY.SHOWMASKLAYER, 5);
  }

  private play(results: readonly GameEvent[]): void {
    // Blocks that were taken must have left the board before the next level clears it.
    this.crushArea.update(this.game.crushArea.blocks.map(this.viewOf));
    for (const event of results) this.show(event);
    this.chessboard.update(this.onBoard);
    this.moveOutArea.update(this.game.moveOutArea.columns.map((column) => column.map(this.viewOf)));
    if (this.game.moveOutArea.blocks.length > 0) this.narrow();
    this.countBlocks();
  }

  private show(event: GameEvent): void {
    switch (event.name) {
      case 'operation':
        GameManager.instance.addOp(event.id, event.color);
        break;
      case 'collected': {
        const collected = event.kind === EBlockMetaType.Gold ? CollectOneGoldBlock : CollectOneCakeBlock;
        collected.emit(this.viewOf(event.block).node);
        break;
      }
      case 'piecesLost':
        for (const block of event.blocks) this.viewOf(block).look.losePieces();
        break;
      case 'crushed':
        this.crush(event.blocks);
        break;
      case 'colorsChanged':
        this.showNewColours(event.blocks);
        break;
      case 'alien':
        this.playAlienEffect(event.blocks);
        break;
      case 'nextLevel':
        this.layCakes();
        this.chessboard.slideIn(this.layLevel(1.5));
        break;
      case 'won':
        // The last triple is still visible.
        this.scheduleOnce(this.win, 0.1);
        break;
      case 'failed':
        events.emit(EMITKEY.HIDEMASKLAYER, 10);
        this.events.emit('failed');
    }
  }

  private showNewColours(blocks: readonly BlockNode[]): void {
    for (const block of blocks) this.viewOf(block).setNewType();
    if (blocks.some((block) => this.game.isFree(block))) Audio.playAudioMusic('audio/sound/crush_change.mp3');
  }

  private crush(blocks: readonly BlockNode[]): void {
    const views = blocks.map(this.viewOf);
    this.crushArea.crush(views);
    this.bounceTray();
    for (const block of blocks) this.views.delete(block);
    if (this.game.playingAlien) return;
    if (!this.boardInit && this.game.crushArea.blocks.length === 0) this.crushArea.celebrate();
    this.events.emit('crushed');
    // Coins that ended the last level don't count for this one.
    if (this.boardInit && blocks[0]!.type === EBlockType.Coin) CrushCoinBlock.emit(views.map(({ node }) => node));
  }

  /** The UFO brings blocks from board and move-out area, and they complete the triples of the crush area. */
  private playAlienEffect(blocks: readonly BlockNode[]): void {
    const { game } = this;
    const isOver = (): boolean => this.game !== game;
    const fetch: AlienFetch = {
      waiting: game.crushArea.blocks.map(this.viewOf),
      fetched: blocks.map(this.viewOf),
      leave: ({ block }) => {
        if (isOver()) return;
        game.detach(block);
        this.play([]);
      },
      insertCardNode: ({ block }) => {
        if (isOver()) return;
        game.insertCardNode(block);
        this.play([]);
      },
      done: () => {
        if (!isOver() && game.playingAlien) this.play(game.endAlien());
      },
    };
    const { waiting, fetched } = fetch;
    const left = waiting.length + game.getBlockCount();
    if (waiting.length + fetched.length > 0) reportTACommon('ufo_click', { action: 1, left, collect: fetched.length });
    if (CollectAllGoldBlock.emit(fetch)) return;
    for (const view of fetched) {
      fetch.leave(view);
      fetch.insertCardNode(view);
    }
    fetch.done();
  }

  private layCakes(): void {
    const { board } = this.game;
    const count = this.cakeCount();
    if (count > 0) board.initCakeBlocks(count, board.blocks[Math.floor(Math.random() * board.blocks.length)]!.type);
  }

  /** Lays out the level that the game has come to. It can be played after `seconds`. */
  private layLevel(seconds: number): BlockPrefab[] {
    const { board, playLevelNum } = this.game;
    const level = this.levels[playLevelNum]!;
    const views = this.chessboard.lay(board.remaining, level.widthNum);
    for (const view of views) this.views.set(view.block, view);
    this.showNewColours(board.blocks.filter(changesColour));
    const nodes = Object.values(level.levelData).flatMap(({ list }) => list);
    if (nodes.some((node) => changesColour(node) && node.type <= 0)) Log.Error('变色砖块没有图案', level.levelKey);
    this.isNarrow = false;
    this.adaptScreen();
    this.boardInit = false;
    this.unschedule(this.open);
    this.scheduleOnce(this.open, seconds);
    GameManager.instance.resetOp();
    const { length: count } = views;
    Object.assign(GameManager.instance.blacksInfo, {
      blockAllCount: count,
      blockCurCount: count,
      levelID: playLevelNum,
    });
    this.events.emit('level', playLevelNum);
    return views;
  }

  private readonly open = (): void => {
    this.boardInit = true;
    const { board, playLevelNum } = this.game;
    for (const block of board.withPieces)
      if (block.metaType === EBlockMetaType.Gold) this.viewOf(block).look.playEffect();
    const hasColorChange = board.blocks.some(changesColour);
    ChessboardInitEnd.emit(hasColorChange, (this.levels[playLevelNum]!.goldBlockData?.collectCount ?? 0) > 0);
  };

  private readonly win = (): void => this.events.emit('won');

  private countBlocks(): void {
    const { count } = this.game.board;
    GameManager.instance.blacksInfo.blockCurCount = count;
    this.events.emit('left', count);
  }

  private get onBoard(): BlockPrefab[] {
    return this.game.board.remaining.map(this.viewOf);
  }

  private readonly viewOf = (block: BlockNode, slot = 0): BlockPrefab => {
    const view = this.views.get(block);
    if (!view) throw new Error(`找不到当前block comp:${slot}`);
    return view;
  };
}

export function gameBoard(parent: Node): GameBoard {
  const node = parent.addChild(new Node('game-board'));
  return node.add(GameBoard, boardAreas(node));
}
