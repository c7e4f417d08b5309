/*
 * Builds the entrance button, whose red-dot path is the common beginning of both lists' paths.
 */
import { mainBtnPrefab } from '#live/entrance/sticker';
import { WishingBottleMainBtn } from './wishing-bottle-main-btn';

export default mainBtnPrefab(
  WishingBottleMainBtn,
  { name: '许愿瓶', picture: 'bottle-entrance/bottle', dot: 'game,wishBottle' },
  'bottle-entrance',
);
