import '#engine/machine/mini-game/shims';
import { getEnvConfig } from '#core/environment/data-env';
import { assets, Letters, report } from '#engine';
import { MiniGameMachine, type PackageSettings } from '#engine/machine/mini-game/mini-game';
import { QuickGameMachine } from '#engine/machine/mini-game/quick-game';
import { keepTrying } from './features/startup/keep-trying';
import { play } from './main';

/** Starts the game in a host's package. The `game.js` that `npm run hosts` writes calls it. */
export function start(settings: PackageSettings): void {
  const Kind = settings.host === 'huawei' || settings.host === 'oppo' ? QuickGameMachine : MiniGameMachine;
  const machine = new Kind(settings, () => `${getEnvConfig().cfgHost}plain/`);
  play(machine, { renderer: 'webgl1' })
    // A package has only the letters of the first screen. Until the others are here, the device's own stand in.
    .then(() => keepTrying(() => assets.load('letters/game', Letters)))
    .catch(report);
}
