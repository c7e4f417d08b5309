/*
 * Shows the tip with the mibo rising, since the saucer's arrival takes 2.3 seconds, and the tip
 * for a removed member.
 */
import { ResConfig } from '#core/res-config';
import { scene } from '#testing';
import { EPlanetTipType } from '../planet.api';

export default {
  'beamed-up': scene({ after: 3.2 }, ({ open }) => open(ResConfig.planetTipPop)),
  removed: scene(({ open }) => open(ResConfig.planetTipPop, { tipType: EPlanetTipType.beKicked })),
};
