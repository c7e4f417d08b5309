import { encodePb } from '#core/encodings';
import { getBuildNumber } from '#core/environment/build-only';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import type { ERankState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { MatchPlayInfo, MatchStepInfo } from '#messages/match';
import type { MapInfo } from '#net/level-maps';
import type { GameResult } from '#net/results';
import { PropType } from '#rules/operation';
import { Costume } from '../../costume/costume.api';

/** How a game went, as far as the board knows. */
interface Played {
  seconds: number;
  /** Blocks of the level that are gone. */
  removed: number;
  /** Random numbers that the level has used. */
  randTimes: number;
}

/** The result of the running game, in the server's form. Calls `reached` with each of its steps 1 to 4. */
export function recordGame(
  rank_state: ERankState,
  info: MapInfo,
  { seconds, removed, randTimes }: Played,
  reached?: (step: number) => void,
): GameResult {
  const { gameType, miboMark } = GameManager.instance;
  const hadHelp = Object.values(miboMark).some((count) => count > 0);
  reached?.(1);
  const skin = use(Costume)?.getCurrentSkinId() ?? 1;
  reached?.(2);
  const stepInfoList = steps();
  reached?.(3);
  const play_info = encodePb(new MatchPlayInfo({ gameType, stepInfoList }));
  reached?.(4);
  return {
    rank_state,
    rank_time: seconds,
    map_seed_2: info.map_seed_2,
    version: `${getBuildNumber()}`,
    play_info,
    removed,
    rand_times: randTimes,
    encrypt_key_version: info.need_wx_encrypt ? 1 : -1,
    ...(gameType === GAMETYPE.GAMEDAILY && { rank_score: 1, rank_role: hadHelp ? 2 : 1, skin }),
  };
}

/** The operation log as it stands, for the server's shuffle. */
export const playInfo = (): string =>
  encodePb(new MatchPlayInfo({ gameType: GAMETYPE.GAMEDAILY, stepInfoList: steps() }));

const steps = (): MatchStepInfo[] =>
  GameManager.instance.operationList.map(
    ({ id, color, delay }) => new MatchStepInfo({ chessIndex: id, timeTag: color, deltaTime: delay }),
  );

/** The props that were used in this level, each once. */
export function propsUsed(): number[] {
  const used = GameManager.instance.operationList.map(({ id }) => -id);
  return [...new Set(used)].filter((prop) => prop > 0 && prop < PropType.crushedEvent);
}
