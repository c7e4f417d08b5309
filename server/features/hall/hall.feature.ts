import { allOf } from '../../services/feature';
import { activities } from './activities';
import { feed } from './feed';
import { rankings } from './rankings';
import { redeem } from './redeem';
import { square } from './square';

/** What the hall shows of other players and of the activities. */
export const hall = allOf(activities, feed, rankings, redeem, square);
