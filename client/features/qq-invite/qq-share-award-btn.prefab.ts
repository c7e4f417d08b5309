/*
 * Defines an entrance sticker whose red dot is keyed `game,invite`, the count that `ShareAwardPop`
 * sets to 0 when no stage is left.
 */
import { entrancePrefab } from '#live/entrance/sticker';

export default entrancePrefab(
  { name: '呼朋唤友', picture: 'host-entrances/car', paint: 'mint', dot: 'game,invite' },
  'host-entrances',
);
