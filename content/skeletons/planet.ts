import { type Skeleton, skeletonStep } from '../build/skeleton';
import { planetChest } from '../toys/planet-chest';
import { planetUpgrade } from '../toys/planet-upgrade';
import { ufo } from '../toys/ufo';

/** The daily game's saucer without its beam. The guild's screens draw a beam that is as long as the mibo's way. */
const saucer: Skeleton = {
  ...ufo,
  path: 'planet/ufo',
  skins: ufo.skins.map((skin) => ({ ...skin, parts: skin.parts.filter(({ slot }) => slot !== 'beam') })),
};

export const steps = [planetChest, planetUpgrade, saucer].map(skeletonStep);
