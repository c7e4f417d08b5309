import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import {
  CancelApply,
  CancelApplyAck,
  CreatePlanet,
  CreatePlanetAck,
  GetPlanetAck,
  GetPlanetList,
  GetPlanetListAck,
  JoinPlanet,
  JoinPlanetAck,
  type PlanetBaseInfo,
  SearchPlanet,
  SearchPlanetAck,
} from '#messages/planet-join';
import { type Answer, ask } from '#net/ask';
import type { Values } from '#schema/message';
import { openDialog } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import {
  CancelApplyPlanetEndEvent,
  EstablishPlanetEndEvent,
  JoinPlanetEndEvent,
  type PlanetJoinPopOptions,
} from '../planet.api';
import { PlanetFurnishings } from './planet-furnishings';

export const PATH = '/mibo/v1/game/planet';

/** The tabs of the dialog in which players find a guild. */
export enum JoinTab {
  list = 0,
  establish = 1,
  search = 2,
}

const unanswered = '网络异常，请稍候重试';
const TodayLimitReached = '您今日加入星球次数已达上限！';
const NoPermission = '该星球暂时不可申请加入';

const foundingToasts = {
  Success: '新的星球诞生！',
  InvalidName: '星球名称不符合规则',
  CDNotReached: '创建冷却中',
  PlanetExists: '你已加入星球',
  WithoutPassed: '加入5次咪波群后才可以创建星球哦',
  Fail: '星球创建失败',
  TodayLimitReached,
  refused: '出现未知错误',
  unreadable: '',
  else: unanswered,
};

const joining = {
  toasts: {
    Fail: '加入星球失败 code: 1',
    Insufficient: '皮肤数量不足无法申请',
    NoPermission,
    ApplicantFull: '申请人数过多，暂时无法申请。',
    PlanetFull: '成员已满无法加入',
    UnderReview: '已有申请进行中',
    TodayLimitReached,
    refused: '加入星球申请异常未定义的错误',
    else: unanswered,
  },
};

const { JoinStatus } = JoinPlanetAck;
const outcomeToasts: Record<number, string> = {
  [JoinStatus.Joined]: '成功空降星球',
  [JoinStatus.CreateAndJoined]: '暂无可星球加入，已创建新的星球！',
  [JoinStatus.Joining]: '已提交星球申请',
  [JoinStatus.NotJoin]: NoPermission,
};

/** Whether a join has made the player a member. */
export const hasJoined = (ack?: JoinPlanetAck): boolean =>
  ack?.joinStatus === JoinStatus.Joined || ack?.joinStatus === JoinStatus.CreateAndJoined;

/** How a player comes into a guild. Failures are told here; each request ends in its event or callback, once. */
export abstract class PlanetJoining extends PlanetFurnishings {
  /** The guild to which the player has applied; empty for none. */
  joiningId = '';
  /** In seconds: before then the player can't found a guild. */
  creationCD?: number;

  abstract readonly reqOpenStatus: () => Promise<void>;

  async reqPlanetStatus(limit?: number): Promise<boolean> {
    const toasts = { refused: '获取星球状态失败', unanswered: '' };
    const { ack, failure } = await ask(`GET ${PATH}/status`, null, GetPlanetAck, { toasts, limit });
    if (!ack) return failure.kind === 'refused';
    const { Joined, Joining, NotJoin } = GetPlanetAck.JoinStatus;
    this.joiningId = ack.joinStatus === Joining ? ack.planetId : '';
    this.creationCD = ack.createCD;
    if (ack.joinStatus === Joined) this.belongTo(ack.planetId);
    // Who applies is no member either: they may have been removed while they were away.
    else if (ack.joinStatus === NotJoin || ack.joinStatus === Joining) this.setPlanetInfoDefault();
    return true;
  }

  openJoinPop(options: PlanetJoinPopOptions = {}): void {
    RedDotManager.instance.setRedDotCount('game,planet', 0);
    if (!userSetting.planet_tip || options.isForce) openDialog(ResConfig.planetTipPop, options, { inTurn: true });
    if (options.isQuickJoin) return;
    const data = { index: JoinTab.list, closeCb: options.closeCb };
    openDialog(ResConfig.planetJoinPop, data, {
      inTurn: true,
      onTurn: () => {
        if (this.joiningId) data.index = JoinTab.search;
      },
    });
  }

  async createPlanet(wishes: Values<CreatePlanet>): Promise<void> {
    const { ack, failure } = await ask(`POST ${PATH}/create`, new CreatePlanet(wishes), CreatePlanetAck, {
      toasts: foundingToasts,
    });
    if (ack) this.belongTo(ack.planetId);
    // The answer to an earlier try may have been lost.
    else if (failure.code === CreatePlanetAck.AckCode.PlanetExists) void this.reqPlanetStatus();
    EstablishPlanetEndEvent.emit(Boolean(ack));
    if (ack) reportTACommon('planet', { join: 4 });
  }

  async joinPlanet({ planetId }: { planetId?: string }): Promise<void> {
    if (this.inPlanet || !planetId) {
      JoinPlanetEndEvent.emit(undefined, planetId);
      return;
    }
    const ack = this.joinEnd(await ask(`POST ${PATH}/join`, new JoinPlanet({ planetId }), JoinPlanetAck, joining));
    JoinPlanetEndEvent.emit(ack, planetId);
    if (ack) void this.reqOpenStatus();
  }

  /** The server picks a guild, or founds one. */
  async quickJoinPlanet(): Promise<void> {
    const ack = this.joinEnd(await ask(`GET ${PATH}/quick_join`, null, JoinPlanetAck, joining));
    if (!ack) {
      JoinPlanetEndEvent.emit();
      return;
    }
    JoinPlanetEndEvent.emit(ack, ack.planetId, true);
    void this.reqOpenStatus();
  }

  async cancelJoinPlanet(planetId: string): Promise<void> {
    const { ack } = await ask(`POST ${PATH}/cancel_apply`, new CancelApply({ planetId }), CancelApplyAck, {
      toasts: { refused: '取消申请失败', else: unanswered },
    });
    if (ack) this.joiningId = '';
    CancelApplyPlanetEndEvent.emit(ack, planetId);
  }

  async searchPlanet(query: Values<SearchPlanet>, callback: (guild?: PlanetBaseInfo) => void): Promise<void> {
    const { ack } = await ask(`POST ${PATH}/search`, new SearchPlanet(query), SearchPlanetAck);
    callback(ack?.baseInfo);
  }

  async getPlanetList(page: Values<GetPlanetList>, callback: (guilds?: PlanetBaseInfo[]) => void): Promise<void> {
    const { ack } = await ask(`POST ${PATH}/recommended_list`, new GetPlanetList(page), GetPlanetListAck, {
      toasts: { else: unanswered },
    });
    callback(ack?.baseInfo);
  }

  private joinEnd({ ack, failure }: Answer<JoinPlanetAck>): JoinPlanetAck | undefined {
    // A chief has admitted the player, or an answer was lost. Who comes from an activity would be offered guilds for ever.
    if (failure?.code === JoinPlanetAck.AckCode.Exist) void this.reqPlanetStatus();
    if (!ack) return undefined;
    if (hasJoined(ack)) this.belongTo(ack.planetId);
    if (ack.joinStatus === JoinStatus.Joining) this.joiningId = ack.planetId;
    if (ack.joinStatus === JoinStatus.CreateAndJoined) reportTACommon('planet_join', { action: 4 });
    tell(outcomeToasts[ack.joinStatus] ?? NoPermission);
    return ack;
  }
}
