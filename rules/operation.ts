/** Props and other events on a board. The operation log has them with a minus, as the server expects. */
export enum PropType {
  remove = 1,
  cancel = 2,
  random = 3,
  relive = 4,
  alienItem = 5,
  /** Three blocks vanished; no prop, but part of the log. */
  crushedEvent = 1000,
}

/** An entry of the operation log: a taken block's `cardId` and type, or a negated `PropType` twice. */
export interface Operation {
  readonly id: number;
  /** The UFO's first entry has the number of its draws, and each further one the `cardId` of a block that it joined. */
  readonly color: number;
}
