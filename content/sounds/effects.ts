import type { Sounds } from '../recipe';

/**
 * The sounds of things that happen. None is sharp. Sounds that play a hundred times in a game are softer than rare ones.
 */
export const sounds: Sounds = {
  /** A button, or a tile that is picked. */
  'audio/sound/clickBlock': {
    step: 0.012,
    volume: 0.65,
    lines: [
      { play: 'wood', notes: 'E5', volume: 0.35 },
      { play: 'drop', notes: '. A5', volume: 1 },
    ],
  },
  /** Three tiles vanish. */
  'audio/sound/crush': {
    step: 0.055,
    room: 0.3,
    volume: 0.8,
    lines: [
      { play: 'bell', notes: 'G5 C6 E6 G6', volume: 0.6 },
      { play: 'kalimba', notes: 'C5 . G5', volume: 0.7 },
      { play: 'breeze', notes: 'C6', volume: 0.05 },
    ],
  },
  'audio/sound/crush_change': {
    step: 0.06,
    room: 0.3,
    volume: 0.8,
    lines: [
      { play: 'bell', notes: 'D6 B5 D6 G6', volume: 0.5 },
      { play: 'drop', notes: 'D5 . A5', volume: 0.7 },
    ],
  },
  /** The tiles change places. */
  'audio/sound/random': {
    step: 0.05,
    room: 0.2,
    volume: 0.8,
    lines: [
      { play: 'kalimba', notes: 'C5 A5 E5 G5 D5 C6 G5 E6', volume: 0.7 },
      { play: 'shaker', notes: 'C7 . C7 . C7 . C7', volume: 0.25 },
    ],
  },
  'audio/sound/blockRandom': {
    step: 0.045,
    room: 0.2,
    volume: 0.8,
    lines: [
      { play: 'drop', notes: 'G4 C5 E5 A4 D5 G5 C6', volume: 0.8 },
      { play: 'shaker', notes: 'C7 . C7 . C7', volume: 0.2 },
    ],
  },
  /** Three tiles leave the row. */
  'audio/sound/moveOut': {
    step: 0.07,
    room: 0.15,
    volume: 0.7,
    lines: [
      { play: 'breeze', notes: 'A5', volume: 0.12 },
      { play: 'kalimba', notes: '. G5 D5 G4', volume: 0.7 },
    ],
  },
  /** The tiles of a level fall into place. */
  'audio/sound/levelInit': {
    step: 0.06,
    room: 0.25,
    volume: 0.8,
    lines: [
      { play: 'wood', notes: 'G4 A4 C5 D5 E5 G5 A5 C6 D6 E6', volume: 0.6 },
      { play: 'kalimba', notes: 'C4 . G4 . C5 . E5 . G5 . C6', volume: 0.5 },
    ],
  },
  'audio/sound/block-switch': {
    step: 0.09,
    volume: 0.6,
    lines: [
      { play: 'wood', notes: 'G5 C6', volume: 0.7 },
      { play: 'drop', notes: 'G4 C5', volume: 0.5 },
    ],
  },
  /** The row is full. */
  'audio/sound/fail': {
    step: 0.19,
    room: 0.35,
    volume: 0.8,
    lines: [
      { play: 'kalimba', notes: 'G4+B4 F4+A4 E4+G4 . D4+F4', volume: 0.8 },
      { play: 'bass', notes: 'G2 . E2 . D2', volume: 0.4 },
    ],
  },
  'audio/sound/win': {
    step: 0.115,
    room: 0.4,
    lines: [
      { play: 'bell', notes: 'G5 C6 E6 G6 . E6 E6+G6', volume: 0.5 },
      { play: 'kalimba', notes: 'C5 E5 G5 C6 . G5 C5+E5+G5', volume: 0.7 },
      { play: 'bass', notes: 'C3 . . G2 . . C3', volume: 0.4 },
      { play: 'shaker', notes: '. . C7 . C7 C7 C7', volume: 0.15 },
    ],
  },
  /** Something new is the player's own. */
  'audio/sound/Unlock_Tufflo': {
    step: 0.085,
    room: 0.5,
    lines: [
      { play: 'bell', notes: 'B5 E6 G6 B6 . G6+B6', volume: 0.35 },
      { play: 'kalimba', notes: 'E5 . G5 . B5 E5+G5+B5', volume: 0.7 },
    ],
  },
  'audio/sound/coin-fly': {
    step: 0.05,
    room: 0.2,
    volume: 0.5,
    lines: [{ play: 'bell', notes: 'D6 G6', volume: 0.6 }],
  },
  'audio/sound/gold_collect': {
    step: 0.045,
    room: 0.25,
    volume: 0.6,
    lines: [{ play: 'bell', notes: 'G5 B5 D6 G6', volume: 0.5 }],
  },
  'audio/sound/pop-fly-end': {
    step: 0.03,
    volume: 0.6,
    lines: [
      { play: 'drop', notes: 'C6', volume: 0.9 },
      { play: 'bell', notes: '. G6', volume: 0.2 },
    ],
  },
  /** A dialog pops up. */
  'audio/sound/Open2': {
    step: 0.05,
    room: 0.2,
    volume: 0.6,
    lines: [
      { play: 'drop', notes: 'C5 G5', volume: 0.9 },
      { play: 'bell', notes: '. . C6', volume: 0.25 },
    ],
  },
  /** A curtain of letters passes over the screen. */
  'audio/sound/transitFont': {
    step: 0.09,
    room: 0.4,
    volume: 0.6,
    lines: [
      { play: 'breeze', notes: 'G5 . C6', volume: 0.15 },
      { play: 'kalimba', notes: 'C5 D5 E5 G5 A5 C6', volume: 0.5 },
    ],
  },
  'audio/sound/boom': {
    step: 0.03,
    room: 0.4,
    lines: [
      { play: 'drum', notes: 'C3', volume: 1 },
      { play: 'breeze', notes: '. C4', volume: 0.12 },
      { play: 'bell', notes: '. . G5 C6 E6 G6', volume: 0.15 },
    ],
  },
  'audio/sound/Star': {
    step: 0.06,
    room: 0.5,
    volume: 0.6,
    lines: [{ play: 'bell', notes: 'C6 G6', volume: 0.5 }],
  },
  'audio/sound/Rise': {
    step: 0.07,
    room: 0.3,
    volume: 0.8,
    lines: [{ play: 'flute', notes: 'C5 D5 E5 G5 A5 C6', volume: 0.4 }],
  },
};
