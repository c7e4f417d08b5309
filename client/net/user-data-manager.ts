import { reportTACommon } from '#core/analytics/analytics';
import { today } from '#core/time/date-manager';
import type { LaunchOptions } from '#host/launch-options';
import { getSetting, getSystemInfo } from '#host/sdk';
import { SS2C_UserDailyStatus_Ack } from '#messages/player';
import { ask } from './ask';
import { mustKnow } from './must-know';
import { get, isDone, post } from './server';

/** The notices of WeChat's own that players may subscribe to. */
export enum SubscriptionsSettingKey {
  SYS_MSG_TYPE_WHATS_NEW = 'SYS_MSG_TYPE_WHATS_NEW',
}

/** What advertisers want to know about a player who came by their advertisement. */
export enum ReportEventName {
  /** The player watched a rewarded video to its end. */
  adFinished = 'adFinished',
  /** The game was opened, or came back. */
  active = 'active',
}

/** Douyin, and the editions that count as Douyin. */
const douyin = ['Douyin', 'douyin_lite', 'aweme_hotsoon', 'devtools'];

/** Small things that the server and the app know about the player in this run. */
export class UserDataManager {
  static readonly instance = new UserDataManager();

  /** The advertisement by which the player came, and the launch options that name it. */
  clickId = '';
  sources: LaunchOptions | undefined;
  /** Which edition of Douyin this is. */
  ttAppName: string | undefined;

  private subscriptions: Record<string, string> = {};
  /** The day of the player's latest reward for a recording. */
  private recordAwardDay = '';

  /** The player has had today's reward for a recording. */
  get todayRecordScreenAward(): boolean {
    return this.recordAwardDay === today();
  }

  set todayRecordScreenAward(isHad: boolean) {
    this.recordAwardDay = isHad ? today() : '';
  }

  /** The player's answer to a kind of notices, by its template. */
  getSubscriptionsSettingOnce(template: string): string | undefined {
    return this.subscriptions[template];
  }

  setSubscriptionsSettingOnce(template: string, answer: string): void {
    this.subscriptions[template] = answer || '已订阅';
  }

  /** Whether the player shows us the profile. If so, this also learns which notices they want. */
  async checkAuth(): Promise<boolean> {
    const { authSetting, subscriptions } = await getSetting();
    if (!authSetting['scope.userInfo']) return false;
    this.subscriptions = subscriptions;
    return true;
  }

  /** Learns what the player lets us do in this app. */
  async getSettingInfo(): Promise<void> {
    await this.checkAuth();
    await this.getSystemInfo();
  }

  /** Learns the name of the app, where there are several editions. */
  async getSystemInfo(): Promise<void> {
    this.ttAppName ??= (await getSystemInfo())?.appName;
  }

  checkIsDouyin(): boolean {
    return douyin.includes(this.ttAppName ?? '');
  }

  /** Learns what the player has had today. Without an answer it stays as it was. */
  readonly reqDailyStatus = mustKnow(async () => {
    const answer = await ask('GET /mibo/v1/game/user_daily_status', null, SS2C_UserDailyStatus_Ack);
    if (answer.ack) this.todayRecordScreenAward = answer.ack.todayRecordScreenAward;
    return answer;
  });

  /** Lets the server send what the player has won in a celebration's lottery. */
  reqLotteryMail(): Promise<boolean> {
    return isDone(get({ url: '/mibo/v1/game/celebration/lottery_mail' }));
  }

  /** Tells the server, which tells the advertisers. */
  reqReportEvent(name: ReportEventName): void {
    const sources = this.sources ? JSON.stringify(this.sources) : '';
    void post({ url: '/mibo/v1/game/report/event', data: { clickid: this.clickId, name, sources } }).catch(() => {});
    if (this.clickId) reportTACommon('ad_click_id', { click_id: this.clickId });
  }
}
