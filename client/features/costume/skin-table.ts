import { loadJsonData } from '#core/assets/load-utils';
import { isDasmirOS } from '#core/environment/data-env';
import { getUserData } from '#core/save/save';
import { FIRST_SKIN, type SkinCfg, WORLD_GIFT_MIBO } from './costume.api';

/** A login whose players see everything. */
const ALL_SEEING = 999;

const apart = { isTopic: 0, platform: 0, channel: [], desc: '', spGroup: 'Circle' };
const gift: SkinCfg = {
  ...apart,
  id: WORLD_GIFT_MIBO,
  clothesId: WORLD_GIFT_MIBO,
  index: WORLD_GIFT_MIBO,
  spSkin: 'Gift1',
};

/** What costumes there are. */
export class SkinTable {
  private rows = new Map<number, SkinCfg>([[gift.clothesId, gift]]);
  private groups = groupsOf([]);

  async load(): Promise<void> {
    const rows = await loadJsonData<SkinCfg>('data/gd_skin_list');
    this.rows = new Map([...rows, gift].map((row) => [row.clothesId, row]));
    this.groups = groupsOf(rows);
  }

  get size(): number {
    return this.rows.size;
  }

  /** Numbers of all but the gift. */
  get ids(): number[] {
    return [...this.rows.keys()].filter((id) => id !== WORLD_GIFT_MIBO);
  }

  get(id?: number): SkinCfg {
    return this.rows.get(id || FIRST_SKIN) ?? unknown(id || FIRST_SKIN);
  }

  groupedName(spSkin: string): string {
    const group = this.groups.get(spSkin);
    return group ? `${group}/${spSkin}` : spSkin;
  }

  /** Those that are to be had in an edition of the game. */
  edition(isAbroad = isDasmirOS()): SkinCfg[] {
    return [...this.rows.values()].filter((row) => isIn(row, isAbroad));
  }

  /** The row of a costume, if this edition has it. */
  inEdition(id: number): SkinCfg | undefined {
    const row = this.rows.get(id);
    return row && isIn(row, isDasmirOS()) ? row : undefined;
  }
}

const isIn = (row: SkinCfg, isAbroad: boolean): boolean =>
  isAbroad ? row !== gift && row.platform !== 1 : row.platform !== 2;

const groupsOf = (rows: readonly SkinCfg[]): Map<string, string> =>
  new Map([...rows, gift, unknown(0)].map(({ spSkin, spGroup }) => [spSkin, spGroup]));

/** Who doesn't own a costume sees it only with the right login. */
export function isForLogin(row: SkinCfg): boolean {
  const { channel } = getUserData();
  return !channel || channel === ALL_SEEING || row.channel.length === 0 || row.channel.includes(channel);
}

/** It keeps its number: what is won today is there when a later version knows it. */
const unknown = (id: number): SkinCfg => ({
  ...apart,
  id,
  clothesId: id,
  index: 0,
  spSkin: '453',
  desc: '资源异常，版本更新后将恢复显示',
});
