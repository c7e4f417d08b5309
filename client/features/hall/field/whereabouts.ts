import { AddressDataManager, UndefinedAreaId } from '#core/player/address-data-manager';
import { getUserSetupData } from '#core/save/save';
import { AreaLevel, AreaRankings, type RankedArea } from '#net/area-rankings';

const { provincesRank, citysRank, districtsRank } = AreaLevel;
const areas = AddressDataManager.instance;

/** Where the button beside the start button leads: down towards the player's home, to the whole country, or back up. */
export interface Way {
  state: 'next' | 'home' | 'back';
  level: AreaLevel;
  areaId: string;
}

/** The area whose ranking is shown, the areas above it, and the player's own home. */
export class Whereabouts {
  /** The area of each page down to the one that is shown. */
  currentAreaIdArray = [UndefinedAreaId];
  /** The player's province, city and district; empty while they aren't known. */
  selfAreaIdArray: string[] = [];

  get level(): AreaLevel {
    return this.currentAreaIdArray.length - 1;
  }

  get areaId(): string {
    return this.currentAreaIdArray.at(-1)!;
  }

  /** The areas of the page, the best first, once the server has told them. */
  get entries(): RankedArea[] | undefined {
    return this.entriesOf(this.level);
  }

  entriesOf(level: AreaLevel): RankedArea[] | undefined {
    return AreaRankings.instance.getAreaRankDataOfLevel(level, this.currentAreaIdArray[level] ?? '')?.cityArray;
  }

  go(level: AreaLevel, areaId: string): void {
    this.currentAreaIdArray = [...this.currentAreaIdArray.slice(0, level), areaId];
  }

  /** Sets the player's home by its area code. False when there is no such area. */
  settle(adCode: string): boolean {
    const home = areas.getAreaDataOfAdCode(adCode);
    if (home) this.selfAreaIdArray = [home.provinceCode, home.cityCode, home.adCode];
    return home !== undefined;
  }

  /** The player's own area among those that a level lists. */
  getSelfAreaIdOf(level: AreaLevel): string {
    if (getUserSetupData().locateStatus <= 0) return UndefinedAreaId;
    const [province = UndefinedAreaId] = this.selfAreaIdArray;
    const listed = level === citysRank && areas.judgeIsSuperCity(province) ? districtsRank : level;
    return this.selfAreaIdArray[listed] ?? UndefinedAreaId;
  }

  /** Whether the player's own area is one of those on this page. */
  judgeSelfAreaInCurrentRank(): boolean {
    return this.currentAreaIdArray.slice(1).every((areaId, level) => areaId === this.getSelfAreaIdOf(level));
  }

  /** The row of the player's own flock, or -1 when it isn't on this page. */
  getSelfFlockIndex(): number {
    return this.judgeSelfAreaInCurrentRank() ? this.getFLockIndexOfAdCode(this.getSelfAreaIdOf(this.level)) : -1;
  }

  getFLockIndexOfAdCode(adCode: string, level = this.level): number {
    return this.entriesOf(level)?.findIndex((entry) => entry.adCode === adCode) ?? -1;
  }

  /** Whether an area of this page has a page of its own. */
  hasSubLevel(adCode: string): boolean {
    if (this.level === provincesRank) return !areas.judgeIsGAT(adCode);
    const { areaId } = this;
    return this.level === citysRank && !areas.judgeIsSuperCity(areaId) && !areas.judgeIsSingleCity(areaId, adCode);
  }

  /** How many pages a drag can reach. Forwards it only leads to the player's own area. */
  get reachablePages(): number {
    return (this.leadsOn ? districtsRank : this.level) + 1;
  }

  get way(): Way | undefined {
    const { level } = this;
    if (this.leadsOn) return { state: 'next', level: level + 1, areaId: this.getSelfAreaIdOf(level) };
    if (level === provincesRank) return undefined;
    if (this.judgeSelfAreaInCurrentRank()) return { state: 'home', level: provincesRank, areaId: UndefinedAreaId };
    return { state: 'back', level: level - 1, areaId: this.currentAreaIdArray[level - 1]! };
  }

  private get leadsOn(): boolean {
    return this.judgeSelfAreaInCurrentRank() && this.hasSubLevel(this.getSelfAreaIdOf(this.level));
  }
}
