import { TEvent } from '#core/events/t-event';
import type {
  Log,
  RS2C_ClaimFarmScoreReward_Ack,
  RS2C_GetCampMushroomRank_Ack,
  RS2C_GetFarmMemberContributeList_Ack,
  RS2C_GetMyCheerInfoAck,
  RS2C_NotifySettleAward,
  TrackState,
} from '#messages/rally';

/** Events for the views. The manager's state is up to date when they are emitted. */
export const rallyEvents = {
  /** After every login but the one that ends the guide. */
  netConnect: new TEvent(),
  rallyConfigArrvie: new TEvent(),
  getRoomInfo: new TEvent(),
  playerInfoArrive: new TEvent(),
  /** Another ground is to be shown, or the same one anew. */
  currentDomainsUpdate: new TEvent(),
  tracksUpdate: new TEvent<[ownerFid: string, indexes: number[]]>(),
  refreshAwards: new TEvent<[ownerFid: string, indexes: number[]]>(),
  logListArrive: new TEvent<[logs: Log[]]>(),
  workingTracksInfoArrive: new TEvent<[tracks: TrackState[]]>(),
  workerStateUpdate: new TEvent(),
  usePotionUpdate: new TEvent(),
  awardSettled: new TEvent<[award: RS2C_NotifySettleAward]>(),
  initGuide: new TEvent<[isOn: boolean]>(),
  guideFinish: new TEvent(),
  /** The room list asks the screen to slide to a ground. */
  changeDomainsScene: new TEvent<[ownerFid: string]>(),
  supportTimes: new TEvent<[allowance: RS2C_GetMyCheerInfoAck]>(),
  onSupportResult: new TEvent<[success: boolean]>(),
  /** A friend's card can't be answered: the server refuses to send its ground, or how many cheers are left. */
  invitationLost: new TEvent(),
  mushroomCountUpdate: new TEvent(),

  // These four are emitted after a refusal, too.
  farmMemberContributeListUpdate: new TEvent<[ack: RS2C_GetFarmMemberContributeList_Ack]>(),
  mushroomContributeListUpdate: new TEvent<[ack: RS2C_GetCampMushroomRank_Ack]>(),
  farmScoreRewardUpdate: new TEvent(),
  onClaimAward: new TEvent<[rewardId: number, ack: RS2C_ClaimFarmScoreReward_Ack, success: boolean]>(),

  // Nothing emits these.
  powerAdd: new TEvent(),
  nearByListArrive: new TEvent(),
  enemyListArrive: new TEvent(),
  friendListArrive: new TEvent(),
  cheerStateArrive: new TEvent(),
};
