import { allOf } from '../../services/feature';
import { gameCircle } from './game-circle';
import { hostGifts } from './host-gifts';
import { wall } from './wall';

/** What players get for doing something at their host, and the games that we recommend. */
export const promotion = allOf(hostGifts, gameCircle, wall);
