import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { EChatChannelT } from '#messages/chat';
import {
  ApplyForApproval,
  ApplyForApprovalAck,
  type EJob,
  GetApplyList,
  GetApplyListAck,
  MemberInfo,
  PS2C_SyncPlanetExpAndLevel,
  QuitPlanet,
  QuitPlanetAck,
  RemoveUserFromPlanet,
  RemoveUserFromPlanetAck,
  SetAutomaticKick,
  SetPlanetBaseInfo,
  SetPlanetBaseInfoAck,
  SetPlanetUserJob,
  SetPlanetUserJobAck,
  UserChangeFlagAck,
  UserPlanetHomePage,
  UserPlanetMove,
  UserPlanetMoveAck,
} from '#messages/planet';
import type { Answer } from '#net/ask';
import type { Values } from '#schema/message';
import { openDialog } from '#ui/dialog';
import { Chat } from '../../chat/chat.api';
import {
  ApplicationListEvent,
  ApplyForApprovalEvent,
  EBaseInfoChangeType,
  EMemberChangeType,
  PlanetExpUpdateEvent,
  PlanetInfoInitEvent,
  PlanetInfoUpdateEvent,
  PlanetKickedEvent,
  PlanetMemberUpdateEvent,
  QuitPlanetEndEvent,
} from '../planet.api';
import { PlanetConnection } from './planet-connection';

/** The code of success in all answers on this connection. */
export const SUCCESS = 0;

const { AckCode: Setting } = SetPlanetBaseInfoAck;
const settingToasts: Partial<Record<number, string>> = {
  [Setting.Success]: '设置成功',
  [Setting.Fail]: '设置失败',
  [Setting.JobDenied]: '权限不足',
  [Setting.NameSensitiveErr]: '星球名称不符合规则',
  [Setting.NoticeSensitiveErr]: '星球签名不符合规则',
};

const { AckCode: Decision } = ApplyForApprovalAck;
const decisionToasts = {
  JobDenied: '权限不足无法操作',
  MembersFull: '成员已达上限，无法加入',
  Joined: '已加入星球',
  JoinedOther: '已加入别的星球',
  else: '操作失败，请稍候重试',
};

/** The guild's members and settings: what the player asks to change, and the pushes that keep the snapshot true. */
export class PlanetRoster extends PlanetConnection {
  /** The player has asked to leave the guild, and hasn't heard how that went. */
  private isQuitting = false;

  /** Seat 0 stands for any free seat. */
  reqMove(tableId: number, seatId = 0): void {
    this.sendMsg(new UserPlanetMove({ tableId, seatId }));
  }

  reqSetJob(uid: string, job: EJob): void {
    const isAnswer = ({ code, member }: SetPlanetUserJobAck): boolean =>
      code !== SUCCESS || member.some(({ userId }) => userId === uid);
    void this.ask(new SetPlanetUserJob({ uid, job }), SetPlanetUserJobAck, { isAnswer, toasts: { refused: '' } });
  }

  /** False when the change was refused or got no answer. The player is told of both. */
  async reqPlanetSettings(settings: Values<SetPlanetBaseInfo>): Promise<boolean> {
    const { ack } = await this.ask(new SetPlanetBaseInfo(settings), SetPlanetBaseInfoAck, {
      isAnswer: ({ code }) => code !== Setting.Changed,
      toasts: {},
    });
    return Boolean(ack);
  }

  reqRemoveUserFromPlanet(uid: string): void {
    const isAnswer = (ack: RemoveUserFromPlanetAck): boolean => ack.code !== SUCCESS || ack.uid === uid;
    void this.ask(new RemoveUserFromPlanet({ uid }), RemoveUserFromPlanetAck, { isAnswer, toasts: { refused: '' } });
    reportTACommon('clear_click', { action: 3 });
  }

  reqPlanetQuit(): Promise<Answer<QuitPlanetAck>> {
    this.isQuitting = true;
    return this.ask(new QuitPlanet(), QuitPlanetAck, { toasts: {} });
  }

  reqApplicationList(): Promise<Answer<GetApplyListAck>> {
    return this.ask(new GetApplyList(), GetApplyListAck);
  }

  /** An applicant who has joined a guild meanwhile counts as a success: nothing is left to decide. */
  reqApplyForApproval(uid: string, option: ApplyForApproval['option']): Promise<Answer<ApplyForApprovalAck>> {
    const Success = option === ApplyForApproval.OptionType.Agree ? '新球员空降！' : '拒绝加入';
    return this.ask(new ApplyForApproval({ uid, option }), ApplyForApprovalAck, {
      isAnswer: (ack) => ack.uid === uid,
      success: [Decision.Success, Decision.Joined, Decision.JoinedOther],
      toasts: { ...decisionToasts, Success },
    });
  }

  /**
   * Switches the removal of idle members on or off: a second request would undo the first. The server answers only with
   * the new settings, whatever their code.
   */
  reqChangeMembersAutoOptSwitch(): Promise<unknown> {
    return this.ask(new SetAutomaticKick(), SetPlanetBaseInfoAck, { toasts: {} });
  }

