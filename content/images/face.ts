import { pictures } from '../pictures/people/head';
import type { Source } from '../source';

/** For players who show no picture of themselves. */
export const images: Source['images'] = { 'images/rank_icon_default.png': pictures['head/rank_icon_default']! };
