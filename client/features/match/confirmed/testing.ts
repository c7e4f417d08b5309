import { sleep } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { GAMETYPE } from '#core/game/game-type';
import { getUserData, saveUserData } from '#core/save/save';
import { events } from '#engine';
import { pass, until } from '#engine/testing';
import { fromBase64 } from '#schema/base64';
import { applyCipher } from '#schema/cipher';
import { readPost } from '#schema/frame';
import { messagePaths } from '#schema/paths';
import type { RunningGame } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { fillingWay } from '../../../../server/features/match/confirmed/testing';
import { holdGift } from '../../../../server/features/world/rigging';
import { takes } from '../testing';
import { MatchStateName } from './match-state-base';
import { MatchStateMachine } from './match-state-machine';

export const matchOf = ({ shown }: RunningGame): MatchStateMachine => shown(MatchStateMachine);

/** Lets time pass until the match is in a state. */
export const isIn = (game: RunningGame, name: MatchStateName): Promise<void> =>
  until(() => {
    const now = matchOf(game).currentState?.stateName;
    if (now !== name) throw new Error(`The match is in ${now}, not in ${name}`);
  });

/** Waits until the player may tap, and nothing moves or waits for the server. */
export async function isCalm(game: RunningGame): Promise<void> {
  await pass(0.1);
  await isIn(game, MatchStateName.MatchLevelPlayingState);
  while (PopManagerNew.instance.hasAnyPop() || matchOf(game).isWaitingForServer) await pass(0.1);
  await pass(0.8);
}

/** Begins a confirmed game, and waits until its first level lies there. */
export async function beginsMatch(game: RunningGame, type = GAMETYPE.GAMEDAILY): Promise<void> {
  game.server.modes.choose(type === GAMETYPE.GAMEDAILY ? 'daily' : 'world', 'confirmed');
  if (type === GAMETYPE.GAME_WORLD) holdGift(game.server, game.uid, 100);
  events.emit(EMITKEY.BEGINGAME, type);
  await isIn(game, MatchStateName.MatchLevelPlayingState);
}

/** Any way wins the first level: this one goes from the top down. */
export const firstWay = (match: MatchStateMachine): number[] =>
  match.gameState!.allBlockRuntimeData.map(({ blockId }) => blockId).reverse();

/** Plays up to the second level, and waits until its announcement has passed. */
export async function facesSecondLevel(game: RunningGame, type?: GAMETYPE): Promise<void> {
  await beginsMatch(game, type);
  await clearsFirstLevel(game);
}

/** Clears the first level of a match that has begun, and waits until the player may tap on the second. */
export async function clearsFirstLevel(game: RunningGame): Promise<void> {
  await isIn(game, MatchStateName.MatchLevelPlayingState);
  await takes(game, firstWay(matchOf(game)));
  await isIn(game, MatchStateName.MatchLevelTranslateState);
  await isCalm(game);
}

/** Takes blocks that make no triple, until the crush area holds `count`. */
export const fillsSlots = (game: RunningGame, count = 7): Promise<void> =>
  takes(game, fillingWay(game.server, game.uid, count));

/** As if the player had watched three videos. */
export const ownsProps = (): void => saveUserData({ ...getUserData(), prop_remove: 1, prop_cancel: 1, prop_random: 1 });

/** What happens to a message to the room server. */
export interface Fate {
  /** Milliseconds, by the game's clock, until the answer or the failure comes. */
  delay?: number;
  /** `question`: the message never arrives. `answer`: the server does what it says, but its answer never arrives. */
  lost?: 'question' | 'answer';
  /** Returns the bytes that the client reads in place of the answer. Both are unencrypted. */
  forge?(answer: Uint8Array): Uint8Array;
}

/** Intercepts all messages to the room server. `decide` tells the fate of each by its opcode. */
export function meddles({ machine, server, uid }: RunningGame, decide: (opcode: number) => Fate | undefined): void {
  const { request } = machine;
  const meddling: typeof request = (asked) => {
    const send = () => request.call(machine, asked);
    if (!asked.address.includes(messagePaths.room)) return send();
    const form = new URLSearchParams(asked.body as string);
    const { delay, lost, forge } = decide(readPost(fromBase64(form.get('info')!)!)!.opcode) ?? {};
    const crypt = (bytes: Uint8Array) =>
      form.has('encryptKeyVersion') ? applyCipher(server.keys.of(uid), bytes) : bytes;
    const answer = async () => {
      const reply = lost === 'question' ? undefined : await send().answer;
      if (delay) await sleep(delay);
      if (!reply || lost) throw new Error('The line is dead');
      if (!forge || reply.status !== 200) return reply;
      const bytes = crypt(forge(crypt(new Uint8Array(reply.body as ArrayBuffer))));
      return { ...reply, body: bytes.slice().buffer };
    };
    return { answer: answer(), abort: () => {} };
  };
  Object.assign(machine, { request: meddling });
}
