// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, list, message, names } from '../message';

/** One kind of item with its count. What the id means depends on the type. */
export class Item extends message({
  ItemId: 0,
  ItemType: 0,
  ItemCount: 0,
}) {
  /**
   * The tags are protobuf's, field number times 8 plus the wire type, so 8, 16 and 24 are fields
   * 1, 2 and 3 as varints. In that encoding an item with id 5, type 2 and count 300 becomes 08 05
   * 10 02 18 AC 02. A zero is left out unless isSet reports the field.
   */
  static override write(to: Writer, it: Item) {
    if (it.ItemId || isSet(it, 'ItemId')) to.integer(8, it.ItemId);
    if (it.ItemType || isSet(it, 'ItemType')) to.integer(16, it.ItemType);
    if (it.ItemCount || isSet(it, 'ItemCount')) to.integer(24, it.ItemCount);
  }
  static override read(from: Reader, it: Item) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ItemId = from.int32(); break;
        case 16: it.ItemType = from.int32(); break;
        case 24: it.ItemCount = from.int32(); break;
        // A field this class does not know has to be consumed by its wire type, or the next tag()
        // would start in the middle of its value.
        default: from.skip(tag);
      }
  }
}

/** Answers most claims of a reward. */
export class ClaimRewardAck extends message({
  code: 0,
  Item: list(Item),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, AlreadyClaimed: 2 });
  static override write(to: Writer, it: ClaimRewardAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Item is the class that encodes and it.Item the list of this message. An empty list writes
    // nothing.
    for (const item of it.Item) to.message(18, Item, item);
  }
  static override read(from: Reader, it: ClaimRewardAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Appends, so reading into an instance that already holds items keeps them and adds the
        // new ones behind.
        case 18: it.Item.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

export class LitePlayerInfo extends message({
  fid: '',
  nickname: '',
  avatar: '',
  adCode: '',
  skin: 0,
}) {
  static override write(to: Writer, it: LitePlayerInfo) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
    if (it.nickname || isSet(it, 'nickname')) to.string(18, it.nickname);
    if (it.avatar || isSet(it, 'avatar')) to.string(26, it.avatar);
    if (it.adCode || isSet(it, 'adCode')) to.string(34, it.adCode);
    if (it.skin || isSet(it, 'skin')) to.integer(40, it.skin);
  }
  static override read(from: Reader, it: LitePlayerInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.fid = from.string(); break;
        case 18: it.nickname = from.string(); break;
        case 26: it.avatar = from.string(); break;
        case 34: it.adCode = from.string(); break;
        case 40: it.skin = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
