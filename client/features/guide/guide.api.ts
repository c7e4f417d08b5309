import type { Node, Point } from '#engine';

/** What a guide points at. */
export enum GuideType {
  /** The hall's button that opens the collection. */
  collectEntrance = 0,
  /** The collection's tab of blocks. */
  block = 1,
  menu = 2,
  batchCollection = 3,
  showCollection = 4,
  /** The world flies into its button. The player doesn't have to tap. */
  worldBtn = 5,
}

type Pointing = GuideType.collectEntrance | GuideType.menu | GuideType.worldBtn;

export type WorldGuideData = {
  /** Called just before the guide closes, if the player did what it offers, or when the world has landed. */
  callBack?: () => void;
} & ({ type: Pointing; btnNode: Node } | { type: Exclude<GuideType, Pointing>; btnNode?: Node });

/** What `ResConfig.btnPop` is opened with. */
export interface BtnGuideData {
  /** The entrance to point at. */
  btnNode?: Node;
  /** What a tap on the entrance does. By default it opens the scene of the theme event. */
  clickEvent?: () => void;
  tipText?: string;
  /** Where the tip's left edge is, counted from the entrance. */
  tipPosition?: Point;
}

declare module '#core/res-config' {
  interface Dialogs {
    btnPop: BtnGuideData;
    worldGuidePop: WorldGuideData;
  }
}
