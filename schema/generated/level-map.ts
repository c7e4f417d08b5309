// Made by `npm run schema`; change the .proto file.
import { int32, list, map, message, one, string } from '../message';

export enum EBlockMoldType {
  none = 0,
  normal = 1,
  randomTypeShow = 2,
}

export enum EBlockMetaType {
  Normal = 0,
  ColorFixed = 1,
  ColorChangedWhenCrush = 2,
  Gold = 3,
  Cake = 4,
}

/** One block. It covers 8 x 8 cells. */
export class Node extends message({
  /** layer, column and row */
  id: one(1, string),
  /** 0 is drawn when the game starts */
  type: one(2, int32),
  /** the left column, in cells */
  rolNum: one(3, int32),
  /** the top row, in cells */
  rowNum: one(4, int32),
  layerNum: one(5, int32),
  moldType: one(6, int32),
  metaType: one(7, int32),
  /** pieces left on gold or cake */
  metaData: one(8, int32),
}) {}

export class NodeList extends message({
  list: list(1, Node),
}) {}

export class GoldBlock extends message({
  /** every block of the first one's type turns to gold */
  val: one(1, int32),
}) {}

export class GoldBlockData extends message({
  /** 0 for no gold */
  collectCount: one(1, int32),
  blockList: list(2, GoldBlock),
}) {}

/** How the stack-card game draws its cards while few enough have a face. */
export class DifficultyConf extends message({
  id: one(1, int32),
  blockCount: one(2, int32),
  colorList: list(3, int32),
  cardList: list(4, int32),
  /** first the chance in percent that a card helps the player */
  passWeight: list(5, int32),
}) {}

export class GameMap extends message({
  /** in blocks */
  widthNum: one(1, int32),
  heightNum: one(2, int32),
  levelKey: one(3, int32),
  /** for each type of block a third of its count */
  blockTypeData: map(4, int32, int32),
  /** the blocks of each layer, a higher one lies on top */
  levelData: map(5, int32, NodeList),
  goldBlockData: one(6, GoldBlockData),
  difficultyConf: list(7, DifficultyConf),
}) {}
