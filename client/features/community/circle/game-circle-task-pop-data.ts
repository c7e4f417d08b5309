/*
 * Collects the player's circle data from WeChat, has the server turn them into missions, and
 * shapes these for the pages. `getWxClubData` runs the whole chain: two questions to WeChat, one
 * to the server, then the decoding. Failures travel as returned values with words for the player,
 * so each step checks with `hasFailed` before it goes on. Rewards are claimed separately, by
 * mission id.
 */
import { getEnvConfig } from '#core/environment/data-env';
import { release } from '#core/environment/release';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { wx } from '#host/wechat/wx-sdk';
import { ClaimRewardAck, type Item } from '#messages/common';
import {
  ClaimMissionReward,
  UpdateWxMissionInfo,
  UpdateWxMissionInfoAck,
  UserWxMissionDataItem,
  WxGameClubData,
} from '#messages/promotion';
import { ask } from '#net/ask';
import { UpToDate } from '#net/up-to-date';
import { Mail } from '../../mail/mail.api';

/** Why a question to WeChat or to the server failed, in words for the player. */
export class GameCircleTaskErrorMsg {
  /**
   * Failures made in this module leave `noNeedToast` false.
   */
  constructor(
    readonly errorMsg: string,
    readonly noNeedToast = false,
  ) {}
}

export enum GameCircleTaskPopData_TaskState {
  READY_DO = 0,
  WAIT_ACCPECT_REWARD = 1,
  FINISH_TASK = 2,
}

/**
 * Only `joinClub` is treated specially: its mission fills the main page, and the others become
 * tasks.
 */
enum GameCircleMissionType {
  joinClub = 1,
  likeTimes = 4,
  commentTimes = 5,
  publishTimes = 6,
  publishVideoTimes = 7,
  likeOffcialTimes = 8,
  commentOffcialTimes = 9,
  publishSubjectTimes = 10,
}

/** The kinds of data that the game asks WeChat for. */
export const wxClubPara = [1, 4, 5, 6, 7, 8, 9].map((type: GameCircleMissionType) => ({ type }));
export const WXGameCirclePageLink = release.wechat.gameCircle;

/**
 * What the page shows about joining the circle, taken from the one mission for it.
 */
export interface GameCircleMainPageInfo {
  id: number;
  isAlreadyGetReward: boolean;
  isAlreadyJoined: boolean;
  rewardArray: Item[];
  rewardIntroduce: string;
  /** Always empty: rewards have their items' pictures. */
  rewardPicUrl: string;
  backgroundPicUrl: string;
  functionBtnJumpUrl: string;
}

export interface GameCircleTaskInfo {
  id: number;
  rewardArray: Item[];
  rewardPicUrl: string;
  taskIntroduce: string;
  curProgress: number;
  needAmount: number;
  maxTimes: number;
  finishTimes: number;
  curState: GameCircleTaskPopData_TaskState;
  sort: number;
  isValid: boolean;
}

export interface GameCircleTaskPageInfo {
  /** In seconds of the server's clock. */
  tasksEndTime: number;
  taskList: GameCircleTaskInfo[];
}

export interface GameCircleInfo {
  main: GameCircleMainPageInfo;
  task: GameCircleTaskPageInfo;
}

type Failed = GameCircleTaskErrorMsg;
type Signed = { signature: string; rawData: string };

const failed = (words: string): Failed => new GameCircleTaskErrorMsg(words);
/**
 * Goes by the class, so a plain object with the same fields would pass as a success.
 */
export const hasFailed = (result: unknown): result is Failed => result instanceof GameCircleTaskErrorMsg;
export const backgroundOf = (icon: string): string =>
  `${getEnvConfig().cfgHost}images/game_circle_img/main_bgs/${icon}.png`;
const { FINISHED, COMPLETED_CAN_CLAIM } = UserWxMissionDataItem.EStatus;
/**
 * Shared by the question for the missions and by the claims, which change them.
 */
const missions = new UpToDate();

/** Asks WeChat. `words` say that this isn't WeChat, that its version lacks the call, or that the call failed. */
async function askHost<Answer>(
  call: string,
  options: object,
  words: [string, string, string],
): Promise<Answer | Failed> {
  // The platform is checked before the call, so that players outside WeChat aren't told that their
  // version is too old.
  if (!wx.isOwn) return failed(words[0]);
  if (!wx.part(call)) return failed(words[1]);
  return wx.ask<Answer>(call, options).catch((error) => {
    Log.Warn(words[2], error);
    // WeChat's own message is added when there is one, and otherwise the error itself. That is why
    // the third text of each caller ends with a colon.
    return failed(`${words[2]}${error?.errMsg ?? error}`);
  });
}

