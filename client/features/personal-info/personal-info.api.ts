import { Feature } from '#core/feature';

/** The cards on which players show who they are. */
export const PersonalInfo = new Feature<PersonalInfoManager>();

export interface PersonalInfoManager {
  /** The player's own card; with `force` a fresh one. Nothing when it can't be had. */
  reqSelfInfo(force?: boolean): Promise<{ fid: string; ad_code: string; win_count: number } | undefined>;
  /** Opens a player's card; with `force` also while the server keeps cards closed. */
  showInfo(who: { fid: string } | { uid: number }, force?: boolean, independentQueue?: string): void;
}

declare module '#core/res-config' {
  interface Dialogs {
    dialogPrivacy: NoData;
  }
}
