import { mainBtnPrefab } from '#live/button/button-prefabs';
import { WishingBottleMainBtn } from './wishing-bottle-main-btn';

export default mainBtnPrefab(
  WishingBottleMainBtn,
  { name: '许愿瓶', picture: 'bottle-entrance/bottle', dot: 'game,wishBottle' },
  'bottle-entrance',
);
