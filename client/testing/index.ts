export { playing } from './playing';
export type { GameOptions, RunningGame } from './running-game';
export { scene } from './scene';
export { watchLimits } from './time-limits';
