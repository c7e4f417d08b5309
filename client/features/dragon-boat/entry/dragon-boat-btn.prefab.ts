/*
 * Builds the race's entrance button around an animated figure that plays idle.
 */
import { figureEntrancePrefab } from '#live/entrance/figure-sticker';

export default figureEntrancePrefab({ name: '骏马飞驰', paint: 'mint' }, 'dragon-boat/spine/entrance', 'idle');
