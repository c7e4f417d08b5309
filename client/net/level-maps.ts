import { reportFatalError, reportTACommon } from '#core/analytics/analytics';
import { inTime, retry } from '#core/calls';
import { encodePb } from '#core/encodings';
import { getEnvConfig } from '#core/environment/data-env';
import { GameManager } from '#core/game/game-manager';
import type { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { machine } from '#engine';
import type { GameMap } from '#messages/level-map';
import { C2SS_GameGiveUp, C2SS_GetSeed, SS2C_GetSeedAck } from '#messages/match';
import { readLevelMap } from '#schema/level-map';
import { MINUTE, SECOND } from '#schema/times';
import { within } from './ask';
import { boardGame, giveUpMode } from './board-games';
import { getCipherKey } from './cipher-key';
import { postToServerCatchSessionInvalid } from './messages';
import { dataOf, download, get, post } from './server';

/** What the server says about a game that begins. */
export interface MapInfo {
  /** The names of the level maps, in the order of play. */
  map_md5: string[];
  /** The seed of the board's generator. */
  map_seed: number[];
  /** The id of the game. Its result has to carry it. */
  map_seed_2: string;
  /** Both seeds are placeholders, and the real ones have to be asked for. */
  need_seed: boolean;
  /** The result has to be encrypted. */
  need_wx_encrypt: boolean;
  /** The player began with an ad card. */
  user_item: boolean;
  /** The player's last game, on another device, isn't over. */
  is_device_changed: boolean;
  /** The boards of a player who came back, as the server made them. */
  match_data: string;
  /** The party begins when this many blocks are left. */
  mibo_out: number;
  /** Every step goes to the server. */
  sync_match_step_to_server: boolean;
  title: string;
}

export interface LoadedGame {
  serverMapInfo: MapInfo;
  /** The levels in the order of play. */
  levelDataArray: GameMap[];
}

export const levelMapHooks = {
  /** Hook: tells the player that this game ends the one on another device, and resolves when they know. `ui/` fills it. */
  showDeviceChange: async (): Promise<void> => {},
  /** Hook: called before the server takes an ad card, and gives what to call afterwards. `ui/` fills it. */
  payAdCard: (): (() => void) => () => {},
  /** Hook: the ad card for this game was already used on another device. `ui/` fills it. */
  lackAdCard: (): void => {},
};

/** When the server takes longer than this to begin a game, the game is given up. */
const PATIENCE = MINUTE;
/** How long to wait for each question, and for the files. The player can do nothing meanwhile. */
export const START_LIMIT = 15 * SECOND;
const PARTY = 21;

/** Begins a board game. Gives nothing when the server doesn't, and rejects when a level map can't be loaded. */
export async function getAndLoadMap(gameType: GAMETYPE, useItem = 0): Promise<LoadedGame | undefined> {
  reportTACommon('game_req_level_info', { game_type: gameType });
  const begun = machine().now();
  const info = await getMapAsync(gameType, useItem);
  if (!info) return undefined;
  const taken = machine().now() - begun;
  if (taken > PATIENCE) {
    reportFatalError({ payload: `开始游戏，接口请求超时:${taken}` });
    return undefined;
  }
  if (useItem && !info.user_item) levelMapHooks.lackAdCard();
  if (info.is_device_changed) await levelMapHooks.showDeviceChange();
  const folder = getEnvConfig().cfgHost + (boardGame(gameType).maps ?? 'maps/');
  const files = await Promise.all(info.map_md5.map((name) => download(`${folder}${name}.map`, {}, START_LIMIT)));
  const levelDataArray = files.map(decodeBinGameMap);
  // The real seed is asked for last, when the files are here, because with it the server takes the ad card. In a
  // confirmed match the card is paid during the match.
  const pay = info.user_item && !info.sync_match_step_to_server ? levelMapHooks.payAdCard() : undefined;
  const serverMapInfo = await withRealSeed(gameType, info);
  if (!serverMapInfo) return undefined;
  pay?.();
  reportTACommon('game_start', {
    game_type: gameType,
    stage_id: info.map_md5.join('_'),
    map_seed: serverMapInfo.map_seed_2,
  });
  return { serverMapInfo, levelDataArray };
}

function decodeBinGameMap(file: Uint8Array): GameMap {
  try {
    return readLevelMap(file);
  } catch (error) {
    Log.Warn('decodeBinGameMapErr:', error);
    throw error;
  }
}

async function getMapAsync(gameType: GAMETYPE, useItem: number): Promise<MapInfo | undefined> {
  const { start: url } = boardGame(gameType);
  const params = {
    matchType: gameType,
    req_id: -1,
    use_item: useItem,
    is_restart: GameManager.instance.gameIsRestart,
  };
  const info = await dataOf(get<MapInfo>({ url, params, limit: START_LIMIT }));
  if (!info) {
    Log.Error(`获取关卡数据失败(url: ${url})`);
    return undefined;
  }
  Log.Info('本局是否需要加密：', info.need_wx_encrypt ? '是' : '否');
  if (!(info.mibo_out > 0)) info.mibo_out = PARTY;
  return info;
}

async function withRealSeed(gameType: GAMETYPE, info: MapInfo): Promise<MapInfo | undefined> {
  if (!info.need_seed) return info;
  const real = await getRealSeed(gameType, info.map_seed_2);
  if (real) return { ...info, map_seed: real.mapSeed, map_seed_2: real.mapSeed2 };
  reportFatalError({ payload: `加密模式，获取真实seed失败${JSON.stringify(info)}` });
  return undefined;
}

async function getRealSeed(gameType: GAMETYPE, seed: string): Promise<SS2C_GetSeedAck | undefined> {
  try {
    const { seed: path } = boardGame(gameType);
    const question = new C2SS_GetSeed({ seed });
    const ask = () => postToServerCatchSessionInvalid(question, SS2C_GetSeedAck, path, true, START_LIMIT);
    // With the question for the seed the server takes the ad card. So it is sent only when its key has come in time.
    await within(START_LIMIT, retry(2, getCipherKey));
    // If the answer were lost, the player would lose an ad card, too. So it is asked for again after half the time. The
    // answer that comes first counts.
    const first = ask();
    const again = () => {
      const second = ask();
      return Promise.race([first.catch(() => second), second.catch(() => first)]);
    };
    const ack = await within(START_LIMIT, inTime(START_LIMIT / 2, first).catch(again));
    if (ack.code === SS2C_GetSeedAck.AckCode.Success) return ack;
    throw new Error(`code ${ack.code}`);
  } catch (error) {
    Log.Error('获取真实种子失败', error);
    reportFatalError({ payload: `获取真实种子失败${error}` });
    return undefined;
  }
}

/** The player gave the game up. It doesn't matter whether the server hears it. */
export async function giveUpGame(gameType: GAMETYPE, seed: string): Promise<void> {
  const info = encodePb(new C2SS_GameGiveUp({ gameMode: giveUpMode(gameType), seed }));
  await post({ url: '/mibo/v1/game/game_give_up', data: { info } }).then(
    () => Log.Info('发送放弃信息'),
    (error) => Log.Error('发送放弃失败', error),
  );
}
