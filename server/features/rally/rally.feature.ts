import type { Feature } from '../../services/feature';
import { arriving } from './arriving';
import { lists } from './lists';
import { playing } from './playing';
import { Rally } from './rally';
import { rigging } from './rigging';

/** The rally: four guilds pull ingots off each other's grounds. */
export const rally: Feature = (services) => {
  const parts = new Rally(services);
  services.switches.add({ mibo_rally_open: true, farm_shop_open: true });
  for (const serve of [arriving, playing, lists, rigging]) serve(services, parts);
};
