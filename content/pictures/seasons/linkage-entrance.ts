import type { Pictures } from '../../drawing';
import { toyStar } from '../../linkage/parts';
import { centred } from '../../planet/pen';

/** What the hall shows of the linked game. */
export const pictures: Pictures = { 'linkage/entrance': centred(88, 88, toyStar) };
