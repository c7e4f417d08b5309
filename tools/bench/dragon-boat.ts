/*
 * Plays a race between full crews, to count the batches of one frame and the nodes that a whole
 * match makes. Both counts start from the same line-up, which gives the race made-up teams in
 * place of a room request and returns once the match has begun. From there one count steps a fixed
 * stretch, and the other runs until the match is over.
 */
import { assets, clock, Prefab, stage } from '#engine';
import { GetDragonBoatRoomInfoAck } from '#messages/dragon-boat-race';
import { SECOND } from '#schema/times';
import { DragonBoatDataMgr } from '../../client/features/dragon-boat/dragon-boat-data-mgr';
import view from '../../client/features/dragon-boat/race/carriage-race.prefab';
import { DragonBoatRace } from '../../client/features/dragon-boat/race/dragon-boat-race';
import { DragonBoatRaceData } from '../../client/features/dragon-boat/room/race-data';
import { fullTeams, nodesMadeWhile } from './crews';
import type { Count } from './work';

/** Three full trains at the start. No two rowers have the same costume or face. */
async function lineUp(): Promise<DragonBoatRace> {
  const teams = await fullTeams(3, 5200);
  DragonBoatDataMgr.instance.reqDragonRoomInfo = async () => new GetDragonBoatRoomInfoAck({ teams });
  new DragonBoatRaceData().removeBoatsRecordData();
  assets.prefabs['bench/race'] = async () => ({ default: view });
  const root = stage.root.addChild((await assets.load('bench/race', Prefab)).instantiate());
  root.setPosition(375, 667);
  const race = root.get(DragonBoatRace)!;
  // Not awaited: the loop below moves the clock meanwhile and tells by the state when the match
  // begins.
  void race.init();
  while (race.getMatchState() !== 'match') {
    // Game time waits while a rower is still loading, but real time passes, so that the loading
    // can finish.
    const isLoading = race.boats.some((boat) => boat.getPlayerArr().some((rower) => !rower.isLoadSpineFinish));
    await new Promise((done) => setTimeout(done, 0.02 * SECOND));
    if (!isLoading) clock.step(0.2);
  }
  return race;
}

/** Counts batches in the race's second turn, while points fly. */
export const drawCrews: Count = async (batchesOf) => {
  await lineUp();
  for (let frame = 0; frame < 80; frame++) clock.step(0.05);
  return batchesOf(() => clock.step());
};

export const nodesOfRegatta: Count = async () => {
  // The nodes of the line-up don't count, as they exist before nodesMadeWhile takes its mark.
  const race = await lineUp();
  return nodesMadeWhile(race.node, () => race.getMatchState() === 'match');
};
