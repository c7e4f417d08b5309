/*
 * Gives the hall's button for free games its name, picture and paint.
 */
import { mainBtnPrefab } from '#live/entrance/sticker';
import { MainFennixBtn } from './main-fennix-btn';

export default mainBtnPrefab(
  MainFennixBtn,
  { name: '限时免费', picture: 'fennix-entrance/sign', paint: 'mint' },
  'fennix-entrance',
);
