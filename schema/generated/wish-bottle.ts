// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, int32, int64, list, message, names, one, string } from '../message';

export class WishBottleMsg extends message({
  /** 0 for the wish */
  index: one(1, int32),
  uid: one(2, string),
  name: one(3, string),
  avatar: one(4, string),
  adCode: one(5, string),
  content: one(6, string),
}) {}

export class WishBottleInfo extends message({
  id: one(1, string),
  ownerSkinId: one(2, int32),
  isLiked: one(3, bool),
  likeNum: one(4, int32),
  /** the wish itself first */
  comments: list(5, WishBottleMsg),
}) {}

/** A bottle in a list. */
export class WishBottleBaseInfo extends message({
  id: one(1, string),
  content: one(2, string),
  /** in seconds */
  timestamp: one(3, int64),
  likeNum: one(4, int32),
  commentNum: one(5, int32),
  likeRedDot: one(6, bool),
  commentRedDot: one(7, bool),
}) {}

export class C2CS_WishBottleWish extends message({
  content: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 1493 } as const;
}

export class CS2C_WishBottleWish_Ack extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1494 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2, AlreadyWished: 3, TooLong: 4, Moderation: 5 });
}

/** Fishes a bottle. */
export class C2CS_WishBottleGetOne extends message({
  /** how many comments to send along */
  commentOffset: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1495 } as const;
}

export class CS2C_WishBottleGetOne_Ack extends message({
  code: one(1, int32),
  wishingBottle: one(2, WishBottleInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1496 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2, NotEnough: 3, GainFail: 4 });
}

export class C2CS_MyWishBottles extends message({}) {
  static readonly N = { zero: 0, OpCode: 1314 } as const;
}

export class CS2C_MyWishBottles_Ack extends message({
  code: one(1, int32),
  bottles: list(2, WishBottleBaseInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1497 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2CS_MyGetWishBottles extends message({}) {
  static readonly N = { zero: 0, OpCode: 1316 } as const;
}

export class CS2C_MyGetWishBottles_Ack extends message({
  code: one(1, int32),
  bottles: list(2, WishBottleBaseInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1498 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2CS_WishBottleView extends message({
  bottleId: one(1, string),
  /** -1 for the start */
  commentStartIndex: one(2, int32),
  commentOffset: one(3, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1499 } as const;
}

export class CS2C_WishBottleView_Ack extends message({
  code: one(1, int32),
  bottle: one(2, WishBottleInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1500 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2CS_WishBottleLike extends message({
  bottleId: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 1501 } as const;
}

export class CS2C_WishBottleLike_Ack extends message({
  code: one(1, int32),
  currLikeNum: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1502 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2CS_WishBottleComment extends message({
  bottleId: one(1, string),
  content: one(2, string),
}) {
  static readonly N = { zero: 0, OpCode: 1503 } as const;
}

export class CS2C_WishBottleComment_Ack extends message({
  code: one(1, int32),
  bottle: one(2, WishBottleInfo),
  items: list(3, Item),
}) {
  static readonly N = { zero: 0, OpCode: 1504 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2, Moderation: 3 });
}

export class C2CS_WishBottleDelete extends message({
  bottleId: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 1505 } as const;
}

export class CS2C_WishBottleDelete_Ack extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1506 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2 });
}

/** A bottle changed: one that the player threw, or one that he fished. */
export class CS2C_SyncWishBottleBaseInfo extends message({
  bottle: one(1, WishBottleBaseInfo),
  isMy: one(2, bool),
}) {
  static readonly N = { zero: 0, OpCode: 1507 } as const;
}

export class CS2C_SyncWishBottleInfo extends message({
  bottle: one(1, WishBottleInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1508 } as const;
}

/** Over HTTP, also while no connection is open. */
export class C2CS_WishBottleRedDot extends message({}) {
  static readonly N = { zero: 0, OpCode: 30228 } as const;
}

export class CS2C_WishBottleRedDot_Ack extends message({
  code: one(1, int32),
  myRedDot: one(2, bool),
  getRedDot: one(3, bool),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
