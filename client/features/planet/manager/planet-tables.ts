import { bringJsonData } from '#core/assets/load-utils';
import { tell } from '#core/events/tell';
import type { BoxRewardCfg } from '#schema/planet-task';
import { NetDataMgrBase } from '#ui/connection/net-data-mgr-base';
import type { FurnitureCfg, PlanetLevelCfg, SkinRequireCfg } from '../planet.api';

/** The room for members at a level that the table lacks. */
const USUAL_CAPACITY = 20;

/** The guilds' tables: levels, what new members must own, chests and furniture. */
export class PlanetTables extends NetDataMgrBase {
  levelCfg: readonly PlanetLevelCfg[] = [];
  skinRequireCfg: readonly SkinRequireCfg[] = [];
  boxRewardCfg: readonly BoxRewardCfg[] = [];
  furnitureCfg: readonly FurnitureCfg[] = [];
  private _cfgLoaded = false;

  async loadCfg(): Promise<boolean> {
    if (this._cfgLoaded) return true;
    const tables = await Promise.all([
      bringJsonData<PlanetLevelCfg>('data/gd_planet_level_data', 2),
      bringJsonData<SkinRequireCfg>('data/gd_planet_skin_require_data', 2),
      bringJsonData<BoxRewardCfg>('data/gd_planet_box_reward_data', 2),
      bringJsonData<FurnitureCfg>('data/gd_planet_furniture_data', 2),
    ]);
    if (tables.some((rows) => rows.length === 0)) return this._cfgLoaded;
    [this.levelCfg, , this.boxRewardCfg, this.furnitureCfg] = tables;
    // The table says how many costumes are too few, so add one. Copy the rows: all callers share them.
    this.skinRequireCfg = tables[1].map((row, at) => ({ ...row, memberRequire: row.memberRequire + Math.sign(at) }));
    this._cfgLoaded = true;
    return true;
  }

  /** Levels beyond the table are like its last one. */
  getLevelCfgByLevel(level: number): PlanetLevelCfg | undefined {
    const top = this.levelCfg.at(-1);
    if (top && level >= top.planetLevel) return { ...top, id: level, planetLevel: level };
    return this.levelCfg.find(({ planetLevel }) => planetLevel === level);
  }

  getMemberCapacity(level: number): number {
    const row = this.getLevelCfgByLevel(level);
    if (!row) tell(`未找到等级配置信息${level}`);
    return row?.maxMember ?? USUAL_CAPACITY;
  }

  getSKinRequire(): ReadonlyMap<number, SkinRequireCfg> {
    return new Map(this.skinRequireCfg.map((row) => [row.id, row]));
  }

  getFurnitureCfg(furnitureId: number): FurnitureCfg | undefined {
    return this.furnitureCfg.find((row) => row.furnitureId === furnitureId);
  }
}
