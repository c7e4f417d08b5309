import { reportFatalError } from '#core/analytics/analytics';
import { sleep } from '#core/calls';
import { encodePb } from '#core/encodings';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { AddressDataManager, UndefinedAreaId } from '#core/player/address-data-manager';
import { getRankDataNew, setRankDataNew } from '#core/player/player';
import { getDayEndTime } from '#core/save/items';
import { getUserSetupData } from '#core/save/save';
import { DateManager, today } from '#core/time/date-manager';
import { C2SS_GetRankInfo, type CityInfo, GetRankInfoResp } from '#messages/hall';
import { MINUTE, SECOND } from '#schema/times';
import { Refused } from './http';
import { postBytes } from './server';

/** What a ranking lists. */
export enum AreaLevel {
  /** The provinces of the country, whose code is `UndefinedAreaId`. */
  provincesRank = 0,
  /** The cities of a province. */
  citysRank = 1,
  /** The districts of a city. */
  districtsRank = 2,
}

/** An area with those of its players who played today. */
export type RankedArea = CityInfo & { name: string };

export interface AreaRankRecord {
  /** When it is out of date, in milliseconds. */
  expiration: number;
  /** The best area first. */
  cityArray: RankedArea[];
}

const VALID = 10 * MINUTE;
/** The place of a province while the ranking isn't known. */
const LAST_PLACE = 34;

/** The rankings of the day by area, each asked for at most every ten minutes. */
export class AreaRankings {
  static readonly instance = new AreaRankings();
  private readonly records = new Map<string, AreaRankRecord>();
  private mayRetry = true;

  /** The last ranking from the server, however old. */
  getAreaRankDataOfLevel(level: AreaLevel, adCode: string): AreaRankRecord | undefined {
    return this.records.get(`${level} ${adCode}`);
  }

  /** Calls `done` with the ranking, at once when it is known. If there is none, tells the player and calls `failed`. */
  reqAreaRankData(
    level: AreaLevel,
    adCode: string,
    done: (record: AreaRankRecord) => void,
    failed: () => void = () => {},
  ): void {
    const known = this.getAreaRankDataOfLevel(level, adCode);
    if (known && known.expiration > DateManager.instance.serverTime) {
      sortCityArray(known.cityArray);
      done(known);
      return;
    }
    this.fetch(level, adCode).then(done, failed);
  }

  /** The province's place among all, counted from 1. */
  getRankNumOfProvinceAdCode(provinceCode: string): number {
    const record = this.getAreaRankDataOfLevel(AreaLevel.provincesRank, UndefinedAreaId);
    if (!record?.cityArray.length) return LAST_PLACE;
    sortCityArray(record.cityArray);
    const place = record.cityArray.findIndex(({ adCode }) => adCode === provinceCode) + 1;
    return getUserSetupData().locateStatus < 0 || place === 0 ? record.cityArray.length : place;
  }

  /** The place of the player's own province. */
  getSelfProvinceRankNum(): number {
    const adCode = AddressDataManager.instance.getSelfAdCode();
    const area = AddressDataManager.instance.getAreaDataOfAdCode(adCode);
    if (area) return this.getRankNumOfProvinceAdCode(area.provinceCode);
    const error = new Error('The table has no such area');
    const payload = `[address-data-manager] getSelfProvinceRankNum 有异常 adCode${adCode},err: ${error}, stack: ${error.stack}`;
    reportFatalError({ payload });
    return LAST_PLACE;
  }

  private async fetch(level: AreaLevel, adCode: string): Promise<AreaRankRecord> {
    const areas = AddressDataManager.instance;
    // A city that is a province has districts in the place of cities.
    const isSuperCity = level === AreaLevel.citysRank && areas.judgeIsSuperCity(adCode);
    const asked = isSuperCity ? AreaLevel.districtsRank : level;
    // An answer that comes after midnight is about the day before.
    const midnight = DateManager.instance.serverTime + getDayEndTime() * 1000;
    const field = (['province', 'city', 'district'] as const)[asked];
    const list = await this.reqAreasRankInfo(asked, adCode);
    const cityArray = list.map((city) =>
      Object.assign(city, { name: areas.getAreaDataOfAdCode(city.adCode)?.[field] ?? '' }),
    );
    sortCityArray(cityArray);
    const expiration = Math.min(DateManager.instance.serverTime + VALID, midnight);
    const record = { expiration, cityArray };
    this.records.set(`${level} ${adCode}`, record);
    return record;
  }

  private async reqAreasRankInfo(level: AreaLevel, adCode: string): Promise<CityInfo[]> {
    const isNational = level === AreaLevel.provincesRank;
    const stored = isNational && getRankDataNew<object>();
    if (stored) return new GetRankInfoResp(stored).list;
    const day = today();
    const ranking = await this.post(new C2SS_GetRankInfo({ level, adCode }));
    if (isNational && day === today()) setRankDataNew(ranking);
    return ranking.list;
  }

  /** Asks once more when the connection fails. After that it doesn't do so until a question has worked. */
  private async post(question: C2SS_GetRankInfo): Promise<GetRankInfoResp> {
    let bytes: Uint8Array;
    try {
      bytes = await postBytes({ url: '/mibo/v1/game/rank_info_byte_new', data: { info: encodePb(question) } });
    } catch (error) {
      if (error instanceof Refused) throw complain(1, error);
      complain(2, error);
      if (!this.mayRetry) throw error;
      this.mayRetry = false;
      await sleep(0.5 * SECOND);
      return this.post(question);
    }
    this.mayRetry = true;
    try {
      return GetRankInfoResp.decode(bytes);
    } catch (error) {
      throw complain(1, error);
    }
  }
}

function complain(kind: 1 | 2, error: unknown): unknown {
  Log.Error('获取排行榜信息失败', error);
  tell(`获取排行榜信息失败${kind}`);
  return error;
}

/** Puts the best area first, and players without an area last. */
export function sortCityArray(areas: CityInfo[]): void {
  const isUnknown = ({ adCode }: CityInfo) => Number(adCode === UndefinedAreaId);
  const firstResult = ({ list }: CityInfo) => list[0]?.ts ?? Number.MAX_SAFE_INTEGER;
  areas.sort(
    (one, other) =>
      isUnknown(one) - isUnknown(other) ||
      other.winScore - one.winScore ||
      other.allScore - one.allScore ||
      (one.allScore === 0 ? Number(one.adCode) - Number(other.adCode) : firstResult(one) - firstResult(other)),
  );
}