  showPlanetKicked(): void {
    const confirmCb = () => this.leave();
    tell('你已被踢出');
    PlanetKickedEvent.emit();
    const { closed } = openDialog(
      ResConfig.commonSecondaryPop2,
      {
        title: '退出星球',
        substanceStr: '额...您已经被管理者踢出了星球。真是没眼光，快去加入新的星球吧！',
        confirmStr: '确定',
        hideCancel: true,
        hideClose: true,
        showMascot: true,
        confirmCb,
      },
      { onLost: confirmCb },
    );
    // The dialog also closes when the player gives up a lost connection. They are in no guild then either.
    void closed.then(() => this.setPlanetInfoDefault());
  }

  protected override registerNetMsg(): void {
    super.registerNetMsg();
    this.hear(UserPlanetHomePage, this.onSnapshot);
    this.hear(UserPlanetMoveAck, ({ code, members }) => {
      this.change(code, members, EMemberChangeType.Position, ({ tableId, seatId }) => ({ tableId, seatId }));
    });
    this.hear(SetPlanetUserJobAck, ({ code, member }) => {
      this.change(code, member, EMemberChangeType.Job, ({ job }) => ({ job }));
    });
    this.hear(UserChangeFlagAck, ({ Code, member }) => Code === SUCCESS && member && this.onMember(member));
    this.hear(RemoveUserFromPlanetAck, ({ code, uid }) => {
      if (code !== SUCCESS) return;
      tell('踢出星球成功');
      this.drop(uid);
    });
    this.hear(SetPlanetBaseInfoAck, this.onSettings);
    this.hear(PS2C_SyncPlanetExpAndLevel, ({ code, exp, level }) => {
      const { baseInfo } = this._planetInfo;
      if (code !== SUCCESS || !baseInfo) return;
      Object.assign(baseInfo, { exp, level });
      PlanetExpUpdateEvent.emit();
    });
    this.hear(QuitPlanetAck, ({ code }) => {
      this.isQuitting = false;
      if (code === SUCCESS) this.leave();
      QuitPlanetEndEvent.emit(code === SUCCESS);
    });
    this.hear(GetApplyListAck, ({ code, member }) => ApplicationListEvent.emit(code === SUCCESS ? member : undefined));
    this.hear(ApplyForApprovalAck, ApplyForApprovalEvent.emit);
  }

  private onSnapshot(snapshot: UserPlanetHomePage): void {
    this._planetInfo = snapshot;
    this._infoInitFinish = true;
    const { isQuitting } = this;
    this.isQuitting = false;
    if (!this.inPlanet) {
      if (isQuitting) this.leave();
      else this.showPlanetKicked();
      return;
    }
    PlanetInfoInitEvent.emit();
    if (!this.chatOpenStatus) return;
    use(Chat)?.initNet();
    use(Chat)?.reqJoinType(EChatChannelT.Planet);
  }

  private onMember(pushed: MemberInfo): void {
    const { userId, flag } = pushed;
    const isOwn = userId === getUserData().userID;
    if (flag === MemberInfo.ChangeFlag.Update) this.change(SUCCESS, [pushed], EMemberChangeType.Info, (all) => all);
    else if (flag === MemberInfo.ChangeFlag.Insert) {
      const known = this.getPlanetMember(userId);
      if (!isOwn && known) Object.assign(known, pushed);
      else if (!isOwn) this._planetInfo.members.push(pushed);
      PlanetMemberUpdateEvent.emit(SUCCESS, userId, EMemberChangeType.Join);
    } else if (isOwn) {
      PlanetMemberUpdateEvent.emit(SUCCESS, userId, EMemberChangeType.Leave);
      this.showPlanetKicked();
    } else this.drop(userId);
  }

  private onSettings({ code, info }: SetPlanetBaseInfoAck): void {
    if (info) {
      const isNewLevel = info.level !== this._planetInfo.baseInfo?.level;
      this._planetInfo.baseInfo = info;
      PlanetInfoUpdateEvent.emit(isNewLevel ? EBaseInfoChangeType.Level : EBaseInfoChangeType.Other);
    }
    const toast = settingToasts[code];
    if (toast && this.isSelfHasAdmin()) tell(toast);
  }

  /** Takes over some fields of pushed members, and raises an event for each. A refusal raises a single event. */
  private change(
    code: number,
    pushed: readonly MemberInfo[],
    kind: EMemberChangeType,
    fieldsOf: (member: MemberInfo) => Partial<MemberInfo>,
  ): void {
    if (code !== SUCCESS) {
      PlanetMemberUpdateEvent.emit(code, '', kind);
      return;
    }
    const known = pushed.filter(({ userId }) => this.getPlanetMember(userId));
    // All members change before the first event, so that no listener sees a guild with two chiefs.
    for (const member of known) Object.assign(this.getPlanetMember(member.userId)!, fieldsOf(member));
    for (const { userId } of known) PlanetMemberUpdateEvent.emit(code, userId, kind);
  }

  private drop(userId: string): void {
    this._planetInfo.members = this._planetInfo.members.filter((member) => member.userId !== userId);
    PlanetMemberUpdateEvent.emit(SUCCESS, userId, EMemberChangeType.Leave);
  }

  private leave(): void {
    this.setPlanetInfoDefault();
    this.exitPlanet();
  }
}
