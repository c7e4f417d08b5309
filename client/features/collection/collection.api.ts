import { Guest } from '#ui/place';

export enum TopicCollectTab {
  Invalid = -1,
  Skin = 0,
  Block = 1,
  Card = 2,
}

export interface TopicCollectData {
  /** The tab that is shown first. The default is the costumes. */
  index?: TopicCollectTab;
}

/** The size of a page on the collection's board. The corners are rounded by 32 units. */
export const COLLECT_PAGE = { width: 680, height: 1060 };

/**
 * Where the page and the blocks' tab are, counted from the middle of the screen. The board is so low that its cross
 * isn't covered by the buttons that hosts show in the upper right corner.
 */
export const COLLECT_SPOTS = { page: { x: 0, y: -70 }, blockTab: { x: -32, y: 518 } };

interface CollectionHost {
  close(): void;
}

export type CollectPlace = 'collect/skin' | 'collect/block' | 'collect/card';

/** The root of a tab's page. It is made when the tab is first shown, and destroyed with the dialog. */
export abstract class CollectPage extends Guest<CollectPlace> {
  /** Called each time the tab is shown. */
  abstract init(): void | Promise<void>;

  /** Called when another tab is shown, or the dialog closes. */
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
