// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, int32, int64, list, message, names, one, string } from '../message';

export enum MailContentType {
  Mail = 0,
  Message = 1,
}

export class MailData extends message({
  mailId: one(1, string),
  /** picks the text template */
  mailType: one(2, int32),
  mailContentType: one(3, int32),
  title: one(4, string),
  /** the template's values, or the text itself */
  content: one(5, string),
  /** in seconds */
  sendTime: one(6, int64),
  /** in seconds */
  expireTime: one(7, int64),
  haveRead: one(8, bool),
  /** the attachments were claimed */
  extracted: one(9, bool),
  attachments: list(10, Item),
}) {}

export class GetMailListAck extends message({
  code: one(1, int32),
  mailList: list(2, MailData),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Orleans_Fail: 2 });
}

export class MailStateData extends message({
  mailId: one(1, string),
  haveRead: one(2, bool),
  extracted: one(3, bool),
}) {}

export class GetMailStateListAck extends message({
  code: one(1, int32),
  mailState: list(2, MailStateData),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Orleans_Fail: 2 });
}

/** Claims a mail's attachments. */
export class ExtractedAward extends message({
  mailId: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 20032 } as const;
}

export class ExtractedAwardAck extends message({
  code: one(1, int32),
  Item: list(2, Item),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Orleans_Fail: 2, Partial_Success: 3 });
}

export class MarkRead extends message({
  mailId: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 20033 } as const;
}

export class MarkReadAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Orleans_Fail: 2 });
}

export class MarkDeleted extends message({
  mailId: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 20034 } as const;
}

export class MarkDeletedAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Orleans_Fail: 2 });
}
