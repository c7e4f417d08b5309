import { player } from './mascot';
import { interlude, moves } from './moves';
import * as wear from './wear';

const { Jump2, Run, Finish2 } = moves as Required<typeof moves>;

const DECKS = ['#FF8F7A', '#6DBFA2', '#9C86DB', '#FFB45E', '#7DB8F0', '#FF8FB0', '#8FD07A', '#F2708A', '#A58CF0'];
const FLUFF = ['#A9DFF8', '#FFDB7E', '#FFC3D6', '#CDBBFA', '#FFB48A', '#A8E6C6', '#FFE3EA', '#DDEBFF', '#FFF0D6'];

/** The mibo that plays the music at parties, in ordinary clothes and in those of eight topics. */
const dj = player(
  'mibo/DJ1',
  Object.fromEntries(
    ['00', 'The01', 'The02', 'The03', 'The04', 'The05', 'The06', 'The07', 'The08'].map((skin, index) => [
      skin,
      { fluff: FLUFF[index]!, wears: [wear.headphones(DECKS[index]!), wear.turntables(DECKS[index]!)] },
    ]),
  ),
  { Jump2: Jump2! },
);

/** The first one home, and the fastest. */
const first = player(
  'mibo/Mibo01',
  { default: { fluff: '#FFDB7E', wears: [wear.crown('#FF7C93'), wear.medal('#FF7F78')] } },
  { animation: Finish2! },
);
const fastest = player(
  'mibo/Mibo02',
  { default: { fluff: '#A9DFF8', wears: [wear.goggles('#FF8F7A'), wear.cape('#FF8F7A')] } },
  { animation: Run! },
);

/** The mibo that covers one scene while the next takes its place. Its face becomes larger than the screen. */
const curtain = {
  ...player('mibo/Interlude', { default: { fluff: '#CDBBFA' } }, { Interlude: interlude }),
  sharpness: 4,
};

export const players = [dj, first, fastest, curtain];
