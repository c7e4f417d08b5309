import type { EDrawMapType } from '#messages/activity';
import type { GameServer } from '../../server';
import { lotteryLevels } from './levels';
import type { Lottery } from './lottery';

const lotteries = (server: GameServer) => server.store.table<Lottery>('returnLotteries');

export const lotteryOf = (server: GameServer, uid: string): Lottery => lotteries(server).get(uid)!;

/** Draws a level of this type for the player. When the player draws, they get it again. */
export function drawsLevel(server: GameServer, uid: string, wanted: EDrawMapType): void {
  const { id } = lotteryLevels.find(({ type }) => type === wanted)!;
  lotteries(server).update(uid, (state) => ({ ...state!, left: state!.left - 1, drawn: id }));
}

/** The map files of the level that the player has drawn. */
export const boardsOf = (server: GameServer, uid: string): readonly string[] =>
  server.games.ownLevels('returning', uid)!.maps;
