/*
 * Plugs mahjong into the client. `start` puts the same `MahjongDataMgr` behind the public feature
 * and the table's own handle, so both see one state. The prefabs are functions, so a dialog's
 * module is imported when it is asked for.
 */
import type { FeatureFile } from '#live/feature-file';
import { Mahjong } from './mahjong.api';
import { MahjongDataMgr } from './room/mahjong-data-mgr';
import { RoomOfTable } from './table/table-room';

/** The guild's game for four, in a pavilion on a spring night. */
export const mahjong: FeatureFile = {
  start() {
    Mahjong.manager = MahjongDataMgr.instance;
    RoomOfTable.manager = MahjongDataMgr.instance;
  },
  prefabs: {
    mahjong: () => import('./scene/mahjong.prefab'),
    mahjongResult: () => import('./result/dialog-mahjong-result.prefab'),
    mahjongGuide: () => import('./dialogs/dialog-mahjong-guide.prefab'),
    mahjongWelcome: () => import('./dialogs/dialog-mahjong-welcome.prefab'),
    mahjongHelp: () => import('./dialogs/dialog-mahjong-help.prefab'),
    kickTipPop: () => import('./dialogs/dialog-kick-tip-pop.prefab'),
  },
};
