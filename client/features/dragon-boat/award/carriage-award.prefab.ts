/*
 * Builds the award dialog in its water theme: `mount` puts a running horse, the player's figure
 * and an oar on the vehicle node and returns the figure, while the guild page uses
 * `guildCarriage`.
 */
import { prefab } from '#engine';
import { miboFigure } from '#ui/mascot/figure';
import { guildCarriage } from '../boat/guild-boats';
import { figure } from '../figure';
import { awardAtlases, awardView } from './award-view';
import type { Mount } from './self-panel';

/** The player rides one of the horses. */
const mount: Mount = (vehicle) => {
  figure(vehicle, 'horse', { scale: 2 }, 'Run1');
  const mibo = miboFigure(vehicle, { x: -40, y: 116, scale: 0.44 });
  figure(vehicle, 'oar', { x: -64, y: 116, scale: 0.8 }, '5Rowing1');
  return mibo;
};

export default prefab(
  () => awardView({ ground: 'water', strip: 'leaves', mount, guildBoat: guildCarriage }),
  ...awardAtlases,
);
