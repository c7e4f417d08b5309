/*
 * Turns key events into calls of registered shortcuts. Registering files a call under a text made
 * of the key's code and perhaps a modifier, such as `83+ctrl`; a key event builds the same text
 * and looks it up. The modifier flags in `KeyMap` link one key event to the next.
 */
import { type Key, keys, machine } from '#engine';
import { getOperatingSystem, OperatingSystem } from './environment/platform-utils';

export enum KeyCode {
  Tab = 9,
  Shift = 16,
  Ctrl = 17,
  Alt = 18,
  Option = Alt,
  Meta = 91,
}

type Call = () => void;
type Calls = Map<string, Call[]>;

/** Keyboard shortcuts, for the whole run. A key is named by its first character, in upper or lower case. */
export const KeyMap = {
  downList: new Map() as Calls,
  upList: new Map() as Calls,
  isMetaDown: false,
  isCtrlDown: false,
  isAltDown: false,
  isShiftDown: false,

  // `bind` makes a new function each time, so a call registered twice runs twice.
  onKeyDown: (key: string, call: Call, target?: object): void => add(KeyMap.downList, textOf(key), call.bind(target)),
  onKeyUp: (key: string, call: Call, target?: object): void => add(KeyMap.upList, textOf(key), call.bind(target)),
  /** For a key that is pressed together with Command, or on Windows with Control. */
  onKeyDownWithMeta: (key: string, call: Call): void =>
    add(KeyMap.downList, textOf(key) + (isWindows() ? '+ctrl' : '+meta'), call),
  onKeyDownWithCtrl: (key: string, call: Call): void => add(KeyMap.downList, `${textOf(key)}+ctrl`, call),

  keyDown({ keyCode }: Key): void {
    // Comes first, so the flags already include this key. With Control held, S looks up `83+ctrl`
    // and not `83`, so a plain shortcut stays quiet; Control wins over Meta.
    hold(keyCode, true);
    const combination = KeyMap.isCtrlDown ? '+ctrl' : KeyMap.isMetaDown ? '+meta' : '';
    fire(KeyMap.downList, keyCode + combination);
  },

  keyUp({ keyCode }: Key): void {
    hold(keyCode, false);
    // Looked up without a modifier, so it fires whatever else is held.
    fire(KeyMap.upList, `${keyCode}`);
  },
};

/** The game calls it when it starts. */
export function listenForShortcuts(): void {
  // Handed over without their object, which works because both methods name `KeyMap` instead of
  // `this`.
  keys.on('down', KeyMap.keyDown);
  keys.on('up', KeyMap.keyUp);
}

const modifiers: Partial<Record<number, `is${'Meta' | 'Ctrl' | 'Alt' | 'Shift'}Down`>> = {
  [KeyCode.Meta]: 'isMetaDown',
  [KeyCode.Ctrl]: 'isCtrlDown',
  [KeyCode.Alt]: 'isAltDown',
  [KeyCode.Shift]: 'isShiftDown',
};

/**
 * For letters and digits this equals the key code: `s` becomes `S`, thus 83.
 */
const textOf = (key: string): string => `${key.toUpperCase().charCodeAt(0)}`;

const isWindows = (): boolean => machine().isWindows || getOperatingSystem() === OperatingSystem.Windows;

function hold(keyCode: number, isDown: boolean): void {
  const modifier = modifiers[keyCode];
  if (modifier) KeyMap[modifier] = isDown;
}

function add(calls: Calls, text: string, call: Call): void {
  calls.set(text, [...(calls.get(text) ?? []), call]);
}

function fire(calls: Calls, text: string): void {
  for (const call of calls.get(text) ?? []) call();
}
