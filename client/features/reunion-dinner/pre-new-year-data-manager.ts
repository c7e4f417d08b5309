/*
 * Asks the server about the dinner and keeps its last answers in memory, where the dialogs read
 * them through the one `instance`. Reads go through `visits`, draws through `claim`, and both end
 * in `heard`, which tells a refusal from a lost answer. A booking or a new address calls
 * `visits.changed()` after its request, so that an older read still under way can't bring back the
 * former state. The update methods change only the local copies and send nothing.
 */
import { getEnvConfig } from '#core/environment/data-env';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { getUserData } from '#core/save/save';
import { requireWeChat } from '#host/sdk';
import { Share } from '#host/share';
import { WxSdk } from '#host/wechat/wx-sdk';
import {
  C2LS_ClaimNewYearDinnerReward,
  C2LS_GetNewYearDinnerInfo,
  C2LS_NewYearDinnerBookLive,
  C2LS_NewYearDinnerFillAddress,
  LS2C_ClaimNewYearDinnerReward_Ack,
  LS2C_GetNewYearDinnerInfo_Ack,
  LS2C_NewYearDinnerBookLive_Ack,
  LS2C_NewYearDinnerFillAddress_Ack,
  type NewYearDinnerReward,
  type NewYearDinnerTask,
} from '#messages/seasonal-dinner';
import { type Answer, ask, NO_ANSWER } from '#net/ask';
import { UpToDate } from '#net/up-to-date';
import { preNewYearMissionId } from '#schema/dinner';
import { claim, claims } from '#ui/reward/claim';
import { Invite } from '../invite/invite.api';

export type PreNewYearTask = NewYearDinnerTask;
export type PreNewYearReward = NewYearDinnerReward;

export interface PreNewYearPlayerInfo {
  /** Name, phone number and address say where goods are to be sent. They must never be logged. */
  name: string;
  phoneNumber: string;
  address: string;
  /** How many cards the player can still scratch. */
  scratchCardCount: number;
  /** The oldest first. */
  rewardList: PreNewYearReward[];
  tasks: PreNewYearTask[];
}

export interface PreNewYearClaimInfo {
  code: number;
  scratchCardCount: number;
  /** All prizes that the player has won. The last one is new. */
  rewards: PreNewYearReward[];
}

/**
 * Drops rewards without an id and items without an ItemId. The array is new, but the reward
 * objects are the given ones, with their `items` replaced.
 */
const prizesIn = (rewards: readonly NewYearDinnerReward[]): PreNewYearReward[] =>
  rewards
    .filter(({ id }) => id)
    .map((reward) => Object.assign(reward, { items: reward.items.filter((item) => item.ItemId) }));

/** Gives the server's answer, even a refusal. Throws when no answer came. */
function heard<Ack>({ ack, failure }: Answer<Ack>): Ack {
  // A refusal can carry its ack inside `failure`, so that is tried before giving up.
  const answer = ack ?? failure?.ack;
  if (!answer) throw new Error(NO_ANSWER);
  return answer;
}

/** The player's tasks, draws and prizes at the reunion dinner. Nothing of it is kept on the device. */
export class PreNewYearDataManager {
  static readonly instance = new PreNewYearDataManager();
  preNewYearPlayerInfo: PreNewYearPlayerInfo | undefined;
  preNewYearClaimRewardInfo: PreNewYearClaimInfo | undefined;
  private readonly visits = new UpToDate(claims);

  /** Gives an empty record when the server refuses, and rejects when it doesn't answer. */
  async getUserInfoData(force = false): Promise<PreNewYearPlayerInfo> {
    // A record is fetched once and then reused. After a refused forced read the older record, if
    // there is one, is given instead of the empty one.
    if (force || !this.preNewYearPlayerInfo) await this.reqGetUserInfo();
    return (
      this.preNewYearPlayerInfo ?? {
        name: '',
        phoneNumber: '',
        address: '',
        scratchCardCount: 0,
        rewardList: [],
        tasks: [],
      }
    );
  }

  async reqGetUserInfo(): Promise<boolean> {
    const answer = await this.visits.ask(
      () => ask('logic', new C2LS_GetNewYearDinnerInfo(), LS2C_GetNewYearDinnerInfo_Ack),
      ({ ack: { name, phone: phoneNumber, address, scratchCardCount, rewards, tasks } }) => {
        const lists = { rewardList: prizesIn(rewards), tasks: tasks.filter(({ id }) => id) };
        this.preNewYearPlayerInfo = { name, phoneNumber, address, scratchCardCount, ...lists };
      },
    );
    // Only here does a lost answer become a rejection; a refusal passes and gives false.
    heard(answer);
    return !answer.failure;
  }

