import { emoji, type Pictures } from '../../drawing';
import { rings } from '../../world/map/rings';
import { FOODS } from '../../world/map/treats';

/** The rings of titles. The game fetches them when the first of these titles comes into sight. */
export const pictures: Pictures = {
  ...Object.fromEntries(rings.map((ring, index) => [`mibo-move/ring/ring_${index}`, ring])),
  ...Object.fromEntries(FOODS.map((name, id) => [`mibo-move/hotPot/Food${id}`, emoji(name, 64)])),
};
