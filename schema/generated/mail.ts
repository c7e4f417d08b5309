// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names } from '../message';

/**
 * MailData.mailContentType is declared as a plain number and read stores whatever int32 arrives,
 * so a value other than 0 or 1 reaches the caller unchanged. Code that branches on this enum needs
 * a path for it.
 */
export enum MailContentType {
  Mail = 0,
  Message = 1,
}

/**
 * One whole mail, content and state together. Its mailId is the field that MailStateData,
 * ExtractedAward, MarkRead and MarkDeleted also carry, so state and requests can refer to a mail
 * without repeating its content.
 */
export class MailData extends message({
  mailId: '',
  /** picks the text template */
  mailType: 0,
  mailContentType: 0,
  title: '',
  /** the template's values, or the text itself */
  content: '',
  /** in seconds */
  sendTime: 0,
  /** in seconds */
  expireTime: 0,
  haveRead: false,
  /** the attachments were claimed */
  extracted: false,
  attachments: list(Item),
}) {
  /**
   * Each tag is the protobuf field number times eight plus the wire type: 0 for a varint, 2 for a
   * length-delimited value. So mailId, field 1, has tag 10, and attachments, field 10, has tag 82.
   * A zero, false or empty value is left out unless isSet reports the field. The tags must agree
   * with the cases in read.
   */
  static override write(to: Writer, it: MailData) {
    if (it.mailId || isSet(it, 'mailId')) to.string(10, it.mailId);
    if (it.mailType || isSet(it, 'mailType')) to.integer(16, it.mailType);
    if (it.mailContentType || isSet(it, 'mailContentType')) to.integer(24, it.mailContentType);
    if (it.title || isSet(it, 'title')) to.string(34, it.title);
    if (it.content || isSet(it, 'content')) to.string(42, it.content);
    if (it.sendTime || isSet(it, 'sendTime')) to.integer(48, it.sendTime);
    if (it.expireTime || isSet(it, 'expireTime')) to.integer(56, it.expireTime);
    if (it.haveRead || isSet(it, 'haveRead')) to.bool(64, it.haveRead);
    if (it.extracted || isSet(it, 'extracted')) to.bool(72, it.extracted);
    // Each attachment gets its own tag 82, in list order. An empty list writes nothing, so a
    // reader cannot tell it from an absent one.
    for (const item of it.attachments) to.message(82, Item, item);
  }
  /**
   * Fields may come in any order, and the loop ends at the first tag that is not above 0. Each
   * case has to consume exactly its own value, or the next tag would be taken from the middle of
   * one. A single field that comes twice keeps the later value, while an unknown tag is skipped.
   */
  static override read(from: Reader, it: MailData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.mailId = from.string(); break;
        case 16: it.mailType = from.int32(); break;
        case 24: it.mailContentType = from.int32(); break;
        case 34: it.title = from.string(); break;
        case 42: it.content = from.string(); break;
        // The two times are read as 64-bit numbers, unlike the int32 fields above, although write
        // uses the same integer call for both. A varint does not state its width, so the choice
        // has to be made here.
        case 48: it.sendTime = from.int64(); break;
        case 56: it.expireTime = from.int64(); break;
        case 64: it.haveRead = from.bool(); break;
        case 72: it.extracted = from.bool(); break;
        // Entries are appended and the list is not emptied first, so reading into an object that
        // already has attachments adds to them.
        case 82: it.attachments.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * MailData has to stay above this class: list(MailData) runs while the module loads, and a class
 * cannot be used before its declaration has run.
 */
export class GetMailListAck extends message({
  code: 0,
  mailList: list(MailData),
}) {
  /**
   * Success is 0, the field's default, so a successful answer may carry no code at all. The
   * answers in match.ts use 0 for Fail, so the two kinds of code must not be compared with each
   * other.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, Orleans_Fail: 2 });
  static override write(to: Writer, it: GetMailListAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.mailList) to.message(18, MailData, item);
  }
  static override read(from: Reader, it: GetMailListAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.mailList.push(from.message(MailData)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Only the two flags of a mail and its id. The field numbers are its own: haveRead has tag 16 here
 * but 64 in MailData, so bytes of one type cannot be read as the other.
 */
export class MailStateData extends message({
  mailId: '',
  haveRead: false,
  extracted: false,
}) {
  static override write(to: Writer, it: MailStateData) {
    if (it.mailId || isSet(it, 'mailId')) to.string(10, it.mailId);
    if (it.haveRead || isSet(it, 'haveRead')) to.bool(16, it.haveRead);
    if (it.extracted || isSet(it, 'extracted')) to.bool(24, it.extracted);
  }
  static override read(from: Reader, it: MailStateData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.mailId = from.string(); break;
        case 16: it.haveRead = from.bool(); break;
        case 24: it.extracted = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

export class GetMailStateListAck extends message({
  code: 0,
  mailState: list(MailStateData),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Orleans_Fail: 2 });
  static override write(to: Writer, it: GetMailStateListAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.mailState) to.message(18, MailStateData, item);
  }
  static override read(from: Reader, it: GetMailStateListAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.mailState.push(from.message(MailStateData)); break;
        default: from.skip(tag);
      }
  }
}

/** Claims a mail's attachments. */
export class ExtractedAward extends message({
  mailId: '',
}) {
  /**
   * ExtractedAward, MarkRead and MarkDeleted have the same body, one string under tag 10. Only the
   * OpCode tells them apart: 20032, 20033 and 20034.
   */
  static readonly N = { zero: 0, OpCode: 20032 } as const;
  static override write(to: Writer, it: ExtractedAward) {
    if (it.mailId || isSet(it, 'mailId')) to.string(10, it.mailId);
  }
  static override read(from: Reader, it: ExtractedAward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.mailId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class ExtractedAwardAck extends message({
  code: 0,
  Item: list(Item),
}) {
  /**
   * Partial_Success exists only in this answer, so a check for Success alone treats a partly
   * successful claim like a failure, even though Item may hold entries.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, Orleans_Fail: 2, Partial_Success: 3 });
  static override write(to: Writer, it: ExtractedAwardAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // it.Item is the list on the message, while the bare Item is the imported type that tells the
    // writer how to encode each entry.
    for (const item of it.Item) to.message(18, Item, item);
  }
  static override read(from: Reader, it: ExtractedAwardAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.Item.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

export class MarkRead extends message({
  mailId: '',
}) {
  static readonly N = { zero: 0, OpCode: 20033 } as const;
  static override write(to: Writer, it: MarkRead) {
    if (it.mailId || isSet(it, 'mailId')) to.string(10, it.mailId);
  }
  static override read(from: Reader, it: MarkRead) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.mailId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class MarkReadAck extends message({
  code: 0,
}) {
  /**
   * An empty body leaves code at 0, which means Success here.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, Orleans_Fail: 2 });
  static override write(to: Writer, it: MarkReadAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: MarkReadAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class MarkDeleted extends message({
  mailId: '',
}) {
  static readonly N = { zero: 0, OpCode: 20034 } as const;
  static override write(to: Writer, it: MarkDeleted) {
    if (it.mailId || isSet(it, 'mailId')) to.string(10, it.mailId);
  }
  static override read(from: Reader, it: MarkDeleted) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.mailId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class MarkDeletedAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Orleans_Fail: 2 });
  static override write(to: Writer, it: MarkDeletedAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: MarkDeletedAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
