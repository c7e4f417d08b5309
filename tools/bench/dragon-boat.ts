import { getUserData } from '#core/save/save';
import { assets, clock, Node, Prefab, stage } from '#engine';
import { GetDragonBoatRoomInfoAck } from '#messages/dragon-boat-race';
import { registerHeadImgLoader } from '#ui/atlas/register-head-image';
import { Costume } from '../../client/features/costume/costume.api';
import { costume } from '../../client/features/costume/costume.feature';
import { DragonBoatDataMgr } from '../../client/features/dragon-boat/dragon-boat-data-mgr';
import view from '../../client/features/dragon-boat/race/carriage-race.prefab';
import { DragonBoatRace } from '../../client/features/dragon-boat/race/dragon-boat-race';
import { DragonBoatRaceData } from '../../client/features/dragon-boat/room/race-data';
import { faceOf } from './lists';
import type { Count } from './rows';

/** Three full trains at the start. No two rowers have the same costume or face. */
async function lineUp(): Promise<DragonBoatRace> {
  await assets.open('content/resources.json');
  registerHeadImgLoader();
  costume.start?.();
  await Costume.manager!.loadSkinCfg();
  getUserData().userID = '1';
  const user = (number: number) => ({ UserId: `${number}`, Skin: 10 + number, Score: 5200, Avatar: faceOf(number) });
  const teams = [0, 1, 2].map((TeamId) => ({
    TeamId,
    PlanetName: '星光茶园',
    Users: Array.from({ length: 20 }, (_, seat) => user(1 + 20 * TeamId + seat)),
  }));
  DragonBoatDataMgr.instance.reqDragonRoomInfo = async () => new GetDragonBoatRoomInfoAck({ teams });
  new DragonBoatRaceData().removeBoatsRecordData();
  assets.prefabs['bench/race'] = async () => ({ default: view });
  const root = stage.root.addChild((await assets.load('bench/race', Prefab)).instantiate());
  root.setPosition(375, 667);
  const race = root.get(DragonBoatRace)!;
  void race.init();
  while (race.getMatchState() !== 'match') {
    const isLoading = race.boats.some((boat) => boat.getPlayerArr().some((rower) => !rower.isLoadSpineFinish));
    await new Promise((done) => setTimeout(done, 20));
    if (!isLoading) clock.step(0.2);
  }
  return race;
}

/** In the second turn, while points fly. */
export const drawCrews: Count = async (batchesOf) => {
  await lineUp();
  for (let frame = 0; frame < 80; frame++) clock.step(0.05);
  return batchesOf(() => clock.step());
};

export const nodesOfRegatta: Count = async () => {
  const race = await lineUp();
  // What is drawn has a running number, which tells a new node from one that waited in its pool.
  const newest = new Node().display.uid;
  const made = new Set<Node>();
  while (race.getMatchState() === 'match') {
    clock.step(0.1);
    race.node.walk((node) => node.display.uid > newest && made.add(node));
  }
  return made.size;
};
