/*
 * Builds the entrance button; `dot` must match the path that `AnnualSummaryDataMgr` sets.
 */
import { entrancePrefab } from '#live/entrance/sticker';

export default entrancePrefab(
  { name: '年度总结', picture: 'summary-entrance/book', paint: 'sun', dot: 'game,annualSummary' },
  'summary-entrance',
);
