import { reportTACommon } from '#core/analytics/analytics';
import { hasPassed, Latest } from '#core/calls';
import { textToUint8Array } from '#core/encodings';
import { EMITKEY } from '#core/events/emit-key';
import { TEvent } from '#core/events/t-event';
import { GameManager } from '#core/game/game-manager';
import { ERankState } from '#core/game/game-result';
import type { GAMETYPE } from '#core/game/game-type';
import { loadGamePassData, saveGamePassData } from '#core/game/pass-data';
import { Log } from '#core/log';
import { player, type RankUserInfo } from '#core/player/player';
import { getUserData } from '#core/save/save';
import { today } from '#core/time/date-manager';
import { events, machine } from '#engine';
import type { Fields } from '#host/send';
import { toBase64 } from '#schema/base64';
import { applyCipher } from '#schema/cipher';
import { SECOND } from '#schema/times';
import { boardGame } from './board-games';
import { clearWXEncryptInfo, getCipherKey } from './cipher-key';
import { Refused, type Reply, withoutSession } from './http';
import { KEY_INVALID } from './messages';
import { mustKnow } from './must-know';
import { dataOf, get, post } from './server';

/** How a board game ended, as the server wants to know it. */
export interface GameResult {
  rank_state: ERankState;
  /** Seconds of play. */
  rank_time: number;
  /** The id of the game, as the server gave it. */
  map_seed_2: string;
  /** The build number. */
  version: string;
  /** The steps of the player, as a `MatchPlayInfo`. */
  play_info: string;
  /** Blocks that left the board. */
  removed: number;
  /** How many numbers the board's generator has drawn. */
  rand_times: number;
  /** Above 0 when the result has to be encrypted. */
  encrypt_key_version: number;

  // Only the daily game sends these.
  rank_score?: number;
  /** 2 when the player had help. */
  rank_role?: number;
  /** The costume. */
  skin?: number;
}

/** How long to wait for the answer to a result. The player can do nothing until it comes. */
export const RESULT_LIMIT = 15 * SECOND;

/** Whether the device keeps a win of this kind of game that the server doesn't have yet. */
export const isWinWaiting = (gameType: GAMETYPE): boolean =>
  loadGamePassData<GameResult>(gameType)?.rank_state === ERankState.passed;

/** The server has answered the result of this kind of game. */
export const ResultAnsweredEvent = new TEvent<[GAMETYPE]>();

/** Called when the server has answered a result. Removes it from the device, but not the result of a newer game. */
export function forgetResult(gameType: GAMETYPE, { map_seed_2 }: GameResult): void {
  if (loadGamePassData<GameResult>(gameType)?.map_seed_2 === map_seed_2) saveGamePassData(gameType);
  ResultAnsweredEvent.emit(gameType);
}

/** Sends a result once. Gives the server's answer, also when that is a refusal; rejects when none came. */
export async function gameOver<Won>(gameType: GAMETYPE, result: GameResult): Promise<Reply<Won>> {
  const { encrypt_key_version, ...told } = result;
  const body: Fields = { ...told, watch_ad_count: GameManager.instance.gameAdCount };
  const needEncrypt = encrypt_key_version > 0;
  try {
    if (needEncrypt) await encipher(body);
  } catch (error) {
    // The server refused the session when it was asked for the key. It hasn't seen the result.
    if (error instanceof Refused && withoutSession.includes(error.code)) return { err_code: error.code };
    throw error;
  }
  const payload = JSON.stringify({ needEncrypt, version: body.encrypt_key_version, gameType });
  reportTACommon('match_data_upload', { rank_state: result.rank_state, payload });
  const reply = await post<Won>({ url: boardGame(gameType).over, data: body, limit: RESULT_LIMIT, renewals: 3 });
  if (!reply) throw new Error('The server gave no answer');
  outdateUserRank();
  if (reply.err_code === KEY_INVALID) clearWXEncryptInfo();
  return reply;
}

/** Asks for the result of a match that the server has followed. Gives a refusal too; rejects when no answer came. */
export async function gameOverPlus<Won>(matchToken: string, mode: number): Promise<Reply<Won>> {
  const data = { code: matchToken, mode };
  const reply = await post<Won>({ url: '/mibo/v1/game/game_over_plus', data, limit: RESULT_LIMIT });
  if (!reply) throw new Error('The server gave no answer');
  outdateUserRank();
  return reply;
}

/** Adds an encrypted copy of all fields to the body. */
async function encipher(body: Fields): Promise<void> {
  const key = await getCipherKey();
  body.encrypt_data = toBase64(applyCipher(key, textToUint8Array(body)));
  body.encrypt_key_version = key.version;
}

const rows = new Latest();
let asked = Number.NEGATIVE_INFINITY;
let askedOn = '';
let row: Promise<RankUserInfo | undefined> | undefined;

/** Called when the player has a new result or another home. Then the player's row in the ranking is out of date. */
export function outdateUserRank(): void {
  rows.ask();
  row = undefined;
}

/** The player's own row in today's ranking. A row that isn't out of date is used for ten seconds. */
export function getUserRankInfo(): Promise<RankUserInfo | undefined> {
  if (row && !hasPassed(10 * SECOND, asked) && askedOn === today()) {
    Log.Warn('用户排行数据请求频率过快');
    return row;
  }
  asked = machine().date();
  askedOn = today();
  row = requestRankUserInfo();
  return row;
}

/** Asks for the player's row until it is known. `RANKUSERINFOSUCCESS` tells everybody. */
export const learnUserRank = mustKnow(getUserRankInfo);

async function requestRankUserInfo(): Promise<RankUserInfo | undefined> {
  const isWanted = rows.ask();
  const day = today();
  const params = { uid: getUserData().userID };
  const data = await dataOf(get<{ user?: RankUserInfo }>({ url: '/mibo/v1/game/user_rank_info', params }));
  if (!data) Log.Warn('获取排行用户信息: 读取数据失败');
  // This row went out of date on its way, or somebody has asked for a newer one.
  if (!isWanted()) return getUserRankInfo();
  if (!data?.user || day !== today()) {
    // The next call asks again at once.
    row = undefined;
    return undefined;
  }
  player.rankUserInfo = { ...data.user, ad_code: data.user.ad_code || '0' };
  events.emit(EMITKEY.RANKUSERINFOSUCCESS);
  return player.rankUserInfo;
}
