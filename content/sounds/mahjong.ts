/*
 * Gathers the sounds of a mahjong table from two sources and publishes them under one prefix.
 * Music and effects are written as recipes, while speech is made by passing words and a pitch to
 * babble, once for each voice and call and once for each quick-chat phrase, as the module loads.
 * The music's lines each run to 96 tokens, 12 bars of 8, which makes a loop of 28.8 seconds.
 */
import { MahjongPlayingChatListConfig } from '#rules/mahjong/phrases';
import { babble } from '../mahjong/babble';
import type { SoundRecipe, Sounds } from '../recipe';

/** A spring night: a zither that takes its time, and a flute that answers. */
const bgm: SoundRecipe = {
  step: 0.3,
  room: 0.55,
  loop: true,
  lines: [
    {
      play: 'kalimba',
      volume: 0.26,
      notes: `
        E5 . E5 G5 A5 . G5 . | E5 . D5 E5 G5 . . . | C5 . D5 E5 G5 E5 D5 C5 | A4 . . . . . G4 A4
        C5 . C5 D5 E5 . G5 . | A5 G5 E5 . D5 . . . | E5 G5 D5 E5 C5 . A4 G4 | C5 . . . . . . .
        . . . . . . G5 A5 | . . . . . . E5 G5 | . . . . . . A4 C5 | D5 . E5 . G5 . D5 .`,
    },
    {
      play: 'flute',
      volume: 0.2,
      notes: `${'. '.repeat(64)} A5 . C6 . A5 . . . | G5 . E5 . D5 . . . | E5 . D5 C5 A4 . . . | G4 . . . . . . .`,
    },
    {
      play: 'pluck',
      volume: 0.13,
      notes: ['C', 'E', 'C', 'A', 'C', 'D', 'A', 'C', 'A', 'E', 'A', 'G']
        .map((root) => `${root}3 . G4 ${root}4 . G4 ${root}4 .`)
        .join(' | '),
    },
    {
      play: 'bass',
      volume: 0.2,
      notes: ['C3', 'E2', 'C3', 'A2', 'C3', 'D3', 'A2', 'C3', 'F2', 'E2', 'A2', 'G2']
        .map((root) => `${root} . . . ${root} . . .`)
        .join(' | '),
    },
    /** A cricket. */
    { play: 'shaker', volume: 0.03, notes: `${'. '.repeat(13)} C8 C8 . `.repeat(6) },
  ],
};

/** Tiles that knock on each other. */
const clack = (step: number, notes: string, volume: number): SoundRecipe => ({
  step,
  volume,
  lines: [{ play: 'wood', notes, volume: 0.8 }],
});

/**
 * The tile sounds differ only in step, notes and overall volume, so clack builds them. In win,
 * bell, drum and bass meet on token 8, at 8 × 0.12 = 0.96 seconds; keep that place when changing
 * one of them.
 */
const effects: Sounds = {
  bgm,
  click: clack(0.03, 'E6', 0.5),
  draw: clack(0.05, 'A5 E6', 0.55),
  discard: clack(0.035, 'C6+G6 E6', 0.9),
  deal: clack(0.045, 'C6 E6 D6 G6 C6 A6 E6 D6 G6', 0.5),
  peng: {
    step: 0.07,
    room: 0.25,
    lines: [
      { play: 'wood', notes: 'C6 E6 G6', volume: 0.8 },
      { play: 'drum', notes: '. . C3', volume: 0.7 },
      { play: 'bell', notes: '. . C6+G6', volume: 0.35 },
    ],
  },
  'show-peng-btn': { step: 0.08, volume: 0.7, lines: [{ play: 'bell', notes: 'A5 E6', volume: 0.6 }] },
  'open-flower': {
    step: 0.045,
    room: 0.5,
    volume: 0.7,
    lines: [
      { play: 'kalimba', notes: 'C5 D5 E5 G5 A5 C6 D6 E6 G6', volume: 0.5 },
      { play: 'breeze', notes: 'C7', volume: 0.1 },
    ],
  },
  win: {
    step: 0.12,
    room: 0.5,
    lines: [
      { play: 'bell', notes: 'G5 A5 C6 . A5 C6 D6 . E6+C6+G5', volume: 0.5 },
      { play: 'drum', notes: 'C3 . C3 . C3 C3 G2 . C3', volume: 0.6 },
      { play: 'bass', notes: 'C3 . . . F2 . G2 . C3', volume: 0.5 },
    ],
  },
};

/** Each voice's pitch, in semitones from C0. */
const voices = { 'female-1': 62, 'male-1': 53, 'male-2': 48 };
/**
 * On the same scale as the voices: 57 is A4, between male-1 and female-1. Quick-chat phrases share
 * this one pitch and have no variant per voice.
 */
const PHRASE_PITCH = 57;

/** What players call out: the tiles in the order of their kinds, and the two claims. */
const tileNames = '青草 胡萝卜 玉米 树桩 草叉 卷心菜 绒毛 刷子 剪刀 食槽 水桶 手套 铃铛 篝火 毛线球 稻草堆'.split(' ');
/**
 * The number in a key comes from the place in tileNames, counted from 1: 青草 is block_1 and 稻草堆
 * block_16. Inserting or moving a name gives other tiles the wrong word.
 */
const calls = [...tileNames.map((name, at) => [`block_${at + 1}`, name]), ['peng', '合！'], ['win', '俺赢了！']];

/**
 * Three voices with 18 calls each make 54 entries, such as female-1/block_1, before the phrases
 * are added. The voice in front keeps male-1/win apart from the effect win.
 */
const spoken = [
  ...Object.entries(voices).flatMap(([voice, pitch]) =>
    calls.map(([call, words]) => [`${voice}/${call}`, babble(words!, pitch)] as const),
  ),
  ...MahjongPlayingChatListConfig.map(({ key, str }) => [`quick-chat/${key}`, babble(str, PHRASE_PITCH)] as const),
];

/**
 * Entries are merged by name and a later one replaces an earlier one of the same name, so effect
 * names must stay distinct from the spoken ones.
 */
export const sounds: Sounds = Object.fromEntries(
  [...Object.entries(effects), ...spoken].map(([name, recipe]) => [`mahjong/sound/${name}`, recipe]),
);
