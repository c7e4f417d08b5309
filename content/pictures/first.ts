import { kitOf } from '../kit';

/** What the first screen and the hall take of the kit. It comes before the first picture. */
export const pictures = kitOf(true);
