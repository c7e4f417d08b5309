import { sleep } from '#core/calls';
import { Log } from '#core/log';
import {
  C2PS_DailyMatch_FullStateSync,
  C2PS_DailyMatch_GiveUp,
  C2PS_DailyMatch_MoveStep,
  C2PS_DailyMatch_MoveStep_Encrypt,
  C2PS_DailyMatch_Start,
  C2PS_DailyMatch_UseItem,
  C2PS_Login,
  PS2C_DailyMatch_FullStateSync,
  PS2C_DailyMatch_GiveUp,
  PS2C_DailyMatch_MoveStep,
  PS2C_DailyMatch_Start,
  PS2C_DailyMatch_UseItem,
  PS2C_Login,
} from '#messages/match';
import { Refused, type Reply, withoutSession } from '#net/http';
import { KEY_INVALID, postToRoomServer } from '#net/messages';
import { gameOverPlus } from '#net/results';
import {
  type ECrushModeItemType,
  type EGameType,
  type GameStateSync,
  JsonToGameStateSyncV0,
} from '#rules/shared-index';
import type { MessageClass } from '#schema/message';
import { SECOND } from '#schema/times';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { GameOverData } from '../result/grants';

/** What the client says to the room server, which holds the match. */

export enum EEncryptFlag {
  None = 0,
  EncryptStep = 1,
}

const VERSION = 5;
const RESULT_ATTEMPTS = 3;

/** If the key has expired, asks again with a new one, and the match goes on. */
async function askRoom<Answer>(message: object, Ack: MessageClass<Answer>, encrypt = false): Promise<Answer> {
  const post = () => postToRoomServer(message, Ack, encrypt);
  try {
    return await post();
  } catch (error) {
    if (!(error instanceof Refused && error.code === KEY_INVALID)) throw error;
    return post();
  }
}

/** The ad cards that are still to be paid, by the token of their match. */
const owed = new Map<string, () => void>();

/** Sends a tap or a prop. The first one pays the match's ad card, so a match that is never played costs nothing. */
async function play<Answer extends { ackCode: number }>(
  matchToken: string,
  message: object,
  Ack: MessageClass<Answer> & { AckCode: { Success: number } },
  encrypt?: boolean,
): Promise<Answer> {
  const answer = await askRoom(message, Ack, encrypt);
  if (answer.ackCode === Ack.AckCode.Success) {
    owed.get(matchToken)?.();
    owed.delete(matchToken);
  }
  return answer;
}

/** Opens the match that the last map information has announced, perhaps with an ad card. */
export async function startMatch(
  useItem: boolean,
): Promise<{ matchData: string; matchToken: string; encryptFlag: EEncryptFlag }> {
  const refused = (name: string | undefined) => new Error(`请求开始比赛的返回结果: ${name}`);
  const start = await askRoom(new C2PS_DailyMatch_Start({ version: VERSION }), PS2C_DailyMatch_Start);
  const { ackCode, matchData, encrypt } = start;
  if (ackCode !== PS2C_DailyMatch_Start.AckCode.Success) throw refused(PS2C_DailyMatch_Start.AckCode[ackCode]);
  let { matchToken } = start;
  if (encrypt) {
    const login = await askRoom(new C2PS_Login({ platformCode: matchToken }), PS2C_Login, true);
    if (login.ackCode !== PS2C_Login.AckCode.Success) throw refused(PS2C_Login.AckCode[login.ackCode]);
    matchToken = login.matchToken;
  }
  if (useItem) owed.set(matchToken, ItemDataManager.instance.payAdCard());
  return { matchData, matchToken, encryptFlag: encrypt ? EEncryptFlag.EncryptStep : EEncryptFlag.None };
}

export function postStep(matchToken: string, blockId: number, flag: EEncryptFlag): Promise<PS2C_DailyMatch_MoveStep> {
  const encrypt = (flag & EEncryptFlag.EncryptStep) > 0;
  const Step = encrypt ? C2PS_DailyMatch_MoveStep_Encrypt : C2PS_DailyMatch_MoveStep;
  return play(matchToken, new Step({ matchToken, blockId }), PS2C_DailyMatch_MoveStep, encrypt);
}

export const postItem = (matchToken: string, itemId: ECrushModeItemType): Promise<PS2C_DailyMatch_UseItem> =>
  play(matchToken, new C2PS_DailyMatch_UseItem({ matchToken, itemId }), PS2C_DailyMatch_UseItem);

/** The level as the server has it. Rejects when the server doesn't tell it. */
export async function fetchGameState(matchToken: string): Promise<GameStateSync> {
  const { ackCode, matchData } = await askRoom(
    new C2PS_DailyMatch_FullStateSync({ matchToken }),
    PS2C_DailyMatch_FullStateSync,
  );
  if (ackCode !== PS2C_DailyMatch_FullStateSync.AckCode.Success) throw new Error(`ackCode ${ackCode}`);
  return JsonToGameStateSyncV0(matchData);
}

/** Tells the server that the player has given up. Nothing depends on its answer. */
export function giveUpMatch(matchToken: string): void {
  askRoom(new C2PS_DailyMatch_GiveUp({ matchToken }), PS2C_DailyMatch_GiveUp).catch((error) =>
    Log.Warn('发送放弃失败', error),
  );
}

/** The server's answer about a match that is over, even a refusal. Undefined when the server can't be reached. */
export async function fetchResult(matchToken: string, mode: EGameType): Promise<Reply<GameOverData> | undefined> {
  for (let attempt = 1; attempt <= RESULT_ATTEMPTS; attempt++) {
    const reply = await gameOverPlus<GameOverData>(matchToken, mode).catch((error) => Log.Warn('结算失败', error));
    if (reply && !withoutSession.includes(reply.err_code)) return reply;
    await sleep(SECOND);
  }
  return undefined;
}
