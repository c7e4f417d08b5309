import { reportTACommon } from '#core/analytics/analytics';
import type { ReportKey } from '#core/analytics/report-key';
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
  GUILD_LIMIT,
  JoinPlanetEndEvent,
  MainPlanetClickEvent,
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
const MEMBER = '你已加入星球';

const foundingToasts = {
  Success: '新的星球诞生！',
  InvalidName: '星球名称不符合规则',
  CDNotReached: '创建冷却中',
  PlanetExists: MEMBER,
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
    Exist: MEMBER,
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

/** How players get into a guild. Joining, founding and cancelling each end in an event, even if they fail. */
export abstract class PlanetJoining extends PlanetFurnishings {
  /** The guild to which the player has applied; empty for none. */
  joiningId = '';
  /** The time, in seconds, from which the player can found a guild again. */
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
    // Applicants are no members either. The player may have been removed from a guild while away.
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

  /** False when the guild wasn't founded. */
  async createPlanet(wishes: Values<CreatePlanet>): Promise<boolean> {
    const ack = await this.settle(
      ask(`POST ${PATH}/create`, new CreatePlanet(wishes), CreatePlanetAck, { toasts: foundingToasts }),
    );
    if (ack) this.belongTo(ack.planetId);
    EstablishPlanetEndEvent.emit(Boolean(ack));
    if (ack) reportTACommon('planet', { join: 4 });
    return Boolean(ack);
  }

  async joinPlanet({ planetId }: { planetId?: string }): Promise<JoinPlanetAck | undefined> {
    const wish = new JoinPlanet({ planetId });
    const ack =
      this.inPlanet || !planetId
        ? undefined
        : await this.joinEnd(ask(`POST ${PATH}/join`, wish, JoinPlanetAck, joining));
    JoinPlanetEndEvent.emit(ack, planetId);
    if (ack) void this.reqOpenStatus();
    return ack;
  }

  /** The server picks a guild, or founds one. */
  async quickJoinPlanet(): Promise<JoinPlanetAck | undefined> {
    const ack = await this.joinEnd(ask(`GET ${PATH}/quick_join`, null, JoinPlanetAck, joining));
    JoinPlanetEndEvent.emit(ack, ack?.planetId, Boolean(ack));
    if (ack) void this.reqOpenStatus();
    return ack;
  }

  /**
   * Leads the player into their guild. Call it after a refused request too: a chief may have admitted them meanwhile.
   * `isNew` reports how the player joined. False for players without a guild.
   */
  enterOwn(isNew: boolean, report: ReportKey, how: Record<string, number>): boolean {
    if (!this.inPlanet) return false;
    if (isNew) reportTACommon(report, how);
    MainPlanetClickEvent.emit();
    return true;
  }

  async cancelJoinPlanet(planetId: string): Promise<void> {
    const toasts = { refused: '取消申请失败', else: unanswered };
    const ack = await this.settle(
      ask(`POST ${PATH}/cancel_apply`, new CancelApply({ planetId }), CancelApplyAck, { toasts }),
    );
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

  private async joinEnd(coming: Promise<Answer<JoinPlanetAck>>): Promise<JoinPlanetAck | undefined> {
    const ack = await this.settle(coming);
    if (!ack) return undefined;
    if (hasJoined(ack)) this.belongTo(ack.planetId);
    if (ack.joinStatus === JoinStatus.Joining) this.joiningId = ack.planetId;
    if (ack.joinStatus === JoinStatus.CreateAndJoined) reportTACommon('planet_join', { action: 4 });
    tell(outcomeToasts[ack.joinStatus] ?? NoPermission);
    return ack;
  }

  /** A refused player may be a member or applicant already: a chief admitted them, or an earlier answer was lost. */
  private async settle<Ack>(coming: Promise<Answer<Ack>>): Promise<Ack | undefined> {
    const { ack, failure } = await coming;
    if (failure?.kind === 'refused') await this.reqPlanetStatus(GUILD_LIMIT);
    return ack;
  }
}
