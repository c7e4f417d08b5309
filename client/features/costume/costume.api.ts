import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';

/** What mibos can wear, and what the player has of it. */
export const Costume = new Feature<CostumeManager>();

/** Pairs of costumes that compete. */
export const Topic = new Feature<TopicManager>();

/** The server said what the player owns, or the player won the costume of this number. */
export const EventServerSkinUpdated = new TEvent<[id?: number]>();
/** The player put something on. */
export const EquipmentSkin = new TEvent();
/** The favourites are others now. */
export const CollectSkin = new TEvent();
/** Two favourites changed places. */
export const CollectOrderChanged = new TEvent();

/** A row of the table of costumes. */
export interface SkinCfg {
  id: number;
  clothesId: number;
  index: number;
  /** Its name in the skeleton, and the key of the name that players read. */
  spSkin: string;
  /** The group that stands before that name in the skeleton. */
  spGroup: string;
  /** The topic of which the costume is one side; 0 for none. */
  isTopic: number;
  /** Where it is to be had: 0 everywhere, 1 in China, 2 abroad. */
  platform: number;
  /** Logins whose players may see it before they own it; none for all. */
  channel: readonly number[];
  /** How one gets it, as rich text. */
  desc: string;
}

/** A costume, and how the player stands to it. */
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

/** Stands for a gift where a costume is to be seen. Everybody has it, and its row stays locked. */
export const WORLD_GIFT_MIBO = 99999999;

/** Costumes go by their `clothesId`; no number means the first one. */
export interface CostumeManager {
  /** Reads the table. */
  loadSkinCfg(): Promise<void>;
  /** The row of a costume. One that this version doesn't know looks mysterious. */
  getOnceSkinOriginalData(id?: number): SkinCfg;
  /** The name for a skeleton, by the `spSkin` of a row. */
  getGroupSkin(spSkin: string): string;
  /** The name for a skeleton. */
  getSkinName(id?: number): string;
  /** Its name in the skeleton and the one that players read; nothing for a costume that the player may not see. */
  getSkinNameAndMiboName(id: number): { skinName: string; miboName: string } | undefined;
  /** All costumes of this edition of the game. */
  getAllClothesData(): MiboClothesData[];
  /** Those of them that the player may see. */
  getMiboClothesData(): MiboClothesData[];
  /** How many there are at all. */
  getMaxSkinLength(): number;
  getWorldGiftMiboId(): number;
  /** Any of them but that figure of a gift. */
  getOnceSkinRandom(): number;

  getCurrentSkinId(): number;
  getCurrentSkinName(): string;
  /** The server has told in passing what the player wears. */
  setCurrentSkinId(id?: number): void;
  /**
   * Puts a costume on. False when the server didn't agree, or the player wears it already. Figures on the map follow
   * after `timeout` milliseconds.
   */
  changeSkin(id: number, timeout?: number): Promise<boolean>;

  getHaveSkin(id: number): boolean;
  getHaveSkinCount(): number;
  /** The same without those that this edition doesn't know. */
  getHaveCount(): number;
  /** Any that the player owns. */
  getHaveSkinId(): number;
  /** The first twelve that the player lacks. */
  getNotSkinList(): number[];
  /** All that the player owns, the figure of a gift among them. The first costume may be missing. */
  getSeverSkinMap(): ReadonlyMap<number, SeverSkinInfo>;
  getSeverSkinInfoOnce(id: number): SeverSkinInfo | undefined;
  /** The player got it today and hasn't looked at it yet. */
  getSkinNew(id: number): boolean;
  checkHaveNew(): boolean;
  /** The player won a costume. */
  addNewSkin(id: number): void;
  /** A costume was won, which is a good moment to ask for a review. */
  signNewSkinFlag(): void;
  /** Whether that happened since this was last asked. */
  getAndClearNewSkinFlag(): boolean;
  /** Gives a costume, and shows it when its turn in the queue has come; before it the card that was paid with, if any. */
  showAwardSkin(id: number, limitItemId?: number, independentQueue?: string): void;
  /** Claims what an app such as `ks` gives to its players, and shows it. */
  getPublicSKin(plat: string): Promise<void>;

  /** Asks what the player owns and wears. */
  getServerSkinInfoIds(): Promise<void>;
  /** Asks for all that is known of it: once, and again after a change that got no answer. */
  getServerSkinInfo(): Promise<void>;
  /** Asks for both in one, and again each time. */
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
  /** Makes costumes favourites, or ordinary if they are. False when the server didn't agree. */
  collectOrCancel(ids: readonly number[]): Promise<boolean>;
  /** Lets two favourites change places. False when they haven't, as far as the server tells. */
  exchangeCollect(one: number, other: number): Promise<boolean>;
}

export interface TopicManager {
  /** Reads the table; that of the costumes must be here. */
  loadCfg(): Promise<void>;
  /** The row of a topic. One that isn't known gets that of another. */
  getTopicDataOnce(topic: number): TopicCfg | undefined;
  /** The topic that a costume belongs to. */
  getTopicBySkin(costume: number): TopicCfg | undefined;
  getTopicNameList(): readonly TopicName[];
}

/** What `ResConfig.changeNewPop` is opened with, which offers to wear a new costume. */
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
