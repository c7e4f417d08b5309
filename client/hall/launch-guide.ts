import { reportTACommon } from '#core/analytics/analytics';
import { getPlatform, Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { setUserSetting, userSetting } from '#core/player/user-setting';
import { setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { Component, events } from '#engine';
import type { LaunchOptions } from '#host/host';
import { host } from '#host/hosts';
import { getLaunchOptions } from '#host/sdk';
import { reqClaimReferralAward } from '#net/referral-award';
import { post } from '#net/server';
import { ReportEventName, UserDataManager } from '#net/user-data-manager';
import { Costume } from '../costume/costume.api';

/** Scenes of WeChat in which the player comes from the page of the game. */
const ownPages = [1020, 1035, 1043, 1058, 1067, 1074, 1082, 1091, 1102, 1144, 1261, 1287, 1305, 1306, 1309];
/** Scenes of Douyin: a recommended card, and an advertisement. Those of its feed end with the third. */
const CARDS = ['023040', '103040'];
const ADVERT = '025001';
const FEED = '3041';
/** Seconds between two signs of life that the feed wants. */
const HEARTBEAT = 300;

/** Does what the player followed here: claims what a link promises, or begins the game that was shown. */
export class LaunchGuide extends Component {
  protected override onStart(): void {
    const options = getLaunchOptions();
    if (!options) return;
    const platform = getPlatform();
    if (platform === Platform.wx) this.followWeChat(options);
    if (platform === Platform.qq && isCoupon(options)) this.claimCostume('qq');
    if (platform === Platform.tt) this.followDouyin(options);
    tellAdvertiser(options);
  }

  private followWeChat({ scene }: LaunchOptions): void {
    if (ownPages.includes(Number(scene))) this.claimCostume('wx');
    if (!host().isAdScene?.(`${scene}`) || userSetting.is_advert_user === 1) return;
    void setUserSetting('is_advert_user', 1);
    reportTACommon('mark_advert_user');
  }

  private followDouyin({ scene = '', query = {} }: LaunchOptions): void {
    const from = `${scene}`;
    if (CARDS.includes(from) && query.start_page === 'reward') void reqClaimReferralAward(Number(query.card_id));
    else if (from === ADVERT) setItem(STORAGEKEY.TtAdUser, 1);
    // The hall has to know the player before it begins a game.
    else if (from.endsWith(FEED)) {
      events.once(EMITKEY.MAINUPDATEUI, () => events.emit(EMITKEY.BEGINGAME, GAMETYPE.GAMEDAILY), this);
    }
    this.schedule(beat, HEARTBEAT, undefined, 0);
  }

  private claimCostume(app: string): void {
    this.scheduleOnce(() => void use(Costume)?.getPublicSKin(app), 0.5);
  }
}

/** The player comes from the coupons of QQ. Some versions encode what they bring. */
const isCoupon = ({ query = {} }: LaunchOptions): boolean =>
  query.s ? ['act=coupons', 'act%3dcoupons'].includes(query.s.toLowerCase()) : query.act === 'coupons';

const beat = (): void => void post({ url: '/mibo/v1/game/update_act' }).catch(() => {});

function tellAdvertiser(options: LaunchOptions): void {
  const clickId = options.query?.gdt_vid || options.query?.clickid;
  if (!clickId) return;
  Object.assign(UserDataManager.instance, { clickId, sources: options });
  UserDataManager.instance.reqReportEvent(ReportEventName.active);
}
