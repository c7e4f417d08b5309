import { loadJsonData } from '#core/assets/load-utils';
import { isDasmirOS } from '#core/environment/data-env';
import { getUserData } from '#core/save/save';
import { FIRST_SKIN, type SkinCfg, WORLD_GIFT_MIBO } from './costume.api';

/** Players of this channel see all costumes. */
const ALL_SEEING = 999;

const apart = { isTopic: 0, platform: 0, channel: [], desc: '', spGroup: 'Circle' };
const gift: SkinCfg = {
  ...apart,
  id: WORLD_GIFT_MIBO,
  clothesId: WORLD_GIFT_MIBO,
  index: WORLD_GIFT_MIBO,
  spSkin: 'Gift1',
};

/** The table of all costumes. */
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

  /** The ids of all costumes, without the figure of a gift. */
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

  /** The costumes of one edition of the game, in China or abroad. */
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

/** Whether players of this channel may see a costume that they don't own. */
export function isForLogin(row: SkinCfg): boolean {
  const { channel } = getUserData();
  return !channel || channel === ALL_SEEING || row.channel.length === 0 || row.channel.includes(channel);
}

/** For a costume that this version doesn't know. It keeps its id, so that a later version can show it. */
const unknown = (id: number): SkinCfg => ({
  ...apart,
  id,
  clothesId: id,
  index: 0,
  spSkin: '453',
  desc: '资源异常，版本更新后将恢复显示',
});
