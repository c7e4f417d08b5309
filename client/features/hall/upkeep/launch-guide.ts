import { reportTACommon } from '#core/analytics/analytics';
import { getPlatform, isPlatform, Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { setUserSetting, userSetting } from '#core/player/user-setting';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { Component, events, machine, timers } from '#engine';
import { TTSceneID, TtSdk } from '#host/douyin/tt-sdk';
import { host } from '#host/hosts';
import type { LaunchOptions } from '#host/launch-options';
import { getLaunchOptions, getLaunchQueryScene, isInsideQQ, setOnShow } from '#host/sdk';
import { checkIsWXPublicScene, WXSceneID } from '#host/wechat/wx-scene-id';
import { ActMaster } from '#live/act/act-master';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { GameTypeChangeEvent } from '#live/game-type-base';
import { EActivityType } from '#messages/activity';
import { launch } from '#net/join-game';
import { reqClaimReferralAward } from '#net/referral-award';
import { post } from '#net/server';
import { ReportEventName, UserDataManager } from '#net/user-data-manager';
import { PopManagerNew } from '#ui/dialog';
import { Ads, WXPolicyState } from '../../ads/ads.api';
import { Costume } from '../../costume/costume.api';
import { Invite } from '../../invite/invite.api';
import { Mahjong } from '../../mahjong/mahjong.api';
import { Mail } from '../../mail/mail.api';
import { ShareChances } from '../../match/match.api';
import { ShareCardInEvent } from '../hall.api';
import { DataRefreshedEvent } from './data-refresh';

/** WeChat's scenes for cards that friends shared in a chat or a group. */
const shared = [WXSceneID.WX_CHAT, WXSceneID.WX_GROUP, WXSceneID.WX_SHARE_TICKET];
/** Apps that don't distinguish such cards from other links. */
const plain = [Platform.tt, Platform.xhs, Platform.jd];
/** Scenes of a recommended card, in Douyin and its light edition. */
const CARDS = [TTSceneID.DY_MICRO_CARD, '103040'];
/** Seconds between two signs of life for Douyin's feed. */
const HEARTBEAT = 300;

/** Handles the link by which the player came: claims what it promises, or begins the game that it showed. */
export class LaunchGuide extends Component {
  private isInvited = false;
  private hasReturned = false;
  /** Whether the hall is up to date, so that it can begin a game. */
  private isRefreshed = false;

  protected override onLoad(): void {
    // Not in `onStart`, because quick answers come before the first frame.
    DataRefreshedEvent.once(() => {
      this.isRefreshed = true;
    }, this);
  }

  protected override onStart(): void {
    this.excuteLaunchOptions(getLaunchOptions(), true);
    setOnShow((options) => this.onShow(options), this);
  }

  protected override onEnable(): void {
    if (this.hasReturned) this.lookForRoom();
  }

  private onShow(options: LaunchOptions | undefined): void {
    this.excuteLaunchOptions(options, false);
    this.hasReturned = true;
    // During a board game the hall isn't running. Then `onEnable` does it when the game is over.
    if (this.isRunning) this.lookForRoom();
  }

  /** Leads the player to the mahjong table of an invitation, if there is one. */
  private lookForRoom(): void {
    this.hasReturned = false;
    void use(Mahjong)?.checkMahjongShare();
  }

  private excuteLaunchOptions(options: LaunchOptions | undefined, isStart: boolean): void {
    if (!options) return;
    launch.launchScene = `${options.scene ?? ''}`;
    // Players who came by one of our links get no props for sharing today.
    if (options.query?.scene || getLaunchQueryScene()) void use(ShareChances)?.setExpendFlag();
    if (isNews(options)) this.platShareCardInto(options, isStart);
    else Log.Info('相同时间戳卡片进入');
    if (isPlatform(Platform.wx) && checkIsWXPublicScene(options.scene)) this.claimCostume('wx');
    if (isPlatform(Platform.qq) && isCoupon(options)) this.claimCostume('qq');
    setClickIdOfPlatLaunchOptions(options);
  }

  private platShareCardInto(options: LaunchOptions, isStart: boolean): void {
    const { scene = '', query } = options;
    if (isInsideQQ()) helpInviter(options);
    if (isPlatform(Platform.wx)) void joinDinner(options);
    if (query?.mahjongRId) use(Mahjong)?.setShareRoomId(query.mahjongRId);
    const isCard = shared.includes(Number(scene));
    if (isCard) Log.Info('点击分享卡片进入 ### ', scene);
    if (query && (isCard || plain.includes(getPlatform()))) ShareCardInEvent.emit(query, isStart);
    if (isPlatform(Platform.wx)) {
      if (isCard && query?.openId) use(Ads)?.reportShareActionBehavior(WXPolicyState.Share, query.openId);
      if (host().checkIsAdConvertScene?.(`${scene}`)) markAdvertUser();
    }
    if (isPlatform(Platform.tt)) this.followDouyin(`${scene}`, query, isStart);
  }

  private followDouyin(scene: string, query: LaunchOptions['query'] = {}, isStart = false): void {
    if (CARDS.includes(scene) && query.start_page === 'reward') claimReferral(Number(query.card_id));
    else if (scene === TTSceneID.DY_AD) setItem(STORAGEKEY.TtAdUser, 1);
    else if (TTSceneID.IsFeedpushGame(scene) && !this.isInvited) {
      this.isInvited = true;
      // An up-to-date hall can begin a game. In a quiet one start at once, else after the next refresh.
      if (this.isRefreshed && (isStart || this.isQuiet)) this.scheduleOnce(playAtOnce, 0);
      else DataRefreshedEvent.once(playAtOnce, this);
    }
    // Not scheduled by this component, because the signs go on while the hall is hidden beneath a game.
    timers.add(LaunchGuide, beat, { interval: HEARTBEAT, delay: 0 });
  }

  private get isQuiet(): boolean {
    const isInHall = this.isRunning && ActMaster.instance.gameType === GAMETYPE.GAMEMAIN;
    return isInHall && !PopManagerNew.instance.hasAnyPop();
  }

  private claimCostume(app: string): void {
    this.scheduleOnce(() => void use(Costume)?.getPublicSKin(app), 0.5);
  }
}

/** False when the player comes by the same card as last time. */
function isNews({ query }: LaunchOptions): boolean {
  if (!query?.ts) return true;
  const isNew = query.ts !== getItem(STORAGEKEY.LastShareCard);
  setItem(STORAGEKEY.LastShareCard, query.ts);
  return isNew;
}

/** Players who come by a friend's link help that friend: now, or as soon as the invitation is known to be open. */
function helpInviter(options: LaunchOptions): void {
  reportTACommon('invitation', { award: JSON.stringify(options) });
  const inviter = options.query?.shareId;
  if (!inviter) return;
  if (ActivityDataMgr.instance.checkActivityOpen(EActivityType.QQInviteActivity)) void use(Invite)?.reqJoin(inviter);
  else use(Invite)?.setInviteId(inviter);
}

function markAdvertUser(): void {
  void use(ShareChances)?.setExpendFlag();
  if (userSetting.is_advert_user === 1) return;
  void setUserSetting('is_advert_user', 1);
  reportTACommon('mark_advert_user');
}

/** Whether the player comes from QQ's coupons. Some versions of QQ encode the query. */
const isCoupon = ({ query = {} }: LaunchOptions): boolean =>
  query.s ? ['act=coupons', 'act%3dcoupons'].includes(query.s.toLowerCase()) : query.act === 'coupons';

/** The award comes by mail, so ask for new mails. */
const claimReferral = (card: number): void =>
  void reqClaimReferralAward(card, () => void use(Mail)?.getMailSetRed(true));

/** Begins the game that the feed has shown, and tells the feed how long the player had to wait for it. */
function playAtOnce(): void {
  GameTypeChangeEvent.emit(GAMETYPE.GAMEDAILY);
  events.emit(EMITKEY.BEGINGAME, GAMETYPE.GAMEDAILY);
  const now = machine().date();
  const costTime = now - (getItem<number>(STORAGEKEY.startTime) || now);
  Log.Info('直推流游戏准备完成', costTime);
  TtSdk.reportScene({ sceneId: TTSceneID.FEEDPUSH_LOAD, costTime });
}

function beat(): void {
  Log.Info('直推流活跃状态更新');
  post({ url: '/mibo/v1/game/update_act' }).catch(() => {});
}

function setClickIdOfPlatLaunchOptions(options: LaunchOptions): void {
  const clickId = options.query?.gdt_vid || options.query?.clickid;
  if (!clickId) return;
  Object.assign(UserDataManager.instance, { clickId, sources: options });
  UserDataManager.instance.reqReportEvent(ReportEventName.active);
}

/** While the reunion dinner runs, every link of a friend counts for it, except one that asks for a card. */
async function joinDinner({ query }: LaunchOptions): Promise<void> {
  if (!query?.shareId || query.shareType === 'card_gain') return;
  const { instance: activities } = ActivityDataMgr;
  const isHelping = isInsideQQ() && activities.checkActivityOpen(EActivityType.QQInviteActivity);
  await activities.whenKnown();
  if (!isHelping && activities.checkActivityOpen(EActivityType.ReunionDinnerActivity))
    await use(Invite)?.reqJoin(query.shareId);
}
