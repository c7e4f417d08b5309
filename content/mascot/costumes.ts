import { presentBox } from './body';
import type { Costume } from './costume';
import { collectors } from './families/collectors';
import { creatures } from './families/creatures';
import { festivals } from './families/festivals';
import { firsts } from './families/firsts';
import { food } from './families/food';
import { music } from './families/music';
import { prizes } from './families/prizes';
import { quarrels } from './families/quarrels';
import { space } from './families/space';
import { sports } from './families/sports';
import { tales } from './families/tales';
import { trades } from './families/trades';
import { weather } from './families/weather';
import { worldSets } from './families/world';
import { zodiac } from './families/zodiac';
import { dot, scattered } from './patterns';
import { bow } from './wear';

const families: Costume[][] = [
  firsts,
  trades,
  food,
  weather,
  festivals,
  sports,
  music,
  tales,
  space,
  creatures,
  prizes,
  collectors,
  zodiac,
  worldSets.flatMap((set) => set.costumes),
  quarrels.flatMap(({ left, right }) => [left, right]),
];

/** All costumes in the order of their ids. A new one is a row in one of the families. */
export const costumes: Costume[] = [
  ...families.flat().sort((one, other) => one.id! - other.id!),
  // These can't be won. One stands in for costumes that this version doesn't know, the other is a present.
  { skin: '453', name: '神秘', fluff: '#D9D3E6', pattern: scattered(dot('#C4BBD6', 5)), wears: [bow('#B9AFD0')] },
  { skin: 'Gift1', name: '礼包', fluff: '#FF9FA5', wears: [{ ball: presentBox('#FF9FA5', '#FFE08A') }] },
];

/** The group that stands before a costume's name in the skeleton. */
export function groupOf(skin: string): string {
  const number = /^skin_(\d+)$/.exec(skin)?.[1];
  if (number === undefined) return skin.startsWith('The') ? 'The' : 'Circle';
  const first = Math.floor(Number(number) / 50) * 50;
  return `Skin${String(first).padStart(2, '0')}-${first + 49}`;
}
