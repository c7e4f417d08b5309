/** A row of `gd_skip_game_data`: which game an activity is linked with. */
export interface LinkedGame {
  id: number;
  activityTemplateId: number;
  gameId: number;
  /** The game's name. */
  desc: string;
}

/** A row of `gd_skip_award_data`. Its lists have one entry for each step. */
export interface LinkageMissionCfg {
  id: number;
  missionId: number;
  gameId: number;
  missionType: number;
  /** "{param}" stands for the target. */
  desc: string;
  order: number;
  active: number[];
  params: number[];
  dropId: number[];
}

/** How many days a run of the linked game or of the delivery partner can be played. */
export const LINKAGE_DAYS = 14;

/** The costume on the ladder's last step. */
export const STAR_PICKER = 2864;

/** The drops of the ladder's steps. One that holds several things is shown by the item picture of its own number. */
export const ladderDrops = { plain: 8700, fifth: 41005, last: 8702 } as const;
