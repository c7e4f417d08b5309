/*
 * Names the feature's prefabs and ties each dialog to the data it takes, so that opening, closing
 * and registering use the same path. It also sends the partner's analytics events.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { type NoData, ResStruct } from '#core/res-config';

export interface LadderData {
  actId: number;
}

export interface RuleData {
  gameName: string;
  activityId: number;
}

const task = (name: string) => `pop-dialog/dialog-linkage-task/prefab/dialog-linkage-${name}`;
const partner = (name: string) =>
  new ResStruct<NoData>(`pop-dialog/dialog-takeaway-linkage/prefab/dialog-takeaway-linkage-${name}`);

export const popRes = {
  rule: new ResStruct<RuleData>(task('rule')),
  activiy: new ResStruct<LadderData>(task('task-scroll')),
  takeaway: { activiy: partner('activity'), rule: partner('rule'), getPop: partner('get-pop') },
};

export const ENTRANCE = task('btn');

/** What players do in the partner's views, for analytics. */
export enum TakeawayAction {
  /**
   * The numbers themselves are sent, from 1 for Entrance to 5 for TakeRedPacket. A member inserted
   * in between would shift the later ones.
   */
  Entrance = 1,
  Join,
  Rules,
  RedPacket,
  TakeRedPacket,
}

export const reportTakeaway = (action: TakeawayAction): void => reportTACommon('takeaway', { action });
