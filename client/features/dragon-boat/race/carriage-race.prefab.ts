/*
 * Gives the shared race its carriage theme, with the vehicle and the look of the lagoon. The class
 * must extend DragonBoatRace, since the race dialog looks the component up by that type.
 */
import { prefab } from '#engine';
import { carriage } from '../boat/carriage';
import { DragonBoatRace } from './dragon-boat-race';
import { type RaceLook, raceView } from './race-view';

/** The race of the trains through the lagoon. */
class DragonBoatRaceCarriage extends DragonBoatRace {
  protected readonly addVehicle = carriage;
}

const lagoon: RaceLook = {
  music: 'bgmHalloween',
  ground: 'water',
  strips: [
    ['leaves', 332],
    ['wave', 122],
    ['wave', -174],
    ['wave', -423],
    ['leaves', -500],
    ['wave', -620],
    ['leaves', -730],
  ],
};

export default prefab(() => raceView(DragonBoatRaceCarriage, lagoon), 'dragon-boat', 'guild-race');
