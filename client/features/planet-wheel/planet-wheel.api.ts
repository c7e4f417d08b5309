import { TEvent } from '#core/events/t-event';
import type { Reward } from '#ui/reward/keepers';

/** The lucky wheel has closed. With the prize of each turn that was shown while it was open. */
export const onSlotExitEvent = new TEvent<[prizes: readonly Reward[]]>();
