import { TEvent } from '#core/events/t-event';
import type { Reward } from '#ui/reward/keepers';

/** The lucky wheel has closed. `prizes` has the prize of each turn since it was opened. */
export const onSlotExitEvent = new TEvent<[prizes: readonly Reward[]]>();
