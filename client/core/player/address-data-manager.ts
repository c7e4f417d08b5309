import { assets, Letters } from '#engine';
import { loadJsonData } from '../assets/load-utils';
import { TEvent } from '../events/t-event';
import { Log } from '../log';
import { getUserSetupData } from '../save/save';
import { player } from './player';

/** The code of an unknown area. In rankings it stands for the whole country. */
export const UndefinedAreaId = '0';

/**
 * The server has accepted the player's choice of a home. If the player has played today, it counts from tomorrow on.
 */
export const ChangeSelfAreaAdCodeEvent = new TEvent<[adCode: string]>();

/** The table of areas has loaded. Views that show areas may be open already. */
export const AreasKnownEvent = new TEvent();

/** A province, a city or a district, with the codes of the national standard. */
export interface AreaCfg {
  id: number;
  adCode: string;
  provinceCode: string;
  cityCode: string;
  province: string;
  /** Empty for a province. */
  city: string;
  /** Empty for provinces and cities. */
  district: string;
}

export interface DistrictConfig {
  name: string;
  code: string;
}

export interface CityConfig extends DistrictConfig {
  districtArray: DistrictConfig[];
}

/**
 * The first city may be the province itself, and a city's first district the city itself. Such entries have no name.
 */
export interface ProvinceConfig extends DistrictConfig {
  cityArray: CityConfig[];
}

/** Knows the areas that players come from. Before `loadCfg` is done it finds none. */
export class AddressDataManager {
  static readonly instance = new AddressDataManager();
  private readonly areas = new Map<string, AreaCfg>();
  private readonly areasById = new Map<number, AreaCfg>();
  private readonly provinces = new Map<string, ProvinceConfig>();

  /** Loads the table once for the whole run. False when it can't be loaded. */
  async loadCfg(): Promise<boolean> {
    if (this.areas.size > 0) return true;
    const areas = await loadJsonData<AreaCfg>('data/gd_area_data');
    // Another caller may have waited for the same table.
    if (this.areas.size === 0 && areas.length > 0) this.keep(areas);
    return areas.length > 0;
  }

  getAreaDataOfAdCode(adCode: string): AreaCfg | undefined {
    return this.areas.get(adCode);
  }

  /** For older records, which name an area by the number of its row. */
  getCityById(id: number): Pick<AreaCfg, 'id' | 'province' | 'city'> | undefined {
    bringLetters();
    return this.areasById.get(id);
  }

  /** The names down to a level: 1 the province, 2 with the city, 3 with the district. Long ones are cut. */
  getAreaNameOfAdCode(adCode: string, level = 3, maxChars = 5): string {
    const area = this.areas.get(adCode);
    if (!area || ![1, 2, 3].includes(level)) return '';
    bringLetters();
    const { province, city, district, provinceCode, cityCode } = area;
    const below = this.judgeIsSuperCity(provinceCode)
      ? [district]
      : level === 2 || this.judgeIsSingleCity(provinceCode, cityCode)
        ? [city]
        : [city, district];
    const names = level === 1 ? [province] : [province, ...below];
    return names.map((name) => name.slice(0, maxChars)).join(' ');
  }

  getProvinceConfigArray(): ProvinceConfig[] {
    bringLetters();
    return [...this.provinces.values()];
  }

  /** The player's home. With `useLocation` it counts as unknown when the player keeps it secret. */
  getSelfAdCode(useLocation = false): string {
    if (useLocation && getUserSetupData().locateStatus <= 0) return UndefinedAreaId;
    return player.rankUserInfo?.ad_code ?? UndefinedAreaId;
  }

  /** A city that is a province, with districts right below it. */
  judgeIsSuperCity(provinceCode: string): boolean {
    return this.countWithoutCities(provinceCode) > 1;
  }

  /** A province without cities or districts. */
  judgeIsGAT(provinceCode: string): boolean {
    return this.countWithoutCities(provinceCode) === 1;
  }

  /** A city without districts. */
  judgeIsSingleCity(provinceCode: string, cityCode: string): boolean {
    const city = this.provinces.get(provinceCode)?.cityArray.find(({ code }) => code === cityCode);
    return city?.districtArray.length === 1 && city.districtArray[0]!.code === cityCode;
  }

  judgeIsNormalDistrict(adCode: string): boolean {
    const area = this.areas.get(adCode);
    return area !== undefined && area.provinceCode !== area.cityCode && area.cityCode !== area.adCode;
  }

  /** For a province without cities, the number of its areas, itself included; 0 for others. */
  private countWithoutCities(provinceCode: string): number {
    const [first, ...others] = this.provinces.get(provinceCode)?.cityArray ?? [];
    return first?.code === provinceCode && others.length === 0 ? first.districtArray.length : 0;
  }

  private keep(areas: readonly AreaCfg[]): void {
    for (const area of areas) {
      this.areas.set(area.adCode, area);
      this.areasById.set(area.id, area);
      this.place(area);
    }
    AreasKnownEvent.emit();
  }

  private place({ adCode, provinceCode, cityCode, province, city, district }: AreaCfg): void {
    const whole = this.provinces.get(provinceCode) ?? { name: province, code: provinceCode, cityArray: [] };
    this.provinces.set(provinceCode, whole);
    let part = whole.cityArray.find(({ code }) => code === cityCode);
    if (!part) {
      part = { name: city, code: cityCode, districtArray: [] };
      whole.cityArray.push(part);
    }
    part.districtArray.push({ name: district, code: adCode });
  }
}

/** Names of areas have characters that no other text needs. Their letters load when the first name is needed. */
export function bringLetters(): void {
  assets.load('letters/areas', Letters).catch((error) => Log.Warn('字体加载失败', error));
}
