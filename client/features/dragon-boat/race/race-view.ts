import { Align, assets, Node, type NodeFields } from '#engine';
import { RaceShell } from '#live/guild-race/race-shell';
import { RaceTrack } from '#live/guild-race/race-track';
import { picture } from '#ui/kit';
import { Hall } from '../../hall/hall.api';
import { soundPath } from '../dialogs';
import { figure } from '../figure';
import type { DragonBoatRace } from './dragon-boat-race';
import { DragonBoatRaceFlyRewardManager } from './fly-reward';
import { raceControls } from './race-controls';
import { RaceSettlement } from './race-settlement';
import { DragonBoatRaceFloatManager, DragonBoatRaceWave, HORIZON, strip, sunset } from './scenery';

export interface RaceLook {
  music: string;
  ground: string;
  /** Pictures that run along the track, each with its y. */
  strips: readonly (readonly [name: string, y: number])[];
  /** The `zIndex` of the start line and the end line on the track. Without it they lie beneath the vehicles. */
  linesOrder?: number;
  fadesMarkers?: boolean;
}

const READY_X = 300;
/** The start line is drawn this far ahead of its place, so that it is before the horses' noses. */
const BEYOND = 130;
/** The `zIndex` above everything else on the track. */
const BEFORE_ALL = 10_000;
const LINES_TOP = HORIZON - 30;

/** The whole view of a race in one theme. */
export function raceView(Theme: new () => DragonBoatRace, look: RaceLook): Node {
  const node = new Node({ name: 'dragon-boat-race', width: 2000, height: 2000 });
  const layers = sunset(node, look.ground).map((layer, index) => ({ node: layer, depth: index ? index + 1 : 5 }));
  const track = node.addChild(new Node('track'));
  const wavesArray = look.strips.map(([name, y], index) =>
    strip(track, name, { x: -1400 - ((index * 290) % 750), y, width: 4000 }),
  );
  const crowd = strip(track, 'crowd', { x: -1400, width: 4000, zIndex: BEFORE_ALL });
  crowd.add(Align, { to: 'screen', bottom: -16 });
  const part = (parent: Node, name: string, fields: NodeFields) =>
    picture(parent, `dragon-boat/${name}`, { name, ...fields }).node;

  const zIndex = look.linesOrder ?? 0;
  const readyLine = track.addChild(new Node({ name: 'ready-line', x: READY_X, zIndex, active: false }));
  part(readyLine, 'buoys', { x: BEYOND, y: LINES_TOP, anchorY: 1 });
  part(track.addChild(new Node({ name: 'ready-flag', x: READY_X, zIndex })), 'start-flag', {
    x: BEYOND,
    y: LINES_TOP + 56,
  });
  const endLineNode = part(track, 'tape', { y: LINES_TOP, anchorY: 1, zIndex });
  const endFragNode = part(track, 'end-flag', { y: LINES_TOP + 56, zIndex });
  const floatItemSFArr = [0, 1, 2].map((index) => assets.picture(`dragon-boat/float-${index}`));
  const floatMgr = track.addChild(new Node('floats')).add(DragonBoatRaceFloatManager, { floatItemSFArr });

  const startEffectSpine = figure(node, 'start', { active: false });
  const { controls, rewardNode } = raceControls(node);
  const flights = node.addChild(new Node({ name: 'reward-fly', active: false }));
  const rewardFlyMgr = flights.add(DragonBoatRaceFlyRewardManager, { targetNode: rewardNode });
  const settlement = node.add(RaceSettlement, { rewardFlyMgr, fadesMarkers: look.fadesMarkers ?? false });
  settlement.scene = node.add(Theme, {
    shell: node.add(RaceShell, { hall: Hall, music: soundPath(look.music) }),
    camera: node.add(RaceTrack, { track, layers }),
    waveComp: node.add(DragonBoatRaceWave, { boatContainerNode: track, wavesArray, crowd }),
    controls,
    settlement,
    floatMgr,
    readyLine,
    endLineNode,
    endFragNode,
    startEffectSpine,
  });
  return node;
}
