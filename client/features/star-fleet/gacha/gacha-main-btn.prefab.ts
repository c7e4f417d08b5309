import { prefab } from '#engine';
import { gachaMainBtn } from './gacha-main-btn';

export default prefab(() => gachaMainBtn(), 'act');
