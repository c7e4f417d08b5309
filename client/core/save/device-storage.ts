import { machine } from '#engine';
import type { TextStore } from '#engine/machine/machine';

/** The texts that the device keeps for us. When it refuses to, they can live on in memory. */
class DeviceStorage implements TextStore {
  private memory: Map<string, string> | null = null;

  get(key: string): string | null {
    return this.memory ? (this.memory.get(key) ?? null) : machine().storage.get(key);
  }

  set(key: string, text: string): void {
    if (this.memory) this.memory.set(key, text);
    else machine().storage.set(key, text);
  }

  remove(key: string): void {
    this.memory?.delete(key);
    machine().storage.remove(key);
  }

  keys(): string[] {
    return this.memory ? [...this.memory.keys()] : machine().storage.keys();
  }

  /** From now on new texts are lost at the end of the run. */
  keepInMemory(): void {
    this.memory ??= new Map(this.keys().map((key) => [key, this.get(key)!]));
  }
}

export const deviceStorage = new DeviceStorage();
