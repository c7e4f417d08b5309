import { loadJsonData } from '#core/assets/load-utils';
import { type BlockCatalogue, type BlockCfg, DEFAULT_THEME } from './block.api';

const pathOf = (folder: string, face: number): string => `block/${folder}/block_${face}`;

/** The picture of blocks for which the player chose no other, and of those that always look the same. */
export const dailyPath = (face: number): string => pathOf('daily', face);

export const themePath = (theme: number, face: number): string => pathOf(`theme${theme}`, face);

/** All pictures that blocks may show. */
export class BlockTable implements BlockCatalogue {
  private blocks = new Map<number, BlockCfg>();
  private readonly themes = new Map<number, BlockCfg[]>();

  getOnceBlockCfg(id: number): BlockCfg | undefined {
    return this.blocks.get(id);
  }

  getRankCfg(): BlockCfg[] {
    return [...this.blocks.values()];
  }

  getTopicCfgMap(theme: number): readonly BlockCfg[] {
    return this.themes.get(theme) ?? [];
  }

  getBlockCfgListByTopicId(theme: number): number[] {
    return this.getTopicCfgMap(theme).map(({ blockId }) => blockId);
  }

  getBlockPath(id: number): string | undefined {
    const block = this.blocks.get(id);
    if (!block) return undefined;
    return block.topicType === DEFAULT_THEME ? dailyPath(block.slot) : themePath(block.topicType, block.slot);
  }

  protected async loadTable(): Promise<void> {
    const rows = await loadJsonData<BlockCfg>('data/gd_block_topic_slot_data');
    // The table counts slots from 0, the rest of the code from 1.
    const blocks = rows.map((row) => ({ ...row, slot: row.slot + 1 }));
    this.blocks = new Map(blocks.map((block) => [block.blockId, block]));
    for (const block of blocks) this.themes.set(block.topicType, [...this.getTopicCfgMap(block.topicType), block]);
  }
}
