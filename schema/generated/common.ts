// Made by `npm run schema`; change the .proto file.
import { int32, list, message, names, one, string } from '../message';

/** One kind of item with its count. What the id means depends on the type. */
export class Item extends message({
  ItemId: one(1, int32),
  ItemType: one(2, int32),
  ItemCount: one(3, int32),
}) {}

/** Answers most claims of a reward. */
export class ClaimRewardAck extends message({
  code: one(1, int32),
  Item: list(2, Item),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, AlreadyClaimed: 2 });
}

export class LitePlayerInfo extends message({
  fid: one(1, string),
  nickname: one(2, string),
  avatar: one(3, string),
  adCode: one(4, string),
  skin: one(5, int32),
}) {}
