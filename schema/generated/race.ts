// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, list, message, names } from '../message';

/**
 * The amount comes before the id: awardCnt is tag 16 and awardId tag 24. Both are int32, so mixing
 * them up raises no error and just gives wrong rewards.
 */
export class SegmentAward extends message({
  awardType: 0,
  awardCnt: 0,
  awardId: 0,
}) {
  static override write(to: Writer, it: SegmentAward) {
    if (it.awardType || isSet(it, 'awardType')) to.integer(8, it.awardType);
    if (it.awardCnt || isSet(it, 'awardCnt')) to.integer(16, it.awardCnt);
    if (it.awardId || isSet(it, 'awardId')) to.integer(24, it.awardId);
  }
  static override read(from: Reader, it: SegmentAward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.awardType = from.int32(); break;
        case 16: it.awardCnt = from.int32(); break;
        case 24: it.awardId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** The season that ended, with rewards already handed out. */
export class SegmentAwardInfo extends message({
  code: 0,
  lastSeasonId: 0,
  /** reached in it */
  rankLevel: 0,
  curSeasonId: 0,
  /** where the player starts now */
  curLevel: 0,
  awardList: list(SegmentAward),
}) {
  /**
   * Success is 0, unlike in LS2C_GetSeasonAwardInfo_Ack below, where 0 is Fail. A missing code
   * therefore means that things went well, and the other four are different reasons for having no
   * result.
   */
  static readonly AckCode = names({ Success: 0, Params_Invalid: 1, DataBase_Fail: 2, NoHave_User_SegmentDate: 3, NoHave_Award: 4 });
  static override write(to: Writer, it: SegmentAwardInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.lastSeasonId || isSet(it, 'lastSeasonId')) to.integer(16, it.lastSeasonId);
    if (it.rankLevel || isSet(it, 'rankLevel')) to.integer(24, it.rankLevel);
    if (it.curSeasonId || isSet(it, 'curSeasonId')) to.integer(32, it.curSeasonId);
    if (it.curLevel || isSet(it, 'curLevel')) to.integer(40, it.curLevel);
    // One tag 50 for each award, 6 * 8 + 2. An empty list writes nothing, which reads back as an
    // empty list.
    for (const item of it.awardList) to.message(50, SegmentAward, item);
  }
  static override read(from: Reader, it: SegmentAwardInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.lastSeasonId = from.int32(); break;
        case 24: it.rankLevel = from.int32(); break;
        case 32: it.curSeasonId = from.int32(); break;
        case 40: it.curLevel = from.int32(); break;
        case 50: it.awardList.push(from.message(SegmentAward)); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_GetSeasonAwardInfo extends message({
  season: 0,
}) {
  /**
   * This opcode is on the request; LS2C_GetSeasonAwardInfo_Ack has none, so the receiver has to
   * know by other means that the answer belongs to 30140.
   */
  static readonly N = { zero: 0, OpCode: 30140 } as const;
  static override write(to: Writer, it: C2LS_GetSeasonAwardInfo) {
    // Season 0 is left out unless it was set, and the receiver then sees 0 as well. It cannot tell
    // "season 0" from "no season given".
    if (it.season || isSet(it, 'season')) to.integer(8, it.season);
  }
  static override read(from: Reader, it: C2LS_GetSeasonAwardInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.season = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Nearly the same content as SegmentAward in another layout: the amount is tag 8 here and 16
 * there. Neither can be read as the other.
 */
export class StageAwardInfo extends message({
  count: 0,
  itemId: 0,
  dropId: 0,
  stage: 0,
}) {
  static override write(to: Writer, it: StageAwardInfo) {
    if (it.count || isSet(it, 'count')) to.integer(8, it.count);
    if (it.itemId || isSet(it, 'itemId')) to.integer(16, it.itemId);
    if (it.dropId || isSet(it, 'dropId')) to.integer(24, it.dropId);
    if (it.stage || isSet(it, 'stage')) to.integer(32, it.stage);
  }
  static override read(from: Reader, it: StageAwardInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.count = from.int32(); break;
        case 16: it.itemId = from.int32(); break;
        case 24: it.dropId = from.int32(); break;
        case 32: it.stage = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Rewards come in two shapes, a single text in items and typed entries in stageAwardList. They are
 * separate fields, and one does not fill in the other.
 */
export class LS2C_GetSeasonAwardInfo_Ack extends message({
  code: 0,
  /** what the answer hands out, as JSON */
  items: '',
  radishTotalNum: 0,
  stageAwardList: list(StageAwardInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetSeasonAwardInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.items || isSet(it, 'items')) to.string(18, it.items);
    if (it.radishTotalNum || isSet(it, 'radishTotalNum')) to.integer(24, it.radishTotalNum);
    for (const item of it.stageAwardList) to.message(34, StageAwardInfo, item);
  }
  static override read(from: Reader, it: LS2C_GetSeasonAwardInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // The JSON stays text. Parsing it, and coping with text that does not parse, is left to
        // whoever uses the message.
        case 18: it.items = from.string(); break;
        case 24: it.radishTotalNum = from.int32(); break;
        // StageAwardInfo has its own stage number, so entries can be matched by that and not by
        // their place in the list.
        case 34: it.stageAwardList.push(from.message(StageAwardInfo)); break;
        default: from.skip(tag);
      }
  }
}

/** Tells the host that opened the game how far the player got. */
export class C2SS_ReportMission extends message({
  /** percent */
  score: 0,
  assignmentParams: '',
}) {
  /**
   * The request has an opcode, but no class in this file is an answer to it.
   */
  static readonly N = { zero: 0, OpCode: 30141 } as const;
  static override write(to: Writer, it: C2SS_ReportMission) {
    // A score of 0 is left out unless set and arrives as 0 all the same.
    if (it.score || isSet(it, 'score')) to.integer(8, it.score);
    if (it.assignmentParams || isSet(it, 'assignmentParams')) to.string(18, it.assignmentParams);
  }
  static override read(from: Reader, it: C2SS_ReportMission) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        // Read as int32, so whole percents are all a receiver can get back, and nothing here holds
        // the value between 0 and 100.
        case 8: it.score = from.int32(); break;
        case 18: it.assignmentParams = from.string(); break;
        default: from.skip(tag);
      }
  }
}
