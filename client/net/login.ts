import { hasPassed, inTime, shared, sleep } from '#core/calls';
import { getPlatform, isPlatform, Platform } from '#core/environment/platform-utils';
import { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { player } from '#core/player/player';
import { getItem, setItem } from '#core/save/items';
import { checkLocalCacheValid, clearToken, getUserData, isLogin, removeUserData, saveUserData } from '#core/save/save';
import { DateManager } from '#core/time/date-manager';
import { machine } from '#engine';
import type { Entry } from '#host/host';
import { host } from '#host/hosts';
import { getLaunchQueryScene, getUserInfo } from '#host/sdk';
import type { Fields } from '#host/send';
import { DAY, HOUR, MINUTE, SECOND } from '#schema/times';
import { clearWXEncryptInfo } from './cipher-key';
import type { Reply } from './http';
import { updateUserInfo, uploadProfile } from './profile';
import { get, isDone, PATIENCE, post, sessions } from './server';

/** How long to wait for an app that may ask the player something before it says who they are. */
export const QUESTION_LIMIT = MINUTE;
/** For this time after a login another one wouldn't help. */
const RENEWAL_PAUSE = 30 * SECOND;
const ACCOUNT_BANNED = 10028;
const EXPIRATION = 'LoginExpirationTime';

/** The game server has let the player in. Features take what they need from its answer. */
export const LoginEvent = new TEvent<[Entry]>();

/** The account is banned. The server may have told its number. */
export const LoginBannedEvent = new TEvent<[uid: unknown]>();

/** The player whom the managers of this run know; empty before the first session. */
let playerOfRun = '';

let hasChanged = false;
let renewedAt = Number.NEGATIVE_INFINITY;
/** Our server left the last login without an answer. Another one may follow at once, but after that comes the pause. */
let isUnanswered = false;

/** Whether another player has just logged in. The game is about to restart, and must show nothing more. */
export const hasPlayerChanged = (): boolean => hasChanged;

/** Whether the session of the last run holds for at least four more days. A save that isn't ours is wiped. */
export async function checkLogin(): Promise<boolean> {
  const { valid, error } = checkLocalCacheValid();
  if (!valid) Log.Warn('本地缓存数据异常，重新登录', error);
  const end = getItem<number>(EXPIRATION);
  if (!isLogin() || end === null) return false;
  const lasts = end - DateManager.instance.serverTime >= 4 * DAY;
  if (!lasts) Log.Warn('登陆凭证失效，请重新登陆');
  const holds = lasts && (await appKnowsSession());
  if (holds) playerOfRun = getUserData().userID;
  else if (isPlatform(Platform.wx)) void askOfEndedSession();
  return holds;
}

/** An app that never answers doesn't hold up the start: then the player just logs in anew. */
async function appKnowsSession(): Promise<boolean> {
  const { checkSession } = host();
  return checkSession ? inTime(PATIENCE, checkSession()).catch(() => false) : true;
}

/** Writes into the log whether our server would still have accepted a session that WeChat or we have given up. */
async function askOfEndedSession(): Promise<void> {
  const isTaken = await isDone(get({ url: '/mibo/v1/game/check_session', hasOwnCodes: true }));
  Log.Info('check_session', isTaken);
}

export function clearLoginInfo(): void {
  removeUserData();
  clearWXEncryptInfo();
}

/** Logs in at the start of the game. False when there is no session after that. */
export async function login(): Promise<boolean> {
  if (isLogin()) return true;
  if (!(await relogin())) return false;
  await inTime(PATIENCE, getUserInfo(true)).catch(() => false);
  void updateUserInfo();
  return isLogin();
}

/** Logs in during the game, unless the player is logged in. False when there is no session after that. */
export async function beginLogin(fetchUserInfo = true): Promise<boolean> {
  if (isLogin()) return true;
  if (!(await relogin())) return false;
  const { alwaysUploadsProfile, askProfile } = host();
  if (alwaysUploadsProfile || (fetchUserInfo && askProfile)) void uploadProfile();
  return isLogin();
}

/** The token that opens sockets. When the session has ended, the player logs in anew first. Empty when that fails. */
export async function getSessionToken(): Promise<string> {
  if (!isLogin()) await Promise.race([beginLogin(false), sleep(PATIENCE)]);
  return getUserData().token;
}

/** Gets a new session from the server, even if there is one already. True when it is stored. */
export const relogin = shared(async (): Promise<boolean> => {
  const reply = await enter();
  return reply?.err_code === 0 && Boolean(reply.data?.token);
});

const renewSession = shared(async (): Promise<boolean> => {
  const isSecondTry = isUnanswered;
  const isIn = await relogin();
  if (!isUnanswered || isSecondTry) renewedAt = machine().date();
  // The old session stays until the answer, so that the player counts as logged in meanwhile.
  if (!isIn) clearToken();
  // The question of one player isn't sent again for another.
  return isIn && !hasChanged;
});

/**
 * All questions that are refused for the same session share one login. Before the first session only the start logs in.
 */
sessions.renew = async (ended, calmly) => {
  if (playerOfRun === '') return false;
  if (isLogin() && getUserData().token !== ended) return !hasChanged;
  return calmly && !hasPassed(RENEWAL_PAUSE, renewedAt) ? false : renewSession();
};

/**
 * For testers in WeChat: logs in under the name of an account. Gives whatever the server says; nothing in other apps.
 */
export const wxLogin = async (wxName: string): Promise<Reply<Entry> | undefined> =>
  isPlatform(Platform.wx) ? enter({ wx_name: wxName }) : undefined;

/** Asks the app who plays, and logs that player in, with `more` fields. Keeps the session if there is one. */
async function enter(more?: Fields): Promise<Reply<Entry> | undefined> {
  const app = host();
  let step = `${Platform[getPlatform()]}.login`;
  isUnanswered = false;
  try {
    const known = await inTime(QUESTION_LIMIT, app.login());
    if (!known) return undefined;
    const { path, body, withoutScene } = known;
    step = path;
    const params = withoutScene ? {} : { query_scene: getLaunchQueryScene() };
    const url = `/mibo/v1/user/${path}`;
    isUnanswered = true;
    const reply = await post<Entry>({ url, params, data: { ...body, ...more }, renewals: 0 });
    if (!reply) throw new Error('no answer');
    isUnanswered = false;
    if (reply.err_code !== 0) {
      app.refused?.();
      tellRefusal(reply);
    } else if (reply.data?.token) {
      setUserData(reply.data);
      app.entered?.(reply.data);
    }
    return reply;
  } catch (error) {
    Log.Error('登录失败', step, error);
    const reason = error instanceof Error ? error.message : JSON.stringify(error);
    if (app.tellsFailedLogin) tell(`${step} err ${reason}`);
    return undefined;
  }
}

function setUserData(entry: Entry): void {
  const { uid, open_id, token, time, is_register, created_at, channel, nick_name, avatar } = entry;
  hasChanged = playerOfRun !== '' && playerOfRun !== `${uid}`;
  playerOfRun = `${uid}`;
  if (hasChanged) removeUserData();
  const before = getUserData();
  saveUserData({
    ...before,
    userID: `${uid}`,
    openid: open_id,
    token,
    registerTime: created_at ? `${created_at * 1000}` : before.registerTime,
    channel: channel ?? 0,
    nickName: nick_name ?? before.nickName,
    avatar: avatar ?? before.avatar,
  });
  // If the server didn't say when this session ends, the next start logs in again.
  setItem(EXPIRATION, Number(time) || DateManager.instance.serverTime + 2 * HOUR);
  clearWXEncryptInfo();
  player.isNew = is_register;
  LoginEvent.emit(entry);
  // The managers can't forget the last player, so the game restarts. The next run finds the session.
  if (hasChanged) machine().restart();
}

function tellRefusal({ err_code, err_msg, data }: Reply<unknown>): void {
  Log.Error('登录失败', err_code);
  if (err_code === ACCOUNT_BANNED) LoginBannedEvent.emit(data);
  tell(`login err ${err_code} ${err_msg ?? ''}`);
}
