/** What helps or happens on a board. The operation log holds them negated, as the server knows them. */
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
  /** For the UFO first the number of draws it made, then in an entry each the `cardId` of every block it joined. */
  readonly color: number;
}
