/*
 * Makes the map's grove, gift, jewelry and airplane into build steps, in that order.
 */
import { skeletonStep } from '../build/skeleton';
import { airplane } from '../world/map/airplane';
import { gift } from '../world/map/gift';
import { grove } from '../world/map/grove';
import { jewelry } from '../world/map/jewelry';

export const steps = [grove, gift, jewelry, airplane].map(skeletonStep);
