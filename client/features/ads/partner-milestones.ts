import { isDasmirCN } from '#core/environment/data-env';
import { isNativeApp } from '#core/environment/platform-utils';
import { getItem, setItem } from '#core/save/items';
import { getUserData } from '#core/save/save';
import { STORAGEKEY } from '#core/save/storage-key';
import { DateManager } from '#core/time/date-manager';
import { NativeBridge } from '#host/native/native-bridge';
import { NativeFun, reportType } from '#host/native/native-def';
import { DAY } from '#schema/times';

/** The partner wants to hear of these numbers of videos on the player's first day: everywhere, and in China. */
const milestones = [20, 50, 100, 200];
const atHome = [5, 10, 15, 20];

/** Tells the partner of new players who watch many videos, when the game runs in its app. */
export function reportAfAd(): void {
  if (!isNativeApp()) return;
  const registered = Number(getUserData().registerTime) || DateManager.instance.serverTime;
  if (DateManager.instance.serverTime > registered + DAY) return;
  const times = getItem(STORAGEKEY.AdInfo).times + 1;
  setItem(STORAGEKEY.AdInfo, { times });
  const { loginInfo, deviceInfo, media, extend } = NativeBridge;
  if (milestones.includes(times)) {
    NativeBridge.dasmirReport(`af_ad${times}`, {
      channel: loginInfo?.channelNo,
      gameCode: loginInfo?.game,
      Androidid: deviceInfo?.androidId,
      userId: loginInfo?.userId,
      media,
      type: reportType.af_adTotal,
    });
  }
  if (isDasmirCN() && atHome.includes(times)) {
    NativeBridge.callNative(NativeFun.eventReportCn, {
      plugName: 'AdsReport',
      eventKey: '',
      eventValue: JSON.stringify({
        eventName: `广告观看次数${times}次`,
        eventType: '1',
        eventValue: '1',
        // The partner spells it this way.
        accoutName: `${loginInfo?.channelNo}${loginInfo?.userId}`,
        extend,
      }),
    });
  }
}
