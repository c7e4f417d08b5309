/*
 * Ties the garland's entrance to the red dot 'game,anniversarySignIn'.
 */
import { entrancePrefab } from '#live/entrance/sticker';

export default entrancePrefab(
  { name: '周年签到', picture: 'sign-in-entrances/cake', paint: 'mint', dot: 'game,anniversarySignIn' },
  'sign-in-entrances',
);
