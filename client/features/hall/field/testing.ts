import { pass, until } from '#engine/testing';
import { SS2C_GetSpaceshipRankInfo_Ack } from '#messages/star-fleet';
import { bytesOf } from '#schema/message';
import type { RunningGame } from '#testing';
import type { GameServer } from '../../../../server/server';
import { AreasRank } from './areas-rank';

/** Gives a player a home and today's result. A state of 1 is a win, 2 is a loss. */
export const home =
  (area: string, state = 0) =>
  (server: GameServer, uid: string): void => {
    server.players.change(uid, { area });
    server.today.change(uid, (row) => void Object.assign(row, { state, fail: state && 3 }));
  };

/** For `server.failures`: ranks guilds with these names as the best. A message this short can be sent as text. */
export function kings(...names: string[]) {
  const teams = names.map((PlanetName, place) => ({ PlanetName, PlanetId: `${1001 + place}` }));
  const ack = new SS2C_GetSpaceshipRankInfo_Ack({ code: SS2C_GetSpaceshipRankInfo_Ack.AckCode.Success, teams });
  return { '/mibo/v1/game/spaceship/king_rank': { body: Buffer.from(bytesOf(ack)).toString() } };
}

/** Waits until the page has its flocks, or has given up on them. */
export async function arrives({ shown }: RunningGame): Promise<AreasRank> {
  const field = shown(AreasRank);
  await until(() => {
    if (field.pager.isTurningPage || field.pager.isTurnPageLocked) throw new Error('The page is still on its way');
  });
  return field;
}

/** Taps the button to the left of the start button, once for each page. */
export async function travels(game: RunningGame, pages: number): Promise<void> {
  for (let left = pages; left > 0; left--) {
    await arrives(game);
    await pass(1);
    await game.taps('area-level');
  }
  await arrives(game);
}

/** Moves the page up that far. */
export async function scrolls(game: RunningGame, y: number): Promise<void> {
  (await arrives(game)).pager.verticalMoveToPos(y, 0);
  await pass(0.1);
}
