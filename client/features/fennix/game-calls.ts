import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import {
  C2PS_End_Game,
  C2PS_FennixMatch_End,
  C2PS_FennixMatch_Start,
  C2PS_Start_Game,
  PS2C_End_Game_Ack,
  PS2C_FennixMatch_End_Ack,
  PS2C_FennixMatch_Start_Ack,
  PS2C_Start_Game_Ack,
} from '#messages/planet-game';
import { ask, type Failure } from '#net/ask';
import type { GridRange } from '#rules/fennix/digit-grid';
import { FennixData, type FennixGameInfo, type FennixResult } from '#rules/fennix/fennix-data';
import { Planet, PlanetWays } from '../planet/planet.api';
import { SmallGames } from '../small-games/small-games.api';
import { FennixPrice, FennixStartEvent, getEndTime, SETTLING } from './fennix.api';
import { checkIsFree } from './free-hour';
import { reqFennixRoomInfo, SERVER_TROUBLE } from './room';

/** A game that was played to its end. */
export interface PlayedGame {
  score: number;
  info: FennixGameInfo;
  steps: readonly GridRange[];
}

/** The last start may have been paid without bringing a board. Only the server knows whether the next one is free. */
let mayBeOwed = false;

/** Whether the player can pay for a start. Players who lack the coins are offered some. */
export const canPay = (): boolean => mayBeOwed || checkIsFree() || (use(PlanetWays)?.checkCost(FennixPrice) ?? true);

/** Pays for a game and returns its board. If there is none, the player has been told why. */
export async function reqStartGame(): Promise<FennixGameInfo | undefined> {
  reportTACommon('fennix_click', { action: 1 });
  const token = await fetchToken();
  const info = token === undefined ? undefined : await fetchBoard(token);
  FennixStartEvent.emit(info !== undefined, info);
  return info;
}

async function fetchToken(): Promise<string | undefined> {
  if (getEndTime() < SETTLING) return void use(SmallGames)?.refuseStart('WaitSettle');
  const { AckCode } = PS2C_Start_Game_Ack;
  const { ack, failure } = await ask('planet', new C2PS_Start_Game(), PS2C_Start_Game_Ack);
  if (failure?.kind === 'refused') {
    if (failure.code === AckCode.LessCoin) mayBeOwed = false;
    use(SmallGames)?.refuseStart(AckCode[failure.code], { count: FennixPrice });
    if (failure.code === AckCode.NeedSettle) void reqFennixRoomInfo();
    return undefined;
  }
  mayBeOwed = true;
  if (ack) void use(Planet)?.reqGetPlanetCoinNum();
  else tell(`${SERVER_TROUBLE}1`);
  return ack?.gameToken;
}

async function fetchBoard(matchToken: string): Promise<FennixGameInfo | undefined> {
  const question = new C2PS_FennixMatch_Start({ matchToken });
  const { ack, failure } = await ask('room', question, PS2C_FennixMatch_Start_Ack);
  const info = ack && infoIn(ack.matchData);
  if (info) mayBeOwed = false;
  else tell(`${SERVER_TROUBLE}${failure && failure.kind !== 'refused' ? 2 : 3}`);
  return info;
}

function infoIn(matchData: string): FennixGameInfo | undefined {
  try {
    const info = FennixData.stringToGameInfo(matchData);
    return info.seeds.length === 4 ? info : undefined;
  } catch {
    return undefined;
  }
}

/** Asks the server to check a result, and then to count it. Toasts tell of refusals. A `lost` one can be sent again. */
export async function submit({ score, info, steps }: PlayedGame): Promise<'accepted' | 'refused' | 'lost'> {
  const result: FennixResult = { clientSeeds: info.seeds, clientToken: info.gameToken, clientSteps: steps };
  const question = new C2PS_FennixMatch_End({ version: 1, matchData: JSON.stringify(result), score });
  const check = await ask('room', question, PS2C_FennixMatch_End_Ack);
  if (check.failure) return verdictOf(check.failure, PS2C_FennixMatch_End_Ack.AckCode.TimeError);
  const end = await ask('planet', new C2PS_End_Game(), PS2C_End_Game_Ack);
  if (end.failure) return verdictOf(end.failure, PS2C_End_Game_Ack.AckCode.Fail);
  reportTACommon('fennix_click', { action: 2, count: score });
  return 'accepted';
}

function verdictOf({ kind, code }: Failure<unknown>, tooLate: number): 'refused' | 'lost' {
  if (kind !== 'refused') return 'lost';
  tell(code === tooLate ? '挑战超时' : `分数校验失败：${code}`);
  return 'refused';
}
