import { machine } from '#engine';
import type { TextStore } from '#engine/machine/machine';
import { Log } from '../log';

/**
 * The texts that the device keeps for us. When it refuses to, they live on in memory. Only a refused write is the writer's
 * business: the device may just be full.
 */
class DeviceStorage implements TextStore {
  private memory: Map<string, string> | null = null;

  get(key: string): string | null {
    return (this.memory ? this.memory.get(key) : this.access((device) => device.get(key))) ?? null;
  }

  set(key: string, text: string): void {
    if (this.memory) this.memory.set(key, text);
    else machine().storage.set(key, text);
  }

  remove(key: string): void {
    this.memory?.delete(key);
    this.access((device) => device.remove(key));
  }

  keys(): string[] {
    return this.memory ? [...this.memory.keys()] : (this.access((device) => device.keys()) ?? []);
  }

  /** From now on new texts are lost at the end of the run. */
  keepInMemory(): void {
    this.memory ??= new Map(this.keys().map((key) => [key, this.get(key)!]));
  }

  /** A browser may forbid even reading: then there is nothing to begin with. */
  private access<T>(use: (device: TextStore) => T): T | undefined {
    try {
      return use(machine().storage);
    } catch (error) {
      Log.Warn('本地存储不可用', error);
      this.memory ??= new Map();
      return undefined;
    }
  }
}

export const deviceStorage = new DeviceStorage();
