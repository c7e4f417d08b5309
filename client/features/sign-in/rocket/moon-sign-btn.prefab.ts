/*
 * Builds the entrance button of the rocket sign-in from a picture.
 */
import { entrancePrefab } from '#live/entrance/sticker';

export default entrancePrefab({ name: '火箭签到', picture: 'sign-in-entrances/rocket' }, 'sign-in-entrances');
