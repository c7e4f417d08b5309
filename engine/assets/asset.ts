/** Something loaded that several holders may share. It is freed when the last of them lets go. */
export abstract class Asset {
  /** @internal Called when the asset is freed, so that `Assets` loads it anew for later callers. */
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

  /** Ends one hold. When the last hold ends, the asset is freed. */
  decRef(): void {
    if (--this.holders <= 0) this.destroy();
  }

  /** Frees the asset, even if somebody still holds it. */
  destroy(): void {
    if (!this.valid) return;
    this.valid = false;
    this._forget?.();
    this.free();
  }

  /** Gives back what the asset took: memory, or its holds on other assets. */
  protected free(): void {}
}

/**
 * Waits for several assets that are held for the caller. If one fails, this rejects at once, because the others may
 * take long or hang. Their holds end as they arrive.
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
