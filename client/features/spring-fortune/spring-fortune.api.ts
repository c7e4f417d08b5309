import { Feature } from '#core/feature';

/** The fortune that all players collect together in spring. */
export const SpringFortune = new Feature<{
  /** Queues the dialog that shows how far they have come. */
  triggerVirtualPop(): void;
}>();
