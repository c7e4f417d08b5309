/*
 * Picks the skeleton and its animation: the farm edition comes before any date, and outside the
 * special time spans the usual runner is returned.
 */
import { isAlipayFarmOrTest } from '#core/environment/data-env';
import { getPlatform, Platform } from '#core/environment/platform-utils';
import { today } from '#core/time/date-manager';

interface Runner {
  /** A skeleton. */
  path: string;
  animation: string;
}

/** The figure that runs while the game loads. */
export function todaysRunner(): Runner {
  if (isAlipayFarmOrTest()) return { path: 'mibo/ali-farm/Loading', animation: 'Run' };
  const day = today();
  // Strings of eight digits sort like the days they name. The first day counts, the last one
  // doesn't.
  if (day >= '20250520' && day < '20250914') return { path: 'mibo/velmoor/Loading', animation: 'Run' };
  const celebrates = ![Platform.tt, Platform.vivo].includes(getPlatform());
  if (day >= '20250916' && day < '20250930' && celebrates) {
    return { path: 'mibo/anniversary/Loading2', animation: 'Run2' };
  }
  return { path: 'mibo/Loading', animation: 'Run' };
}
