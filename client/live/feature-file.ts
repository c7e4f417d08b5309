import { type Prefabs, pathOfPrefab } from '#core/res-config';
import { assets } from '#engine';
import { type Offer, offer } from '#ui/place';
import { type ActClass, registerSubclass } from './act/base-act';
import { type RulePage, rulePages } from './panel/rule-pages';

/** All that a feature adds to the game. Its file is loaded when the game starts, so it imports little at the top. */
export interface FeatureFile {
  /** Puts its managers behind their doors. Managers of other features may not be there yet. */
  start?(): void;
  prefabs?: Prefabs;
  /** Its views that stand in places of other features. */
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
