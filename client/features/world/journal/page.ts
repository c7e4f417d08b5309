/*
 * Small helpers shared by the journal's pages: the room for a page, click reports, and the wording
 * of dates and costumes. They keep no state, and the texts are translated at each call.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { I18n } from '#core/text/i18n';
import type { Node, NodeFields } from '#engine';
import { redDot } from '#ui/kit';
import type { RedDotPath } from '#ui/red-dot/red-dot-tree';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { Costume } from '../../costume/costume.api';

/** The room that a tab has on the journal's paper. */
export const PAGE = { width: 620, height: 960 };

export const reportClick = (action: number): void => reportTACommon('world_click', { action });

/** Takes milliseconds. */
export function monthDay(time: number): string {
  // Months count from 0 in a Date, hence the + 1. The day is that of the device's time zone.
  const date = new Date(time);
  return I18n.instance.trans('month_day', date.getMonth() + 1, date.getDate());
}

export function newsDot(parent: Node, path: RedDotPath, fields: NodeFields): void {
  // The caller's fields come last, so they can replace the scale of 0.7.
  redDot(parent, '', { scale: 0.7, ...fields }).node.add(RedDotUi, { path });
}

/** What players call a costume. */
export const costumeName = (id: number): string =>
  I18n.instance.trans(use(Costume)?.getOnceSkinOriginalData(id).spSkin ?? '');
