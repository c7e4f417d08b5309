// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, list, message, names } from '../message';

/**
 * gender is a bare number with no enum beside it, and neither write nor read checks its range.
 */
export class C2LS_SetPlayerGender extends message({
  gender: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30238 } as const;
  static override write(to: Writer, it: C2LS_SetPlayerGender) {
    // A gender of 0 is falsy, so it is sent only when isSet reports the field. Without that second
    // test a chosen 0 would look the same as no choice.
    if (it.gender || isSet(it, 'gender')) to.integer(8, it.gender);
  }
  static override read(from: Reader, it: C2LS_SetPlayerGender) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.gender = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_SetPlayerGender_Ack extends message({
  code: 0,
}) {
  /**
   * With Fail at 0, an empty reply counts as a failure, so success has to be sent explicitly as 1.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_SetPlayerGender_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: LS2C_SetPlayerGender_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Badge titles. */
export class C2LS_GetTitle extends message({
}) {
  /**
   * The request that sets a title has the number before this one, 30239, although it is declared
   * later. The order of the classes says nothing about the opcodes.
   */
  static readonly N = { zero: 0, OpCode: 30240 } as const;
}

/**
 * An entry of LS2C_GetTitle_Ack.titles; it is never sent by itself and so has no opcode.
 */
export class BadgeTitle extends message({
  id: 0,
  redDot: false,
}) {
  static override write(to: Writer, it: BadgeTitle) {
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
    // A bool is a varint on the wire, so field 2 gives 2 * 8 + 0 = 16, the same tag an integer
    // would have.
    if (it.redDot || isSet(it, 'redDot')) to.bool(16, it.redDot);
  }
  static override read(from: Reader, it: BadgeTitle) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        case 16: it.redDot = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * currentId refers to a title by its id and not by its position in titles. Nothing here ensures
 * that the list contains it.
 */
export class LS2C_GetTitle_Ack extends message({
  code: 0,
  /** worn now, 0 for none */
  currentId: 0,
  titles: list(BadgeTitle),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetTitle_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.currentId || isSet(it, 'currentId')) to.integer(16, it.currentId);
    // Titles go out one by one in list order, each with tag 3 * 8 + 2 = 26.
    for (const item of it.titles) to.message(26, BadgeTitle, item);
  }
  static override read(from: Reader, it: LS2C_GetTitle_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.currentId = from.int32(); break;
        case 26: it.titles.push(from.message(BadgeTitle)); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_SetTitle extends message({
  titleId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30239 } as const;
  static override write(to: Writer, it: C2LS_SetTitle) {
    // A titleId of 0 takes bytes only if isSet reports it; either way the reader ends up with 0.
    if (it.titleId || isSet(it, 'titleId')) to.integer(8, it.titleId);
  }
  static override read(from: Reader, it: C2LS_SetTitle) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.titleId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Returns a code alone, without the title now worn, so the caller has to remember which titleId it
 * asked for.
 */
export class LS2C_SetTitle_Ack extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_SetTitle_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: LS2C_SetTitle_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
