import type { TextStore } from './machine';

/** The standard `localStorage`, of browsers and of hosts that imitate it. */
export const webStorage: TextStore = {
  get: (key) => localStorage.getItem(key) ?? null,
  set: (key, text) => localStorage.setItem(key, text),
  remove: (key) => localStorage.removeItem(key),
  keys: () => Array.from({ length: localStorage.length }, (_, index) => localStorage.key(index)!),
};
