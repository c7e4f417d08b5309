import { emoji, type Pictures } from '../drawing';
import { pictures as garden } from './load';

/** What can be switched on and off. */
const switches = {
  sound: 'speaker-high-volume',
  music: 'musical-notes',
  shake: 'vibration-mode',
  night: 'crescent-moon',
  crowd: 'busts-in-silhouette',
};

/** What grows and drifts around the hall, and the things in its dialogs. */
export const pictures: Pictures = {
  'hall/alarm': emoji('alarm-clock', 170),
  ...Object.fromEntries(Object.entries(garden).map(([path, plant]) => [path.replace('load/', 'hall/'), plant])),
  ...Object.fromEntries(Object.entries(switches).map(([name, sign]) => [`hall/${name}`, emoji(sign, 56)])),
};
