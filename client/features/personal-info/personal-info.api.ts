import { Feature } from '#core/feature';

/** The cards on which players show who they are. */
export const PersonalInfo = new Feature<PersonalInfoManager>();

/** A player's card, as the server gives it. Times are in seconds. */
export interface PersonalInfo {
  uid: string;
  /** The id that other players' clients use. */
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
  /** The title that the player wears, or 0. */
  title?: number;
  has_new_title: boolean;
  win_count: number;
}

/** The player whose card is wanted. If both are given, `fid` counts. */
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
  /** The player's friend number. Empty until the hall has fetched the player's card. */
  serialNumber: string;
  getSerialNumber(): string;
  /** The player's own card. `force` fetches it again. Null if that fails. */
  reqSelfInfo(force?: boolean): Promise<PersonalInfo | null>;
  /** Anybody's card, half an hour old at the most. */
  getPersonalInfo(who: CardQuery): Promise<PersonalInfo | null>;
  /** Opens a card when its queue is free. `force` opens it even while the server keeps cards closed. */
  showInfo(who: CardQuery, force?: boolean, independentQueue?: string): void;
  /** Lets the player visit a guild. Returns false if the server doesn't show it. */
  visitPlanet(planetId: string): Promise<boolean>;
  /** Called when the visit is over. */
  resetVisitData(): void;
}

declare module '#core/res-config' {
  interface Dialogs {
    /** Only `showInfo` opens it. */
    personalPop: CardQuery;
    personalVisitPlanetPop: { visitData?: VisitData; selfInfo?: PersonalInfo };
  }
}
