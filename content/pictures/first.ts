import { kitOf } from '../kit';
import { bank } from './load';

/** What the first screen and the hall take of the kit, and what is as wide as the screen. It comes before the first picture. */
export const pictures = { ...kitOf(true), 'load/bank': bank };
