import type { TitleData } from '#messages/world';
import type { Net } from '#net/socket/net';

/** The journal's tabs, from the left. */
export enum JournalTab {
  trend,
  checkIn,
  achievement,
  activity,
}

export interface WorldHelpData {
  /** Shows the pages about the journal, too. */
  isAll?: boolean;
  /** Called when the player closes the help. */
  back?: () => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    worldDynamicPop: { net?: Net; tagIndex?: JournalTab };
    /** `default` shows the spot unlocked before the server has confirmed the check-in. */
    worldDynamicDetailsPop: { id: number; default?: boolean };
    worldDynamicBindingPop: { net?: Net };
    worldGetAchievementPop: { net?: Net; info: Pick<TitleData, 'titleId' | 'reachedCount'> };
    worldHelpPop: WorldHelpData;
    worldHelpFollowPop: Pick<WorldHelpData, 'back'>;
  }
}

/** The panel of an activity, for those that have one. */
export const activityPanelPath = (activity: number) =>
  `pop-dialog/dialog-world-dynamic/dynamic-resources/${activity}/prefab/world-activity` as const;
