import { type Skeleton, skeletonStep } from '../build/skeleton';
import { planetChest } from '../toys/planet-chest';
import { planetUpgrade } from '../toys/planet-upgrade';
import { ufo } from '../toys/ufo';

/** The board game's saucer without its beam: who fetches a mibo with it draws a beam as long as the way. */
const saucer: Skeleton = {
  ...ufo,
  path: 'planet/ufo',
  skins: ufo.skins.map((skin) => ({ ...skin, parts: skin.parts.filter(({ slot }) => slot !== 'beam') })),
};

export const steps = [planetChest, planetUpgrade, saucer].map(skeletonStep);
