import { kitOf } from '../kit';
import { bank } from './load';

/** The parts of the kit that the first screen and the hall need, and the meadow's edge. The game loads them first. */
export const pictures = { ...kitOf(true), 'load/bank': bank };
