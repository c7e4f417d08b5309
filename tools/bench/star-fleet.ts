/*
 * Brings a race of five ships to its match stage and takes two figures from it: the batches of one
 * frame, and the nodes made while that stage lasts. Both start from lineUp, which returns only
 * once the race is in that stage.
 */
import { assets, clock, Prefab, stage } from '#engine';
import { PS2C_GetSpaceshipRoomInfo_Ack as RoomAck } from '#messages/star-fleet';
import { SECOND } from '#schema/times';
import {
  DialogStarFleetRankRace,
  StarFleetRaceState,
} from '../../client/features/star-fleet/race/dialog-star-fleet-rank-race';
import view from '../../client/features/star-fleet/race/dialog-star-fleet-rank-race.prefab';
import { roomOf } from '../../client/features/star-fleet/room';
import { StarFleetRankFleetCrewItem } from '../../client/features/star-fleet/ships/crew-item';
import { fullTeams, nodesMadeWhile } from './crews';
import type { Count } from './work';

/** Five full ships at the start. */
async function lineUp(): Promise<DialogStarFleetRankRace> {
  const teams = await fullTeams(5, 300);
  assets.prefabs['bench/fleet'] = async () => ({ default: view });
  const root = stage.root.addChild((await assets.load('bench/fleet', Prefab)).instantiate());
  root.setPosition(375, 667);
  const race = root.get(DialogStarFleetRankRace)!;
  race.fleetDataComp.removeBoatsRecordData();
  race.init({ roomInfo: roomOf(new RoomAck({ teams }), 1) });
  while (race.matchState !== StarFleetRaceState.Match) {
    // Time stands still while a crew member is still loading, so the race can't run ahead of its
    // figures. The pause lets loading go on. With no crew yet, nothing counts as loading and the
    // clock moves.
    const isLoading = root.getAllBelow(StarFleetRankFleetCrewItem).some((member) => !member.isLoadSpineFinish);
    await new Promise((done) => setTimeout(done, 0.02 * SECOND));
    if (!isLoading) clock.step(0.2);
  }
  return race;
}

/** Counts batches in the race's second stage, while points fly. */
export const drawShips: Count = async (batchesOf) => {
  await lineUp();
  // Eighty steps of 0.05 move the race on by 4 before the one frame that is counted.
  for (let frame = 0; frame < 80; frame++) clock.step(0.05);
  return batchesOf(() => clock.step());
};

export const nodesOfFlight: Count = async () => {
  const race = await lineUp();
  return nodesMadeWhile(race.node, () => race.matchState === StarFleetRaceState.Match);
};
