/*
 * Makes the wheel's entrance from the shared figure sticker, captioned 幸运转盘.
 */
import { figureEntrancePrefab } from '#live/entrance/figure-sticker';

export default figureEntrancePrefab({ name: '幸运转盘', paint: 'coral' }, 'planet-wheel/sign', 'idle');
