// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, list, message, names, one } from '../message';

/**
 * A map position, nested in many messages below and so without an OpCode of its own. It has to
 * stay above the classes that name it in their field lists: one(Coord) runs while those classes
 * are being defined, and a class used before its declaration throws when the module loads.
 */
export class Coord extends message({
  x: 0,
  y: 0,
}) {
  /**
   * The first argument of each call is the protobuf tag: field number times 8 plus the wire type,
   * 0 for a number or bool and 2 for a string, nested message or packed list. Field 1 as a number
   * is 8, field 2 is 16. With x 3 and y 5 the bytes are 8 3 16 5. Tags must match those in read
   * and those of the other end, so a field never changes its number.
   */
  static override write(to: Writer, it: Coord) {
    // A value other than 0 is written at once. A 0 is falsy, so it goes out only when isSet
    // reports the field; otherwise it is left out and the reader keeps its own default, which is 0
    // too.
    if (it.x || isSet(it, 'x')) to.integer(8, it.x);
    if (it.y || isSet(it, 'y')) to.integer(16, it.y);
  }
  /**
   * Fills the object it is given and returns nothing. A field that is absent from the data is not
   * touched, so the object should come in with its defaults; a used one would keep old values.
   */
  static override read(from: Reader, it: Coord) {
    // Protobuf has no field number 0, so a real tag is at least 8 and anything not above 0 ends
    // the loop. Inside a nested message that end has to come where the nested data stops, or the
    // loop would run on into the fields of the outer message.
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.x = from.int32(); break;
        case 16: it.y = from.int32(); break;
        // Steps over the value of a field this class does not know, such as one added later by the
        // other end. Without it the bytes of that value would be taken for the next tag. The
        // skipped value is not kept, so writing the object again loses it.
        default: from.skip(tag);
      }
  }
}

/**
 * One tile of the map. The three numbers use 0 for nothing, which is also their default, so a
 * plain tile can leave them all off the wire and still read back right.
 */
