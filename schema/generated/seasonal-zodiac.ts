// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names } from '../message';

/**
 * Defines the server messages of the zodiac mode: one with the player's state and one with the
 * match results and items. LS2C_GetZodiacMatchInfo_Ack nests one ZodiacData per list entry, and
 * the shared Item type for its items. Writing goes in field order and leaves out untouched
 * defaults; reading goes by tag in whatever order the fields come, and steps over unknown ones.
 */
export class SS2C_ZodiacModeInfo extends message({
  code: 0,
  /** 0 before the player chose */
  selectZodiac: 0,
  recommendZodiac: 0,
  todayPassed: false,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: SS2C_ZodiacModeInfo) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Before a choice the field is normally left out, and the reader's starting 0 then says the
    // same thing: not chosen yet.
    if (it.selectZodiac || isSet(it, 'selectZodiac')) to.integer(16, it.selectZodiac);
    if (it.recommendZodiac || isSet(it, 'recommendZodiac')) to.integer(24, it.recommendZodiac);
    if (it.todayPassed || isSet(it, 'todayPassed')) to.bool(32, it.todayPassed);
  }
  static override read(from: Reader, it: SS2C_ZodiacModeInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.selectZodiac = from.int32(); break;
        case 24: it.recommendZodiac = from.int32(); break;
        case 32: it.todayPassed = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

export class ZodiacData extends message({
  zodiac: 0,
  winCount: 0,
}) {
  static override write(to: Writer, it: ZodiacData) {
    if (it.zodiac || isSet(it, 'zodiac')) to.integer(8, it.zodiac);
    if (it.winCount || isSet(it, 'winCount')) to.integer(16, it.winCount);
  }
  static override read(from: Reader, it: ZodiacData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.zodiac = from.int32(); break;
        case 16: it.winCount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_GetZodiacMatchInfo_Ack extends message({
  code: 0,
  /** the day as yyyymmdd */
  lastMatchTime: 0,
  zodiacData: list(ZodiacData),
  items: list(Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetZodiacMatchInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.lastMatchTime || isSet(it, 'lastMatchTime')) to.integer(16, it.lastMatchTime);
    // Both lists use wire type 2 but differ in field number: 3 * 8 + 2 = 26 here and 4 * 8 + 2 =
    // 34 for the items.
    for (const item of it.zodiacData) to.message(26, ZodiacData, item);
    for (const item of it.items) to.message(34, Item, item);
  }
  static override read(from: Reader, it: LS2C_GetZodiacMatchInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // A day such as 20250131 is far below the int32 limit of 2147483647, so 32 bits are
        // enough.
        case 16: it.lastMatchTime = from.int32(); break;
        case 26: it.zodiacData.push(from.message(ZodiacData)); break;
        case 34: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}
