import { GAMETYPE } from '#core/game/game-type';
import { setUniversalMaskValue, UniversalMaskE } from '#core/player/user-setting';
import { pass, until } from '#engine/testing';
import { GoToGameTypeEvent } from '#live/game-type-base';
import type { Ring } from '#rules/stack-card/ring';
import type { RunningGame } from '#testing';
import { StackCardMgr } from './flow/stack-card-mgr';

/** Opens the lobby. The player has done the tutorial, unless `isNew`. */
export async function entersPool(game: RunningGame, { isNew = false } = {}): Promise<StackCardMgr> {
  await setUniversalMaskValue(UniversalMaskE.StackCardGuild, !isNew);
  GoToGameTypeEvent.emit(GAMETYPE.GAME_StackCard);
  await game.sees('lobby/start');
  await pass(1.5);
  return game.shown(StackCardMgr);
}

/** Opens the lobby, starts a game, and waits until the first level takes taps. */
export async function startsPool(game: RunningGame, options?: { isNew: boolean }): Promise<StackCardMgr> {
  const flow = await entersPool(game, options);
  await game.taps('lobby/start');
  await mayPlay(flow);
  await pass(1.3);
  return flow;
}

export const mayPlay = (flow: StackCardMgr): Promise<void> =>
  until(() => {
    if (!flow.isPlaying) throw new Error('The pool takes no taps');
  });

export const scoops = (game: RunningGame, { cardId }: Ring): Promise<void> => game.taps(`free/${cardId}/touch`);

/** Starts a game in the pool's lobby and wins it without a tap. Returns when the prize can be taken. */
export async function winsPool({ sees, taps, shown }: RunningGame): Promise<void> {
  await sees('lobby/start');
  await pass(1.5);
  await taps('lobby/start');
  await mayPlay(shown(StackCardMgr));
  shown(StackCardMgr).GMWin();
  await sees('100%');
  await pass(3);
}
