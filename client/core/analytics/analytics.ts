import { page } from '#engine';
import { getBuildNumber } from '../environment/build-only';
import { getEnvConfig } from '../environment/data-env';
import { getPlatform, Platform } from '../environment/platform-utils';
import { Log } from '../log';
import { player } from '../player/player';
import { userSetting } from '../player/user-setting';
import { getUserData, SaveRefusedEvent } from '../save/save';
import { DATA_VERSION } from '../save/versions';
import { getBaseConfig } from '../switches/base-config';
import { DateManager } from '../time/date-manager';
import { format } from '../time/dates';
import type { ReportKey } from './report-key';
import { type Properties, ReportQueue } from './report-queue';

/**
 * Events for the analytics. Each also carries the public information, to which floors and features add. Names,
 * addresses and tokens of players don't belong in it.
 */
export const reports = new ReportQueue();

const sources: (() => Properties)[] = [];
let stranger = '';
let known: Properties = {};

/** Hook: adds to the public information. `source` is called for each report. */
export function addPublicInfo(source: () => Properties): void {
  sources.push(source);
}

function publicInfo(): Properties {
  const { userID, registerTime } = getUserData();
  return {
    env: getEnvConfig().evn,
    buildNumber: getBuildNumber(),
    user_id: userID || stranger,
    registerTime: `${format('yyyy-mm-dd hh:mm:ss', new Date(Number(registerTime)))}.000`,
    total_ad_num: player.total_ad_num,
    amount: player.payAmount,
    // Defaults, until the features that know these values add them.
    coin: 0,
    diamond: 0,
    skin: 0,
    planet_id: 0,
    segment: 1,
    ...Object.assign({}, ...sources.map((source) => source())),
  };
}

/** Called after the login. Reports go out from now on, if the environment has an analytics project. */
export function initTA(): void {
  stranger = String(Math.floor(1e8 * Math.random() * Math.random()));
  if (!getEnvConfig().appId) {
    Log.Info('不需要上报');
    return;
  }
  reports.open();
  page.on('show', reportShow);
  page.on('hide', reportHide);
}

const reportShow = (): void => reportTACommon('app_show', {}, true);

function reportHide(): void {
  reportTACommon('app_hide', {}, true);
  // The player may never come back.
  void reports.send();
}

/** Reports an event, if events of this environment are switched on. `force` reports it anyway. */
export function reportTACommon(key: ReportKey, props: Properties = {}, force = false): void {
  // Our app for iOS reports nothing.
  if (getPlatform() === Platform.ios) return;
  const { reportPrefix } = getEnvConfig();
  if (!force && reportPrefix && !getBaseConfig().report?.[reportPrefix]) return;

  const time = DateManager.instance.serverTime;
  const info = publicInfo();
  reports.add({ name: key, time, properties: { ...info, ...props } });

  const about: Properties = {
    ...known,
    ...info,
    version: DATA_VERSION,
    role_id: getUserData().userID,
    is_advert_user: userSetting.is_advert_user,
  };
  for (const key of ['gold_num', 'daily_win_num']) if (props[key]) about[key] = props[key];
  if (JSON.stringify(about) === JSON.stringify(known)) return;
  known = about;
  reports.add({ name: 'user_set', time, properties: about });
}

/** Reports something that must never happen. `payload` says what. */
export function reportFatalError(props: { payload: string } & Properties): void {
  reportTACommon('fatal_error', props, true);
}

let match: Properties | undefined;

/** Called when a game begins. All events of that game carry `base` too. */
export function reportMatchStart(base: Properties): void {
  match = base;
}

export function reportMatchEvent(key: ReportKey, props: Properties = {}): void {
  if (match) reportTACommon(key, { ...match, ...props });
  else Log.Error('无效的关卡上报日志函数');
}

SaveRefusedEvent.on((error) => {
  const cause = error instanceof Error ? error.stack : error;
  reportFatalError({ payload: `[DataTs] 保存玩家存档到本地缓冲时出现非预期的错误 ${cause}` });
});
