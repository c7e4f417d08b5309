/*
 * Types the calls that the machine makes on a host's API and turns the callback style of some of
 * them into promises. Members marked optional may be missing on a host, so a caller has to test
 * for them first. `ask` hands out a `success` and `fail` pair, which the caller mixes into the
 * options of one call, and the first of the two to be called settles the promise.
 */
import type { Canvas, Closing } from '../machine';

/** What the machine asks of a host's API object, by WeChat's names. */

type Listen<Event = void> = (call: (event: Event) => void) => void;

interface Answers<Answer> {
  success(answer: Answer): void;
  fail(error: unknown): void;
}

export interface TouchList {
  /**
   * Promises only a length and indexes, so a listener copies it with `Array.from` before it loops.
   */
  changedTouches: ArrayLike<{ identifier: number; clientX: number; clientY: number }>;
}

interface WindowInfo {
  windowWidth: number;
  windowHeight: number;
  pixelRatio: number;
  /**
   * `bottom` counts from the top of the window, not from its lower edge. In a window 800 high, a
   * `bottom` of 766 leaves 34 uncovered below.
   */
  safeArea?: { top: number; bottom: number };
}

export interface AudioPlayer {
  src: string;
  loop: boolean;
  volume: number;
  play(): void;
  pause(): void;
  destroy(): void;
  onEnded: Listen;
  onError?: Listen<unknown>;
}

interface SocketTask {
  onOpen: Listen;
  onError: Listen<unknown>;
  onClose: Listen<Closing>;
  onMessage: Listen<{ data: ArrayBuffer }>;
  send(options: { data: ArrayBuffer }): void;
  close(closing: Closing): void;
}

export type FileCall = 'readFile' | 'writeFile' | 'saveFile' | 'access' | 'unlink';

export interface Api {
  env: { USER_DATA_PATH: string };
  getSystemInfoSync(): WindowInfo & { language?: string };
  getWindowInfo?(): WindowInfo;
  /**
   * A width of 0 counts as no answer in `measure`, which then falls back on a fixed place.
   */
  getMenuButtonBoundingClientRect?(): { left: number; top: number; width: number; height: number };
  /** `now` is in microseconds. */
  getPerformance?(): { now(): number };

  createCanvas(): Canvas;
  createImage(): HTMLImageElement;
  createBufferURL?(bytes: ArrayBuffer): string;
  revokeBufferURL?(address: string): void;
  loadFont(path: string): string | null;
  createInnerAudioContext(): AudioPlayer;

  onTouchStart: Listen<TouchList>;
  onTouchMove: Listen<TouchList>;
  onTouchEnd: Listen<TouchList>;
  onTouchCancel: Listen<TouchList>;
  onShow: Listen<object | undefined>;
  onHide: Listen;
  onWindowResize?: Listen;

  createVideo?(options: object): {
    onEnded(call: () => void): void;
    onError(call: () => void): void;
    play(): unknown;
    destroy(): void;
  };
  showKeyboard(options: object): void;
  updateKeyboard?(options: { value: string }): void;
  hideKeyboard(options: object): void;
  onKeyboardInput: Listen<{ value: string }>;
  onKeyboardConfirm: Listen<{ value: string }>;
  onKeyboardComplete: Listen;

  getStorageSync(key: unknown): unknown;
  setStorageSync(key: unknown, value?: string): void;
  removeStorageSync(key: unknown): void;
  getStorageInfoSync(): { keys: string[] };
  getFileSystemManager(): Record<FileCall, (options: object) => void>;

  request(options: object): { abort?(): void } | undefined;
  getNetworkType(options: object): void;
  downloadFile(options: object): void;
  connectSocket(options: object): SocketTask;
  loadSubpackage(options: object): void;

  setClipboardData?(options: { data: string }): void;
  restartMiniProgram?(options: object): void;
  exitMiniProgram?(options: object): void;
  /** The quick games' name for `exitMiniProgram`. */
  exitApplication?(options: object): void;
}

/** Makes a promise of a call with `success` and `fail`. Hosts fail with plain records, which become errors here. */
export function ask<Answer = void>(call: (answers: Answers<Answer>) => void): Promise<Answer> {
  return new Promise((success, reject) => {
    // `{ errMsg: 'busy' }` becomes an error that says "busy", and a record without `errMsg` is
    // shown as JSON. The `?.` lets a host fail with nothing at all.
    const fail = (error: unknown) => reject(new Error((error as { errMsg?: string })?.errMsg ?? JSON.stringify(error)));
    // This runs inside the promise's executor, so an exception thrown by `call` rejects the
    // promise too.
    call({ success, fail });
  });
}

/** Hosts take only whole buffers, and `bytes` may be a part of one. */
export const bufferOf = (bytes: Uint8Array): ArrayBuffer => bytes.slice().buffer;
