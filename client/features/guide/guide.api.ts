import type { Node, Point } from '#engine';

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

/** What `ResConfig.btnPop` is opened with. */
export interface BtnGuideData {
  /** The entrance to point at. */
  btnNode?: Node;
  /** What a tap on it does; without it, the theme game begins. */
  clickEvent?: () => void;
  tipText?: string;
  /** Where the tip begins, seen from the entrance. */
  tipPosition?: Point;
}

declare module '#core/res-config' {
  interface Dialogs {
    btnPop: BtnGuideData;
    worldGuidePop: WorldGuideData;
  }
}
