import '#engine/machine/mini-game/shims';
import { getEnvConfig } from '#core/environment/data-env';
import { report, twice } from '#engine';
import { MiniGameMachine, type PackageSettings } from '#engine/machine/mini-game/mini-game';
import { QuickGameMachine } from '#engine/machine/mini-game/quick-game';
import { play } from './main';

/** Starts the game in a host's package. The `game.js` that `npm run hosts` writes calls it. */
export function start(settings: PackageSettings): void {
  const Kind = settings.host === 'huawei' || settings.host === 'oppo' ? QuickGameMachine : MiniGameMachine;
  const machine = twice(() => new Kind(settings, () => `${getEnvConfig().cfgHost}plain/`));
  play(machine, { renderer: 'webgl1' }).catch(report);
}
