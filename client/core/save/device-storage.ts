import { machine, twice } from '#engine';
import type { TextStore } from '#engine/machine/machine';
import { Log } from '../log';

/**
 * The texts that the device keeps for us. When it refuses access, they stay in memory for this run. Only a refused
 * `set` throws, because the device may just be full.
 */
class DeviceStorage implements TextStore {
  /** All texts that this run has read and written. */
  private readonly known = new Map<string, string>();
  private isInMemory = false;

  get(key: string): string | null {
    this.access((device) => {
      const text = device.get(key);
      if (text === null) this.known.delete(key);
      else this.known.set(key, text);
    });
    return this.known.get(key) ?? null;
  }

  set(key: string, text: string): void {
    if (!this.isInMemory) twice(() => machine().storage.set(key, text));
    this.known.set(key, text);
  }

  remove(key: string): void {
    this.access((device) => device.remove(key));
    this.known.delete(key);
  }

  keys(): string[] {
    return this.access((device) => device.keys()) ?? [...this.known.keys()];
  }

  /** Writes nothing to the device any more, so new texts are lost at the end of the run. */
  keepInMemory(): void {
    for (const key of this.keys()) this.get(key);
    this.isInMemory = true;
  }

  /**
   * When the device refuses to read a text, callers take it for missing, and might write over it or wipe the rest. So
   * after two refusals nothing is written to the device any more, and the next run finds all texts there.
   */
  private access<Result>(use: (device: TextStore) => Result): Result | undefined {
    if (this.isInMemory) return undefined;
    try {
      return twice(() => use(machine().storage));
    } catch (error) {
      Log.Warn('本地存储不可用', error);
      this.isInMemory = true;
      return undefined;
    }
  }
}

export const deviceStorage = new DeviceStorage();
