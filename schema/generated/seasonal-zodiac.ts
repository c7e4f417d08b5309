// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, int32, list, message, names, one } from '../message';

export class SS2C_ZodiacModeInfo extends message({
  code: one(1, int32),
  /** 0 before the player chose */
  selectZodiac: one(2, int32),
  recommendZodiac: one(3, int32),
  todayPassed: one(4, bool),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class ZodiacData extends message({
  zodiac: one(1, int32),
  winCount: one(2, int32),
}) {}

export class LS2C_GetZodiacMatchInfo_Ack extends message({
  code: one(1, int32),
  /** the day as yyyymmdd */
  lastMatchTime: one(2, int32),
  zodiacData: list(3, ZodiacData),
  items: list(4, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
