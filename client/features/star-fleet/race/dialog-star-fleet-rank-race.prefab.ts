/*
 * Builds the node tree of the race and puts the components that run it on the root, handing each
 * the nodes it works on. Course, ships and rewards lie in a container inside the track, while
 * bars, speed lines and the start figure hang on the root, so they neither scroll nor grow with
 * the ships.
 */
import { Node, prefab } from '#engine';
import { RaceShell } from '#live/guild-race/race-shell';
import { RaceTrack } from '#live/guild-race/race-track';
import { BetweenCovers } from '#ui/screen/between-covers';
import { Hall } from '../../hall/hall.api';
import { rewardBar } from '../rewards/reward-bar';
import { course, HEIGHT, PERIOD, space, speedLines } from './course';
import { StarFleetDetailZoom } from './detail-zoom';
import { DialogStarFleetRankRace } from './dialog-star-fleet-rank-race';
import { StarFleetRankFleetDataComp } from './fleet-data-comp';
import { figure, soundPath } from './parts';
import { raceBars } from './race-bars';

const EVERYWHERE = { width: 2000, height: 2000 };

export default prefab(
  () => {
    const node = new Node({ name: 'star-fleet-race', ...EVERYWHERE });
    const layers = space(node).map((layer, index) => ({ node: layer, depth: index + 1 }));
    const track = node.addChild(new Node('track'));
    // The camera moves the track and the zoom scales this inner node, so the two don't write to
    // the same position.
    const scalableContainer = track.addChild(new Node('scalable'));
    const parts = {
      course: course(scalableContainer),
      boatsContainer: scalableContainer.addChild(new Node('fleets')),
      rewardComp: rewardBar(scalableContainer, { y: -470 }),
      speedLineEffect: speedLines(node),
      startEffectSpine: figure(node, 'start', { y: 100, active: false }),
      bars: raceBars(node),
    };
    // Inactive until the zoom switches it on. A touch on it then leads back out of the crew's
    // view.
    const hideDetailMask = node.addChild(new Node({ name: 'detail-mask', ...EVERYWHERE, active: false }));
    // A ship's length includes its flame. This puts the hull in the middle, and it fits the narrowest screen.
    const fleetDetailContainer = node.addChild(new Node({ name: 'detail', x: -48, scale: 0.94 }));
    node.add(BetweenCovers, { height: HEIGHT });
    const camera = node.add(RaceTrack, { track, layers, period: PERIOD });
    return node.add(DialogStarFleetRankRace, {
      ...parts,
      camera,
      shell: node.add(RaceShell, { hall: Hall, music: soundPath('bgm') }),
      zoom: node.add(StarFleetDetailZoom, { camera, scalableContainer, fleetDetailContainer, hideDetailMask }),
      fleetDataComp: node.add(StarFleetRankFleetDataComp),
    }).node;
  },
  'fleet-race',
  'guild-race',
  'act',
);
