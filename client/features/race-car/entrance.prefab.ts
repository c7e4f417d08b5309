/*
 * Defines the race's entrance sticker, without a red-dot key.
 */
import { entrancePrefab } from '#live/entrance/sticker';

export default entrancePrefab(
  { name: '拉力赛', picture: 'race-car/image/entrance', paint: 'sun' },
  'race-car-entrance',
);
