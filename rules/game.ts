import { findAlienBlocks } from './alien-item';
import {
  type BlockNode,
  EBlockMetaType,
  EBlockMoldType,
  holdsPieces,
  isShuffleBlock,
  type LevelMap,
  losePieces,
} from './block';
import { Board } from './board';
import { CrushArea } from './crush-area';
import { MoveOutArea } from './move-out-area';
import { type Operation, PropType } from './operation';

/** What an input led to, for the views to play in this order. */
export type GameEvent =
  /** An entry for the operation log, which begins anew with each level. */
  | ({ readonly name: 'operation' } & Operation)
  /** A gold or cake block was taken while it held pieces. */
  | { readonly name: 'collected'; readonly block: BlockNode; readonly kind: EBlockMetaType }
  /** These blocks lost a piece. Those without any are plain now. */
  | { readonly name: 'piecesLost'; readonly blocks: readonly BlockNode[] }
  /** These blocks left the crush area: for the move-out area, or back to where they came from. */
  | { readonly name: 'returned'; readonly blocks: readonly BlockNode[] }
  /** A triple came to rest and is gone. */
  | { readonly name: 'crushed'; readonly blocks: readonly BlockNode[] }
  /** The colour-changing blocks swapped their types. */
  | { readonly name: 'colorsChanged'; readonly blocks: readonly BlockNode[] }
  /** The UFO fetches these blocks. When there are none it stays away. */
  | { readonly name: 'alien'; readonly blocks: readonly BlockNode[] }
  /** The next level lies on the board. What is left in the crush area still vanishes. */
  | { readonly name: 'nextLevel' }
  | { readonly name: 'won' }
  | { readonly name: 'failed' };

/**
 * The rules of a game. Inputs are taps, props, and blocks that came to rest. Each returns the events that it led to, or
 * nothing when it is refused.
 */
export class Game {
  board: Board;
  /** Index of the level being played. */
  playLevelNum = 0;
  readonly crushArea = new CrushArea();
  readonly moveOutArea = new MoveOutArea();
  /** The crush area is full: only a relive helps. */
  gameOverStatus = false;
  private alien: 'away' | 'called' | 'here' | 'left' = 'away';
  private goldCollectCount = 0;
  private events: GameEvent[] = [];

  constructor(
    private readonly levels: readonly LevelMap[],
    private readonly mapSeed: readonly number[],
  ) {
    this.board = new Board(levels[0]!, mapSeed);
  }

  /** True from the tap that calls the UFO until it has left. The player can do nothing meanwhile. */
  get playingAlien(): boolean {
    return this.alien !== 'away';
  }

  /** Whether board and move-out area are empty. */
  checkGameWin(): boolean {
    return this.board.count === 0 && this.moveOutArea.blocks.length === 0;
  }

  /** How many blocks lie on the board and in the move-out area. */
  getBlockCount(): number {
    return this.board.count + this.moveOutArea.blocks.length;
  }

  /** Whether a block of the board or the move-out area has nothing on top. */
  isFree(block: BlockNode): boolean {
    return this.board.checkIsShow(block) || this.moveOutArea.keyOf(block) !== undefined;
  }

  /** The player taps a block. */
  removeCardNode(block: BlockNode): GameEvent[] | undefined {
    if (this.isLocked || !this.isFree(block)) return undefined;
    this.log(block.cardId, block.type);
    // Blocks that become free by this tap don't lose a piece for it.
    const losing = this.board.withPieces.filter((other) => other !== block && this.isFree(other));
    const moveOutKey = this.moveOutArea.keyOf(block);
    this.detach(block);
    this.crushArea.insert(block, { block, moveOutKey });
    this.settleKind(block);
    this.losePieces(losing, 1);
    this.checkLevel();
    return this.flush();
  }

  /** A block came to rest in its slot of the crush area. */
  rest(block: BlockNode): GameEvent[] {
    // The block may have vanished or been moved out meanwhile.
    if (!this.crushArea.rest(block)) return [];
    const triple = this.crushArea.crush();
    if (triple) this.afterCrushed(triple);
    const { isThreeBlockCanCrush, firstThreeBlockNonStopCount } = this.crushArea;
    if (this.alien === 'called' && !isThreeBlockCanCrush && firstThreeBlockNonStopCount === 0) this.useAlienItem();
    this.checkEnd();
    return this.flush();
  }

  /** The remove prop. */
  moveOutBlock(): GameEvent[] | undefined {
    const { blocks, firstThreeBlockNonStopCount } = this.crushArea;
    if (this.isLocked || blocks.length === 0 || firstThreeBlockNonStopCount > 0) return undefined;
    this.moveOutFirstThree();
    return this.logProp(PropType.remove);
  }

  /** The undo prop. */
  cancelOneStep(): GameEvent[] | undefined {
    const taken = this.isLocked ? undefined : this.crushArea.cancelOneStep();
    if (!taken) return undefined;
    const { block, moveOutKey } = taken;
    if (moveOutKey) this.moveOutArea.push(block, moveOutKey);
    else this.board.putBack(block);
    this.events.push({ name: 'returned', blocks: [block] });
    return this.logProp(PropType.cancel);
  }

  /** Whether the shuffle prop has anything to do now. */
  get canShuffle(): boolean {
    return !this.isLocked && this.board.remaining.some(isShuffleBlock);
  }

