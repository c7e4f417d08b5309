import { emoji, type Pictures } from '../drawing';
import { type Sign, sign } from '../icons';
import { pictures as garden } from './load';

/** What can be switched on and off. */
const switches: Sign[] = ['sound', 'music', 'shake', 'night', 'crowd', 'auto-play'];

/** What grows and drifts around the hall, and the things in its dialogs. */
export const pictures: Pictures = {
  'hall/alarm': emoji('alarm-clock', 170),
  ...Object.fromEntries(Object.entries(garden).map(([path, plant]) => [path.replace('load/', 'hall/'), plant])),
  ...Object.fromEntries(switches.map((name) => [`hall/${name}`, sign(name, 60)])),
};
