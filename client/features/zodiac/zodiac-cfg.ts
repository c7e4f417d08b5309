/*
 * Holds the event's fixed names and the keys of its dialogs, each typed with the data that its
 * dialog takes when opened.
 */
import { type NoData, ResStruct } from '#core/res-config';
import type { SS2C_ZodiacModeInfo } from '#messages/seasonal-zodiac';

export interface CampData {
  /** The camp's number. */
  index?: number;
}

export interface RaceData {
  data: SS2C_ZodiacModeInfo;
}

const dialog = <Data>(name: string) => new ResStruct<Data>(`pop-dialog/dialog-zodiac/prefab/dialog-zodiac-${name}`);

/**
 * Camps count from 1, so camp 1 is at index 0. `names2` joins branch and animal by the same index,
 * as in 子鼠 for camp 1, so both strings must keep the same order.
 */
const names = [...'鼠牛虎兔龙蛇马羊猴鸡狗猪'];

/** The camps' names, from the rat on, and the event's dialogs. */
export const ZodiacCfg = {
  names,
  names2: [...'子丑寅卯辰巳午未申酉戌亥'].map((branch, index) => branch + names[index]),
  popRes: {
    confirm: dialog<CampData>('confirm'),
    select: dialog<CampData>('select'),
    rule: dialog<NoData>('rule'),
    race: dialog<RaceData>('race'),
    welcome: dialog<NoData>('welcome'),
  },
};
