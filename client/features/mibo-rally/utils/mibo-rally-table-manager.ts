/*
 * Loads the table of items once and looks up its rows by id. `initTables` has to finish before
 * lookups can succeed; an early or failed lookup logs an error and gives undefined instead of
 * throwing.
 */
import { loadJsonDataAsync } from '#core/assets/load-utils';
import { Log } from '#core/log';
import type { RallyItemData } from '#rules/rally/track';

const ITEMS = 'gd_rally_item_data';

/** The table of the items on the tracks. */
export class MiboRallyTableManager {
  static readonly instance = new MiboRallyTableManager();

  tagFinishLoad = false;
  private readonly rallyDataMap = new Map<string, RallyItemData[]>();

  /** Loads once. After a load that rejects, the next call loads again. */
  async initTables(): Promise<void> {
    if (this.tagFinishLoad) return;
    try {
      this.rallyDataMap.set(ITEMS, await loadJsonDataAsync(`data/${ITEMS}`));
    } catch (error) {
      Log.Error('Config load failed:', error);
      throw error;
    }
    Log.Info(`Loaded config: ${ITEMS}`);
    // Set after the rows are stored, so a failed load leaves it false.
    this.tagFinishLoad = true;
    Log.Info('All config files loaded successfully!');
  }

  getRallyItemDataById(id: number): RallyItemData | undefined {
    const rows = this.rallyDataMap.get(ITEMS);
    const row = rows?.find((each) => each.id === id);
    // Asked first, because without a load the other two messages would point to the wrong cause.
    if (!this.tagFinishLoad) Log.Error('rally Config data not loaded yet!');
    else if (!rows?.length) Log.Error('rally item data not found!');
    else if (!row) Log.Error(`Rally item data with ID ${id} not found!`);
    return row;
  }
}