export class WorldNodeData extends message({
  nodeCoord: one(Coord),
  /** 0 where nobody can walk */
  province: 0,
  /** a sight to check in at, 0 for none */
  discovery: 0,
  /** 0 for none */
  cityId: 0,
}) {
  static override write(to: Writer, it: WorldNodeData) {
    // Tests the object and not its content: a Coord at 0, 0 is still an object and gets sent, so a
    // tile at the origin stays distinct from a tile without a position.
    if (it.nodeCoord) to.message(10, Coord, it.nodeCoord);
    if (it.province || isSet(it, 'province')) to.integer(16, it.province);
    if (it.discovery || isSet(it, 'discovery')) to.integer(24, it.discovery);
    if (it.cityId || isSet(it, 'cityId')) to.integer(32, it.cityId);
  }
  static override read(from: Reader, it: WorldNodeData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        // Replaces the whole Coord. Should the field come twice, the later one stands and nothing
        // of the earlier one is merged into it.
        case 10: it.nodeCoord = from.message(Coord); break;
        case 16: it.province = from.int32(); break;
        case 24: it.discovery = from.int32(); break;
        case 32: it.cityId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * A player as others see him on the map. It is nested in the login, the lists of what is near, the
 * actions and the gifts, so a field added here makes all of those messages larger.
 */
export class UserActiveData extends message({
  uid: '',
  fid: '',
  nikeName: '',
  /** the avatar's address */
  icon: '',
  areaId: 0,
  skin: 0,
  /** 0 for none */
  title: 0,
  curState: 0,
  curCoord: one(Coord),
  phone: '',
  teleportTickets: 0,
}) {
  /**
   * Free is 0, the default of curState, so a player whose state was left out reads as Free. The
   * field itself is a plain int32 and read checks nothing, so code that switches on it should
   * expect numbers beyond 2.
   */
  static readonly State = names({ Free: 0, BindGift: 1, Complete: 2 });
  static override write(to: Writer, it: UserActiveData) {
    // The empty string is falsy like 0 and follows the same rule: it is sent only if isSet reports
    // the field, and an absent one reads back as the empty default.
    if (it.uid || isSet(it, 'uid')) to.string(10, it.uid);
    if (it.fid || isSet(it, 'fid')) to.string(18, it.fid);
    if (it.nikeName || isSet(it, 'nikeName')) to.string(26, it.nikeName);
    if (it.icon || isSet(it, 'icon')) to.string(34, it.icon);
    if (it.areaId || isSet(it, 'areaId')) to.integer(40, it.areaId);
    if (it.skin || isSet(it, 'skin')) to.integer(48, it.skin);
    if (it.title || isSet(it, 'title')) to.integer(56, it.title);
    if (it.curState || isSet(it, 'curState')) to.integer(64, it.curState);
    // Field 9 with wire type 2, so 9 * 8 + 2 = 74. The number fields around it end on a multiple
    // of 8, as curState does with 8 * 8 = 64.
    if (it.curCoord) to.message(74, Coord, it.curCoord);
    if (it.phone || isSet(it, 'phone')) to.string(82, it.phone);
    if (it.teleportTickets || isSet(it, 'teleportTickets')) to.integer(88, it.teleportTickets);
  }
  /**
   * The cases stand in the order of the field numbers, but the loop takes the fields in whatever
   * order they arrive.
   */
  static override read(from: Reader, it: UserActiveData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.uid = from.string(); break;
        case 18: it.fid = from.string(); break;
        case 26: it.nikeName = from.string(); break;
        case 34: it.icon = from.string(); break;
        case 40: it.areaId = from.int32(); break;
        case 48: it.skin = from.int32(); break;
        case 56: it.title = from.int32(); break;
        case 64: it.curState = from.int32(); break;
        case 74: it.curCoord = from.message(Coord); break;
        case 82: it.phone = from.string(); break;
        case 88: it.teleportTickets = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * A gift on the map with its holder, if there is one. The owner carries a position of his own, so
 * owner.curCoord and curCoord are two separate values and neither is filled from the other here.
 */
export class GiftData extends message({
  giftUid: '',
  /** a costume or an award, 0 for no gift */
  giftId: 0,
  giftType: 0,
  giftState: 0,
  owner: one(UserActiveData),
  /** in seconds, for a gift without an owner */
  endTime: 0,
  curCoord: one(Coord),
  forbidHelp: false,
}) {
  /**
   * Invalid is 0, so a gift whose state was left off the wire reads as Invalid and not as
   * OwnerLess. A sender that means a free gift has to put the 1 in.
   */
  static readonly GiftState = names({ Invalid: 0, OwnerLess: 1, Occupied: 2, Completed: 3 });
  static override write(to: Writer, it: GiftData) {
    if (it.giftUid || isSet(it, 'giftUid')) to.string(10, it.giftUid);
    if (it.giftId || isSet(it, 'giftId')) to.integer(16, it.giftId);
    if (it.giftType || isSet(it, 'giftType')) to.integer(24, it.giftType);
    if (it.giftState || isSet(it, 'giftState')) to.integer(32, it.giftState);
    // No owner means no field 5 at all, and the reader is left with the default of one(). Test the
    // owner before using his fields.
    if (it.owner) to.message(42, UserActiveData, it.owner);
    if (it.endTime || isSet(it, 'endTime')) to.integer(48, it.endTime);
    if (it.curCoord) to.message(58, Coord, it.curCoord);
    // A bool has wire type 0 like a number, hence 8 * 8 = 64. The same 64 is curState in
    // UserActiveData: a tag has a meaning only within its own class.
    if (it.forbidHelp || isSet(it, 'forbidHelp')) to.bool(64, it.forbidHelp);
  }
  static override read(from: Reader, it: GiftData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.giftUid = from.string(); break;
        case 16: it.giftId = from.int32(); break;
        case 24: it.giftType = from.int32(); break;
        case 32: it.giftState = from.int32(); break;
        case 42: it.owner = from.message(UserActiveData); break;
        // Read as 64 bits, unlike the other numbers of this class, because a time in seconds can
        // pass 2147483647, the largest int32. The writer needs no separate call, since integer
        // serves both widths.
        case 48: it.endTime = from.int64(); break;
        case 58: it.curCoord = from.message(Coord); break;
        case 64: it.forbidHelp = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

/** The login: the size of the map, the player and what lies around him. */
export class UserLoginNtfInfo extends message({
  mapMaxX: 0,
  mapMaxY: 0,
  reConnectToken: '',
  userData: one(UserActiveData),
  mapInfo: list(WorldNodeData),
  /** costumes won and not yet shown */
  collectAwards: list<number>(),
}) {
  /**
   * The number that tells this message from the others; the bytes that write makes do not name
   * their class. No two classes here share an OpCode, and a new one must not either. With `as
   * const` its type is the literal 1509 and not just number.
   */
  static readonly N = { zero: 0, OpCode: 1509 } as const;
  static override write(to: Writer, it: UserLoginNtfInfo) {
    if (it.mapMaxX || isSet(it, 'mapMaxX')) to.integer(8, it.mapMaxX);
    if (it.mapMaxY || isSet(it, 'mapMaxY')) to.integer(16, it.mapMaxY);
    if (it.reConnectToken || isSet(it, 'reConnectToken')) to.string(26, it.reConnectToken);
    if (it.userData) to.message(34, UserActiveData, it.userData);
    // Each tile gets its own tag 42, so three tiles make three fields in list order. An empty list
    // writes nothing, and the reader cannot tell it from a missing one.
    for (const item of it.mapInfo) to.message(42, WorldNodeData, item);
    // Hands over the whole list in one call, under the tag for packed numbers: 6 * 8 + 2 = 50.
    // Awards 7 and 9 become 50 2 7 9, one tag and a length of 2 bytes in front of both values.
    to.integers(50, it.collectAwards);
  }
  static override read(from: Reader, it: UserLoginNtfInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.mapMaxX = from.int32(); break;
        case 16: it.mapMaxY = from.int32(); break;
        case 26: it.reConnectToken = from.string(); break;
        case 34: it.userData = from.message(UserActiveData); break;
        // Appends to the list already in the object, so reading a second login into the same
        // object would put the new tiles behind the old ones.
        case 42: it.mapInfo.push(from.message(WorldNodeData)); break;
        // Protobuf allows two forms for a list of numbers, and both are accepted: 50 is the packed
        // one that write uses, 48 has a tag before each number. Awards 7 and 9 may thus also come
        // as 48 7 48 9. The tag is passed on so that integers can tell which form follows.
        case 48: case 50: from.integers(tag, it.collectAwards); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Carries nothing but a reason as a number. The values have no names in this class, and a missing
 * one reads as 0.
 */
export class UserCloseConnectNtfInfo extends message({
  closeType: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1510 } as const;
  static override write(to: Writer, it: UserCloseConnectNtfInfo) {
    if (it.closeType || isSet(it, 'closeType')) to.integer(8, it.closeType);
  }
  static override read(from: Reader, it: UserCloseConnectNtfInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.closeType = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Asks for the players and gifts around. */
export class RequestNearByNtfInfo extends message({
}) {
  /**
   * There are no fields, so write and read are not overridden and the ones from message() serve.
   * The OpCode says everything. It lies outside the run from 1509 on that most classes here use,
   * so do not work it out from its neighbours.
   */
  static readonly N = { zero: 0, OpCode: 1336 } as const;
}

/**
 * Players grouped by tile: the position is given once for the group, while each player in it may
 * carry a curCoord as well. Nothing here makes the two agree.
 */
export class NodeUserData extends message({
  nodeCoord: one(Coord),
  users: list(UserActiveData),
}) {
  static override write(to: Writer, it: NodeUserData) {
    if (it.nodeCoord) to.message(10, Coord, it.nodeCoord);
    // A player with nothing but defaults still gets a tag and a length, so the count and the order
    // of the list survive the trip.
    for (const item of it.users) to.message(18, UserActiveData, item);
  }
  static override read(from: Reader, it: NodeUserData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.nodeCoord = from.message(Coord); break;
        case 18: it.users.push(from.message(UserActiveData)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Three levels of nesting: a list of tiles, a list of players in each, and a Coord in both. To get
 * all players, walk both lists.
 */
export class AllUserNearByNtfInfo extends message({
  showData: list(NodeUserData),
}) {
  static readonly N = { zero: 0, OpCode: 1511 } as const;
  static override write(to: Writer, it: AllUserNearByNtfInfo) {
    for (const item of it.showData) to.message(10, NodeUserData, item);
  }
  static override read(from: Reader, it: AllUserNearByNtfInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.showData.push(from.message(NodeUserData)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * A flat list of gifts, unlike the players, who come grouped by tile; the position of each gift is
 * in its own curCoord.
 */
export class AllGiftNearByNtfInfo extends message({
  gifts: list(GiftData),
}) {
  static readonly N = { zero: 0, OpCode: 1512 } as const;
  static override write(to: Writer, it: AllGiftNearByNtfInfo) {
    for (const item of it.gifts) to.message(10, GiftData, item);
  }
  static override read(from: Reader, it: AllGiftNearByNtfInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.gifts.push(from.message(GiftData)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * One thing a player did, with the position before and after it. Both positions are optional, and
 * so is the user, so test each one before use.
 */
export class UserActionData extends message({
  user: one(UserActiveData),
  curCoord: one(Coord),
  oldCoord: one(Coord),
  actionType: 0,
}) {
  /**
   * Move is 0, the default of actionType. An action that comes without a type therefore counts as
   * a move, and not as something unknown.
   */
  static readonly Action = names({ Move: 0, Online: 1, Outline: 2 });
  static override write(to: Writer, it: UserActionData) {
    if (it.user) to.message(10, UserActiveData, it.user);
    // curCoord and oldCoord have the same type and differ by tag alone, 18 and 26. Swapping the
    // two numbers would still compile but turn every move around.
    if (it.curCoord) to.message(18, Coord, it.curCoord);
    if (it.oldCoord) to.message(26, Coord, it.oldCoord);
    if (it.actionType || isSet(it, 'actionType')) to.integer(32, it.actionType);
  }
  static override read(from: Reader, it: UserActionData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.user = from.message(UserActiveData); break;
        case 18: it.curCoord = from.message(Coord); break;
        case 26: it.oldCoord = from.message(Coord); break;
        case 32: it.actionType = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Wraps a single UserActionData, so each message reports one action of one player. The full list
 * of players is AllUserNearByNtfInfo.
 */
export class UserStateNtfInfo extends message({
  showData: one(UserActionData),
}) {
  static readonly N = { zero: 0, OpCode: 1513 } as const;
  static override write(to: Writer, it: UserStateNtfInfo) {
    if (it.showData) to.message(10, UserActionData, it.showData);
  }
  static override read(from: Reader, it: UserStateNtfInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.showData = from.message(UserActionData); break;
        default: from.skip(tag);
      }
  }
}

/** One gift, despite the name. */
export class GiftStateChangeNtfInfo extends message({
  gifts: one(GiftData),
}) {
  static readonly N = { zero: 0, OpCode: 1514 } as const;
  static override write(to: Writer, it: GiftStateChangeNtfInfo) {
    // One gift under tag 10 gives the same bytes as an AllGiftNearByNtfInfo with a single gift.
    // Only the OpCode, 1514 against 1512, says whether one gift changed or the list is given.
    if (it.gifts) to.message(10, GiftData, it.gifts);
  }
  static override read(from: Reader, it: GiftStateChangeNtfInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.gifts = from.message(GiftData); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Asks to walk to a tile. The answer is UserMoveAckInfo, whose code says whether it worked;
 * sending this settles nothing about the position.
 */
export class UserMoveReqInfo extends message({
  targetCoord: one(Coord),
}) {
  /**
   * The answer has the next number, 1516. That holds for many pairs here but not for all:
   * GameStartReqInfo is 1104 and its answer 1521. Look the number up in the class of the answer.
   */
  static readonly N = { zero: 0, OpCode: 1515 } as const;
  static override write(to: Writer, it: UserMoveReqInfo) {
    if (it.targetCoord) to.message(10, Coord, it.targetCoord);
  }
  static override read(from: Reader, it: UserMoveReqInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.targetCoord = from.message(Coord); break;
        default: from.skip(tag);
      }
  }
}

export class UserMoveAckInfo extends message({
  code: 0,
  curCoord: one(Coord),
  /** what came into view */
  mapInfo: list(WorldNodeData),
}) {
  static readonly N = { zero: 0, OpCode: 1516 } as const;
  /**
   * Success is 0, the default of code, so an answer that leaves the code out reads as a success.
   * The numbers belong to this class: 1 is ErrPos here but AlreadyComplete in
   * UserOccupyGiftAckInfo.
   */
  static readonly AckCode = names({ Success: 0, ErrPos: 1, ErrState: 2, PosNotAdjoining: 3 });
  static override write(to: Writer, it: UserMoveAckInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.curCoord) to.message(18, Coord, it.curCoord);
    for (const item of it.mapInfo) to.message(26, WorldNodeData, item);
  }
  static override read(from: Reader, it: UserMoveAckInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.curCoord = from.message(Coord); break;
        case 26: it.mapInfo.push(from.message(WorldNodeData)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has the same field and tag as UserMoveReqInfo, so for one target the bytes are equal. The OpCode
 * alone, 1517 and not 1515, makes it a teleport.
 */
export class UserTeleportReqInfo extends message({
  targetCoord: one(Coord),
}) {
  static readonly N = { zero: 0, OpCode: 1517 } as const;
  static override write(to: Writer, it: UserTeleportReqInfo) {
    if (it.targetCoord) to.message(10, Coord, it.targetCoord);
  }
  static override read(from: Reader, it: UserTeleportReqInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.targetCoord = from.message(Coord); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Like UserMoveAckInfo with the ticket count put in as field 2. That moves the position from tag
 * 18 to 26 and the tiles from 26 to 34, so neither class can read the data of the other.
 */
export class UserTeleportAckInfo extends message({
  code: 0,
  teleportTickets: 0,
  curCoord: one(Coord),
  mapInfo: list(WorldNodeData),
}) {
  static readonly N = { zero: 0, OpCode: 1518 } as const;
  /**
   * 0 to 3 have the same names as in UserMoveAckInfo; 4 and 5 exist only for a teleport. Code
   * shared by both answers must not drop these two.
   */
  static readonly AckCode = names({ Success: 0, ErrPos: 1, ErrState: 2, PosNotAdjoining: 3, NotEnoughTickets: 4, TooManyPlayers: 5 });
  static override write(to: Writer, it: UserTeleportAckInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // When the last ticket is spent the count is 0 and may be left off the wire. The reader gets 0
    // either way, so take a 0 as a possible count and not as a sign that the field is missing.
    if (it.teleportTickets || isSet(it, 'teleportTickets')) to.integer(16, it.teleportTickets);
    if (it.curCoord) to.message(26, Coord, it.curCoord);
    for (const item of it.mapInfo) to.message(34, WorldNodeData, item);
  }
  static override read(from: Reader, it: UserTeleportAckInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.teleportTickets = from.int32(); break;
        case 26: it.curCoord = from.message(Coord); break;
        case 34: it.mapInfo.push(from.message(WorldNodeData)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The key is spelled giftUId here and giftUid in GiftData. They are different properties, so
 * copying one object onto the other by name does not carry it over.
 */
export class UserOccupyGiftReqInfo extends message({
  giftUId: '',
  forbidHelp: false,
}) {
  static readonly N = { zero: 0, OpCode: 1519 } as const;
  static override write(to: Writer, it: UserOccupyGiftReqInfo) {
    if (it.giftUId || isSet(it, 'giftUId')) to.string(10, it.giftUId);
    if (it.forbidHelp || isSet(it, 'forbidHelp')) to.bool(16, it.forbidHelp);
  }
  static override read(from: Reader, it: UserOccupyGiftReqInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.giftUId = from.string(); break;
        case 16: it.forbidHelp = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The gift is optional and does not depend on the code: write sends either without the other.
 * Check both before using the gift.
 */
export class UserOccupyGiftAckInfo extends message({
  code: 0,
  gift: one(GiftData),
}) {
  static readonly N = { zero: 0, OpCode: 1520 } as const;
  /**
   * Several codes name different reasons for not getting the gift, so a test for anything but
   * Success is not enough where the player is told why.
   */
  static readonly AckCode = names({ Success: 0, AlreadyComplete: 1, AlreadyHaveGift: 2, GiftBeOccupied: 3, GiftDataRefresh: 4, NoGift: 5 });
  static override write(to: Writer, it: UserOccupyGiftAckInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.gift) to.message(18, GiftData, it.gift);
  }
  static override read(from: Reader, it: UserOccupyGiftAckInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.gift = from.message(GiftData); break;
        default: from.skip(tag);
      }
  }
}

export class GameStartReqInfo extends message({
}) {
  /**
   * An older range than its answer: 1104 here, 1521 in GameStartAckInfo. Adding 1 to find the
   * answer fails for this pair.
   */
  static readonly N = { zero: 0, OpCode: 1104 } as const;
}

export class GameStartAckInfo extends message({
  code: 0,
  userState: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1521 } as const;
  /**
   * Besides 0 there is a second code with success in its name, GiftSuccess at 1. A plain test for
   * 0 does not cover it, so decide for each use whether 1 counts too.
   */
  static readonly AckCode = names({ Success: 0, GiftSuccess: 1, GiftNoOwner: 2, NoGift: 3, NoPermission: 4, MaxLimit: 5 });
  static override write(to: Writer, it: GameStartAckInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.userState || isSet(it, 'userState')) to.integer(16, it.userState);
  }
  static override read(from: Reader, it: GameStartAckInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.userState = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * An id together with its type. It is used only as an item of the awardList in GameOverResp and
 * has no OpCode.
 */
export class AwardInfo extends message({
  awardId: 0,
  awardType: 0,
}) {
  static override write(to: Writer, it: AwardInfo) {
    if (it.awardId || isSet(it, 'awardId')) to.integer(8, it.awardId);
    if (it.awardType || isSet(it, 'awardType')) to.integer(16, it.awardType);
  }
  static override read(from: Reader, it: AwardInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.awardId = from.int32(); break;
        case 16: it.awardType = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Holds a reward in two places: one type and id directly, and a list of further awards. Either can
 * be empty, so a reader that looks at just one of them may miss something.
 */
export class GameOverResp extends message({
  rewardType: 0,
  rewardId: 0,
  awardList: list(AwardInfo),
}) {
  /**
   * None is 0, so a result without a reward needs no bytes for its type. These names belong to
   * rewardType; nothing here ties them to the awardType of AwardInfo.
   */
  static readonly RewardType = names({ None: 0, Skin: 1, Skin1: 2, Item: 3, TopicSkin: 4, Money: 5 });
  static override write(to: Writer, it: GameOverResp) {
    if (it.rewardType || isSet(it, 'rewardType')) to.integer(8, it.rewardType);
    if (it.rewardId || isSet(it, 'rewardId')) to.integer(16, it.rewardId);
    for (const item of it.awardList) to.message(26, AwardInfo, item);
  }
  static override read(from: Reader, it: GameOverResp) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.rewardType = from.int32(); break;
        case 16: it.rewardId = from.int32(); break;
        case 26: it.awardList.push(from.message(AwardInfo)); break;
        default: from.skip(tag);
      }
  }
}

/** Comes as JSON with the answer to the game's result. */
export class GameOverAckInfo extends message({
  code: 0,
  gameOverResp: one(GameOverResp),
}) {
  /**
   * Read these only against the code of this class: 2 is NoPermission here, while GameStartAckInfo
   * has NoPermission at 4 and GiftNoOwner at 2.
   */
  static readonly AckCode = names({ Success: 0, CompleteLate: 1, NoPermission: 2, NotComplete: 3 });
  /**
   * The binary form exists here as for the other classes, although there is no OpCode to send it
   * under.
   */
  static override write(to: Writer, it: GameOverAckInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.gameOverResp) to.message(18, GameOverResp, it.gameOverResp);
  }
  static override read(from: Reader, it: GameOverAckInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.gameOverResp = from.message(GameOverResp); break;
        default: from.skip(tag);
      }
  }
}

/** Somebody else cleared the player's gift. */
export class GiftChallengeSuccessNtfInfo extends message({
  user: one(UserActiveData),
  reward: one(GameOverResp),
}) {
  static readonly N = { zero: 0, OpCode: 1522 } as const;
  static override write(to: Writer, it: GiftChallengeSuccessNtfInfo) {
    if (it.user) to.message(10, UserActiveData, it.user);
    // The same GameOverResp that the answer to a game carries, so one piece of code can show both
    // rewards. It is left out when there is none.
    if (it.reward) to.message(18, GameOverResp, it.reward);
  }
  static override read(from: Reader, it: GiftChallengeSuccessNtfInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.user = from.message(UserActiveData); break;
        case 18: it.reward = from.message(GameOverResp); break;
        default: from.skip(tag);
      }
  }
}

export class ChallengeMsgReadReqInfo extends message({
}) {
  /**
   * Names no message in particular: there is no field for one, so it cannot say which challenge
   * was read. CollectAwardMsgReadReqInfo differs in that it carries an id.
   */
  static readonly N = { zero: 0, OpCode: 1523 } as const;
}

/** The player's run through a world activity won a costume. */
export class CollectAwardNtfInfo extends message({
  award: 0,
  /** 0 grants it without a word */
  source: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1524 } as const;
  static override write(to: Writer, it: CollectAwardNtfInfo) {
    if (it.award || isSet(it, 'award')) to.integer(8, it.award);
    // The silent case is the 0, which may not be sent at all. An award that arrives without a
    // source is therefore granted silently too.
    if (it.source || isSet(it, 'source')) to.integer(16, it.source);
  }
  static override read(from: Reader, it: CollectAwardNtfInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.award = from.int32(); break;
        case 16: it.source = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Sent about one costume, so several costumes from collectAwards in the login take one message
 * each.
 */
export class CollectAwardMsgReadReqInfo extends message({
  /** the costume that was shown */
  msgId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1525 } as const;
  static override write(to: Writer, it: CollectAwardMsgReadReqInfo) {
    if (it.msgId || isSet(it, 'msgId')) to.integer(8, it.msgId);
  }
  static override read(from: Reader, it: CollectAwardMsgReadReqInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.msgId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The position is two plain numbers and not a nested Coord, so 8 and 16 stand at the top level of
 * the message. A Coord put in their place would change the tag of field 1 to 10 and break the
 * other end.
 */
export class CheckInReqInfo extends message({
  posX: 0,
  posY: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1526 } as const;
  static override write(to: Writer, it: CheckInReqInfo) {
    if (it.posX || isSet(it, 'posX')) to.integer(8, it.posX);
    if (it.posY || isSet(it, 'posY')) to.integer(16, it.posY);
  }
  static override read(from: Reader, it: CheckInReqInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.posX = from.int32(); break;
        case 16: it.posY = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Answers with an event id and not with the position, so the caller has to remember which tile it
 * asked about. The codes have no names here.
 */
export class CheckInAckInfo extends message({
  code: 0,
  eventId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1527 } as const;
  static override write(to: Writer, it: CheckInAckInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.eventId || isSet(it, 'eventId')) to.integer(16, it.eventId);
  }
  static override read(from: Reader, it: CheckInAckInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.eventId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class CheckInListReqInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1528 } as const;
}

export class CheckInListAckInfo extends message({
  code: 0,
  eventIds: list<number>(),
}) {
  static readonly N = { zero: 0, OpCode: 1529 } as const;
  static override write(to: Writer, it: CheckInListAckInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Packed under field 2, so 2 * 8 + 2 = 18. Events 4 and 6 become 18 2 4 6.
    to.integers(18, it.eventIds);
  }
  static override read(from: Reader, it: CheckInListAckInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // 16 is the form with a tag for each id and 18 the packed one. Both add to the same list,
        // so even a mix of the two in one message is read in full.
        case 16: case 18: from.integers(tag, it.eventIds); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Pages count from 1 but the default is 0, so set pageNo for the first page as well. Page 1 with a
 * size of 20 goes out as 8 1 16 20.
 */
export class UserTrendsReqInfo extends message({
  /** from 1 */
  pageNo: 0,
  pageSize: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1530 } as const;
  static override write(to: Writer, it: UserTrendsReqInfo) {
    if (it.pageNo || isSet(it, 'pageNo')) to.integer(8, it.pageNo);
    if (it.pageSize || isSet(it, 'pageSize')) to.integer(16, it.pageSize);
  }
  static override read(from: Reader, it: UserTrendsReqInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.pageNo = from.int32(); break;
        case 16: it.pageSize = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * One line of the news. What awardInfo holds depends on the kind of entry, so it stays a string
 * here and is parsed by whoever shows it.
 */
export class UserTrendData extends message({
  eventId: 0,
  /** in seconds */
  createTime: 0,
  name: '',
  nickName: '',
  headUrl: '',
  /** 1 when the gift was claimed */
  state: 0,
  /** blocks as JSON, cards as ids with commas between */
  awardInfo: '',
}) {
  static override write(to: Writer, it: UserTrendData) {
    if (it.eventId || isSet(it, 'eventId')) to.integer(8, it.eventId);
    if (it.createTime || isSet(it, 'createTime')) to.integer(16, it.createTime);
    if (it.name || isSet(it, 'name')) to.string(26, it.name);
    if (it.nickName || isSet(it, 'nickName')) to.string(34, it.nickName);
    if (it.headUrl || isSet(it, 'headUrl')) to.string(42, it.headUrl);
    if (it.state || isSet(it, 'state')) to.integer(48, it.state);
    if (it.awardInfo || isSet(it, 'awardInfo')) to.string(58, it.awardInfo);
  }
  static override read(from: Reader, it: UserTrendData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.eventId = from.int32(); break;
        // 64 bits, as for endTime in GiftData, since seconds may outgrow an int32. Note that it is
        // in seconds while Date in JavaScript takes milliseconds, so multiply by 1000 first.
        case 16: it.createTime = from.int64(); break;
        case 26: it.name = from.string(); break;
        case 34: it.nickName = from.string(); break;
        case 42: it.headUrl = from.string(); break;
        case 48: it.state = from.int32(); break;
        case 58: it.awardInfo = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * There is no total and no code, so the end shows only in an empty list. An empty list writes no
 * bytes, and an empty body reads back as an empty list.
 */
export class UserTrendsAckInfo extends message({
  /** empty behind the last page */
  trendData: list(UserTrendData),
}) {
  static readonly N = { zero: 0, OpCode: 1531 } as const;
  static override write(to: Writer, it: UserTrendsAckInfo) {
    for (const item of it.trendData) to.message(10, UserTrendData, item);
  }
  static override read(from: Reader, it: UserTrendsAckInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.trendData.push(from.message(UserTrendData)); break;
        default: from.skip(tag);
      }
  }
}

export class RedDotInfoReqInfo extends message({
  /** one tab of the news by its name, unset for all */
  funcType: '',
}) {
  static readonly N = { zero: 0, OpCode: 1532 } as const;
  static override write(to: Writer, it: RedDotInfoReqInfo) {
    // Leaving funcType alone is how to ask for all tabs. Putting an empty string in on purpose may
    // differ, as isSet can then make it go out as an empty field.
    if (it.funcType || isSet(it, 'funcType')) to.string(10, it.funcType);
  }
  static override read(from: Reader, it: RedDotInfoReqInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.funcType = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The unread entries of one tab. An empty list of Uuids is a valid value and means nothing is
 * unread there.
 */
export class RedDotInfo extends message({
  funcType: '',
  /** what is unread */
  Uuids: list<string>(),
}) {
  static override write(to: Writer, it: RedDotInfo) {
    if (it.funcType || isSet(it, 'funcType')) to.string(10, it.funcType);
    // Protobuf cannot pack strings, so each gets its own tag 18. There is no test as there is for
    // funcType, so an empty string in the list is sent and keeps its place.
    for (const item of it.Uuids) to.string(18, item);
  }
  static override read(from: Reader, it: RedDotInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.funcType = from.string(); break;
        case 18: it.Uuids.push(from.string()); break;
        default: from.skip(tag);
      }
  }
}

/**
 * One RedDotInfo for each tab that is reported, each with its funcType. Find a tab by that name
 * and not by its place in the list.
 */
export class RedDotInfoAckInfo extends message({
  code: 0,
  redDotData: list(RedDotInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1533 } as const;
  static override write(to: Writer, it: RedDotInfoAckInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.redDotData) to.message(18, RedDotInfo, item);
  }
  static override read(from: Reader, it: RedDotInfoAckInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.redDotData.push(from.message(RedDotInfo)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Marks by tab and not by entry: it has the funcType but no Uuids, so single entries cannot be
 * named.
 */
export class RedDotHaveReadReqInfo extends message({
  funcType: '',
}) {
  static readonly N = { zero: 0, OpCode: 1534 } as const;
  static override write(to: Writer, it: RedDotHaveReadReqInfo) {
    if (it.funcType || isSet(it, 'funcType')) to.string(10, it.funcType);
  }
  static override read(from: Reader, it: RedDotHaveReadReqInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.funcType = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Gives back only a code and not the tab, so the sender must remember which funcType the answer
 * belongs to.
 */
export class RedDotHaveReadAckInfo extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1535 } as const;
  static override write(to: Writer, it: RedDotHaveReadAckInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: RedDotHaveReadAckInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class AchievementInfoReqInfo extends message({
}) {
  /**
   * The request is 1116 and the answer, AchievementInfoAckInfo, is 1536; the two numbers do not
   * follow each other.
   */
  static readonly N = { zero: 0, OpCode: 1116 } as const;
}

/**
 * The player's counters, all int32 and all 0 by default, so a new player can be an empty message.
 * curTitleId is the one field that is an id and not a count.
 */
export class Achievement extends message({
  curTitleId: 0,
  stepsCount: 0,
  transArea: 0,
  passCount: 0,
  friendly: 0,
}) {
  static override write(to: Writer, it: Achievement) {
    if (it.curTitleId || isSet(it, 'curTitleId')) to.integer(8, it.curTitleId);
    if (it.stepsCount || isSet(it, 'stepsCount')) to.integer(16, it.stepsCount);
    if (it.transArea || isSet(it, 'transArea')) to.integer(24, it.transArea);
    if (it.passCount || isSet(it, 'passCount')) to.integer(32, it.passCount);
    if (it.friendly || isSet(it, 'friendly')) to.integer(40, it.friendly);
  }
  static override read(from: Reader, it: Achievement) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.curTitleId = from.int32(); break;
        case 16: it.stepsCount = from.int32(); break;
        case 24: it.transArea = from.int32(); break;
        case 32: it.passCount = from.int32(); break;
        case 40: it.friendly = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class TitleData extends message({
  titleId: 0,
  reachedCount: 0,
}) {
  static override write(to: Writer, it: TitleData) {
    if (it.titleId || isSet(it, 'titleId')) to.integer(8, it.titleId);
    if (it.reachedCount || isSet(it, 'reachedCount')) to.integer(16, it.reachedCount);
  }
  static override read(from: Reader, it: TitleData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.titleId = from.int32(); break;
        case 16: it.reachedCount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Puts the counters beside the list of titles. The counters may be missing while the list is at
 * worst empty, so only achievement needs a test before use.
 */
export class AchievementInfoAckInfo extends message({
  achievement: one(Achievement),
  titleData: list(TitleData),
}) {
  static readonly N = { zero: 0, OpCode: 1536 } as const;
  static override write(to: Writer, it: AchievementInfoAckInfo) {
    if (it.achievement) to.message(10, Achievement, it.achievement);
    for (const item of it.titleData) to.message(18, TitleData, item);
  }
  static override read(from: Reader, it: AchievementInfoAckInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.achievement = from.message(Achievement); break;
        case 18: it.titleData.push(from.message(TitleData)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Carries one title in the same TitleData that AchievementInfoAckInfo lists, so it can be merged
 * into that list by titleId.
 */
export class AchieveNewTitleNtfInfo extends message({
  titleData: one(TitleData),
}) {
  static readonly N = { zero: 0, OpCode: 1537 } as const;
  static override write(to: Writer, it: AchieveNewTitleNtfInfo) {
    if (it.titleData) to.message(10, TitleData, it.titleData);
  }
  static override read(from: Reader, it: AchieveNewTitleNtfInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.titleData = from.message(TitleData); break;
        default: from.skip(tag);
      }
  }
}

export class EquipTitleReqInfo extends message({
  /** 0 takes the title off */
  tittleId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1538 } as const;
  static override write(to: Writer, it: EquipTitleReqInfo) {
    // The 0 that takes the title off is also the default. Whether or not isSet gets it sent, the
    // reader ends up with 0, so both forms mean the same. The key has a double t, unlike titleId
    // in TitleData.
    if (it.tittleId || isSet(it, 'tittleId')) to.integer(8, it.tittleId);
  }
  static override read(from: Reader, it: EquipTitleReqInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.tittleId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Does not repeat the title. On success the sender has to apply the tittleId it asked for.
 */
export class EquipTitleAckInfo extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1539 } as const;
  static override write(to: Writer, it: EquipTitleAckInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: EquipTitleAckInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The number is held as a number, while phone in UserActiveData is a string. Leading zeros and a
 * plus sign do not survive here, so the two forms need not look alike.
 */
export class BindPhoneReqInfo extends message({
  phoneNumber: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1540 } as const;
  static override write(to: Writer, it: BindPhoneReqInfo) {
    if (it.phoneNumber || isSet(it, 'phoneNumber')) to.integer(8, it.phoneNumber);
  }
  static override read(from: Reader, it: BindPhoneReqInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        // Needs 64 bits: a number of 11 digits is far above 2147483647 and would not fit an int32.
        // It stays well below 2 to the power of 53, up to where JavaScript numbers are exact.
        case 8: it.phoneNumber = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Only a code comes back, without the phone number, and the codes are not named here. A missing
 * code reads as 0.
 */
export class BindPhoneAckInfo extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1541 } as const;
  static override write(to: Writer, it: BindPhoneAckInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: BindPhoneAckInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
