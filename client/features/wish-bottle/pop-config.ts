import { type NoData, ResStruct } from '#core/res-config';
import type { WishBottleInfo } from '#messages/wish-bottle';

export enum BottleTab {
  Invalid = -1,
  MyBottle = 0,
  GetBottle = 1,
}

export interface BottleListData {
  index?: BottleTab;
  /** Called when the player wants to fish a bottle, or to make a wish. The main dialog does both. */
  getOneCb?: () => void;
  openSendCb?: () => void;
}

export interface BottlePaperData {
  bottle?: WishBottleInfo;
  /** If true, the dialog shows a paper of its own. Otherwise it uses the one that the main dialog has unrolled. */
  isPop: boolean;
  againCb?: () => void;
  closeCb?: () => void;
}

export interface BottleDeleteData {
  bottleId: string;
  /** This and the next four fields are the owner's. */
  uid: string;
  skinId: number;
  nickname: string;
  avatar: string;
  areaCode: string;
  closeCb?: () => void;
}

const dialog = <Data>(name: string) =>
  new ResStruct<Data>(`pop-dialog/dialog-wishing-bottle/prefab/dialog-wishing-bottle-${name}`);

export const popConfig = {
  activity: dialog<NoData>('activiy'),
  bottleList: dialog<BottleListData>('list'),
  bottlePaper: dialog<BottlePaperData>('paper'),
  delete: dialog<BottleDeleteData>('delete'),
  rule: dialog<NoData>('rule'),
};
