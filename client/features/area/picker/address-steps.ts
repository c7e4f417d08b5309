import { AddressDataManager, type DistrictConfig, UndefinedAreaId } from '#core/player/address-data-manager';

export enum AddressPickLevel {
  province = 0,
  city = 1,
  district = 2,
}

/** Thrown when the table of areas contradicts itself. Players read the message. */
export class AddressError extends Error {}

/** The steps to a home: province, city and district. Some provinces and cities have nothing below them. */
export class AddressSteps {
  /** The codes that were chosen in the steps so far. */
  private readonly currentChoosedCodeArray: string[] = [];
  private readonly areas = AddressDataManager.instance;

  get currentLevel(): AddressPickLevel {
    return this.currentChoosedCodeArray.length;
  }

  /** The names of the areas that were chosen so far. */
  get trail(): string[] {
    const fields = ['province', 'city'] as const;
    return this.currentChoosedCodeArray.map(
      (code, level) => this.areas.getAreaDataOfAdCode(code)?.[fields[level]!] ?? '',
    );
  }

  /** The areas that this step offers. */
  get entries(): DistrictConfig[] {
    return this.branches().filter(({ name, code }) => name !== '' && code !== UndefinedAreaId);
  }

  /** Whether an entry of this step has nothing below it. */
  completes(code: string): boolean {
    const [province, city] = this.currentChoosedCodeArray;
    if (!province) return this.areas.judgeIsGAT(code);
    return city !== undefined || this.areas.judgeIsSingleCity(province, code);
  }

  /** Chooses an area and goes to the next step. A municipality is its own only city, so that step is skipped. */
  enter(code: string): void {
    const isSuperCity = this.currentLevel === AddressPickLevel.province && this.areas.judgeIsSuperCity(code);
    this.currentChoosedCodeArray.push(...(isSuperCity ? [code, code] : [code]));
  }

  back(): void {
    const chosen = this.currentChoosedCodeArray;
    if (chosen.pop() === chosen.at(-1)) chosen.pop();
  }

  private branches(): DistrictConfig[] {
    const [provinceCode, cityCode] = this.currentChoosedCodeArray;
    const provinceArray = this.areas.getProvinceConfigArray();
    if (!provinceCode) return provinceArray;
    const province = provinceArray.find(({ code }) => code === provinceCode);
    if (!province) throw new AddressError(cityCode ? '未找到城市所属省份' : '未找到省份信息');
    if (!cityCode) return province.cityArray;
    const city = province.cityArray.find(({ code }) => code === cityCode);
    if (!city) throw new AddressError('未找到城市信息');
    return city.districtArray;
  }
}
