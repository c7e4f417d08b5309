import type { ResStruct } from '../res-config';
import { TEvent } from './t-event';

/** Events between the floors and the features. Those between features live in their `.api.ts`. */

export const OnDialogCloseEvent = new TEvent<[res: ResStruct, independentQueue: string]>();

/** The player's number is known. It is shown beside the version. */
export const UpdateVersionEvent = new TEvent<[serialNumber: string]>();

/** A reward came as a mail. The list of mails is loaded anew after `delay` seconds. */
export const RefreshMailList = new TEvent<[delay: number]>();

/** The hall's side menu shall close: one of its entries was chosen. */
export const HideMenuEvent = new TEvent();

/** The stack-card game, which has a list of pieces, begins its own music. */
export const StackCardPlayBgmEvent = new TEvent();

/** A new day has begun for the player. */
export const OnDayPassedEvent = new TEvent();

/** A game or an activity has handed out these items. The feature that they belong to shows its entrance. */
export const GetRaceRushActResItemsEvent = new TEvent<[itemIds: readonly number[]]>();

/** A theme level's counter is full: the cake gets a tier. */
export const CollectAllCakeBlock = new TEvent();
/** The server has accepted a passed theme level: the cake gets its top. */
export const CollectLastCakeBlock = new TEvent();
