import { pass, until } from '#engine/testing';
import { NavigateToGameTypeEvent } from '#live/game-type-base';
import type { RunningGame } from '#testing';
import { rigRally } from '../../../../server/features/rally/rigging';
import type { GameServer } from '../../../../server/server';
import type { CheerCard } from '../cheer-card';
import { MiboRallyNewManager } from '../manager/mibo-rally-new-manager';
import { rallyView } from '../rally-res';
import { MiboRallyNewMain } from './screen/mibo-rally-new-main';

type Seated = { server: GameServer; uid: string };

const rally = MiboRallyNewManager.instance;

/** The options of a game whose player knows the rally, among residents who do nothing by themselves. */
export const rallyPlayer = { with: ['rally-player', 'rally-still'] };

/** The server's rally, with the player's guild mates and rivals. */
export function rigOf({ server, uid }: Seated) {
  const rig = rigRally(server);
  return { rig, ...rig.residentsAround(uid) };
}

/** Opens the rally, as the entrance or a card does, and waits for its first ground. */
export async function entersRally(game: RunningGame, card?: CheerCard): Promise<MiboRallyNewMain> {
  rally.clear();
  NavigateToGameTypeEvent.emit(rallyView, card);
  await until(() => rally.currentDomains !== undefined);
  await pass(1.5);
  return game.shown(MiboRallyNewMain);
}

/** Goes to a player's ground, as the list of the room does. */
export async function visits(game: RunningGame, uid: string): Promise<void> {
  const fid = rigRally(game.server).fidOf(uid);
  rally.event.changeDomainsScene.emit(fid);
  await until(() => rally.currentDomains?.owner?.fid === fid);
  await pass(0.5);
}

/** The card with which a guild mate asks for a cheer at home. */
export function cardOfMate(game: Seated): CheerCard {
  const { rig, mates } = rigOf(game);
  const mate = mates[0]!;
  rig.lay(mate, 1, 2, { currPoint: 0 });
  rig.pull(mate, mate, 1, 2);
  const { roomId } = rig.rally.enter(mate)!;
  const fid = rig.fidOf(mate);
  return { forWhom: fid, whoseGround: fid, whichTrack: '1', trackSerialId: rig.track(mate, 1).serialId, roomId };
}

export const rallyNewcomer = { with: ['rally-newcomer', 'rally-still'] };

/** Taps where the guide's hand points, `steps` times. */
export async function followsGuide({ taps }: RunningGame, steps: number): Promise<void> {
  for (let step = 0; step < steps; step++) await taps('guide-btn');
}
