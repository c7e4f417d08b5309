// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, list, message, names, one } from '../message';

/**
 * The values travel as bare int32 numbers in the type fields, and read doesn't check them against
 * this list.
 */
export enum EPlanetFurnitureType {
  /**
   * Zero is also the default of a type field, so a piece sent without a type reads as
   * DefaultFurniture.
   */
  DefaultFurniture = 0,
  Table = 1,
  Ornaments = 2,
  Floor = 3,
}

export enum EPlanetDonationRankType {
  /**
   * Because Day is 0, a rank type left out of a message reads the same as a request for the day.
   */
  Day = 0,
  Week = 1,
  Total = 2,
}

/**
 * Used both for the pieces owned, in furnitureInfo, and for the piece standing in a place, in
 * PlanetDressUpPos.
 */
export class PlanetFurniture extends message({
  id: 0,
  type: 0,
  /** in seconds */
  createTime: 0,
}) {
  static override write(to: Writer, it: PlanetFurniture) {
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
    if (it.type || isSet(it, 'type')) to.integer(16, it.type);
    if (it.createTime || isSet(it, 'createTime')) to.integer(24, it.createTime);
  }
  static override read(from: Reader, it: PlanetFurniture) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        case 16: it.type = from.int32(); break;
        // The only int64 of the three: seconds past 2147483647 would not fit int32. The field is
        // an ordinary number, exact up to 2 ** 53 - 1.
        case 24: it.createTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * This type describes the place and furniture.type the piece in it. Neither write nor read
 * compares the two, so a mismatch passes through unnoticed.
 */
export class PlanetDressUpPos extends message({
  id: 0,
  /** what may stand here */
  type: 0,
  /** with id 0 when empty */
  furniture: one(PlanetFurniture),
}) {
  static override write(to: Writer, it: PlanetDressUpPos) {
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
    if (it.type || isSet(it, 'type')) to.integer(16, it.type);
    // An empty place still has a furniture object, and an object is truthy, so it is sent even
    // with id 0. Test furniture.id to find out whether a place is taken, not whether furniture
    // exists.
    if (it.furniture) to.message(26, PlanetFurniture, it.furniture);
  }
  static override read(from: Reader, it: PlanetDressUpPos) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        case 16: it.type = from.int32(); break;
        case 26: it.furniture = from.message(PlanetFurniture); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_PlanetDressUpInfo extends message({
}) {
  /**
   * The reply has opcode 1445, not 1258. A reply's number can't be worked out from its request,
   * though some pairs here do follow each other, such as 1446 and 1447.
   */
  static readonly N = { zero: 0, OpCode: 1257 } as const;
}

/**
 * Shared by the donate box and by the donation rank, so a change to its tags affects both.
 */
export class Donation extends message({
  userId: '',
  donation: 0,
  donateTime: 0,
}) {
  static override write(to: Writer, it: Donation) {
    if (it.userId || isSet(it, 'userId')) to.string(10, it.userId);
    if (it.donation || isSet(it, 'donation')) to.integer(16, it.donation);
    if (it.donateTime || isSet(it, 'donateTime')) to.integer(24, it.donateTime);
  }
  static override read(from: Reader, it: Donation) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.userId = from.string(); break;
        case 16: it.donation = from.int32(); break;
        // Read as int64 while donation is int32, although write uses the integer call for both.
        case 24: it.donateTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Three replies carry this whole message: the dress-up info, the donate box and the answer to a
 * gift. Each brings a complete state, so a receiver can replace its old copy instead of patching
 * it.
 */
export class PlanetDressUpDonateBoxInfo extends message({
  currDonation: 0,
  targetDonation: 0,
  /** days in the guild before the first gift */
  coolingPeriod: 0,
  dailyLimitDonation: 0,
  /** 0 when nothing is left */
  currFurnitureId: 0,
  donations: list(Donation),
}) {
  static override write(to: Writer, it: PlanetDressUpDonateBoxInfo) {
    if (it.currDonation || isSet(it, 'currDonation')) to.integer(8, it.currDonation);
    if (it.targetDonation || isSet(it, 'targetDonation')) to.integer(16, it.targetDonation);
    // Counted in days, unlike the time fields nearby, which are in seconds. Convert before
    // comparing: 3 days are 3 * 86400 = 259200 seconds.
    if (it.coolingPeriod || isSet(it, 'coolingPeriod')) to.integer(24, it.coolingPeriod);
    if (it.dailyLimitDonation || isSet(it, 'dailyLimitDonation')) to.integer(32, it.dailyLimitDonation);
    // A 0 that isSet doesn't report is left out and read back as the default 0, so "nothing left"
    // arrives correctly either way.
    if (it.currFurnitureId || isSet(it, 'currFurnitureId')) to.integer(40, it.currFurnitureId);
    for (const item of it.donations) to.message(50, Donation, item);
  }
  static override read(from: Reader, it: PlanetDressUpDonateBoxInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.currDonation = from.int32(); break;
        case 16: it.targetDonation = from.int32(); break;
        case 24: it.coolingPeriod = from.int32(); break;
        case 32: it.dailyLimitDonation = from.int32(); break;
        case 40: it.currFurnitureId = from.int32(); break;
        // The list grows by one for each tag 50, which is 6 * 8 + 2. Use a fresh instance for each
        // reply, or old donations stay in front of the new ones.
        case 50: it.donations.push(from.message(Donation)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The full state in one reply: the pieces owned, the places, how far the news was seen, and the
 * donate box. The box may be absent, so test for it before use.
 */
export class PS2C_PlanetDressUpInfoAck extends message({
  code: 0,
  furnitureInfo: list(PlanetFurniture),
  posInfo: list(PlanetDressUpPos),
  /** in seconds, news up to here was seen */
  eventConfirmTime: 0,
  donateBoxInfo: one(PlanetDressUpDonateBoxInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1445 } as const;
  /**
   * Success is 0 here, the reverse of the acks in pay.ts and personal-info.ts. A reply that leaves
   * its code out therefore counts as a success, and a truth test on code means failure.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: PS2C_PlanetDressUpInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.furnitureInfo) to.message(18, PlanetFurniture, item);
    // The places are written after the pieces, but read sorts them by tag and would take them in
    // any order.
    for (const item of it.posInfo) to.message(26, PlanetDressUpPos, item);
    if (it.eventConfirmTime || isSet(it, 'eventConfirmTime')) to.integer(32, it.eventConfirmTime);
    if (it.donateBoxInfo) to.message(42, PlanetDressUpDonateBoxInfo, it.donateBoxInfo);
  }
  static override read(from: Reader, it: PS2C_PlanetDressUpInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.furnitureInfo.push(from.message(PlanetFurniture)); break;
        case 26: it.posInfo.push(from.message(PlanetDressUpPos)); break;
        case 32: it.eventConfirmTime = from.int64(); break;
        case 42: it.donateBoxInfo = from.message(PlanetDressUpDonateBoxInfo); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Sends places as full PlanetDressUpPos entries, furniture included, and not as pairs of ids.
 */
export class C2PS_PlanetDressUp extends message({
  posInfos: list(PlanetDressUpPos),
}) {
  static readonly N = { zero: 0, OpCode: 1446 } as const;
  static override write(to: Writer, it: C2PS_PlanetDressUp) {
    // With no places the body is empty, so the receiver can't tell an empty list from a missing
    // one.
    for (const item of it.posInfos) to.message(10, PlanetDressUpPos, item);
  }
  static override read(from: Reader, it: C2PS_PlanetDressUp) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.posInfos.push(from.message(PlanetDressUpPos)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Brings places back in the same shape as the request, so both ends can use the same code for
 * them.
 */
export class PS2C_PlanetDressUpAck extends message({
  code: 0,
  posInfos: list(PlanetDressUpPos),
}) {
  static readonly N = { zero: 0, OpCode: 1447 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: PS2C_PlanetDressUpAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // The list has tag 18 here but 10 in the request, because code takes field 1 in the reply.
    for (const item of it.posInfos) to.message(18, PlanetDressUpPos, item);
  }
  static override read(from: Reader, it: PS2C_PlanetDressUpAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.posInfos.push(from.message(PlanetDressUpPos)); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_PlanetEventConfirm extends message({
}) {
  /**
   * The request carries no time of its own; the confirmed time comes back in
   * PS2C_PlanetEventConfirmAck.
   */
  static readonly N = { zero: 0, OpCode: 1267 } as const;
}

export class PS2C_PlanetEventConfirmAck extends message({
  code: 0,
  /** in seconds */
  eventConfirmTime: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1448 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: PS2C_PlanetEventConfirmAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // The same name has tag 32 in PS2C_PlanetDressUpInfoAck and 16 here, so the two messages can't
    // share a reader.
    if (it.eventConfirmTime || isSet(it, 'eventConfirmTime')) to.integer(16, it.eventConfirmTime);
  }
  static override read(from: Reader, it: PS2C_PlanetEventConfirmAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // The int64 read matches the one in PS2C_PlanetDressUpInfoAck, so the new value can
        // replace the old one without a change of range.
        case 16: it.eventConfirmTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_PlanetDressUpDonateBox extends message({
}) {
  /**
   * An empty request that asks for the box alone; its reply, 1449, leaves out the furniture and
   * the places.
   */
  static readonly N = { zero: 0, OpCode: 1261 } as const;
}

/**
 * selfDailyDonation stands beside the box info and not in it, while the limit to hold it against,
 * dailyLimitDonation, is inside. A reply without a box gives an amount but no limit.
 */
export class PS2C_PlanetDressUpDonateBoxAck extends message({
  code: 0,
  selfDailyDonation: 0,
  donateBoxInfo: one(PlanetDressUpDonateBoxInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1449 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: PS2C_PlanetDressUpDonateBoxAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.selfDailyDonation || isSet(it, 'selfDailyDonation')) to.integer(16, it.selfDailyDonation);
    // Tag 26 here and 42 in the other two replies that carry the box; only the inner message is
    // common to them.
    if (it.donateBoxInfo) to.message(26, PlanetDressUpDonateBoxInfo, it.donateBoxInfo);
  }
  static override read(from: Reader, it: PS2C_PlanetDressUpDonateBoxAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.selfDailyDonation = from.int32(); break;
        case 26: it.donateBoxInfo = from.message(PlanetDressUpDonateBoxInfo); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The request names an amount and no piece of furniture; the piece in question is the box's
 * currFurnitureId.
 */
export class C2PS_PlanetDressUpDonate extends message({
  coin: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1450 } as const;
  static override write(to: Writer, it: C2PS_PlanetDressUpDonate) {
    if (it.coin || isSet(it, 'coin')) to.integer(8, it.coin);
  }
  static override read(from: Reader, it: C2PS_PlanetDressUpDonate) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.coin = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Also tells of other members' gifts. */
export class PS2C_PlanetDressUpDonateAck extends message({
  code: 0,
  donateUid: '',
  selfDailyDonation: 0,
  /** 0 for none */
  obtainFurnitureId: 0,
  donateBoxInfo: one(PlanetDressUpDonateBoxInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1451 } as const;
  /**
   * Values from 2 up give the reason for a refusal, so testing for Fail alone would let them pass
   * as successes. NotEnoughCoin, for one, is 2.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, NotEnoughCoin: 2, DailyDonateLimit: 3, CoolingPeriod: 4, FullFurniture: 5 });
  static override write(to: Writer, it: PS2C_PlanetDressUpDonateAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Since this message also reports gifts by others, compare donateUid with the player's own id
    // before treating it as the answer to the player's own request.
    if (it.donateUid || isSet(it, 'donateUid')) to.string(18, it.donateUid);
    if (it.selfDailyDonation || isSet(it, 'selfDailyDonation')) to.integer(24, it.selfDailyDonation);
    // An obtained piece is told by id only, without its type or createTime, so it can't be added
    // to furnitureInfo as it stands.
    if (it.obtainFurnitureId || isSet(it, 'obtainFurnitureId')) to.integer(32, it.obtainFurnitureId);
    if (it.donateBoxInfo) to.message(42, PlanetDressUpDonateBoxInfo, it.donateBoxInfo);
  }
  static override read(from: Reader, it: PS2C_PlanetDressUpDonateAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.donateUid = from.string(); break;
        case 24: it.selfDailyDonation = from.int32(); break;
        case 32: it.obtainFurnitureId = from.int32(); break;
        // Replaces the box whole. If the field is absent nothing is assigned, and a fresh instance
        // has no box to show.
        case 42: it.donateBoxInfo = from.message(PlanetDressUpDonateBoxInfo); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_PlanetDonationRank extends message({
  rankType: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1452 } as const;
  static override write(to: Writer, it: C2PS_PlanetDonationRank) {
    // A rankType of 0 takes no bytes unless isSet reports it, and the receiver then falls back to
    // its default, also 0.
    if (it.rankType || isSet(it, 'rankType')) to.integer(8, it.rankType);
  }
  static override read(from: Reader, it: C2PS_PlanetDonationRank) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.rankType = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Repeats rankType, so that a late reply can be matched to the list it belongs to when several
 * were asked for.
 */
export class PS2C_PlanetDonationRankAck extends message({
  code: 0,
  rankType: 0,
  donations: list(Donation),
  /** divides the amounts shown */
  donationScale: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1453 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: PS2C_PlanetDonationRankAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.rankType || isSet(it, 'rankType')) to.integer(16, it.rankType);
    for (const item of it.donations) to.message(26, Donation, item);
    // With a scale of 100, a donation of 2500 is shown as 2500 / 100 = 25. A reply without the
    // field reads as 0, and in JavaScript 2500 / 0 is Infinity, so handle 0 before dividing.
    if (it.donationScale || isSet(it, 'donationScale')) to.integer(32, it.donationScale);
  }
  static override read(from: Reader, it: PS2C_PlanetDonationRankAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.rankType = from.int32(); break;
        case 26: it.donations.push(from.message(Donation)); break;
        case 32: it.donationScale = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_GetPlanetContributionRank extends message({
  rankType: 0,
}) {
  /**
   * Differs from C2PS_PlanetDonationRank in its opcode alone: the single field and its tag are the
   * same, so the body doesn't tell which rank is meant.
   */
  static readonly N = { zero: 0, OpCode: 1454 } as const;
  static override write(to: Writer, it: C2PS_GetPlanetContributionRank) {
    if (it.rankType || isSet(it, 'rankType')) to.integer(8, it.rankType);
  }
  static override read(from: Reader, it: C2PS_GetPlanetContributionRank) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.rankType = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has the same tags and number types as Donation, so the bytes of one would decode as the other
 * without an error. Only the class named in the call keeps them apart.
 */
export class Contribution extends message({
  userId: '',
  contribution: 0,
  contributeTime: 0,
}) {
  static override write(to: Writer, it: Contribution) {
    if (it.userId || isSet(it, 'userId')) to.string(10, it.userId);
    if (it.contribution || isSet(it, 'contribution')) to.integer(16, it.contribution);
    if (it.contributeTime || isSet(it, 'contributeTime')) to.integer(24, it.contributeTime);
  }
  static override read(from: Reader, it: Contribution) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.userId = from.string(); break;
        case 16: it.contribution = from.int32(); break;
        case 24: it.contributeTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The list is called donations but holds Contribution entries, whose amount is in contribution. No
 * scale comes with it, unlike in the donation rank.
 */
export class PS2C_GetPlanetContributionRank_Ack extends message({
  code: 0,
  rankType: 0,
  donations: list(Contribution),
}) {
  static readonly N = { zero: 0, OpCode: 1455 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: PS2C_GetPlanetContributionRank_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.rankType || isSet(it, 'rankType')) to.integer(16, it.rankType);
    for (const item of it.donations) to.message(26, Contribution, item);
  }
  static override read(from: Reader, it: PS2C_GetPlanetContributionRank_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.rankType = from.int32(); break;
        // The class given here must be the one used in write; with Donation in its place the
        // amounts would end up under another field name.
        case 26: it.donations.push(from.message(Contribution)); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_PlanetFurnitureShop extends message({
}) {
  /**
   * The empty request has 1279, and the reply with the goods has 1456.
   */
  static readonly N = { zero: 0, OpCode: 1279 } as const;
}

/**
 * Gives an id and a price only; the stock and the time left are not part of an offer.
 */
export class FurnitureOffer extends message({
  furnitureId: 0,
  price: 0,
}) {
  static override write(to: Writer, it: FurnitureOffer) {
    if (it.furnitureId || isSet(it, 'furnitureId')) to.integer(8, it.furnitureId);
    if (it.price || isSet(it, 'price')) to.integer(16, it.price);
  }
  static override read(from: Reader, it: FurnitureOffer) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.furnitureId = from.int32(); break;
        case 16: it.price = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has neither a code nor an AckCode, so a failure can't be expressed here, and field 1 is the
 * voucher count where the other replies have their code.
 */
export class PS2C_PlanetFurnitureShopAck extends message({
  furnitureVoucher: 0,
  /** seconds until the goods change */
  expireTime: 0,
  items: list(FurnitureOffer),
}) {
  static readonly N = { zero: 0, OpCode: 1456 } as const;
  static override write(to: Writer, it: PS2C_PlanetFurnitureShopAck) {
    if (it.furnitureVoucher || isSet(it, 'furnitureVoucher')) to.integer(8, it.furnitureVoucher);
    if (it.expireTime || isSet(it, 'expireTime')) to.integer(16, it.expireTime);
    for (const item of it.items) to.message(26, FurnitureOffer, item);
  }
  static override read(from: Reader, it: PS2C_PlanetFurnitureShopAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.furnitureVoucher = from.int32(); break;
        // This is a span of seconds and not a point in time, and it is read as int32. Add it to
        // the time of arrival to know when the goods change: 600 means ten minutes from then.
        case 16: it.expireTime = from.int32(); break;
        case 26: it.items.push(from.message(FurnitureOffer)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Sends the id alone, without the price the player saw, so the buyer's view of the price is not
 * part of the request.
 */
export class C2PS_BuyFurnitureInShop extends message({
  furnitureId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1457 } as const;
  static override write(to: Writer, it: C2PS_BuyFurnitureInShop) {
    if (it.furnitureId || isSet(it, 'furnitureId')) to.integer(8, it.furnitureId);
  }
  static override read(from: Reader, it: C2PS_BuyFurnitureInShop) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.furnitureId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_BuyFurnitureInShopAck extends message({
  code: 0,
  furnitureVoucher: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1458 } as const;
  /**
   * The reasons for refusal are 2 to 5 and Success is 0, so any truthy code means that nothing was
   * bought.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, AlreadyHave: 2, JobDenied: 3, LessFurnitureVoucher: 4, OutOfTime: 5 });
  static override write(to: Writer, it: PS2C_BuyFurnitureInShopAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // The voucher count has tag 16 here but 8 in the shop reply, since code comes first.
    if (it.furnitureVoucher || isSet(it, 'furnitureVoucher')) to.integer(16, it.furnitureVoucher);
  }
  static override read(from: Reader, it: PS2C_BuyFurnitureInShopAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // If the field is missing, a fresh instance shows 0 vouchers, which looks the same as
        // having none; check code before showing it.
        case 16: it.furnitureVoucher = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
