/*
 * Builds the award dialog in its road theme: `mount` puts the player's figure and a slightly
 * shrunken car on the vehicle node and returns the figure, while the guild page uses `guildCar`.
 */
import { prefab } from '#engine';
import { miboFigure } from '#ui/mascot/figure';
import { carParts, layCar } from '../boat/boat-body';
import { guildCar } from '../boat/guild-boats';
import { awardAtlases, awardView } from './award-view';
import type { Mount } from './self-panel';

/** The player has a car to themselves. */
const mount: Mount = (vehicle) => {
  const mibo = miboFigure(vehicle, { x: -22, y: 70, scale: 0.46 });
  const parts = carParts(vehicle);
  layCar(parts, 1, true);
  parts.body.node.scale = 0.85;
  return mibo;
};

export default prefab(() => awardView({ ground: 'road', strip: 'lane', mount, guildBoat: guildCar }), ...awardAtlases);
