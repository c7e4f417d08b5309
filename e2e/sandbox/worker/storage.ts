import { Platform } from '#core/environment/platform';
import type { Calls } from '#host/testing/fake-app';

/** These apps store records, not texts. The name is that of the record's field with the text. */
const textFields: Partial<Record<Platform, string>> = { [Platform.alipay]: 'data', [Platform.vivo]: 'value' };

/** The storage functions of an app, in the form that this app has. */
export function storageCalls(platform: Platform, texts: Map<string, string>): Calls {
  const textField = textFields[platform];
  const keyOf = (given: unknown): string => {
    const key = textField ? (given as { key?: unknown }).key : given;
    if (typeof key !== 'string') throw new Error('storage:fail invalid key');
    return key;
  };
  return {
    getStorageSync(given: unknown) {
      const text = texts.get(keyOf(given));
      return platform === Platform.alipay ? { data: text ?? null } : (text ?? '');
    },
    setStorageSync: (given: object, text: string) =>
      void texts.set(keyOf(given), textField ? Reflect.get(given, textField) : text),
    removeStorageSync: (given: unknown) => void texts.delete(keyOf(given)),
    getStorageInfoSync: () => ({ keys: [...texts.keys()] }),
  };
}

/** The storage of hosts that imitate the web. */
export const localStorageOn = (texts: Map<string, string>) => ({
  getItem: (key: string) => texts.get(key) ?? null,
  setItem: (key: string, text: string) => void texts.set(key, text),
  removeItem: (key: string) => void texts.delete(key),
  key: (index: number) => [...texts.keys()][index] ?? null,
  get length() {
    return texts.size;
  },
});
