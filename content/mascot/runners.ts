import { player } from './mascot';
import { moves } from './moves';
import * as wear from './wear';

const { Run, Run2 } = moves as Required<typeof moves>;

/** The mibos that run while the game loads: every day, in one summer, at a birthday, and on the farm. */
export const runners = [
  player('mibo/Loading', { default: { fluff: '#FFC3D6' } }, { Run: Run! }),
  player(
    'mibo/velmoor/Loading',
    { default: { fluff: '#8FDDF0', wears: [wear.strawHat('#FF8F7A'), wear.lei('#FF8FB0', '#FFFFFF', '#FFB48A')] } },
    { Run: Run! },
  ),
  player(
    'mibo/anniversary/Loading2',
    { default: { fluff: '#FFDB7E', wears: [wear.partyHat('#8FC7FF', '#FFFFFF'), wear.balloon('#FF8F7A')] } },
    { Run2: Run2! },
  ),
  player(
    'mibo/ali-farm/Loading',
    { default: { fluff: '#A8E6C6', wears: [wear.strawHat('#6DBFA2'), wear.bandana('#FF8F7A')] } },
    { Run: Run! },
  ),
];
