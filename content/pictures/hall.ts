import { emoji, type Pictures } from '../drawing';
import { type Sign, sign } from '../icons';

/** What can be switched on and off. */
const switches: Sign[] = ['sound', 'music', 'shake', 'night', 'crowd', 'auto-play'];

/** The things in the hall's dialogs. */
export const pictures: Pictures = {
  'hall/alarm': emoji('alarm-clock', 170),
  ...Object.fromEntries(switches.map((name) => [`hall/${name}`, sign(name, 60)])),
};
