import { assets, type Picture } from '#engine';

export const image = (name: string): string => `mibo-rally/image/${name}`;

export const INGOT_ICON = image('ingot');
export const MUSHROOM_ICON = image('mushroom');

const numbered = (name: string, length: number): Picture[] =>
  Array.from({ length }, (_, index) => assets.picture(image(`${name}-${index + 1}`)));

/** The items as they lie, by their id less one. All of these are in the atlas `rally-parts`. */
export const smallItems = (): Picture[] => numbered('item-small', 6);
/** The same while they are pulled. */
export const bigItems = (): Picture[] => numbered('item-big', 6);
/** Behind the player's own face, a guild mate's and anybody else's. */
export const headGrounds = (): Picture[] => numbered('head-ground', 3);
