import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';

/** What mibos can wear, and which of it the player owns. */
export const Costume = new Feature<CostumeManager>();

/** Pairs of costumes that compete. */
export const Topic = new Feature<TopicManager>();

/** The server has told what the player owns. With an `id`: the player has won this costume. */
export const EventServerSkinUpdated = new TEvent<[id?: number]>();
/** The player has put on another costume. */
export const EquipmentSkin = new TEvent();
/** The list of favourites has changed. */
export const CollectSkin = new TEvent();
/** Two favourites changed places. */
export const CollectOrderChanged = new TEvent();

/** A row of the table of costumes. */
export interface SkinCfg {
  id: number;
  clothesId: number;
  index: number;
  /** The costume's name in the skeleton, and the key of the name that players read. */
  spSkin: string;
  /** The group that stands before that name in the skeleton. */
  spGroup: string;
  /** The topic of which the costume is one side; 0 for none. */
  isTopic: number;
  /** Where players can get it: 0 everywhere, 1 in China, 2 abroad. */
  platform: number;
  /** The channels whose players may see the costume before they own it. Empty for all players. */
  channel: readonly number[];
  /** How players get it, as rich text. */
  desc: string;
}

/** A costume, and whether the player owns and wears it. */
export interface MiboClothesData extends SkinCfg {
  name: string;
  /** The player wears it. */
  dressing: boolean;
  unlock: boolean;
  /** When the player got it, in seconds; 0 when that isn't known. */
  createdAt: number;
}

/** A costume that the player owns, as the server keeps it. Times are in seconds. */
export interface SeverSkinInfo {
  id: number;
  created_at: number;
  /** Why the player has it; empty when that isn't known. */
  reason: string;
  is_collect: number;
  collect_at: number;
  /** The place among the favourites, lowest first. */
  collect_order: number;
}

export interface TopicCfg {
  topicId: number;
  /** The theme of its blocks. */
  blockId: number;
  leftId: number;
  rightId: number;
}

export interface TopicName {
  ID: number;
  /** What the sides are called, with # between them. */
  Name: string;
  Active: boolean;
}

/** Everybody owns it and wears it at first. It can't be a favourite. */
export const FIRST_SKIN = 1;

/** Where the two buttons of the costumes' page are, seen from its middle. Guides lay copies over them. */
export const SKIN_PAGE_BUTTONS = {
  view: { x: -156, y: -466, width: 292 },
  batch: { x: 156, y: -466, width: 292 },
};

/** The figure that stands for a gift where a costume would show. Everybody owns it, but lists show it as locked. */
export const WORLD_GIFT_MIBO = 99999999;

/** Every id of a costume is its `clothesId`. Without an id the first costume is meant. */
export interface CostumeManager {
  /** Reads the table. */
  loadSkinCfg(): Promise<void>;
  /** The row of a costume. For one that this version doesn't know, it has a mystery figure. */
  getOnceSkinOriginalData(id?: number): SkinCfg;
  /** The full name in the skeleton, for the `spSkin` of a row. */
  getGroupSkin(spSkin: string): string;
  /** The full name of a costume in the skeleton. */
  getSkinName(id?: number): string;
  /** The `spSkin` of a costume, and the name that players read. Nothing for a costume that the player may not see. */
  getSkinNameAndMiboName(id: number): { skinName: string; miboName: string } | undefined;
  /** All costumes of this edition of the game. */
  getAllClothesData(): MiboClothesData[];
  /** The costumes of this edition that the player may see. */
  getMiboClothesData(): MiboClothesData[];
  /** How many costumes there are in all editions, with the figure of a gift. */
  getMaxSkinLength(): number;
  getWorldGiftMiboId(): number;
  /** A random costume, never the figure of a gift. */
  getOnceSkinRandom(): number;

  getCurrentSkinId(): number;
  getCurrentSkinName(): string;
  /** For answers that also tell what the player wears. */
  setCurrentSkinId(id?: number): void;
  /**
   * Puts a costume on. False when the server didn't agree, or the player wears it already. Figures on the map follow
   * after `timeout` milliseconds.
   */
  changeSkin(id: number, timeout?: number): Promise<boolean>;

  getHaveSkin(id: number): boolean;
  getHaveSkinCount(): number;
  /** How many costumes of this edition the player owns. */
  getHaveCount(): number;
  /** A random costume that the player owns. */
  getHaveSkinId(): number;
  /** The first twelve that the player lacks. */
  getNotSkinList(): number[];
  /** All that the player owns, the figure of a gift among them. The first costume may be missing. */
  getSeverSkinMap(): ReadonlyMap<number, SeverSkinInfo>;
  getSeverSkinInfoOnce(id: number): SeverSkinInfo | undefined;
  /** True if the player got the costume today and hasn't looked at it yet. */
  getSkinNew(id: number): boolean;
  checkHaveNew(): boolean;
  /** The player won a costume. */
  addNewSkin(id: number): void;
  /** Notes that a costume was won. That is a good moment to ask for a review. */
  signNewSkinFlag(): void;
  /** Whether a costume was won since the last call. */
  getAndClearNewSkinFlag(): boolean;
  /** Gives a costume, and shows it in its turn. If the player paid with a card, that is shown first. */
  showAwardSkin(id: number, limitItemId?: number, independentQueue?: string): void;
  /** Claims the costume that an app such as `ks` gives to its players, and shows it. */
  getPublicSKin(plat: string): Promise<void>;

  /** Asks what the player owns and wears. */
  getServerSkinInfoIds(): Promise<void>;
  /** Asks for the records of all owned costumes: once, and again after a change that got no answer. */
  getServerSkinInfo(): Promise<void>;
  /** Asks for the worn costume and all records in one request, at every call. */
  updateNetworkSkin(): Promise<void>;
  /** Tells the server which costumes the player has here. True when it agrees. */
  uploadData(): Promise<boolean>;
  /** Asks who lives in the pen of the hall. */
  reqMiboHouseIds(): Promise<number[] | undefined>;

  /** The favourites in the player's order. */
  getCollectList(): SeverSkinInfo[];
  getCollectMap(): Map<number, SeverSkinInfo>;
  getCollectOnce(id: number): SeverSkinInfo | undefined;
  getOnceCollectRandom(): number;
  /** Adds costumes to the favourites, or removes those that are there. False when the server didn't agree. */
  collectOrCancel(ids: readonly number[]): Promise<boolean>;
  /** Swaps the places of two favourites. False when the server hasn't done it. */
  exchangeCollect(one: number, other: number): Promise<boolean>;
}

export interface TopicManager {
  /** Reads the table of topics. The costumes' table must be loaded before. */
  loadCfg(): Promise<void>;
  /** The row of a topic. An unknown topic gets the row of another one. */
  getTopicDataOnce(topic: number): TopicCfg | undefined;
  /** The topic that a costume belongs to. */
  getTopicBySkin(costume: number): TopicCfg | undefined;
  getTopicNameList(): readonly TopicName[];
}

/** The data of `ResConfig.changeNewPop`, the dialog that offers to wear a new costume. */
export interface ChangeNewData {
  skinId: number;
  /** The player has answered, either way. */
  callBack?: () => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    changeNewPop: ChangeNewData;
  }
}
