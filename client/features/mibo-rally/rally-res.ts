import { reportTACommon } from '#core/analytics/analytics';
import { type NoData, ResStruct } from '#core/res-config';
import type { Picture } from '#engine';
import type { TrackState } from '#messages/rally';

/** The pictures of the items, from id 1 on. */
export interface SmallAwards {
  smallAwardSfArray: readonly Picture[];
}

export interface TrackInfoData {
  /** The record of the track on the ground, which goes on changing. */
  trackData: TrackState;
  /** The item as it lies, and as it is pulled. */
  itemSfArray: readonly [small: Picture, big: Picture];
}

export interface MsgData extends SmallAwards {
  bigAwardSfArray: readonly Picture[];
  showTab?: number;
  closeCb?: (receivedGiftIds: number[]) => void;
}

export interface GiveUpObserver {
  confirmGiveUp(track: TrackState): void;
}

export interface GiveUpData {
  track: TrackState;
  giveUpObserver: GiveUpObserver;
}

export interface ItemNewData {
  item_name: string;
  item_count: number;
  sp: Picture;
  /** Gifts that may still be received today. */
  receive_left?: number;
  callBack?: () => void;
}

export interface MushroomRankData {
  /** Any player of the side whose givers are listed. */
  fid: string;
  idx: number;
  ownerFid: string;
}

const dialog = <Data = NoData>(name: string) => new ResStruct<Data>(`mibo-rally/prefab/dialog-mibo-rally-${name}`);
/** Nothing opens these dialogs, and they have no prefabs. */
const retired = dialog<never>;

export const resConfig = {
  trackInfoPop: dialog<TrackInfoData>('track-info'),
  lordListPop: dialog<SmallAwards>('lord-list'),
  msgPop: dialog<MsgData>('msg'),
  myWorkersPop: dialog<SmallAwards>('my-workers'),
  powerPropBuyPop: retired('power-prop-buy'),
  powerPropUsePop: dialog('power-prop-use'),
  task: retired('task'),
  giveUpPop: dialog<GiveUpData>('give-up'),
  refreshConfirmPop: dialog<{ confirmCb: () => void }>('refresh-tip'),
  refreshOrderConfirmPop: retired('refresh-order-tip'),
  rulePop: dialog('rule'),
  friendPop: retired('friend'),
  sendConfirmPop: retired('send-confirm'),
  sendSuccessPop: retired('send-success'),
  itemNewPop: dialog<ItemNewData>('item-new'),
  preheatPop: dialog('preheat'),
  redPacketPop: retired('red-packet'),
  withdrawLogPop: retired('withdraw-log'),
  withdrawConfirmPop: retired('withdraw-confirm'),
  chestOpenPop: retired('chest-open'),
  redPacketOpenPop: retired('red-packet-show'),
  buySkinConfirmPop: retired('buy-skin-confirm'),
  linkJumpConfirmPop: retired('link-jump-confirm'),
  redPacketRulePop: retired('red-packet-rule'),
  welcomePop: dialog<{ closeCb?: (isJoining: boolean) => void }>('welcome'),
  redPacketErrorLogPop: retired('red-packet-error-log'),
  memberContributionRank: dialog('member-contribution-rank'),
  award: dialog('award'),
  mushroomContributionRank: dialog<MushroomRankData>('mushroom-contribution-rank'),
};

/** The ground's screen, for `NavigateToGameTypeEvent`. */
export const rallyView = { mainRes: new ResStruct('mibo-rally/prefab/mibo-rally-main-new') };

export const ENTRANCE = 'mibo-rally/prefab/mibo-rally-main-btn';

/** Tells analytics of one action, such as `{ rule: 1 }`. */
export const reportRally = (action: Record<string, number>): void => reportTACommon('rally', action);
