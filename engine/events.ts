import { Emitter } from './emitter';

/**
 * The events that anybody may send and hear, with their arguments. The module that an event belongs to declares it:
 * `declare module '#engine/events' { interface GlobalEvents { 'toast': [text: string] } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: it is filled from elsewhere
export interface GlobalEvents {}

export const events = new Emitter<GlobalEvents>();
