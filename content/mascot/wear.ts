/** All that a mibo can wear, by kind. `wear/tailor.ts` has what these things are cut and sewn with. */
export * from './wear/backs';
export * from './wear/clothes';
export * from './wear/collars';
export * from './wear/faces';
export * from './wear/food';
export * from './wear/hair';
export * from './wear/hats';
export * from './wear/headgear';
export * from './wear/held';
export * from './wear/hoods';
export * from './wear/rides';
export * from './wear/seats';
export * from './wear/suits';
export type { Wear } from './wear/tailor';
export * from './wear/things';
