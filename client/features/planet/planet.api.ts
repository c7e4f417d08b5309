import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';

/** The guilds, which players know as little planets. */
export const Planet = new Feature<PlanetManager>();

export interface PlanetManager {
  /** Whether the server lets anybody in. */
  readonly planetOpenStatus: boolean;
  readonly inPlanet: boolean;
  /** Of the player's guild; empty without one. */
  readonly planetId: string;
  /** Reads the tables. */
  loadCfg(): Promise<void>;
  /** Asks whether the player is in a guild. */
  reqPlanetStatus(): Promise<unknown>;
  /** Offers guilds to a player who has none. */
  openJoinPop(options?: PlanetJoinPopOptions): void;
}

/** The hall leads the player into their guild, or offers one. */
export const MainPlanetClickEvent = new TEvent<[options?: PlanetJoinPopOptions]>();

/** Why a player is told of guilds. */
export enum EPlanetTipType {
  normal = 0,
  beKicked = 1,
  activity = 2,
  /** In the words of `diyParam`. */
  diy = 3,
}

export interface PlanetJoinPopOptions {
  /** Who leads there, such as "card_gain". */
  from?: string;
  isForce?: boolean;
  tipType?: EPlanetTipType;
  isQuickJoin?: boolean;
  diyParam?: { title: string; btn: string; tip: string };
  joinCb?: () => void;
  closeCb?: () => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    /** An invitation has the id of its mail. */
    offerPlanetInvite: { info: { OfferId: string } };
  }
}
