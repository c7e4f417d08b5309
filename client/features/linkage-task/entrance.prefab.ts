/*
 * Builds the sticker that leads to the ladder and wears its dot.
 */
import { entrancePrefab } from '#live/entrance/sticker';

export default entrancePrefab(
  { name: '挑战任务', picture: 'linkage/entrance', dot: 'game,linkageTask' },
  'linkage-entrance',
);