  /** The shuffle prop, with the types that the server has given for it, if any. */
  updateBlockArea(given?: readonly number[]): GameEvent[] | undefined {
    if (this.isLocked || !this.board.shuffleTypes(given)) return undefined;
    return this.logProp(PropType.random);
  }

  /** The relive. */
  rebornGameFunc(): GameEvent[] | undefined {
    if (!this.gameOverStatus) return undefined;
    this.gameOverStatus = false;
    this.moveOutFirstThree();
    return this.logProp(PropType.relive);
  }

  /** A block leaves its place, because the UFO fetches it. */
  detach(block: BlockNode): void {
    this.board.deleteNode(block);
    this.moveOutArea.remove(block);
  }

  /** A block that the UFO fetched enters the crush area. No undo takes it back. */
  insertCardNode(block: BlockNode): void {
    this.crushArea.insert(block);
  }

  /** The UFO has left. */
  endAlien(): GameEvent[] {
    this.alien = 'left';
    this.checkEnd();
    return this.flush();
  }

  /** Skips a level, for developers. Its blocks in the crush area go too, or the next level couldn't be won. */
  playNextLevelMap(): GameEvent[] | undefined {
    if (this.isLocked || !this.levels[this.playLevelNum + 1]) return undefined;
    for (const block of [...this.board.remaining, ...this.moveOutArea.blocks]) this.detach(block);
    while (this.crushArea.blocks.length > 0) this.crushArea.removeFirstThree();
    this.checkLevel();
    return this.flush();
  }

  private get isLocked(): boolean {
    return this.playingAlien || this.crushArea.isFull;
  }

  /** Ends what was special about a block when it is taken. */
  private settleKind(block: BlockNode): void {
    const kind = block.metaType;
    if (kind === EBlockMetaType.ColorChangedWhenCrush) block.metaType = EBlockMetaType.ColorFixed;
    if (!holdsPieces(block)) return;
    losePieces(block);
    this.events.push({ name: 'collected', block, kind });
    if (kind !== EBlockMetaType.Gold) return;
    this.goldCollectCount++;
    if (this.goldCollectCount === this.levels[this.playLevelNum]!.goldBlockData?.collectCount) this.alien = 'called';
  }

  private moveOutFirstThree(): void {
    const blocks = this.crushArea.removeFirstThree();
    blocks.forEach((block, index) => {
      block.moldType = EBlockMoldType.normal;
      this.moveOutArea.push(block, index + 1);
    });
    this.events.push({ name: 'returned', blocks });
  }

  private losePieces(blocks: readonly BlockNode[], count?: number): void {
    if (blocks.length === 0) return;
    for (const block of blocks) losePieces(block, count);
    this.events.push({ name: 'piecesLost', blocks });
  }

  private afterCrushed(blocks: readonly BlockNode[]): void {
    this.events.push({ name: 'crushed', blocks });
    // Triples of the UFO, and those left from the level before, aren't logged and change no colours.
    if (this.playingAlien || !this.board.blocks.includes(blocks[0]!)) return;
    this.log(-PropType.crushedEvent, -PropType.crushedEvent);
    const changed = this.board.updateColorChangeBlockType();
    if (changed.length > 0) this.events.push({ name: 'colorsChanged', blocks: changed });
  }

  private useAlienItem(): void {
    const { board, crushArea, moveOutArea } = this;
    const gold = board.withPieces.filter(({ metaType }) => metaType === EBlockMetaType.Gold);
    this.losePieces(gold);
    crushArea.clearCancel();
    const before = board.mapXorShift.randTimes;
    const fetched = findAlienBlocks(board, crushArea, moveOutArea);
    const joined = [...crushArea.blocks, ...fetched];
    if (joined.length > 0) this.log(-PropType.alienItem, board.mapXorShift.randTimes - before);
    for (const { cardId } of joined) this.log(-PropType.alienItem, cardId);
    this.events.push({ name: 'alien', blocks: fetched });
    this.alien = fetched.length > 0 ? 'here' : 'left';
  }

  /** Goes on to the next level, if there is one, when only blocks in the crush area are left of this one. */
  private checkLevel(): void {
    const next = this.levels[this.playLevelNum + 1];
    if (!next || !this.checkGameWin()) return;
    this.playLevelNum++;
    this.board = new Board(next, this.mapSeed);
    this.crushArea.clearCancel();
    this.goldCollectCount = 0;
    this.alien = 'away';
    this.events.push({ name: 'nextLevel' });
  }

  private checkEnd(): void {
    if (this.alien === 'left' && !this.crushArea.isThreeBlockCanCrush) {
      this.alien = 'away';
      this.checkLevel();
    }
    if (this.playingAlien || this.gameOverStatus) return;
    if (this.checkGameWin() && this.crushArea.blocks.length === 0) this.events.push({ name: 'won' });
    if (!this.crushArea.isFull || this.crushArea.moving.length > 0) return;
    this.gameOverStatus = true;
    this.events.push({ name: 'failed' });
  }

  private log(id: number, color: number): void {
    this.events.push({ name: 'operation', id, color });
  }

  private logProp(prop: PropType): GameEvent[] {
    this.log(-prop, -prop);
    return this.flush();
  }

  private flush(): GameEvent[] {
    return this.events.splice(0);
  }
}
