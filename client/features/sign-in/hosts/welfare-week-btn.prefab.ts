import { entrancePrefab } from '#live/entrance/sticker';

export default entrancePrefab(
  { name: '福利周', picture: 'sign-in-entrances/week', paint: 'mint' },
  'sign-in-entrances',
);
