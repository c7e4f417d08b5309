import { reportTACommon } from '#core/analytics/analytics';
import { type Board, type Cell, cellBeyond, copyOf, hasTile, isAcross, lineFrom, ZandorMoveDirection } from './cells';

export enum ZandorBackState {
  Eliminate = 0,
  /** The player has to pick one of several partners. */
  Choice = 1,
  None = 2,
}

/** `blockList` holds the pair, or the candidates without the tile that was checked. */
export type Check =
  | { state: ZandorBackState.Eliminate | ZandorBackState.Choice; blockList: Cell[]; blockId: number }
  | { state: ZandorBackState.None };

export interface MoveData {
  canMove: boolean;
  /** How many cells the tile can travel. */
  moveIndex: number;
  /** The tiles that are pushed ahead, the nearest first. */
  adjointList: Cell[];
}

interface Slide {
  /** The slide ends in a pair. */
  canMove: boolean;
  /** The dragged tile where it lands, and where it was before. */
  selectedInfo: Cell;
  originalTargetInfo: Cell;
  changeBlockList: Cell[];
  moveIndex: number;
  direction: ZandorMoveDirection;
}

/** A move that is left on a board, if any. */
export interface AnyMove {
  eliminate: boolean;
  click?: { blockList: Cell[] };
  move?: Pick<Slide, 'originalTargetInfo' | 'moveIndex' | 'direction'>;
}

const { Up, Down, Left, Right } = ZandorMoveDirection;
const SEARCH_ORDER = [Left, Down, Right, Up];
const NONE: Check = { state: ZandorBackState.None };

/** How many cells at the start of a line are occupied, or how many are empty. */
function runOf(line: readonly Cell[], isOccupied: boolean): number {
  const end = line.findIndex((cell) => hasTile(cell) !== isOccupied);
  return end < 0 ? line.length : end;
}

function reachOn(board: Board, tile: Cell, direction: ZandorMoveDirection): MoveData {
  const line = lineFrom(board, tile, direction);
  const adjointList = line.splice(0, runOf(line, true)).map((cell) => ({ ...cell }));
  const moveIndex = runOf(line, false);
  return { canMove: moveIndex > 0, moveIndex, adjointList };
}

function write(board: Board, cells: readonly Cell[]): void {
  for (const { x, y, blockId } of cells) board[y]![x]!.blockId = blockId;
}

/**
 * The rules: tiles of a kind pair when they see each other along a row or column, and slide in trains to get there.
 * Callers get copies of the cells. Methods that are given a board only try the move there.
 */
export class ZandorGameMgr {
  mapList: Board = [];
  private idMap = new Map<number, Cell>();

  generateMap(map: Board): void {
    this.mapList = copyOf(map);
    this.idMap = new Map(this.mapList.flat().map((cell) => [cell.id, cell]));
  }

  restart(): void {
    this.generateMap([]);
  }

  judgeClick({ id }: Cell): boolean {
    return hasTile(this.idMap.get(id));
  }

  judgeMove(tile: Cell, direction: ZandorMoveDirection): MoveData {
    if (!this.judgeClick(tile)) return { canMove: false, moveIndex: 0, adjointList: [] };
    return reachOn(this.mapList, tile, direction);
  }

  /** Slides the dragged tile, and the train that it pushes. They stay there only if that tile then has a partner. */
  judgeChangeMove(train: Cell[], direction: ZandorMoveDirection, steps: number, dragged: Cell, board?: Board): Slide {
    const shifted = copyOf(board ?? this.mapList);
    const kinds = train.map((_, at) => cellBeyond(shifted, dragged, direction, at)!.blockId);
    const changeBlockList = Array.from({ length: train.length + steps }, (_, at) => ({
      ...cellBeyond(shifted, dragged, direction, at)!,
      blockId: kinds[at - steps],
    })).reverse();
    write(shifted, changeBlockList);
    const selectedInfo = { ...cellBeyond(shifted, dragged, direction, steps)! };
    const canMove = this.checkBlockOnce(shifted, selectedInfo, train.length > 1 ? direction : undefined).length > 0;
    if (canMove && !board) this.moveBackModifyData(changeBlockList);
    return { canMove, selectedInfo, changeBlockList, moveIndex: steps, originalTargetInfo: { ...dragged }, direction };
  }