/** Sends the server what only WeChat knows about the player in the circle, and turns the answer into pages. */
export const GameCircleTaskPopData = {
  /** The player's signed data. They stay valid for the whole run. */
  recordRawData: undefined as Signed | undefined,

  /** Never rejects. */
  async getWxClubData(): Promise<GameCircleInfo | Failed> {
    if (!wx.exists) return failed('非微信端不支持获取游戏圈数据');
    // The two questions don't depend on each other and run side by side. If both fail, the player
    // reads the club's message.
    const [club, user] = await Promise.all([this.getWxGameClubData(), this.getUserRawData()]);
    if (hasFailed(club)) return club;
    return hasFailed(user)
      ? user
      : this.decodeEncryptedData({ ...user, encryptedData: club.encryptedData, iv: club.iv });
  },

  getWxGameClubData: () =>
    askHost<{ encryptedData: string; iv: string }>('getGameClubData', { dataTypeList: wxClubPara }, [
      '暂不支持非微信平台',
      '不支持获得游戏圈数据',
      '获得微信游戏圈数据错误:',
    ]),

  // Asks WeChat until it succeeds once, then answers from memory. A failure isn't kept, so the
  // next call asks again.
  async getUserRawData(): Promise<Signed | Failed> {
    const user =
      this.recordRawData ??
      (await askHost<Signed>('getUserInfo', {}, ['不支持非微信平台', '不支持获取用户信息', '获取用户信息失败:']));
    if (hasFailed(user)) return user;
    this.recordRawData = { signature: user.signature, rawData: user.rawData };
    return this.recordRawData;
  },

  // Nothing is decrypted here. The encrypted data go to the server together with the signature,
  // and the missions come back.
  async decodeEncryptedData(data: Signed & { encryptedData: string; iv: string }): Promise<GameCircleInfo | Failed> {
    const message = new UpdateWxMissionInfo({ data: new WxGameClubData(data) });
    const question = () => ask('POST /mibo/v1/game/wx/wx_data', message, UpdateWxMissionInfoAck);
    const { ack, failure } = await missions.ask(question, () => {});
    if (ack) return this.decodeActivityInfo(ack);
    // A refusal carries the server's code. An unreadable answer and a lost one have their own
    // words.
    if (failure.kind === 'refused') return failed(`接口wx/wx_data报错:${failure.code}`);
    return failed(failure.kind === 'unreadable' ? '解析UpdateWxMissionInfoAck报错:' : '获取任务信息失败');
  },

  // All or nothing: without a mission for joining, or with a single task that has no reward, the
  // whole answer counts as failed. The mission for joining may itself have no reward.
  decodeActivityInfo({ missionList, endTime }: UpdateWxMissionInfoAck): GameCircleInfo | Failed {
    const join = missionList.find(({ missionType }) => missionType === GameCircleMissionType.joinClub);
    if (!join) return failed('未找到"加入游戏圈"任务');
    const tasks = missionList.filter((mission) => mission !== join);
    if (tasks.some(({ items }) => items.length === 0)) return failed('存在无奖励的任务');
    const isFinished = join.status === FINISHED;
    // Icon and link of the mission count only once its reward was claimed. While it can be
    // claimed, the player is already joined, but the background is still 'bg' and the button leads
    // to the usual circle. After the claim, an empty icon or link falls back to the same two.
    const main = {
      id: join.missionId,
      isAlreadyGetReward: isFinished,
      isAlreadyJoined: isFinished || join.status === COMPLETED_CAN_CLAIM,
      rewardArray: join.items.some(({ ItemCount }) => ItemCount > 0) ? join.items : [],
      rewardIntroduce: join.desc,
      rewardPicUrl: '',
      backgroundPicUrl: backgroundOf((isFinished && join.icon) || 'bg'),
      functionBtnJumpUrl: (isFinished && join.extension) || WXGameCirclePageLink,
    };
    // Tasks stay in the order of the server's list. Its `order` is only passed on as `sort`.
    const taskList = tasks.map((mission) => ({
      id: mission.missionId,
      rewardArray: mission.items,
      rewardPicUrl: '',
      taskIntroduce: mission.desc,
      curProgress: mission.curNum,
      needAmount: mission.condition,
      maxTimes: mission.limitCnt,
      finishTimes: mission.finishCnt,
      curState: this.adaptGameCircleTaskPopData_TaskState(mission.status),
      sort: mission.order,
      isValid: true,
    }));
    return { main, task: { tasksEndTime: endTime, taskList } };
  },

  adaptGameCircleTaskPopData_TaskState(status: number): GameCircleTaskPopData_TaskState {
    const { READY_DO, WAIT_ACCPECT_REWARD, FINISH_TASK } = GameCircleTaskPopData_TaskState;
    // Any other status, even an unknown one, counts as still to be done.
    return status === FINISHED ? FINISH_TASK : status === COMPLETED_CAN_CLAIM ? WAIT_ACCPECT_REWARD : READY_DO;
  },

  getJoinReward(missionId: number): Promise<true | Failed> {
    return this.getRewardFun(missionId);
  },

  getTaskReward({ id }: GameCircleTaskInfo): Promise<true | Failed> {
    return this.getRewardFun(id);
  },

  /** The reward comes by mail. One that was claimed already counts as success, for that answer may have been lost. */
  async getRewardFun(missionId: number): Promise<true | Failed> {
    const { Success, AlreadyClaimed } = ClaimRewardAck.AckCode;
    const claim = new ClaimMissionReward({ missionId });
    const { failure } = await ask('POST /mibo/v1/game/wx/claim_wx_award', claim, ClaimRewardAck, {
      success: [Success, AlreadyClaimed],
    });
    // Comes before the check for failure, because a claim may have reached the server even though
    // its answer got lost.
    missions.changed();
    if (failure) return failed(failure.kind === 'refused' ? `领奖信息解密失败:${failure.code}` : '领取失败');
    // Not awaited: the claim has succeeded, whatever becomes of the mail. Without the mail feature
    // this does nothing.
    void use(Mail)?.getMailSetRed(true);
    return true;
  },
};
