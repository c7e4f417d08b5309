import { MailType } from './mails';

/** The recruiting board, where guilds look for members and players for a guild. */
export const OFFER_PATH = '/mibo/v1/game/planet_offer';

export const PlanetOfferCfg = {
  /** How long a player waits between two posts. */
  SendHourGap: 24,
  SendSecondGap: 86_400,
  PlanetInviteId: MailType.PlanetInvite,
  /** How many posts a client keeps, and the seconds between its polls. */
  MaxInfoNum: 50,
  InUiInterval: 10,
} as const;

export enum OfferSendType {
  /** Looks for a guild. */
  other = 0,
  /** Looks for members. */
  leader = 1,
}

/** A post has no words of its own, but one of these. */
export interface OfferWordsCfg {
  id: number;
  type: OfferSendType;
  title: string;
  /** Rich text, with the places {0} and {1}. */
  desc: string;
}

/** This wording is filled with a player's wins and costumes; all others with a guild's name and requirement. */
export const OWN_RECORD_WORDS = 1;
