export { leftBehind } from './left-behind';
export { holdNextAnswer, holdNextRequest, loseAnswers } from './line-trouble';
export { playing } from './playing';
export { type GameOptions, type RunningGame, startGame } from './running-game';
export { scene } from './scene';
export { watchLimits } from './time-limits';
