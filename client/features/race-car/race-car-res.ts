import { reportTACommon } from '#core/analytics/analytics';
import { type NoData, ResStruct } from '#core/res-config';
import type { Node } from '#engine';
import type { ERaceCarMissionType } from '#messages/race-car';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';

export interface TaskPopData {
  /** The dialog shrinks into this when it is closed. */
  closeTarget?: Node;
}

export interface GetGasPopData {
  missionType: ERaceCarMissionType;
  count: number;
  callBack?: () => void;
}

export interface SettlePopData {
  /** An atlas that has the drivers' faces already. */
  atlasMgr?: HeadAtlasDialogBase;
}

const dialog = <Data>(name: string) => new ResStruct<Data>(`race-car/prefab/dialog-race-car-${name}`);

export const popRes = {
  welcomePop: dialog<NoData>('welcome'),
  taskPop: dialog<TaskPopData>('task'),
  getGasPop: dialog<GetGasPopData>('get-gas'),
  rankPop: dialog<NoData>('rank'),
  settlePop: dialog<SettlePopData>('settle'),
};

/** The road, for `NavigateToGameTypeEvent`. */
export const raceView = { mainRes: new ResStruct('race-car/prefab/race-car-main') };

export const ENTRANCE = 'race-car/prefab/race-car-main-btn-s';
export const GAS_ICON = 'race-car/image/gas-small';

/** What players do in the race, for analytics. */
export enum Click {
  Reward = 1,
  Preview,
  Rules,
  Play,
  Fuel,
  Missions,
  Ranking,
  Daily,
  World,
  Zandor,
  Fennix,
  Mahjong,
  RankReward,
  StackCard,
}

export const reportClick = (action: Click): void => reportTACommon('racecar_click', { action });
