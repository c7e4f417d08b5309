import { allOf } from '../../services/feature';
import { activities } from './activities';
import { feed } from './feed';
import { rankings } from './rankings';
import { redeem } from './redeem';
import { square } from './square';

/** What the hall shows of the others and of the days to come. */
export const hall = allOf(activities, feed, rankings, redeem, square);
