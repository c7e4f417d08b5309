/*
 * Drives a full road of karts without a room or a server, to count the batches of one frame and
 * the nodes that a stretch of race adds. Both counts share one set-up, which resolves only when
 * the karts are dressed and hands out the function that plays a frame. The runners share one
 * camera object, which follows the first lane.
 */
import { Atlas, assets, clock, Node, Skeleton, stage } from '#engine';
import { SECOND } from '#schema/times';
import { Costume } from '../../client/features/costume/costume.api';
import { costume } from '../../client/features/costume/costume.feature';
import { exhaust } from '../../client/features/race-car/road/exhaust';
import { kart } from '../../client/features/race-car/road/kart';
import { laneY } from '../../client/features/race-car/road/race-car-config';
import { RaceCarRunner } from '../../client/features/race-car/road/race-car-runner';
import type { Count } from './work';

const LANES = 20;

/** A full room of karts. No two drivers wear the same costume. `frame` plays one frame of their race. */
async function road() {
  await assets.open('content/resources.json');
  await assets.hold('race-car', Atlas);
  costume.start?.();
  await Costume.manager!.loadSkinCfg();
  const skins = Costume.manager!.getAllClothesData().slice(-LANES);
  const cars = stage.root.addChild(new Node({ x: 375, y: 667 }));
  const heads = cars.addChild(new Node({ active: false }));
  const camera = { distance: 0 };
  const runners = skins.map(({ id }, lane) => {
    const car = kart(cars, heads, id, lane === 0);
    return new RaceCarRunner(lane, 0, 30_000, car, laneY(lane, LANES), camera);
  });
  const isDressed = ({ enabled, data }: Skeleton) => enabled && data;
  // Twenty karts with two skeletons each make 40 to wait for. A kart that is still undressed would
  // draw too little.
  while (cars.getAllBelow(Skeleton).filter(isDressed).length < 2 * LANES)
    await new Promise((done) => setTimeout(done, 0.05 * SECOND));
  const frame = (): void => {
    // All runners move before any is placed. In a single loop the first kart would be placed by
    // the camera's distance from the frame before.
    for (const runner of runners) runner.advance(1 / 60);
    camera.distance = runners[0]!.currentDistance;
    for (const runner of runners) runner.place();
    clock.step();
  };
  frame();
  return { cars, runners, frame };
}

export const drawKarts: Count = async (batchesOf) => batchesOf((await road()).frame);

export const nodesOfRace: Count = async () => {
  const { cars, runners, frame } = await road();
  // The exhaust is added before the mark below, so nodes that it makes at once don't count, only
  // those that come while driving.
  runners[0]!.smoke = exhaust(cars);
  // PixiJS numbers what is drawn, so new nodes have higher numbers.
  const newest = new Node().display.uid;
  let made = 0;
  // 240 steps of 1/60 are four seconds of driving.
  for (let frames = 0; frames < 240; frames++) frame();
  cars.walk((node) => {
    if (node.display.uid > newest) made++;
  });
  return made;
};
