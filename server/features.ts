import { activities } from './features/hall/activities';
import { ads } from './features/ads/ads.feature';
import { blocks } from './features/block/block.feature';
import { costumes } from './features/costume/costume.feature';
import { dailyStatus } from './features/startup/daily-status';
import { days } from './features/startup/days';
import { events } from './features/startup/events';
import { gateway } from './features/startup/gateway';
import { items } from './services/items';
import { login } from './features/startup/login';
import { maps } from './features/match/maps';
import { markers } from './features/startup/markers';
import { planet } from './features/planet/planet.feature';
import { platform } from './features/promotion/promotion.feature';
import { rankings } from './features/hall/rankings';
import { redDots } from './features/startup/red-dots';
import { results } from './features/match/results';
import { settings } from './features/startup/settings';
import { shares } from './features/match/shares';
import { state } from './features/startup/state';
import { serverSwitches } from './features/startup/switches';
import type { Feature } from './services/feature';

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
