/*
 * Defines the store's entrance as a figure sticker with a dot.
 */
import { figureEntrancePrefab } from '#live/entrance/figure-sticker';

export default figureEntrancePrefab({ name: '商店', paint: 'sun', dot: 'game,shop' }, 'shop/signs', '50Shop');
