import { reportTACommon } from '#core/analytics/analytics';
import { Latest } from '#core/calls';
import { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { DateManager } from '#core/time/date-manager';
import {
  C2FS_AddFriend,
  C2FS_GetApplyList,
  C2FS_GetFriendList,
  C2FS_HandleApply,
  C2FS_RecommendFriends,
  C2FS_RemoveFriend,
  C2FS_TopSettingFriend,
  C2SS_SearchFriends,
  type FriendUserInfo,
  FS2C_AddFriend_Ack,
  FS2C_ApproveList_Ack,
  FS2C_FriendList_Ack,
  FS2C_HandleApply_Ack,
  FS2C_RecommendFriends_Ack,
  FS2C_RemoveFriend_Ack,
  FS2C_TopSettingFriend_Ack,
  SS2C_SearchFriends_Ack,
} from '#messages/friend';
import { type AckClass, type Answer, ask, type Terms } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { UpToDate } from '#net/up-to-date';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { FriendAddEvent, FriendListEvent, FriendRemoveEvent, type FriendsManager } from './friends.api';

type Approval = (typeof C2FS_HandleApply.ApproveEnum)['Agree' | 'DisAgree'];

export const FriendPop = ResConfig.dialogFriend;
export const FriendApplicationPop = ResConfig.dialogFriendApplication;
export const AddFriendPop = ResConfig.dialogAddFriend;

// Each event answers one request. After a failure it has no value.
export const FriendApproveListEvent = new TEvent<[isHere?: true]>();
export const FriendApplyForApprovalEvent = new TEvent<[ok: true | undefined, approvalStatus: Approval, fid?: string]>();
export const FriendTopSettingEvent = new TEvent<[fid?: string]>();
export const FriendRecommendFriendsEvent = new TEvent<[people?: FriendUserInfo[]]>();
export const FriendSearchFriendsEvent = new TEvent<[found?: FriendUserInfo]>();

/** Actions for analytics. `AddRecommended` and `AddFound` also say where an application comes from. */
export enum FriendAction {
  Open = 1,
  AddRecommended = 2,
  AddFound = 3,
  Agree = 6,
  Refuse = 7,
  Remove = 8,
  Pin = 9,
  ApplicationsFull = 10,
  FriendsFull = 11,
}

export const reportFriends = (action?: FriendAction): void => reportTACommon('friend_click', { action });

export const ALREADY_APPLIED = '您已申请了该好友，请勿重复申请。';
const ALREADY_FRIEND = '该玩家已经是您的好友';
const OWN_FULL = '好友数量已达上限，添加好友失败';
const OTHER_FULL = '对方好友数量已达上限，添加好友失败';
const BROKEN = '服务器异常,请稍后重试1';

/** Keeps the friends and the applications as the server has them, and asks it for every change. */
export class FriendDataMgr implements FriendsManager {
  static readonly instance = new FriendDataMgr();

  readonly maxFriendCount = 100;
  /** The recommended players to whom the player has applied in this run. */
  readonly reqAddCacheMap = new Map<string, true>();

  private _friendList: FriendUserInfo[] | undefined;
  private _friendMap = new Map<string, FriendUserInfo>();
  private _approveList: FriendUserInfo[] | undefined;
  /** Applications that are on their way. */
  private readonly applying = new Set<string>();
  private readonly friends = new UpToDate();
  private readonly applications = new UpToDate();
  private readonly recommendations = new Latest();
  private readonly searches = new Latest();
  /** The player has opened the list of applicants, so the red dot no longer asks for them. */
  private isLooking = false;
  /** The applicants whom the player has seen. */
  private seen = new Set<string>();

  getIsFriendOpen(): boolean {
    return GameModelDataManager.instance.isOpen('friendOpen');
  }

  getFriendList(): readonly FriendUserInfo[] | undefined {
    return this._friendList;
  }

  getApproveList(): readonly FriendUserInfo[] | undefined {
    return this._approveList;
  }

  getFriendInfo(fid: string): FriendUserInfo | undefined {
    return this._friendMap.get(fid);
  }

  getFriendOnce(fid: string): FriendUserInfo | undefined {
    return this._friendList?.find((friend) => friend.fid === fid);
  }

  getFriendName(fid: string): string {
    return this.getFriendInfo(fid)?.name || `咪波咪波${fid.slice(-4)}`;
  }

  async reqGetFriendList(): Promise<void> {
    if (!(await this.fetchFriends({ Fail: '获取好友列表失败 code: 1' }))) FriendListEvent.emit();
  }

  /** With `isRed`, for the red dot, it asks until there is an answer, and the player isn't told of failures. */
  async reqGetApproveList(isRed = false): Promise<void> {
    this.isLooking = !isRed;
    await (isRed ? this.learnApplications() : this.fetchApplications({ Fail: '获取申请列表 code: 1' }));
  }

  async reqHandleApply(fid: string, approvalStatus: Approval): Promise<void> {
    const toasts = { Fail: '获取申请列表', Limit: OTHER_FULL, OwnFriendFull: OWN_FULL };
    const { ack } = await askFriends(new C2FS_HandleApply({ fid, approvalStatus }), FS2C_HandleApply_Ack, toasts);
    this.applications.changed();
    if (ack) this._approveList = this._approveList?.filter((applicant) => applicant.fid !== fid);
    FriendApplyForApprovalEvent.emit(ack && true, approvalStatus, ack && fid);
    if (!ack) {
      // The applicant may have been answered on another device.
      void this.fetchApplications();
      void this.learnFriends();
      return;
    }
    const agrees = approvalStatus === C2FS_HandleApply.ApproveEnum.Agree;
    reportFriends(agrees ? FriendAction.Agree : FriendAction.Refuse);
    if (agrees) await this.reqGetFriendList();
  }

  addFriend(fid: string, source?: FriendAction): boolean {
    if (!this.getIsFriendOpen()) tell('暂时无法添加好友，请稍后尝试');
    else if (this._friendMap.has(fid)) tell(ALREADY_FRIEND);
    else {
      if (!this.applying.has(fid)) void this.reqAddFriend(fid, source);
      return true;
    }
    return false;
  }

  async reqAddFriend(fid: string, source?: FriendAction): Promise<void> {
    this.applying.add(fid);
    const { ack, failure } = await askFriends(new C2FS_AddFriend({ fid }), FS2C_AddFriend_Ack, {
      Success: '已提交好友申请',
      Repeated: ALREADY_APPLIED,
      ApplyLimit: '对方好友申请数量已达上限，添加好友失败',
      FriendCountLimit: OTHER_FULL,
      OwnFriendFull: OWN_FULL,
      IsMyFriend: ALREADY_FRIEND,
      Fail: '添加好友失败',
      FidErr: '您不能添加自己为好友！',
      FidNull: '数据异常',
    });
    this.applying.delete(fid);
    const { Success, Repeated, IsMyFriend } = FS2C_AddFriend_Ack.AckCode;
    const answer = ack ?? failure.ack;
    const isSent = answer && (answer.code === Success || answer.code === Repeated);
    // The other player has agreed meanwhile, or this one on another device.
    if (answer?.code === IsMyFriend) await this.learnFriends();
    if (isSent && source === FriendAction.AddRecommended) this.reqAddCacheMap.set(fid, true);
    FriendAddEvent.emit(isSent, fid);
    if (ack) reportFriends(source);
  }

  async reqRemoveFriend(fid: string): Promise<void> {
    const toasts = { Success: '删除好友成功', Repeated: '已删除好友', Fail: '删除好友失败' };
    const { ack } = await askFriends(new C2FS_RemoveFriend({ fid }), FS2C_RemoveFriend_Ack, toasts);
    if (ack && this._friendList) this.keepFriends(this._friendList.filter((friend) => friend.fid !== fid));
    this.friends.changed();
    FriendRemoveEvent.emit(ack && fid);
    if (ack) reportFriends(FriendAction.Remove);
    // The friend may have ended the friendship, or the player on another device.
    else void this.learnFriends();
  }

  /** Pins a friend to the top of the list, or unpins them. After a lost answer only the server knows which. */
  async reqTopSettingFriend(fid: string): Promise<void> {
    const wasPinned = Boolean(this.getFriendInfo(fid)?.toppingTime);
    const action = wasPinned ? '取消置顶' : '置顶';
    const toasts = { Success: `${action}好友成功`, Fail: `${action}好友失败`, busy: '请勿频繁操作' };
    const request = new C2FS_TopSettingFriend({ fid });
    // Only one at a time, because a second request would undo the first.
    const { ack } = await askFriends(request, FS2C_TopSettingFriend_Ack, toasts, true);
    const friend = this.getFriendInfo(fid);
    this.friends.changed();
    if (ack && friend) friend.toppingTime = wasPinned ? 0 : Math.floor(DateManager.instance.serverSeconds);
    FriendTopSettingEvent.emit(ack && fid);
    if (ack) reportFriends(FriendAction.Pin);
    else void this.learnFriends();
  }

  async reqGetRecommendFriends(): Promise<void> {
    const isWanted = this.recommendations.ask();
    const toasts = { Fail: '获取推荐的好友失败 code: 1' };
    const { ack } = await askFriends(new C2FS_RecommendFriends(), FS2C_RecommendFriends_Ack, toasts);
    if (isWanted()) FriendRecommendFriendsEvent.emit(ack?.userInfo);
  }

  async searchFriend(serialNumber: string): Promise<void> {
    const isWanted = this.searches.ask();
    const { ack, failure } = await ask(
      'POST /mibo/v1/game/friend/search',
      new C2SS_SearchFriends({ serialNumber }),
      SS2C_SearchFriends_Ack,
      {
        toasts: {
          Fail: '搜索玩家 失败code: 1',
          Oneself: '这是您自己的好友编号！',
          NoExists: '该玩家不存在',
          unanswered: '',
        },
      },
    );
    if (isWanted() && failure?.kind !== 'unreadable') FriendSearchFriendsEvent.emit(ack?.userInfo ?? undefined);
  }

  private readonly learnApplications = mustKnow(async () => this.isLooking || this.fetchApplications());

  /** Without `toasts`, as for the red dot, the player isn't told of failures. */
  private async fetchApplications(toasts?: { Fail: string }): Promise<Answer<FS2C_ApproveList_Ack>> {
    const question = () => askFriends(new C2FS_GetApplyList(), FS2C_ApproveList_Ack, toasts);
    const answer = await this.applications.ask(question, ({ ack }) => this.takeApplications(ack.userInfo, !toasts));
    if (!answer.ack) FriendApproveListEvent.emit();
    return answer;
  }

  private takeApplications(applicants: FriendUserInfo[], isRed: boolean): void {
    const wasFull = (this._approveList?.length ?? 0) >= this.maxFriendCount;
    this._approveList = applicants;
    FriendApproveListEvent.emit(true);
    const { length: count } = applicants.filter(({ fid }) => !this.seen.has(fid));
    RedDotManager.instance.setRedDotCount('game,menu,friend,friendApplication', count);
    // The hall asks whenever it shows, but reports a full list only once.
    if (applicants.length >= this.maxFriendCount && !(isRed && wasFull)) reportFriends(FriendAction.ApplicationsFull);
  }

  /** The player sees all applicants now. */
  applicantsSeen(): void {
    this.seen = new Set(this._approveList?.map(({ fid }) => fid));
    RedDotManager.instance.setRedDotCount('game,menu,friend,friendApplication', 0);
  }

  private readonly learnFriends = mustKnow(() => this.fetchFriends());

  /** Without `toasts` the player isn't told of failures. */
  private async fetchFriends(toasts?: { Fail: string }): Promise<boolean> {
    const question = async () => (await askFriends(new C2FS_GetFriendList(), FS2C_FriendList_Ack, toasts)).ack;
    const ack = await this.friends.ask(question, ({ userInfo }) => this.keepFriends(userInfo));
    if (!ack) return false;
    FriendListEvent.emit(true);
    if (ack.userInfo.length >= this.maxFriendCount) reportFriends(FriendAction.FriendsFull);
    return true;
  }

  private keepFriends(friends: FriendUserInfo[]): void {
    this._friendList = friends;
    this._friendMap = new Map(friends.map((friend) => [friend.fid, friend]));
  }
}

function askFriends<Ack, Codes>(
  message: object,
  Kind: AckClass<Ack, Codes>,
  toasts: Terms<NoInfer<Codes>>['toasts'],
  single = false,
): Promise<Answer<Ack>> {
  return ask('friend', message, Kind, {
    single,
    toasts: toasts && { ...toasts, error: BROKEN, unreadable: BROKEN, unanswered: BROKEN },
  });
}
