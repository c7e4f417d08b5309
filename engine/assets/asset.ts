/** Something loaded that several holders may share. It is freed when the last of them lets go. */
export abstract class Asset {
  /** @internal Whoever keeps the asset for later callers hears here that it is gone. */
  _forget: (() => void) | null = null;
  private holders = 0;
  private valid = true;

  get refCount(): number {
    return this.holders;
  }

  /** False from the moment the asset is freed. */
  get isValid(): boolean {
    return this.valid;
  }

  addRef(): this {
    this.holders++;
    return this;
  }

  /** Lets go of one hold; the last one frees the asset. */
  decRef(): void {
    if (--this.holders <= 0) this.destroy();
  }

  /** Frees the asset whoever still holds it. */
  destroy(): void {
    if (!this.valid) return;
    this.valid = false;
    this._forget?.();
    this.free();
  }

  /** Gives back what the asset took: memory, or its hold on others. */
  protected free(): void {}
}

/**
 * Waits for several assets that are held for the caller. If one fails, that is told at once, for others may take long or
 * hang, and they are let go as they come.
 */
export async function allHeld<T extends Asset>(holds: readonly Promise<T>[]): Promise<T[]> {
  try {
    return await Promise.all(holds);
  } catch (error) {
    for (const held of holds)
      held.then(
        (asset) => asset.decRef(),
        () => {},
      );
    throw error;
  }
}
