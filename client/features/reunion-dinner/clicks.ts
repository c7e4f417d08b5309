import { reportTACommon } from '#core/analytics/analytics';

/** What players do at the dinner, for analytics. */
export enum Click {
  Entrance = 1,
  Live,
  Share,
  Play,
  Draw,
}

export const reportClick = (action: Click, more?: { desc: string }): void =>
  reportTACommon('scratchcard_click', { action, ...more });
