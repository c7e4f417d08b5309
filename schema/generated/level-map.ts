// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, list, message, one, record } from '../message';

/**
 * Encodes and decodes a level: the size of the map, its blocks layer by layer, the gold and the
 * settings for drawing cards. GameMap is the root; its `levelData` leads from a layer number to a
 * NodeList and on to the single Nodes. Both of its records travel as protobuf maps, that is as
 * repeated key and value messages, which `GameMap.write` builds and `GameMap.read` unpacks again.
 * The enums give names to numbers that the messages hold as plain numbers.
 */
export enum EBlockMoldType {
  none = 0,
  normal = 1,
  randomTypeShow = 2,
}

/**
 * `Node.metaType` takes its type from the default 0 and is a plain number, so neither the compiler
 * nor `read` rejects a value outside this enum.
 */
export enum EBlockMetaType {
  Normal = 0,
  ColorFixed = 1,
  ColorChangedWhenCrush = 2,
  Gold = 3,
  Cake = 4,
}

/**
 * One entry of `GameMap.blockTypeData`, needed just for the wire. The key has tag 8 and the value
 * tag 16, the layout protobuf gives to map entries.
 */
export class GameMap_blockTypeData extends message({
  key: 0,
  value: 0,
}) {
  static override write(to: Writer, it: GameMap_blockTypeData) {
    if (it.key || isSet(it, 'key')) to.integer(8, it.key);
    if (it.value || isSet(it, 'value')) to.integer(16, it.value);
  }
  static override read(from: Reader, it: GameMap_blockTypeData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.key = from.int32(); break;
        case 16: it.value = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** One block. It covers 8 x 8 cells. */
export class Node extends message({
  /** layer, column and row */
  id: '',
  /** 0 is drawn when the game starts */
  type: 0,
  /** the left column, in cells */
  rolNum: 0,
  /** the top row, in cells */
  rowNum: 0,
  layerNum: 0,
  moldType: 0,
  metaType: 0,
  /** pieces left on gold or cake */
  metaData: 0,
}) {
  static override write(to: Writer, it: Node) {
    if (it.id || isSet(it, 'id')) to.string(10, it.id);
    // A type of 0 that was never set is left out and reads back as 0, so a block still to be drawn
    // survives the round trip.
    if (it.type || isSet(it, 'type')) to.integer(16, it.type);
    if (it.rolNum || isSet(it, 'rolNum')) to.integer(24, it.rolNum);
    if (it.rowNum || isSet(it, 'rowNum')) to.integer(32, it.rowNum);
    // The layer number is stored here and also serves as key in `GameMap.levelData`. Nothing here
    // compares the two, so change them together.
    if (it.layerNum || isSet(it, 'layerNum')) to.integer(40, it.layerNum);
    if (it.moldType || isSet(it, 'moldType')) to.integer(48, it.moldType);
    if (it.metaType || isSet(it, 'metaType')) to.integer(56, it.metaType);
    // Left out for an untouched 0, so a plain block costs no extra bytes.
    if (it.metaData || isSet(it, 'metaData')) to.integer(64, it.metaData);
  }
  static override read(from: Reader, it: Node) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.id = from.string(); break;
        case 16: it.type = from.int32(); break;
        case 24: it.rolNum = from.int32(); break;
        case 32: it.rowNum = from.int32(); break;
        case 40: it.layerNum = from.int32(); break;
        case 48: it.moldType = from.int32(); break;
        case 56: it.metaType = from.int32(); break;
        case 64: it.metaData = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Wraps the list because a protobuf map can't have a repeated field as its value.
 */
export class NodeList extends message({
  list: list(Node),
}) {
  static override write(to: Writer, it: NodeList) {
    for (const item of it.list) to.message(10, Node, item);
  }
  static override read(from: Reader, it: NodeList) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.list.push(from.message(Node)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * One layer as a map entry. `value` can be missing after reading, and `GameMap.read` deals with
 * that.
 */
export class GameMap_levelData extends message({
  key: 0,
  value: one(NodeList),
}) {
  static override write(to: Writer, it: GameMap_levelData) {
    if (it.key || isSet(it, 'key')) to.integer(8, it.key);
    if (it.value) to.message(18, NodeList, it.value);
  }
  static override read(from: Reader, it: GameMap_levelData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.key = from.int32(); break;
        case 18: it.value = from.message(NodeList); break;
        default: from.skip(tag);
      }
  }
}

export class GoldBlock extends message({
  /** every block of the first one's type turns to gold */
  val: 0,
}) {
  static override write(to: Writer, it: GoldBlock) {
    if (it.val || isSet(it, 'val')) to.integer(8, it.val);
  }
  static override read(from: Reader, it: GoldBlock) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.val = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * GoldBlock wraps a single number, so every entry of `blockList` is a nested message and not part
 * of a packed list like those in DifficultyConf.
 */
export class GoldBlockData extends message({
  /** 0 for no gold */
  collectCount: 0,
  blockList: list(GoldBlock),
}) {
  static override write(to: Writer, it: GoldBlockData) {
    if (it.collectCount || isSet(it, 'collectCount')) to.integer(8, it.collectCount);
    for (const item of it.blockList) to.message(18, GoldBlock, item);
  }
  static override read(from: Reader, it: GoldBlockData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.collectCount = from.int32(); break;
        case 18: it.blockList.push(from.message(GoldBlock)); break;
        default: from.skip(tag);
      }
  }
}

/** How the stack-card game draws its cards while few enough have a face. */
export class DifficultyConf extends message({
  id: 0,
  blockCount: 0,
  colorList: list<number>(),
  cardList: list<number>(),
  /** first the chance in percent that a card helps the player */
  passWeight: list<number>(),
}) {
  static override write(to: Writer, it: DifficultyConf) {
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
    if (it.blockCount || isSet(it, 'blockCount')) to.integer(16, it.blockCount);
    // The three number lists go to `integers` without a guard, in packed form: 26 is 3 * 8 + 2,
    // one tag and one length for the whole list.
    to.integers(26, it.colorList);
    to.integers(34, it.cardList);
    to.integers(42, it.passWeight);
  }
  static override read(from: Reader, it: DifficultyConf) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        case 16: it.blockCount = from.int32(); break;
        // Accepts both forms of a number list. Tag 26 is packed: 3 and 5 come as one block. Tag 24
        // is a single number, so the same list would come as two fields. `integers` gets the tag
        // to tell them apart, and the list to put the numbers in.
        case 24: case 26: from.integers(tag, it.colorList); break;
        case 32: case 34: from.integers(tag, it.cardList); break;
        case 40: case 42: from.integers(tag, it.passWeight); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The two records are keyed by number in the code, but JavaScript stores such keys as strings,
 * which is why `write` has to convert them.
 */
export class GameMap extends message({
  /** in blocks */
  widthNum: 0,
  heightNum: 0,
  levelKey: 0,
  /** for each type of block a third of its count */
  blockTypeData: record<number>(),
  /** the blocks of each layer, a higher one lies on top */
  levelData: record(NodeList),
  goldBlockData: one(GoldBlockData),
  difficultyConf: list(DifficultyConf),
}) {
  static override write(to: Writer, it: GameMap) {
    if (it.widthNum || isSet(it, 'widthNum')) to.integer(8, it.widthNum);
    if (it.heightNum || isSet(it, 'heightNum')) to.integer(16, it.heightNum);
    if (it.levelKey || isSet(it, 'levelKey')) to.integer(24, it.levelKey);
    // `Object.entries` gives the keys as strings, so `Number` turns '3' back into 3 for the int32
    // field. The entry {3: 5} becomes one tag 34 with key 3 and value 5.
    for (const [key, value] of Object.entries(it.blockTypeData)) to.message(34, GameMap_blockTypeData, { key: Number(key), value });
    // Keys that are whole numbers from 0 up are listed in rising order, however they were added:
    // layers set as 2, 0, 1 are written as 0, 1, 2.
    for (const [key, value] of Object.entries(it.levelData)) to.message(42, GameMap_levelData, { key: Number(key), value });
    if (it.goldBlockData) to.message(50, GoldBlockData, it.goldBlockData);
    for (const item of it.difficultyConf) to.message(58, DifficultyConf, item);
  }
  static override read(from: Reader, it: GameMap) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.widthNum = from.int32(); break;
        case 16: it.heightNum = from.int32(); break;
        case 24: it.levelKey = from.int32(); break;
        // The braces give each case its own `key` and `value`; without them the two `const`
        // declarations would clash in the one switch block. A repeated key overwrites the earlier
        // value.
        case 34: { const { key, value } = from.message(GameMap_blockTypeData); it.blockTypeData[key] = value; } break;
        // An entry without a value stands for an empty layer. The new NodeList keeps the key in
        // the record, so code that walks the layers finds a list there and not undefined. A
        // repeated key replaces the whole layer.
        case 42: { const { key, value } = from.message(GameMap_levelData); it.levelData[key] = value ?? new NodeList(); } break;
        case 50: it.goldBlockData = from.message(GoldBlockData); break;
        case 58: it.difficultyConf.push(from.message(DifficultyConf)); break;
        default: from.skip(tag);
      }
  }
}
