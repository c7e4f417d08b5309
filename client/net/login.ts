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
import { clearWXEncryptInfo } from './cipher-key';
import type { Reply } from './http';
import { updateUserInfo, uploadProfile } from './profile';
import { get, isDone, PATIENCE, post, sessions } from './server';

const HOUR = 3_600_000;
/** Milliseconds for an app that may ask the player before it says who they are. */
export const QUESTION_LIMIT = 60_000;
/** Milliseconds after a new session in which yet another one wouldn't help. */
const RENEWAL_PAUSE = 30_000;
const ACCOUNT_BANNED = 10028;
const EXPIRATION = 'LoginExpirationTime';

/** The game server let the player in. Features take from its words what is theirs. */
export const LoginEvent = new TEvent<[Entry]>();

/** The account is banned. The server may have told its number. */
export const LoginBannedEvent = new TEvent<[uid: unknown]>();

/** Whom the managers of this run know; empty before the first session. */
let playerOfRun = '';

let hasChanged = false;
let renewedAt = Number.NEGATIVE_INFINITY;
/** Our server left the last login without an answer: the next one may do better at once. */
let isUnanswered = false;

/** Somebody else has logged in than the managers know. The game is about to begin anew, and must show nothing more. */
export const hasPlayerChanged = (): boolean => hasChanged;

/** Whether the session of the last run still holds, for at least four days. A save that isn't ours is wiped. */
export async function checkLogin(): Promise<boolean> {
  const { valid, error } = checkLocalCacheValid();
  if (!valid) Log.Warn('本地缓存数据异常，重新登录', error);
  const end = getItem<number>(EXPIRATION);
  if (!isLogin() || end === null) return false;
  const lasts = end - DateManager.instance.serverTime >= 4 * 24 * HOUR;
  if (!lasts) Log.Warn('登陆凭证失效，请重新登陆');
  const holds = lasts && (await appKnowsSession());
  if (holds) playerOfRun = getUserData().userID;
  else if (isPlatform(Platform.wx)) void askOfEndedSession();
  return holds;
}

/** An app that says nothing doesn't hold the start: a new login tells all it would have told. */
async function appKnowsSession(): Promise<boolean> {
  const { checkSession } = host();
  return checkSession ? inTime(PATIENCE, checkSession()).catch(() => false) : true;
}

/** The log tells whether our server would still have taken a session that WeChat or we have given up. */
async function askOfEndedSession(): Promise<void> {
  const isTaken = await isDone(get({ url: '/mibo/v1/game/check_session', hasOwnCodes: true }));
  Log.Info('check_session', isTaken);
}

export function clearLoginInfo(): void {
  removeUserData();
  clearWXEncryptInfo();
}

/** Logs in at the start of the game. False when there is no session then. */
export async function login(): Promise<boolean> {
  if (isLogin()) return true;
  if (!(await relogin())) return false;
  await inTime(PATIENCE, getUserInfo(true)).catch(() => false);
  void updateUserInfo();
  return isLogin();
}

/** Logs in during the game, unless the player is. False when there is no session then. */
export async function beginLogin(fetchUserInfo = true): Promise<boolean> {
  if (isLogin()) return true;
  if (!(await relogin())) return false;
  const { alwaysUploadsProfile, askProfile } = host();
  if (alwaysUploadsProfile || (fetchUserInfo && askProfile)) void uploadProfile();
  return isLogin();
}

/** What opens connections. A session that is over has left none: then the player logs in anew. Empty when that fails. */
export async function getSessionToken(): Promise<string> {
  if (!isLogin()) await Promise.race([beginLogin(false), sleep(PATIENCE)]);
  return getUserData().token;
}

/** Gets a new session from the server, whatever there is. True when it is stored. */
export const relogin = shared(async (): Promise<boolean> => {
  const reply = await enter();
  return reply?.err_code === 0 && Boolean(reply.data?.token);
});

const renewSession = shared(async (): Promise<boolean> => {
  const isIn = await relogin();
  if (!isUnanswered) renewedAt = machine().date();
  // Until then the player counts as logged in.
  if (!isIn) clearToken();
  // What one player asked isn't sent for another.
  return isIn && !hasChanged;
});

/** All who are refused with the same session share a login. Before the first session it is the start that logs in. */
sessions.renew = async (ended, calmly) => {
  if (playerOfRun === '') return false;
  if (isLogin() && getUserData().token !== ended) return !hasChanged;
  return calmly && !hasPassed(RENEWAL_PAUSE, renewedAt) ? false : renewSession();
};

/** Logs in on WeChat under the name of an account, as testers do. Gives whatever the server says; nothing elsewhere. */
export const wxLogin = async (wxName: string): Promise<Reply<Entry> | undefined> =>
  isPlatform(Platform.wx) ? enter({ wx_name: wxName }) : undefined;

/** Takes the app's word for who plays to the server, with more fields, and keeps the session if there is one. */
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
  // Without an end it is a session for now; the next start logs in again.
  setItem(EXPIRATION, Number(time) || DateManager.instance.serverTime + 2 * HOUR);
  clearWXEncryptInfo();
  player.isNew = is_register;
  LoginEvent.emit(entry);
  // No manager can forget a player. The next run finds the session.
  if (hasChanged) machine().restart();
}

function tellRefusal({ err_code, err_msg, data }: Reply<unknown>): void {
  Log.Error('登录失败', err_code);
  if (err_code === ACCOUNT_BANNED) LoginBannedEvent.emit(data);
  tell(`login err ${err_code} ${err_msg ?? ''}`);
}
