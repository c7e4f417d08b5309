import { Feature } from '#core/feature';

/** The fortune that all players collect together in spring. */
export const SpringFortune = new Feature<SpringFortuneManager>();

export interface SpringFortuneManager {
  /** Follows the event from now on, until a run has ended. */
  init(): void;
  /** Lets the display catch up when the dialogs before it have closed. */
  triggerVirtualPop(): void;
}
