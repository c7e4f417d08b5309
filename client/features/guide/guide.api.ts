import type { Node } from '#engine';

/** What a guide points at. */
export enum GuideType {
  /** The way into the collection. */
  collectEntrance = 0,
  /** The collection's tab of blocks. */
  block = 1,
  menu = 2,
  batchCollection = 3,
  showCollection = 4,
  /** The world flies into its button. Nobody is asked anything. */
  worldBtn = 5,
}

type Pointing = GuideType.collectEntrance | GuideType.menu | GuideType.worldBtn;

export type WorldGuideData = {
  /** The player did what the guide offers, or its flight has landed. It runs before the guide closes. */
  callBack?: () => void;
} & ({ type: Pointing; btnNode: Node } | { type: Exclude<GuideType, Pointing>; btnNode?: Node });

declare module '#core/res-config' {
  interface Dialogs {
    worldGuidePop: WorldGuideData;
  }
}
