// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, list, message, names } from '../message';

/**
 * Units differ from field to field: registerTime is in milliseconds, the earliest and latest pass
 * dates in seconds. Bring them to one unit before comparing; 1700000000000 ms is the same moment
 * as 1700000000 s.
 */
export class SS2C_GetAnnualReport extends message({
  code: 0,
  /** in ms */
  registerTime: 0,
  passCount: 0,
  /** in seconds, 0 for none */
  earliestPassDate: 0,
  /** in seconds, 0 for none */
  latestPassDate: 0,
  totalSkinCount: 0,
  bigWorldMoveStepCount: 0,
  hasReceivedShareReward: false,
  bigWorldHelpCount: 0,
  bigWorldHelpedCount: 0,
  bigWorldTitleIds: list<number>(),
  firstPassDate: 0,
  highestRankLevel: 0,
  fennixHistoryMaxScore: 0,
  mahjongWinCount: 0,
  planetCoinCount: 0,
  stackCardWinCount: 0,
  friendCount: 0,
  friendNickname: '',
  joinPlanetTime: 0,
  cardCount: 0,
  planetDonation: 0,
}) {
  /**
   * Code 0 is Fail, and the counts default to 0 as well. An empty message therefore reads as a
   * failed report, not as a player with nothing to show.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: SS2C_GetAnnualReport) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.registerTime || isSet(it, 'registerTime')) to.integer(16, it.registerTime);
    if (it.passCount || isSet(it, 'passCount')) to.integer(24, it.passCount);
    // 0 means there is no such date, which fits the rule for leaving out zeros: whether the 0 is
    // sent or dropped, the reader ends up with 0 and the same meaning.
    if (it.earliestPassDate || isSet(it, 'earliestPassDate')) to.integer(32, it.earliestPassDate);
    if (it.latestPassDate || isSet(it, 'latestPassDate')) to.integer(40, it.latestPassDate);
    if (it.totalSkinCount || isSet(it, 'totalSkinCount')) to.integer(48, it.totalSkinCount);
    if (it.bigWorldMoveStepCount || isSet(it, 'bigWorldMoveStepCount')) to.integer(56, it.bigWorldMoveStepCount);
    if (it.hasReceivedShareReward || isSet(it, 'hasReceivedShareReward')) to.bool(64, it.hasReceivedShareReward);
    if (it.bigWorldHelpCount || isSet(it, 'bigWorldHelpCount')) to.integer(72, it.bigWorldHelpCount);
    if (it.bigWorldHelpedCount || isSet(it, 'bigWorldHelpedCount')) to.integer(80, it.bigWorldHelpedCount);
    // Field 11 is the only list in the report and is packed, hence 11 * 8 + 2 = 90 between the
    // plain varint tags 80 and 96.
    to.integers(90, it.bigWorldTitleIds);
    if (it.firstPassDate || isSet(it, 'firstPassDate')) to.integer(96, it.firstPassDate);
    if (it.highestRankLevel || isSet(it, 'highestRankLevel')) to.integer(104, it.highestRankLevel);
    if (it.fennixHistoryMaxScore || isSet(it, 'fennixHistoryMaxScore')) to.integer(112, it.fennixHistoryMaxScore);
    if (it.mahjongWinCount || isSet(it, 'mahjongWinCount')) to.integer(120, it.mahjongWinCount);
    // From field 16 on the tag itself takes two bytes, since a varint byte holds only 7 bits: 128
    // is sent as 80 01. Field 15 with tag 120 is the last to fit in one byte.
    if (it.planetCoinCount || isSet(it, 'planetCoinCount')) to.integer(128, it.planetCoinCount);
    if (it.stackCardWinCount || isSet(it, 'stackCardWinCount')) to.integer(136, it.stackCardWinCount);
    if (it.friendCount || isSet(it, 'friendCount')) to.integer(144, it.friendCount);
    // The only text in the report. Field 19 gets 19 * 8 + 2 = 154, so the tags don't simply rise
    // by 8 here.
    if (it.friendNickname || isSet(it, 'friendNickname')) to.string(154, it.friendNickname);
    if (it.joinPlanetTime || isSet(it, 'joinPlanetTime')) to.integer(160, it.joinPlanetTime);
    if (it.cardCount || isSet(it, 'cardCount')) to.integer(168, it.cardCount);
    if (it.planetDonation || isSet(it, 'planetDonation')) to.integer(176, it.planetDonation);
  }
  static override read(from: Reader, it: SS2C_GetAnnualReport) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Needs 64 bits: a present-day time in milliseconds is about 1.7 million million, far
        // above the int32 limit of 2147483647. Reading it as int32 would lose the upper part.
        case 16: it.registerTime = from.int64(); break;
        case 24: it.passCount = from.int32(); break;
        case 32: it.earliestPassDate = from.int64(); break;
        case 40: it.latestPassDate = from.int64(); break;
        case 48: it.totalSkinCount = from.int32(); break;
        case 56: it.bigWorldMoveStepCount = from.int32(); break;
        case 64: it.hasReceivedShareReward = from.bool(); break;
        case 72: it.bigWorldHelpCount = from.int32(); break;
        case 80: it.bigWorldHelpedCount = from.int32(); break;
        // 88 is the one-by-one form of field 11 and 90 the packed form. Both append to the same
        // array, so a sender may use either, or even mix them in one message.
        case 88: case 90: from.integers(tag, it.bigWorldTitleIds); break;
        // The date and time fields are read with int64 and the counts with int32. Keep that split
        // when a field changes, because write uses integer for both and gives no hint of the
        // width.
        case 96: it.firstPassDate = from.int64(); break;
        case 104: it.highestRankLevel = from.int32(); break;
        case 112: it.fennixHistoryMaxScore = from.int32(); break;
        case 120: it.mahjongWinCount = from.int32(); break;
        case 128: it.planetCoinCount = from.int32(); break;
        case 136: it.stackCardWinCount = from.int32(); break;
        case 144: it.friendCount = from.int32(); break;
        case 154: it.friendNickname = from.string(); break;
        case 160: it.joinPlanetTime = from.int64(); break;
        case 168: it.cardCount = from.int32(); break;
        case 176: it.planetDonation = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class SS2C_AnnualReportSharedAward extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: SS2C_AnnualReportSharedAward) {
    // The ack holds nothing but the code, so a Success is the bytes 8 and 1, and a message of no
    // bytes reads as Fail.
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: SS2C_AnnualReportSharedAward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
