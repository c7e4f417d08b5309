import { encodePb } from '#core/encodings';
import { getPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { DateManager } from '#core/time/date-manager';
import { Share } from '#host/share';
import { C2SS_QQInviteReward, InviteInfo, InviteJoin, SS2C_QQInviteReward_Ack } from '#messages/activity';
import type { Item } from '#messages/common';
import { ask } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { post } from '#net/server';
import { UpToDate } from '#net/up-to-date';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { claim, claims } from '#ui/reward/claim';
import { AwardState, InviteInfoBackEvent, type InviteManager } from './invite.api';

/** What players read after following a link, by the answer's `err_code`. */
const joinToasts = ['助力成功', '您已经为好友助力过了', '该玩家所需助力人数已满！'];
const HELPED = 1;
/** These apps don't encode a link's query by themselves. */
const encoding = [Platform.tt, Platform.xhs];

const setDot = (count: number): void => RedDotManager.instance.setRedDotCount('game,invite', count);

/** Knows which friends have followed the player's link, and whose link the player has followed. */
export class Invitation implements InviteManager {
  confirmAmount = 0;
  private _inviteInfo: InviteInfo | null = null;
  /** The inviter whom the player helps after the next `reqInviteInfo`. */
  private _inviteId: string | null = null;
  private readonly stages = new UpToDate(claims);

  getInviteInfo(): InviteInfo | null {
    return this._inviteInfo;
  }

  setInviteId(uid: string): void {
    this._inviteId = uid;
  }

  async reqInviteInfo(): Promise<boolean> {
    Share.shareId = null;
    if (this._inviteInfo?.code === InviteInfo.AckCode.Activity_Closed) return false;
    await this.learnInfo();
    if (this._inviteId) void this.reqJoin(this._inviteId);
    return this.checkNotClaimed();
  }

  async reqJoin(uid: string): Promise<void> {
    if (!uid) return;
    if (uid === Share.shareId) return Log.Warn('是自己，不用邀请');
    this._inviteId = null;
    const info = encodePb(new InviteJoin({ inviteUid: uid }));
    // Asks until there is an answer, because the link is followed only once. The server counts each friend only once.
    let tries = 0;
    const join = mustKnow(async () => {
      const isFirst = tries++ === 0;
      const reply = await post({ url: '/mibo/v1/game/invite/join', data: { info } });
      // When a later try hears that the player has helped already, that was the first try, whose answer was lost.
      const words = reply && joinToasts[!isFirst && reply.err_code === HELPED ? 0 : reply.err_code];
      if (words) tell(words);
      return reply;
    });
    await join();
  }

  async reqGetAward(index: number): Promise<Item[] | undefined> {
    const info = this._inviteInfo;
    if (!info) return void tell('未找到活动信息');
    if (DateManager.instance.serverSeconds > info.expiring || !this.checkShareOpen()) return void tell('活动已结束');
    if (this.confirmAmount >= info.joinedUserIcons.length) return void tell('奖励已领完');
    const toasts = { unreadable: '', else: '邀请领奖失败' };
    const message = new C2SS_QQInviteReward({ index });
    const coming = ask('POST /mibo/v1/game/invite/award', message, SS2C_QQInviteReward_Ack, { toasts });
    const { ack } = await claim(coming, ({ rewards }) => rewards);
    // The slot may be paid although the answer is lost. With the old info, every further try would fail.
    if (!ack) void this.reqInviteInfo();
    return ack?.rewards;
  }

  checkShareOpen(): boolean {
    return this._inviteInfo?.code === InviteInfo.AckCode.Success;
  }

  checkShareGotAll(): boolean {
    return this._inviteInfo !== null && this._inviteInfo.awardInfo.length <= this.confirmAmount;
  }

  checkNotClaimed(): boolean {
    const isDue = !this.checkShareGotAll() && this.confirmAmount < (this._inviteInfo?.joinedUserIcons.length ?? 0);
    if (isDue) this.setInviteRed();
    return isDue;
  }

  setInviteRed(): void {
    if (this._inviteInfo) setDot(this._inviteInfo.awardInfo.length - this.confirmAmount);
  }

  private readonly learnInfo = mustKnow(async () => {
    const question = async () => {
      const { ack, failure } = await ask('GET /mibo/v1/game/invite/info', null, InviteInfo);
      return ack ?? failure.ack;
    };
    const info = await this.stages.ask(question, (info) => this.take(info));
    InviteInfoBackEvent.emit(info !== undefined);
    return info;
  });

  private take(info: InviteInfo): void {
    const { inviteUid, awardInfo, joinedUserIcons, confirmAmount } = info;
    this._inviteInfo = info;
    this.confirmAmount = confirmAmount;
    Share.shareId = encoding.includes(getPlatform()) ? encodeURIComponent(inviteUid) : inviteUid;
    setDot(Number(awardInfo.some(({ state }, slot) => state !== AwardState.Got && joinedUserIcons[slot])));
  }
}
