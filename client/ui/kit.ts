/**
 * The looks of everything that screens are made of, in the sizes and colours of `theme.ts`.
 *
 * Each function adds a part to its parent and gives it back: a view (`text`, `picture`), the node that other parts go
 * into (`panel`, `row`), or a record with `node` and the parts inside. What a part does is up to the caller.
 */
export * from './kit/backdrop';
export * from './kit/button';
export * from './kit/control';
export * from './kit/mark';
export * from './kit/panel';
export * from './kit/picture';
export * from './kit/text';
