import { pictures } from '../pictures/people/head';
import type { Source } from '../source';

/** The face of players who show no picture of themselves. */
export const images: Source['images'] = { 'images/rank_icon_default.png': pictures['head/rank_icon_default']! };
