import { type Prefabs, pathOfPrefab } from '#core/res-config';
import { assets } from '#engine';
import { type Offer, offer } from '#ui/place';

/** All that a feature adds to the game. What it imports at the top starts with the game, so that stays small. */
export interface FeatureFile {
  /** Puts its managers behind their doors. Those of other features may not be there yet. */
  start?(): void;
  prefabs?: Prefabs;
  /** Its views in the places of others. */
  guests?: readonly Offer[];
}

/** Makes a feature part of the game. */
export function plugIn({ start, prefabs = {}, guests = [] }: FeatureFile): void {
  for (const [name, load] of Object.entries(prefabs)) assets.prefabs[pathOfPrefab(name)] = load!;
  for (const guest of guests) offer(guest);
  start?.();
}
