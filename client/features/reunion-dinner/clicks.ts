import { reportTACommon } from '#core/analytics/analytics';

/** What analytics hear of. */
export enum Click {
  Entrance = 1,
  Live,
  Share,
  Play,
  Draw,
}

export const reportClick = (action: Click, more?: { desc: string }): void =>
  reportTACommon('scratchcard_click', { action, ...more });
