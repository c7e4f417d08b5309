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

/** How a board game ended, in the server's words. */
export interface GameResult {
  rank_state: ERankState;
  /** Seconds of play. */
  rank_time: number;
  /** The `map_seed_2` of the game. */
  map_seed_2: string;
  /** The build number. */
  version: string;
  /** The steps of the player, as a `MatchPlayInfo`. */
  play_info: string;
  /** Blocks that left the board. */
  removed: number;
  /** How many numbers the board's generator has drawn. */
  rand_times: number;
  /** Above 0 when the result has to come in cipher. */
  encrypt_key_version: number;

  // Only of the daily game.
  rank_score?: number;
  /** 2 when the player had help. */
  rank_role?: number;
  /** The costume. */
  skin?: number;
}

/** In milliseconds. The player can do nothing until the result is told, or sent again. */
export const RESULT_LIMIT = 15 * SECOND;

/** A win of such a game that the server doesn't have yet is kept on the device. */
export const isWinWaiting = (gameType: GAMETYPE): boolean =>
  loadGamePassData<GameResult>(gameType)?.rank_state === ERankState.passed;

/** The server has answered the result of such a game. */
export const ResultAnsweredEvent = new TEvent<[GAMETYPE]>();

/** The server has answered a result that was kept on the device. Another game may have left its own there meanwhile. */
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
    // What the server says about the key is no verdict on the result.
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

/** Adds all that a body tells once more in cipher. */
async function encipher(body: Fields): Promise<void> {
  const key = await getCipherKey();
  body.encrypt_data = toBase64(applyCipher(key, textToUint8Array(body)));
  body.encrypt_key_version = key.version;
}

const rows = new Latest();
let asked = Number.NEGATIVE_INFINITY;
let askedOn = '';
let row: Promise<RankUserInfo | undefined> | undefined;

/** The player has a new result, or another home: what the server said of them before is out of date. */
export function outdateUserRank(): void {
  rows.ask();
  row = undefined;
}

/** The player's own row in the ranking of the day. It is asked for at most every ten seconds, and ends with its day. */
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

/** Learns that row. An event tells it. */
export const learnUserRank = mustKnow(getUserRankInfo);

async function requestRankUserInfo(): Promise<RankUserInfo | undefined> {
  const isWanted = rows.ask();
  const day = today();
  const params = { uid: getUserData().userID };
  const data = await dataOf(get<{ user?: RankUserInfo }>({ url: '/mibo/v1/game/user_rank_info', params }));
  if (!data) Log.Warn('获取排行用户信息: 读取数据失败');
  // Who asked since then knows better.
  if (!isWanted()) return getUserRankInfo();
  if (!data?.user || day !== today()) {
    // Who tries again needn't wait.
    row = undefined;
    return undefined;
  }
  player.rankUserInfo = { ...data.user, ad_code: data.user.ad_code || '0' };
  events.emit(EMITKEY.RANKUSERINFOSUCCESS);
  return player.rankUserInfo;
}
