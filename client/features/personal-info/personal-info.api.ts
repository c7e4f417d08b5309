import { Feature } from '#core/feature';

/** The cards on which players show who they are. */
export const PersonalInfo = new Feature<PersonalInfoManager>();

/** A player's card, as the server gives it. Times are in seconds. */
export interface PersonalInfo {
  uid: string;
  /** By which other players' clients name them. */
  fid: string;
  name: string;
  avatar: string;
  skin: number;
  /** The friend number, which players tell each other. */
  serial_number: string;
  skin_num: number;
  /** Empty without a guild. */
  planet_id: string;
  planet_name: string;
  register_time: number;
  race_rank: number;
  ad_code: string;
  /** Above 0 once the player has chosen an area. */
  ad_code_expire_at?: number;
  /** 1 male, 2 female, 0 not told. */
  gender: number;
  /** The title that they wear; 0 for none. */
  title?: number;
  has_new_title: boolean;
  win_count: number;
}

/** Whose card is meant. With both, the `fid` counts. */
export interface CardQuery {
  fid?: string;
  uid?: string;
}

/** What a guest sees of a guild. */
export interface VisitData {
  baseInfo: { id: string; name: string; level: number; exp: number; joinLimit: number; skinLimitType: number };
  members: { fid: string; avatar: string; skin: number; joinTime: number }[];
  furniture: { posId: number; id: number }[];
}

export interface PersonalInfoManager {
  /** The player's friend number; empty until the hall has fetched their card. */
  serialNumber: string;
  getSerialNumber(): string;
  /** The player's own card; with `force` a fresh one. Null when it can't be had. */
  reqSelfInfo(force?: boolean): Promise<PersonalInfo | null>;
  /** Anybody's card, half an hour old at the most. */
  getPersonalInfo(who: CardQuery): Promise<PersonalInfo | null>;
  /** Opens a card when its queue is free; with `force` also while the server keeps cards closed. */
  showInfo(who: CardQuery, force?: boolean, independentQueue?: string): void;
  /** Opens the visit of a guild. False when the server doesn't show it. */
  visitPlanet(planetId: string): Promise<boolean>;
  /** The visit is over. */
  resetVisitData(): void;
}

declare module '#core/res-config' {
  interface Dialogs {
    /** Only `showInfo` opens it. */
    personalPop: CardQuery;
    personalVisitPlanetPop: { visitData?: VisitData; selfInfo?: PersonalInfo };
  }
}
