/*
 * Builds the lilac entrance button of the sign-in with lanterns.
 */
import { entrancePrefab } from '#live/entrance/sticker';

export default entrancePrefab(
  { name: '回流签到', picture: 'sign-in-entrances/lantern', paint: 'lilac' },
  'sign-in-entrances',
);
