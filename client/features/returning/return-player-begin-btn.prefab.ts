/*
 * Describes the hall button whose taps `ReturnPlayerAct` handles.
 */
import { entrancePrefab } from '#live/entrance/sticker';

export default entrancePrefab(
  { name: '回归关卡', picture: 'returning-entrance/machine', paint: 'sun' },
  'returning-entrance',
);