  moveBackModifyData(cells: readonly Cell[]): void {
    write(this.mapList, cells);
  }

  checkBlockNormal(tile: Cell, board?: Board): Check {
    return this.checkBlockNormalExclude(tile, board);
  }

  /** Pairs a tile with its partner. After a push in this direction, it doesn't look along that line. */
  checkBlockNormalExclude(tile: Cell, board?: Board, direction?: ZandorMoveDirection): Check {
    const partners = this.checkBlockOnce(board ?? this.mapList, tile, direction);
    const [partner] = partners;
    if (!partner) return NONE;
    const blockId = partner.blockId!;
    if (partners.length > 1) return { state: ZandorBackState.Choice, blockList: partners, blockId };
    if (!board) this.eliminate(tile.id, partner.id);
    return { state: ZandorBackState.Eliminate, blockList: [{ ...tile }, partner], blockId };
  }

  /** Pairs a tile with the candidate that the player chose. They are known to see each other. */
  judgeTwoBlock(first: Cell, second: Cell): Check {
    const [one, other] = [this.idMap.get(first.id), this.idMap.get(second.id)];
    if (!one || !other) {
      reportTACommon('zandor_bug', { action: one ? 203 : 202, desc: `blockInfo:${JSON.stringify(first)}` });
      return NONE;
    }
    const { blockId } = one;
    if (blockId === undefined || blockId !== other.blockId) return NONE;
    const blockList = [{ ...one }, { ...other }];
    this.eliminate(one.id, other.id);
    return { state: ZandorBackState.Eliminate, blockList, blockId };
  }

  /** Finds a move of the lowest tile that has one. A tap comes before a slide. */
  judgeEliminate(): AnyMove {
    for (const tile of this.tiles) {
      const click = this.checkBlockNormal(tile, this.mapList);
      if (click.state !== ZandorBackState.None) return { eliminate: true, click };
      const move = this.judgeMoveEliminate(tile, this.mapList);
      if (move) return { eliminate: true, move };
    }
    return { eliminate: false };
  }

  /** The shortest slide that pairs a tile, in the first direction that has one. */
  judgeMoveEliminate(tile: Cell, board: Board): Slide | undefined {
    for (const direction of SEARCH_ORDER) {
      const { adjointList, moveIndex } = reachOn(board, tile, direction);
      for (let steps = 1; steps <= moveIndex; steps++) {
        const slide = this.judgeChangeMove([tile, ...adjointList], direction, steps, tile, board);
        if (slide.canMove) return slide;
      }
    }
    return undefined;
  }

  /** The partners that a tile sees, except along the line of the excluded direction. */
  checkBlockOnce(board: Board, tile: Cell, excluded?: ZandorMoveDirection): Cell[] {
    if (!hasTile(board[tile.y]?.[tile.x])) return [];
    return SEARCH_ORDER.filter((way) => excluded === undefined || isAcross(way) !== isAcross(excluded))
      .flatMap((way) => lineFrom(board, tile, way).find(hasTile) ?? [])
      .filter(({ blockId }) => blockId === tile.blockId)
      .map((cell) => ({ ...cell }));
  }

  /** The tiles stay where they are, and take these kinds. */
  resetFlower(kinds: readonly number[]): Board {
    for (const [at, tile] of this.tiles.entries()) tile.blockId = kinds[at];
    return copyOf(this.mapList);
  }

  eliminate(one: number, other: number): void {
    for (const id of [one, other]) this.idMap.get(id)!.blockId = undefined;
  }

  getOneBlockIdAll(kind: number): number[] {
    const ids: number[] = [];
    for (const [y, row] of this.mapList.entries()) {
      for (let x = 0; x < this.mapList[0]!.length; x++) {
        const cell = row[x];
        if (!cell) {
          reportTACommon('zandor_bug', { action: 201, desc: `${x},${y},bid:${kind}` });
          return [];
        }
        if (cell.blockId === kind) ids.push(cell.id);
      }
    }
    return ids;
  }

  onlyOneBlock(): boolean {
    return this.tiles.length === 1;
  }

  private get tiles(): Cell[] {
    return this.mapList.flat().filter(hasTile);
  }
}
