import { Sprite, stage } from '#engine';
import { pass } from '#engine/testing';
import type { RunningGame } from '#testing';
import { Boxes } from '../../../server/features/planet-furniture/boxes';
import { type Furnishing, furnishGuild } from '../../../server/features/planet-furniture/prepared';
import { entersLobby, joinsGuild, type Visit } from '../planet/lobby/testing';
import { PlanetLobbyDressupPos } from './lobby/planet-lobby-dressup-pos';

export interface Stay extends Visit, Furnishing {
  /** The hints that the player has had. By default all of them. */
  guided?: number;
}

/** Puts the player into a furnished guild whose other members give nothing by themselves. */
export function joinsFurnished(
  game: RunningGame,
  { pieces, placed, vouchers, raised, isFull, guided = 511, ...visit }: Stay = {},
) {
  const { server, uid } = game;
  const guild = joinsGuild(game, { job: 'chief', ...visit });
  for (const member of guild.members)
    if (member.uid !== uid) server.town.script({ uid: member.uid, habits: { gives: 0 } });
  furnishGuild(server, uid, { pieces, placed, vouchers, raised, isFull });
  server.store.table<number>('guildGuides').set(uid, guided);
  return guild;
}

export async function entersFurnished(game: RunningGame, stay?: Stay) {
  const guild = joinsFurnished(game, stay);
  await entersLobby(game);
  return guild;
}

export async function opensEditor({ taps, sees }: RunningGame): Promise<void> {
  await taps('星球信息');
  await taps('星球装扮');
  await sees('保存');
}

/** Another member gives coins. */
export function gives({ server }: RunningGame, userId: string, donation: number): void {
  new Boxes(server, server.homes).take(server.guilds.of(userId)!, {
    userId,
    donation,
    donateTime: server.clock.seconds,
  });
}

export const ROUTE = '/gateway/ws_planet';

/** Taps, and the connection breaks before the request or its answer gets through. Waits until the player is told. */
export async function tapsInVain(
  { server, taps }: RunningGame,
  wanted: string,
  lost: 'request' | 'answer',
): Promise<void> {
  server.failures.set({ [ROUTE]: { socket: 'drop', times: 1, ...(lost === 'request' && { way: 'up' }) } });
  await taps(wanted);
  await pass(4.9);
  server.failures.set({ [ROUTE]: { socket: 'cut', times: 1 } });
  await pass(10);
}

/** The names of the pictures in the lobby, by their positions from 1. */
export const furnitureSeen = (): string[] =>
  stage.root
    .getAllBelow(PlanetLobbyDressupPos)
    .sort((one, other) => one.id - other.id)
    .map(({ targetArray: [first] }) => (first!.active ? first : first!.parent!.find('whole')))
    .map((node) => node!.get(Sprite)?.picture?.name.split('/').at(-1) ?? '');
