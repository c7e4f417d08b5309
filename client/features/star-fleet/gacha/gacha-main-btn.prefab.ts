/*
 * Wraps the machine's entrance button as a sticker prefab of its own.
 */
import { stickerPrefab } from '#live/entrance/sticker';
import { gachaMainBtn } from './gacha-main-btn';

export default stickerPrefab(() => gachaMainBtn());
