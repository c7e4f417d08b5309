import { Feature } from '#core/feature';
import type { GAMETYPE } from '#core/game/game-type';

/** The timeline of WeChat's game club, to which the game posts a player's wins if they want that. */
export const GameClub = new Feature<{
  /** Posts a win, asks the player first, or does neither. Resolves when the player has nothing more to answer. */
  offerPost(gameType: GAMETYPE): Promise<void>;
}>();

export enum MiboCommunityPage {
  none = '_',
  activity = 'activity',
  wxPublicAccount = 'wxPublicAccount',
  circle = 'circle',
}

declare module '#core/res-config' {
  interface Dialogs {
    miboCommunityPop: { pageType?: MiboCommunityPage };
  }
}

declare module '#ui/place' {
  interface Places {
    /** The first page of the community's board, 700 × 1080. */
    'community/activity': undefined;
  }
}
