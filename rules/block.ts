/** A block as the file of its level holds it. Columns and rows are cells, eight to a block. */
export interface LevelNode {
  readonly id: string;
  /** The number of its picture. Blocks of one type match. With 0 it gets a type from the shuffled pool. */
  readonly type: number;
  readonly rolNum: number;
  readonly rowNum: number;
  /** A higher layer lies on top. */
  readonly layerNum: number;
  readonly moldType: number;
  readonly metaType: number;
  /** Pieces left on gold or cake. */
  readonly metaData: number;
}

/** A block in a game, wherever it lies. Rules and views share the record; only the rules change it. */
export interface BlockNode extends LevelNode {
  type: number;
  moldType: number;
  metaType: EBlockMetaType;
  metaData: number;
  /** Its running number in the level, by which the operation log names it. */
  readonly cardId: number;
}

/** What the rules read of a level's file. */
export interface LevelMap {
  /** How many triples of each type the pool holds. */
  readonly blockTypeData: Readonly<Record<number, number>>;
  readonly levelData: Readonly<Record<number, { readonly list: readonly LevelNode[] }>>;
  /** `collectCount` gold blocks call the UFO. The first entry of `blockList` says which type is gold. */
  readonly goldBlockData?: { readonly collectCount: number; readonly blockList: readonly { readonly val: number }[] };
}

/** The kinds of blocks. The level files number them so. */
export enum EBlockMetaType {
  Normal = 0,
  /** Was a colour-changing block until it was taken. */
  ColorFixed = 1,
  /** Swaps types with other blocks of this kind whenever a triple vanishes. */
  ColorChangedWhenCrush = 2,
  /** Counts towards the UFO when it is taken before its pieces are gone. */
  Gold = 3,
  /** A cake of a theme level. It loses pieces as gold does, but doesn't call the UFO. */
  Cake = 4,
}

/** Whether a block shows its face. */
export enum EBlockMoldType {
  none = 0,
  normal = 1,
  /** Shows its face only while it is free. */
  randomTypeShow = 2,
}

/** Types with a meaning of their own. */
export enum EBlockType {
  Normal = 0,
  Coin = 24,
}

/** Types are below this. */
export const typeLimit = 32;

/** Cells of a block's side. */
export const minBlockNum = 8;

/** Whether it takes its type from the shuffled pool. */
export const isBlockTypeNeedRandomFormPool = ({ type }: LevelNode): boolean => type === 0;

export const changesColour = ({ metaType }: LevelNode): boolean => metaType === EBlockMetaType.ColorChangedWhenCrush;

/** Whether the UFO may fetch it. */
export const isAlienCollectBlock = ({ metaType }: BlockNode): boolean =>
  metaType === EBlockMetaType.Normal || metaType === EBlockMetaType.ColorFixed || metaType === EBlockMetaType.Gold;

/** Whether it takes part when the board is shuffled. */
export const isShuffleBlock = ({ metaType }: BlockNode): boolean =>
  metaType === EBlockMetaType.Normal || metaType === EBlockMetaType.ColorFixed || metaType === EBlockMetaType.Cake;

export const getGoldPiecesCount = ({ metaData }: BlockNode): number => metaData;

export const holdsPieces = ({ metaType, metaData }: BlockNode): boolean =>
  metaData > 0 && (metaType === EBlockMetaType.Gold || metaType === EBlockMetaType.Cake);

/** Takes some or all of a block's pieces. A block without any is a plain one. */
export function losePieces(block: BlockNode, count = block.metaData): void {
  block.metaData = Math.max(0, block.metaData - count);
  if (block.metaData === 0) block.metaType = EBlockMetaType.Normal;
}
