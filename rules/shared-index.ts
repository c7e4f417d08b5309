// The rules and records of the match that the server confirms.
export { EBlockMetaType, EBlockMoldType } from './block';
export * from './crush/answers';
export * from './crush/levels';
export * from './crush/operate';
export * from './crush/state';
