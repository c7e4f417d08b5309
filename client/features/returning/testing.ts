import { EMITKEY } from '#core/events/emit-key';
import { userSetting } from '#core/player/user-setting';
import { events } from '#engine';
import type { EDrawMapType } from '#messages/activity';
import { planWin } from '#rules/testing';
import { EReturnType } from '#schema/returning';
import type { GameOptions, RunningGame } from '#testing';
import { boardsOf, drawsLevel } from '../../../server/features/returning/testing';
import { readMap } from '../../../server/services/day-levels';
import { gameOnServer, takes } from '../match/testing';

/** A returning player who has seen the welcome, and may have drawn a level of some type. */
export const welcomed = (type?: EDrawMapType): GameOptions => ({
  before(server, uid) {
    server.returners.begin(uid, EReturnType.Return7);
    server.returners.takeWelcome(uid);
    if (type !== undefined) drawsLevel(server, uid, type);
  },
});

/** Clears the first board of the drawn level, which is about to begin. */
export async function reachesSecondBoard(game: RunningGame): Promise<void> {
  Object.assign(userSetting, { change_block_guide: 1, ufo_guide: 1 });
  await game.sees('第 1 关');
  const [first] = boardsOf(game.server, game.uid);
  await takes(game, planWin(readMap(first!), gameOnServer(game).mapSeed));
  await game.sees('第 2 关');
}

export async function clearsSecondBoard(game: RunningGame): Promise<void> {
  const { map, mapSeed } = gameOnServer(game);
  await takes(game, planWin(readMap(map), mapSeed));
}

/** Wins the drawn level, and waits until the buttons of the win dialog are there. */
export async function winsDrawnLevel(game: RunningGame): Promise<void> {
  await reachesSecondBoard(game);
  await clearsSecondBoard(game);
  await game.sees('- 点击跳过 -');
  events.emit(EMITKEY.GAMEOVERPARTYSKIP);
  await game.taps('topic-new-pop/confirm');
  await game.sees('返回咪波群');
  await game.rests();
}
