import { type Prefabs, pathOfPrefab } from '#core/res-config';
import { assets } from '#engine';
import { type Offer, offer } from '#ui/place';
import { type ActClass, registerSubclass } from './act/base-act';
import { type RulePage, rulePages } from './panel/rule-pages';

/** All that a feature adds to the game. What it imports at the top starts with the game, so that stays small. */
export interface FeatureFile {
  /** Puts its managers behind their doors. Those of other features may not be there yet. */
  start?(): void;
  prefabs?: Prefabs;
  /** Its views in the places of others. */
  guests?: readonly Offer[];
  acts?: readonly ActClass[];
  /** Its pages in the book of rules. */
  rules?: readonly RulePage[];
}

/** Makes a feature part of the game. */
export function plugIn({ start, prefabs = {}, guests = [], acts = [], rules = [] }: FeatureFile): void {
  for (const [name, load] of Object.entries(prefabs)) assets.prefabs[pathOfPrefab(name)] = load!;
  for (const guest of guests) offer(guest);
  for (const act of acts) registerSubclass(act);
  for (const page of rules) rulePages.add(page);
  start?.();
}
