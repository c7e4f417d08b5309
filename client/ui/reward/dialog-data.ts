import type { GAMETYPE } from '#core/game/game-type';

/** What the dialogs of rewards are opened with. `callBack` and `cb` run when they have closed. */

/** `ResConfig.itemNewPop` */
export interface ItemNewData {
  item_id: number;
  item_count: number;
  title?: string;
  desc?: string;
  /** What the item turns into when the player takes it. */
  prize?: { id: number; type: number };
  callBack?: () => void;
}

/** `ResConfig.blockPackagePop` */
export interface BlockPackageData {
  list: readonly number[];
  /** Blocks that some of the list replace. They are shown first. */
  originList?: readonly number[];
  /** The blocks don't fly to the collection: players have them at once. Else `cb` waits for the end of their flight. */
  noFly?: boolean;
  /** The blocks are only shown: the player doesn't get them. */
  isPreview?: boolean;
  cb?: () => void;
}

/** `ResConfig.topicNewPop` */
export type TopicNewData = { callBack?: () => void } & (
  | { type: TopicNewType.fromApp; data: { reward_id: number }; plat_reward?: string }
  | {
      type: TopicNewType.costume;
      data: { clothesId: number; spSkin: string; desc: string; name?: string };
      gameType?: GAMETYPE;
    }
  | { type: TopicNewType.advance }
);

export enum TopicNewType {
  /** The app that the game runs in gives a costume. */
  fromApp = 1,
  costume = 2,
  /** The player has all costumes: the next ones come by mail. */
  advance = 8,
}

/** `ResConfig.topicAdvancePop` */
export interface TopicAdvanceData {
  closeCb?: () => void;
}

/** `ResConfig.topicLimitPop`: the card that the player has paid with for what is shown next, a costume or blocks. */
export interface TopicLimitData {
  limitId: number;
  /** How many blocks the card brought. */
  count?: number;
}

declare module '#core/res-config' {
  interface Dialogs {
    itemNewPop: ItemNewData;
    blockPackagePop: BlockPackageData;
    topicNewPop: TopicNewData;
    topicAdvancePop: TopicAdvanceData;
    topicLimitPop: TopicLimitData;
    /** What an optional chest holds: to pick from, or only to look at. */
    optionalGift: { itemId: number; preview: boolean };
  }
}
