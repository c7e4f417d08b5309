import { TEvent } from '#core/events/t-event';

export const CHEER_CARD = 'rally-cheer';

/** The query of a card that asks for a cheer. It comes from outside: any field may be missing or made up. */
export interface CheerCard {
  type?: string;
  /** When it was shared, in seconds. */
  ts?: string;
  forWhom?: string;
  photo?: string;
  whoseGround?: string;
  whichTrack?: string;
  trackSerialId?: string;
  roomId?: string;
}

/** A card is about to open the rally. */
export const CheerCardTakenEvent = new TEvent();
