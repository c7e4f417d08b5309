import { activities } from './features/activities';
import { ads } from './features/ads';
import { blocks } from './features/blocks';
import { costumes } from './features/costumes';
import { dailyStatus } from './features/daily-status';
import { days } from './features/days';
import { events } from './features/events';
import { gateway } from './features/gateway';
import { items } from './features/items';
import { login } from './features/login';
import { maps } from './features/maps';
import { markers } from './features/markers';
import { planet } from './features/planet';
import { platform } from './features/platform';
import { rankings } from './features/rankings';
import { redDots } from './features/red-dots';
import { results } from './features/results';
import { settings } from './features/settings';
import { shares } from './features/shares';
import { state } from './features/state';
import { serverSwitches } from './features/switches';
import type { Feature } from './frame/feature';

/** Everything the server can do. */
export const features: readonly Feature[] = [
  activities,
  ads,
  blocks,
  costumes,
  dailyStatus,
  days,
  events,
  gateway,
  items,
  login,
  maps,
  markers,
  planet,
  platform,
  rankings,
  redDots,
  results,
  serverSwitches,
  settings,
  shares,
  state,
];
