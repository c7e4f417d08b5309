/*
 * Gives the shared race its car theme: the vehicle, the engine's sound and the look of the road.
 * The class adds only what differs, and raceView builds the nodes around it.
 */
import { prefab } from '#engine';
import { playWith } from '#live/guild-race/race-shell';
import { car } from '../boat/car';
import { soundPath } from '../dialogs';
import { DragonBoatRace } from './dragon-boat-race';
import { type RaceLook, raceView } from './race-view';

/** The race of the apple cars along a road. */
class DragonBoatRaceCar extends DragonBoatRace {
  protected readonly addVehicle = car;

  protected override enter(): void {
    super.enter();
    void playWith(this, soundPath('engine'), true);
  }
}

/**
 * Unlike the lagoon, the road sets linesOrder and fadesMarkers.
 */
const road: RaceLook = {
  music: 'bgmRed',
  ground: 'road',
  strips: [
    ['verge', 372],
    ['lane', 110],
    ['lane', -186],
    ['lane', -436],
    ['verge', -520],
    ['verge', -740],
  ],
  linesOrder: 9999,
  fadesMarkers: true,
};

export default prefab(() => raceView(DragonBoatRaceCar, road), 'dragon-boat', 'guild-race');
