import { assets, type Picture } from '#engine';

export const image = (name: string): string => `mibo-rally/image/${name}`;

export const INGOT_ICON = image('ingot');
export const MUSHROOM_ICON = image('mushroom');

const numbered = (name: string, length: number): Picture[] =>
  Array.from({ length }, (_, index) => assets.picture(image(`${name}-${index + 1}`)));

/** The items as they lie, from id 1 on. The atlas `rally-parts` has all of these pictures. */
export const smallItems = (): Picture[] => numbered('item-small', 6);
/** The items while they are pulled, from id 1 on. */
export const bigItems = (): Picture[] => numbered('item-big', 6);
/** The frames for the player's own face, a guild mate's and anybody else's. */
export const headGrounds = (): Picture[] => numbered('head-ground', 3);
