/*
 * Builds the small entrance to the album from the shared figure sticker.
 */
import { figureEntrancePrefab } from '#live/entrance/figure-sticker';

const look = { name: '咪波卡册', paint: 'sun', dot: 'game,cardActivity' } as const;

export default figureEntrancePrefab(look, 'card/spine/card_btn_s', '58Card_S');
