import type { Pictures } from '../../drawing';
import { centred } from '../../planet/pen';
import { smallSign } from '../../zodiac/paper-cut';

const RABBIT = 4;

/** What the hall shows of the zodiac. */
export const pictures: Pictures = { 'zodiac/entrance': centred(100, 100, smallSign(RABBIT)) };