  /** Draws once. Rejects when no answer comes. */
  async getRewardDataList(): Promise<PreNewYearClaimInfo> {
    const draw = new C2LS_ClaimNewYearDinnerReward();
    const coming = ask('logic', draw, LS2C_ClaimNewYearDinnerReward_Ack, { pays: true });
    // The newest reward is the last, so only its items go to `claim`. No rewards gives an empty
    // list.
    const answer = await claim(coming, ({ rewards }) => rewards.at(-1)?.items ?? []);
    const { code, scratchCardCount, rewards } = heard(answer);
    // A refusal gives its own code with the former draw's cards and prizes, or 0 and an empty list
    // before the first draw. It isn't stored, so `getPrizeDataList` still gives the former result.
    if (answer.failure) return { scratchCardCount: 0, rewards: [], ...this.preNewYearClaimRewardInfo, code };
    this.preNewYearClaimRewardInfo = { code, scratchCardCount, rewards: prizesIn(rewards) };
    // A second call of `prizesIn` gives the record an array of its own, so replacing an entry in
    // one list leaves the other as it is.
    if (this.preNewYearPlayerInfo) this.preNewYearPlayerInfo.rewardList = prizesIn(rewards);
    return this.preNewYearClaimRewardInfo;
  }

  /** Gives the last draw's result. Draws now if there was no draw. */
  async getPrizeDataList(): Promise<PreNewYearClaimInfo> {
    if (!this.preNewYearClaimRewardInfo) await this.getRewardDataList();
    return this.preNewYearClaimRewardInfo ?? { code: 0, scratchCardCount: 0, rewards: [] };
  }

  /**
   * The index counts in the filtered list from `prizesIn`, not in the server's list. Gives false
   * when there was no draw.
   */
  updateRewardData(index: number, reward: PreNewYearReward): boolean {
    const claim = this.preNewYearClaimRewardInfo;
    if (claim) claim.rewards[index] = reward;
    else Log.Error('没有抽奖数据');
    return claim !== undefined;
  }

  updateUserData(index: number, reward: PreNewYearReward): void {
    if (this.preNewYearPlayerInfo) this.preNewYearPlayerInfo.rewardList[index] = reward;
    else Log.Error('没有玩家数据');
  }

  async reqLiveReservation(): Promise<boolean> {
    const { failure } = await ask('logic', new C2LS_NewYearDinnerBookLive(), LS2C_NewYearDinnerBookLive_Ack);
    // Runs after a failure too, because the server may have booked although its answer was lost.
    this.visits.changed();
    const info = this.preNewYearPlayerInfo;
    if (failure) Log.Warn('预约直播请求失败', failure.kind);
    else if (info) {
      // Repeats the booking's effect locally, so the table is right without another read: 0 cards
      // become 1, and the task shows its full progress.
      info.scratchCardCount++;
      const task = info.tasks.find(({ id }) => id === preNewYearMissionId.liveMisiion);
      if (task) Object.assign(task, { progress: task.maxProgress, missionCount: task.maxMissionCount });
    }
    return !failure;
  }

  /**
   * Gives false on failure instead of rejecting, and logs only the kind of failure. The local
   * record stays as it was until the caller runs `updatePlayerInfo`.
   */
  async reqFillAddress(name: string, phone: string, address: string): Promise<boolean> {
    const { failure } = await ask(
      'logic',
      new C2LS_NewYearDinnerFillAddress({ name, phone, address }),
      LS2C_NewYearDinnerFillAddress_Ack,
    );
    this.visits.changed();
    if (failure) Log.Warn('填写地址请求失败', failure.kind);
    return !failure;
  }

  updatePlayerInfo(name: string, phoneNumber: string, address: string): boolean {
    const info = this.preNewYearPlayerInfo;
    if (info) Object.assign(info, { name, phoneNumber, address });
    else Log.Error('没有玩家数据');
    return info !== undefined;
  }

  jumpSponsor(appId: string, path: string): void {
    if (requireWeChat('尝试跳转小程序，但并不支持当前平台')) void WxSdk.jumpToOther(appId, path);
  }

  /** Shares the player's link. Gives false without the player's share id, because no friend would count. */
  async anniversaryShare(): Promise<boolean> {
    if (!Share.shareId) await use(Invite)?.reqInviteInfo();
    if (!Share.shareId) return false;
    // The picture's number runs from 1 to 4: a random 0 gives floor(1.5) = 1, and 0.9 gives
    // floor(4.2) = 4.
    Share.initiativeShare({
      title: '分享好友赢得奖券',
      imageUrl: `${getEnvConfig().cfgHost}images/share-picture/mibo-rally-${Math.floor(3 * Math.random() + 1.5)}.jpg`,
      query: `shareId=${Share.shareId}&openId=${getUserData().openid}`,
      success() {},
    });
    // True says that sharing was started, not that a friend has opened the link.
    return true;
  }
}
