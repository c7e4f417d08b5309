import { Guest } from '#ui/place';

export enum TopicCollectTab {
  Invalid = -1,
  Skin = 0,
  Block = 1,
  Card = 2,
}

export interface TopicCollectData {
  /** The tab that shows first; without it, the costumes. */
  index?: TopicCollectTab;
}

/** The room that a page has on the collection's board, around its middle. Its corners are round by 32. */
export const COLLECT_PAGE = { width: 680, height: 1060 };

/**
 * Where the page and the blocks' tab are, seen from the middle of the screen. The board is low enough for its cross to
 * clear the buttons that hosts lay over the upper right corner.
 */
export const COLLECT_SPOTS = { page: { x: 0, y: -70 }, blockTab: { x: -32, y: 518 } };

interface CollectionHost {
  close(): void;
}

export type CollectPlace = 'collect/skin' | 'collect/block' | 'collect/card';

/** The root of a tab's page. It is made when the tab is first shown, and goes with the dialog. */
export abstract class CollectPage extends Guest<CollectPlace> {
  /** Each time the tab is shown. */
  abstract init(): void | Promise<void>;

  /** Hook: another tab is shown, or the dialog closes. */
  switchOut(): void {}

  protected override onEnable(): void {
    void this.init();
  }

  protected override onDisable(): void {
    this.switchOut();
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    topicCollectPop: TopicCollectData;
  }
}

declare module '#ui/place' {
  interface Places {
    /** The tabs of the collection, each for one `CollectPage`. */
    'collect/skin': CollectionHost;
    'collect/block': CollectionHost;
    'collect/card': CollectionHost;
  }
}
