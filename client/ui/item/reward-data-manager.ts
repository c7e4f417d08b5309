import { type DropCfg, ItemDataManager } from './item-data-manager';

/** The drops as the rewards of the race know them. There is one table for all. */

export const loadRewardCfg = (): Promise<boolean> => ItemDataManager.instance.loadDropCfg();

export const getRewardOnceCf = (dropId: number): DropCfg | undefined => ItemDataManager.instance.getDropCfg(dropId);
