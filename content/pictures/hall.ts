import { colours, type Drawing, disc, emoji, type Pictures } from '../drawing';
import { pictures as garden } from './load';

/** Puffs side by side. */
function cloud(width: number, height: number, ...puffs: [x: number, y: number, radius: number][]): Drawing {
  const shapes = puffs.map(([x, y, radius]) => disc(x, y, radius, `fill="${colours.white}"`)).join('');
  return { width, height, svg: `<g opacity=".8">${shapes}</g>` };
}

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
  'hall/cloud-large': cloud(230, 90, [40, 62, 26], [84, 44, 40], [138, 52, 34], [186, 64, 24]),
  'hall/cloud-small': cloud(150, 62, [28, 42, 18], [64, 30, 28], [108, 42, 20]),
  'hall/alarm': emoji('alarm-clock', 170),
  ...Object.fromEntries(Object.entries(garden).map(([path, plant]) => [path.replace('load/', 'hall/'), plant])),
  ...Object.fromEntries(Object.entries(switches).map(([name, sign]) => [`hall/${name}`, emoji(sign, 56)])),
};
