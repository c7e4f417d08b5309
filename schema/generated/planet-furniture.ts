// Made by `npm run schema`; change the .proto file.
import { int32, int64, list, message, names, one, string } from '../message';

export enum EPlanetFurnitureType {
  DefaultFurniture = 0,
  Table = 1,
  Ornaments = 2,
  Floor = 3,
}

export enum EPlanetDonationRankType {
  Day = 0,
  Week = 1,
  Total = 2,
}

export class PlanetFurniture extends message({
  id: one(1, int32),
  type: one(2, int32),
  /** in seconds */
  createTime: one(3, int64),
}) {}

export class PlanetDressUpPos extends message({
  id: one(1, int32),
  /** what may stand here */
  type: one(2, int32),
  /** with id 0 when empty */
  furniture: one(3, PlanetFurniture),
}) {}

export class C2PS_PlanetDressUpInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 1257 } as const;
}

export class Donation extends message({
  userId: one(1, string),
  donation: one(2, int32),
  donateTime: one(3, int64),
}) {}

export class PlanetDressUpDonateBoxInfo extends message({
  currDonation: one(1, int32),
  targetDonation: one(2, int32),
  /** days in the guild before the first gift */
  coolingPeriod: one(3, int32),
  dailyLimitDonation: one(4, int32),
  /** 0 when nothing is left */
  currFurnitureId: one(5, int32),
  donations: list(6, Donation),
}) {}

export class PS2C_PlanetDressUpInfoAck extends message({
  code: one(1, int32),
  furnitureInfo: list(2, PlanetFurniture),
  posInfo: list(3, PlanetDressUpPos),
  /** in seconds, news up to here was seen */
  eventConfirmTime: one(4, int64),
  donateBoxInfo: one(5, PlanetDressUpDonateBoxInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1445 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class C2PS_PlanetDressUp extends message({
  posInfos: list(1, PlanetDressUpPos),
}) {
  static readonly N = { zero: 0, OpCode: 1446 } as const;
}

export class PS2C_PlanetDressUpAck extends message({
  code: one(1, int32),
  posInfos: list(2, PlanetDressUpPos),
}) {
  static readonly N = { zero: 0, OpCode: 1447 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class C2PS_PlanetEventConfirm extends message({}) {
  static readonly N = { zero: 0, OpCode: 1267 } as const;
}

export class PS2C_PlanetEventConfirmAck extends message({
  code: one(1, int32),
  /** in seconds */
  eventConfirmTime: one(2, int64),
}) {
  static readonly N = { zero: 0, OpCode: 1448 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class C2PS_PlanetDressUpDonateBox extends message({}) {
  static readonly N = { zero: 0, OpCode: 1261 } as const;
}

export class PS2C_PlanetDressUpDonateBoxAck extends message({
  code: one(1, int32),
  selfDailyDonation: one(2, int32),
  donateBoxInfo: one(3, PlanetDressUpDonateBoxInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1449 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class C2PS_PlanetDressUpDonate extends message({
  coin: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1450 } as const;
}

/** Also tells of other members' gifts. */
export class PS2C_PlanetDressUpDonateAck extends message({
  code: one(1, int32),
  donateUid: one(2, string),
  selfDailyDonation: one(3, int32),
  /** 0 for none */
  obtainFurnitureId: one(4, int32),
  donateBoxInfo: one(5, PlanetDressUpDonateBoxInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1451 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1, NotEnoughCoin: 2, DailyDonateLimit: 3, CoolingPeriod: 4, FullFurniture: 5 });
}

export class C2PS_PlanetDonationRank extends message({
  rankType: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1452 } as const;
}

export class PS2C_PlanetDonationRankAck extends message({
  code: one(1, int32),
  rankType: one(2, int32),
  donations: list(3, Donation),
  /** divides the amounts shown */
  donationScale: one(4, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1453 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class C2PS_GetPlanetContributionRank extends message({
  rankType: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1454 } as const;
}

export class Contribution extends message({
  userId: one(1, string),
  contribution: one(2, int32),
  contributeTime: one(3, int64),
}) {}

export class PS2C_GetPlanetContributionRank_Ack extends message({
  code: one(1, int32),
  rankType: one(2, int32),
  donations: list(3, Contribution),
}) {
  static readonly N = { zero: 0, OpCode: 1455 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class C2PS_PlanetFurnitureShop extends message({}) {
  static readonly N = { zero: 0, OpCode: 1279 } as const;
}

export class FurnitureOffer extends message({
  furnitureId: one(1, int32),
  price: one(2, int32),
}) {}

export class PS2C_PlanetFurnitureShopAck extends message({
  furnitureVoucher: one(1, int32),
  /** seconds until the goods change */
  expireTime: one(2, int32),
  items: list(3, FurnitureOffer),
}) {
  static readonly N = { zero: 0, OpCode: 1456 } as const;
}

export class C2PS_BuyFurnitureInShop extends message({
  furnitureId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1457 } as const;
}

export class PS2C_BuyFurnitureInShopAck extends message({
  code: one(1, int32),
  furnitureVoucher: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1458 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1, AlreadyHave: 2, JobDenied: 3, LessFurnitureVoucher: 4, OutOfTime: 5 });
}
