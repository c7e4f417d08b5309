// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, list, message, names, one } from '../message';

/**
 * Encodes and decodes the messages of the guild notice board: posts by players or guilds in search
 * of each other, details on who is behind a post, and invitations. OfferInfo is the post itself,
 * carried by the list reply and by the reply to a new post; PlanetLiteInfo nests its members in
 * the same manner. Write puts fields out in ascending tag order, while read takes them in any
 * order. In the acks here 0 is Fail and 1 is Success, so a reply without a code counts as failed.
 * Units of time differ: the lastTime fields are in milliseconds, lastLoginTimestamps in seconds.
 */
export class OfferInfo extends message({
  OfferId: '',
  timestamps: 0,
  uid: '',
  name: '',
  avatar: '',
  /** the first one picks the text */
  wordsId: list<number>(),
  /** fill the text */
  params: list<string>(),
  isInPlanet: false,
}) {
  static override write(to: Writer, it: OfferInfo) {
    if (it.OfferId || isSet(it, 'OfferId')) to.string(10, it.OfferId);
    if (it.timestamps || isSet(it, 'timestamps')) to.integer(16, it.timestamps);
    if (it.uid || isSet(it, 'uid')) to.string(26, it.uid);
    if (it.name || isSet(it, 'name')) to.string(34, it.name);
    if (it.avatar || isSet(it, 'avatar')) to.string(42, it.avatar);
    // The order of the ids has to be kept, since the first one picks the text. Tag 50 is field 6
    // with a length (6 * 8 + 2).
    to.integers(50, it.wordsId);
    // Strings have no packed form, so each one gets its own tag 58. Empty ones are written too:
    // 'a', '', 'c' goes out as three entries, whereas dropping the middle one would move 'c' to
    // the second place in the text.
    for (const item of it.params) to.string(58, item);
    if (it.isInPlanet || isSet(it, 'isInPlanet')) to.bool(64, it.isInPlanet);
  }
  static override read(from: Reader, it: OfferInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.OfferId = from.string(); break;
        case 16: it.timestamps = from.int64(); break;
        case 26: it.uid = from.string(); break;
        case 34: it.name = from.string(); break;
        case 42: it.avatar = from.string(); break;
        // Tag 48 brings a single id and 50 a packed run of them. Both go to the same list, so
        // either form is understood, though write uses only 50.
        case 48: case 50: from.integers(tag, it.wordsId); break;
        // Appends in order of arrival. With an object that was read into before, the old params
        // would stay in front and fill the text.
        case 58: it.params.push(from.string()); break;
        case 64: it.isInPlanet = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

export class C2SS_GetPlanetOffers extends message({
  /** the newest post held, 0 for none */
  timestamps: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30126 } as const;
  static override write(to: Writer, it: C2SS_GetPlanetOffers) {
    // With no post held the value is 0 and the body is normally empty. It reads back as 0, so the
    // meaning survives without any bytes.
    if (it.timestamps || isSet(it, 'timestamps')) to.integer(8, it.timestamps);
  }
  static override read(from: Reader, it: C2SS_GetPlanetOffers) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.timestamps = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

export class SS2C_GetPlanetOfferInfoAck extends message({
  code: 0,
  /** newest first */
  list: list(OfferInfo),
  /** in ms, the player's own last post */
  lastTime: 0,
}) {
  /**
   * The reverse of the acks in planet-join.ts, where 0 is Success. Compare code with these names:
   * a truth test that is right for one file is wrong for the other.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: SS2C_GetPlanetOfferInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Nothing here sorts. The entries go out in list order and read pushes them in that order, so
    // the caller that fills the list must put the newest first. The timestamps of the first entry
    // is then the value for the next C2SS_GetPlanetOffers; if the list is empty, the old value
    // still stands.
    for (const item of it.list) to.message(18, OfferInfo, item);
    if (it.lastTime || isSet(it, 'lastTime')) to.integer(24, it.lastTime);
  }
  static override read(from: Reader, it: SS2C_GetPlanetOfferInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.list.push(from.message(OfferInfo)); break;
        // Needs the 64-bit read. A present-day time in ms is far beyond 2147483647, which covers
        // only about 25 days.
        case 24: it.lastTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

/** What the player can offer himself. */
export class SS2C_GetPlanetOfferUserInfoAck extends message({
  code: 0,
  /** an EJob */
  job: 0,
  mainWinCount: 0,
  planetName: '',
  skinLimitType: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: SS2C_GetPlanetOfferUserInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.job || isSet(it, 'job')) to.integer(16, it.job);
    // mainWinCount and planetName also occur in SS2C_GetPlanetOfferPlayerInfoAck, but under tags
    // 64 and 82 and not 24 and 34. The two replies cannot stand in for each other.
    if (it.mainWinCount || isSet(it, 'mainWinCount')) to.integer(24, it.mainWinCount);
    if (it.planetName || isSet(it, 'planetName')) to.string(34, it.planetName);
    if (it.skinLimitType || isSet(it, 'skinLimitType')) to.integer(40, it.skinLimitType);
  }
  static override read(from: Reader, it: SS2C_GetPlanetOfferUserInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.job = from.int32(); break;
        case 24: it.mainWinCount = from.int32(); break;
        case 34: it.planetName = from.string(); break;
        case 40: it.skinLimitType = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2SS_SendPlanetOfferRecruitment extends message({
  /** 0 looks for a guild, 1 for members */
  type: 0,
  wordsId: list<number>(),
}) {
  static readonly N = { zero: 0, OpCode: 30123 } as const;
  static override write(to: Writer, it: C2SS_SendPlanetOfferRecruitment) {
    // Type 0, looking for a guild, is a real choice as well as the default, so it is usually
    // absent from the bytes. A receiver has to take a missing type as 0 and not as an error.
    if (it.type || isSet(it, 'type')) to.integer(8, it.type);
    to.integers(18, it.wordsId);
  }
  static override read(from: Reader, it: C2SS_SendPlanetOfferRecruitment) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.type = from.int32(); break;
        case 16: case 18: from.integers(tag, it.wordsId); break;
        default: from.skip(tag);
      }
  }
}

export class SS2C_SendPlanetOfferRecruitmentAck extends message({
  code: 0,
  info: one(OfferInfo),
  /** in ms */
  lastTime: 0,
}) {
  /**
   * 3 is IsManager here but IsNotManager in SS2C_SendPlanetOfferAck. With the names of the wrong
   * class the reason would turn into its opposite.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, InCD: 2, IsManager: 3, IsNotManager: 4 });
  static override write(to: Writer, it: SS2C_SendPlanetOfferRecruitmentAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // An object is truthy even when its fields are all empty, so a present post is written
    // whatever it holds and only a missing one is left out. That is why no isSet test is needed.
    if (it.info) to.message(18, OfferInfo, it.info);
    if (it.lastTime || isSet(it, 'lastTime')) to.integer(24, it.lastTime);
  }
  static override read(from: Reader, it: SS2C_SendPlanetOfferRecruitmentAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Assigns where a list field would push: if tag 18 comes twice, the second post replaces
        // the first.
        case 18: it.info = from.message(OfferInfo); break;
        case 24: it.lastTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

/** The guild behind a post, or behind an invitation in the mail. */
export class C2SS_GetPlanetOfferPlanetInfo extends message({
  id: '',
}) {
  /**
   * Three requests here consist of a single id under tag 10 and differ only in opcode: 30124 asks
   * for the guild, 30125 for the player and 30122 sends an invitation. A wrong opcode would still
   * carry a body that decodes.
   */
  static readonly N = { zero: 0, OpCode: 30124 } as const;
  static override write(to: Writer, it: C2SS_GetPlanetOfferPlanetInfo) {
    if (it.id || isSet(it, 'id')) to.string(10, it.id);
  }
  static override read(from: Reader, it: C2SS_GetPlanetOfferPlanetInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.id = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * One entry of PlanetLiteInfo.members. uid and fid are both strings, so mixing up their tags, 10
 * and 18, would decode without an error and give wrong ids.
 */
export class PlanetMemberInfo extends message({
  uid: '',
  fid: '',
  name: '',
  avatar: '',
  skin: 0,
  adCode: '',
}) {
  static override write(to: Writer, it: PlanetMemberInfo) {
    if (it.uid || isSet(it, 'uid')) to.string(10, it.uid);
    if (it.fid || isSet(it, 'fid')) to.string(18, it.fid);
    if (it.name || isSet(it, 'name')) to.string(26, it.name);
    if (it.avatar || isSet(it, 'avatar')) to.string(34, it.avatar);
    if (it.skin || isSet(it, 'skin')) to.integer(40, it.skin);
    if (it.adCode || isSet(it, 'adCode')) to.string(50, it.adCode);
  }
  static override read(from: Reader, it: PlanetMemberInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.uid = from.string(); break;
        case 18: it.fid = from.string(); break;
        case 26: it.name = from.string(); break;
        case 34: it.avatar = from.string(); break;
        case 40: it.skin = from.int32(); break;
        case 50: it.adCode = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Shares tags 10, 18 and 32 with PlanetBaseInfo. Decoding one as the other therefore half works:
 * id, name and level come through, and the rest is skipped without an error.
 */
export class PlanetLiteInfo extends message({
  planetId: '',
  name: '',
  exp: 0,
  level: 0,
  members: list(PlanetMemberInfo),
  /** a PlanetBaseInfo.EJoinLimit */
  joinLimit: 0,
  skinLimitType: 0,
}) {
  static override write(to: Writer, it: PlanetLiteInfo) {
    if (it.planetId || isSet(it, 'planetId')) to.string(10, it.planetId);
    if (it.name || isSet(it, 'name')) to.string(18, it.name);
    if (it.exp || isSet(it, 'exp')) to.integer(24, it.exp);
    if (it.level || isSet(it, 'level')) to.integer(32, it.level);
    // Each member is a nested message under its own tag 42. Nothing here limits their number, so
    // the size of the reply grows with the list.
    for (const item of it.members) to.message(42, PlanetMemberInfo, item);
    if (it.joinLimit || isSet(it, 'joinLimit')) to.integer(48, it.joinLimit);
    if (it.skinLimitType || isSet(it, 'skinLimitType')) to.integer(56, it.skinLimitType);
  }
  static override read(from: Reader, it: PlanetLiteInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.planetId = from.string(); break;
        case 18: it.name = from.string(); break;
        // Bounded by the 32-bit read: an exp above 2147483647 does not fit.
        case 24: it.exp = from.int32(); break;
        case 32: it.level = from.int32(); break;
        case 42: it.members.push(from.message(PlanetMemberInfo)); break;
        case 48: it.joinLimit = from.int32(); break;
        case 56: it.skinLimitType = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_GetPlanetOfferPlanetInfoAck extends message({
  code: 0,
  planet: one(PlanetLiteInfo),
}) {
  /**
   * The code and the planet are written independently of each other, so neither implies the other.
   * Check that planet is there before using it, above all with OfferEmpty.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, OfferEmpty: 2 });
  static override write(to: Writer, it: PS2C_GetPlanetOfferPlanetInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.planet) to.message(18, PlanetLiteInfo, it.planet);
  }
  static override read(from: Reader, it: PS2C_GetPlanetOfferPlanetInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.planet = from.message(PlanetLiteInfo); break;
        default: from.skip(tag);
      }
  }
}

/** The player behind a post. */
export class C2SS_GetPlanetOfferPlayerInfo extends message({
  id: '',
}) {
  static readonly N = { zero: 0, OpCode: 30125 } as const;
  static override write(to: Writer, it: C2SS_GetPlanetOfferPlayerInfo) {
    if (it.id || isSet(it, 'id')) to.string(10, it.id);
  }
  static override read(from: Reader, it: C2SS_GetPlanetOfferPlayerInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.id = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class SS2C_GetPlanetOfferPlayerInfoAck extends message({
  code: 0,
  name: '',
  avatar: '',
  adCode: '',
  /** in seconds */
  lastLoginTimestamps: 0,
  skin: 0,
  skinNum: 0,
  mainWinCount: 0,
  worldWinCount: 0,
  planetName: '',
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, OfferEmpty: 2 });
  static override write(to: Writer, it: SS2C_GetPlanetOfferPlayerInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.name || isSet(it, 'name')) to.string(18, it.name);
    if (it.avatar || isSet(it, 'avatar')) to.string(26, it.avatar);
    if (it.adCode || isSet(it, 'adCode')) to.string(34, it.adCode);
    if (it.lastLoginTimestamps || isSet(it, 'lastLoginTimestamps')) to.integer(40, it.lastLoginTimestamps);
    if (it.skin || isSet(it, 'skin')) to.integer(48, it.skin);
    if (it.skinNum || isSet(it, 'skinNum')) to.integer(56, it.skinNum);
    if (it.mainWinCount || isSet(it, 'mainWinCount')) to.integer(64, it.mainWinCount);
    if (it.worldWinCount || isSet(it, 'worldWinCount')) to.integer(72, it.worldWinCount);
    // Tag 82 is field 10 with a length (10 * 8 + 2). Tags fit in one byte up to field 15; from
    // field 16 on they reach 128 and take two.
    if (it.planetName || isSet(it, 'planetName')) to.string(82, it.planetName);
  }
  static override read(from: Reader, it: SS2C_GetPlanetOfferPlayerInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.name = from.string(); break;
        case 26: it.avatar = from.string(); break;
        case 34: it.adCode = from.string(); break;
        // In seconds, unlike the lastTime fields of the other acks. A JavaScript Date counts in
        // ms, so multiply by 1000 first: 60 becomes 60000.
        case 40: it.lastLoginTimestamps = from.int64(); break;
        case 48: it.skin = from.int32(); break;
        case 56: it.skinNum = from.int32(); break;
        case 64: it.mainWinCount = from.int32(); break;
        case 72: it.worldWinCount = from.int32(); break;
        case 82: it.planetName = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/** Invites the player behind a post. */
export class C2SS_SendPlanetOffer extends message({
  id: '',
}) {
  static readonly N = { zero: 0, OpCode: 30122 } as const;
  static override write(to: Writer, it: C2SS_SendPlanetOffer) {
    // An empty id is not refused. It is normally left out and the receiver sees an empty string,
    // so the caller has to make sure that there is one.
    if (it.id || isSet(it, 'id')) to.string(10, it.id);
  }
  static override read(from: Reader, it: C2SS_SendPlanetOffer) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.id = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class SS2C_SendPlanetOfferAck extends message({
  code: 0,
}) {
  /**
   * OfferEmpty is 4 here but 2 in the acks that describe a guild or a player, where this class has
   * AlreadySendToUser.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadySendToUser: 2, IsNotManager: 3, OfferEmpty: 4, TooMany: 5 });
  static override write(to: Writer, it: SS2C_SendPlanetOfferAck) {
    // A success does put bytes on the wire here: tag 8 followed by 1. An empty body reads as Fail.
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: SS2C_SendPlanetOfferAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
