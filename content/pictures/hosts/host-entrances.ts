/*
 * Turns a table of short names into emoji pictures of one size, 68.
 */
import { emoji, type Pictures } from '../../drawing';

const signs = {
  gift: 'wrapped-gift',
  bell: 'bell',
  heart: 'sparkling-heart',
  station: 'joystick',
  camera: 'movie-camera',
  megaphone: 'megaphone',
  sleep: 'sleeping-face',
  balloon: 'balloon',
  car: 'automobile',
  circle: 'speech-balloon',
  channel: 'television',
  community: 'house-with-garden',
  desktop: 'mobile-phone-with-arrow',
};

/**
 * The key becomes the picture's name and the value picks the emoji, so gift gives
 * host-entrances/gift, drawn from wrapped-gift.
 */
export const pictures: Pictures = Object.fromEntries(
  Object.entries(signs).map(([name, sign]) => [`host-entrances/${name}`, emoji(sign, 68)]),
);
