import { addPublicInfo } from '#core/analytics/analytics';
import { RefreshMailList } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import type { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { AdCardUsedEvent } from '#net/level-maps';
import { ItemId, ItemType } from '#schema/items';
import { OpenDialogDataMgr, openDialog, type Turn } from '#ui/dialog';
import { TopicNewType } from '#ui/reward/dialog-data';
import { BlockKeeper, CardKeeper, CostumeKeeper, type Reward } from '#ui/reward/keepers';
import { Inventory } from './inventory';

export { type DropCfg, type ItemCfg, ItemDataReset, ItemDataUpdate, type ItemInfo } from './inventory';

/** Rewards as they arrive. Some senders leave gaps. */
export type Rewards = readonly (Reward | null | undefined)[];

export interface RewardOptions extends Turn {
  /** Runs whenever one of the dialogs has closed. */
  cb?: () => void;
  /** A package of blocks isn't followed by their flight to the hall's collection. */
  noFly?: boolean;
  /** The game that has won a costume among them. */
  gameType?: GAMETYPE;
}

interface FullOptions extends RewardOptions {
  /** Several blocks come one by one. */
  noBlockPackage?: boolean;
}

interface Way extends RewardOptions {
  /** Whether so many blocks come in one package. */
  packs(blocks: number): boolean;
  /** Whether things are counted; costumes and packages are given in any case. */
  add: boolean;
  /** Packages and cards tell when they have closed too, and costumes to come have a dialog of their own. */
  isFull?: boolean;
}

/** The player never holds them as they are. */
const uncounted: readonly number[] = [ItemType.ClientShow, ItemType.CardBox, ItemType.randomSkinAndBlock];

/** Boxes come first: they take cards out of the list. What is left of those comes last. */
const order = ({ ItemType: type }: Reward): number => (type === ItemType.CardBox ? 0 : type === ItemType.Card ? 2 : 1);

/** What the player has, and the road by which all rewards come: one dialog after another. */
export class ItemDataManager extends Inventory {
  static readonly instance = new ItemDataManager();
  /** The server has told what the player has. */
  hasCounts = false;
  /** The chest that the first counts brought up is being opened. */
  private isChestOpening = false;

  constructor() {
    super();
    addPublicInfo(() => ({
      coin: this.getItemCount(ItemId.PlanetCoin),
      diamond: this.getItemCount(ItemId.Diamond),
    }));
    AdCardUsedEvent.on(() => this.updateItem(ItemId.AdCard, Math.max(0, this.getItemCount(ItemId.AdCard) - 1)));
  }

  override async reqItems(): Promise<boolean> {
    const isKnown = await super.reqItems();
    if (!isKnown || this.hasCounts) return isKnown;
    this.hasCounts = true;
    if (this.getItemCount(ItemId.OptionalTreasure) === 0) return isKnown;
    // A chest that the player left closed in an earlier run.
    const chest = { ItemId: ItemId.OptionalTreasure, ItemType: ItemType.OptionalTreasure, ItemCount: 1 };
    this.isChestOpening = true;
    void this.showBooked([chest], { queue: 'packageReceive' }).then(() => {
      this.isChestOpening = false;
    });
    return isKnown;
  }

  /** The player's optional chests, without one that has come up by itself. */
  get unshownChests(): number {
    return this.getItemCount(ItemId.OptionalTreasure) - Number(this.isChestOpening);
  }

  /**
   * Gives the player what the server has granted, where its show comes later: a list of all goods may come before that,
   * and would have it already. `showBooked` shows it.
   */
  book(rewards: readonly Reward[]): void {
    for (const { ItemId: itemId, ItemType: itemType, ItemCount: itemCount } of rewards) {
      if (itemType === ItemType.skin) use(CostumeKeeper)?.addNewSkin(itemId);
      else if (!uncounted.includes(itemType)) this.addItem({ itemId, itemType, itemCount });
    }
  }

  /** Gives rewards to the player and shows them. Resolves when the last of their dialogs has closed, however it did. */
  receiveReward(rewards: Rewards, { noBlockPackage = false, ...options }: FullOptions = {}, add = true): Promise<void> {
    const wanted = rewards.filter((reward) => reward && reward.ItemType !== ItemType.ClientShow) as Reward[];
    wanted.sort((one, other) => order(one) - order(other));
    return this.present(wanted, { ...options, add, isFull: true, packs: (blocks) => blocks > 1 && !noBlockPackage });
  }

  /** Shows what the player has already, in the same way. */
  showBooked(rewards: Rewards, options?: FullOptions): Promise<void> {
    return this.receiveReward(rewards, options, false);
  }

  /** Shows, before all that wait, what the server has counted already. */
  receiveRewardNoAdd(rewards: Rewards, options: Omit<RewardOptions, 'jumpQueue'> = {}): Promise<void> {
    return this.present(rewards, { ...options, jumpQueue: true, add: false, packs: (blocks) => blocks > 1 });
  }

  /** Gives rewards to the player and shows them; blocks come together only when they are four. */
  receiveRewardAni(
    rewards: Rewards,
    { noFly, add = true }: Pick<RewardOptions, 'noFly'> & { add?: boolean } = {},
  ): Promise<void> {
    return this.present(rewards, { noFly, add, packs: (blocks) => blocks === 4 });
  }

  /** Shows what the player got for a card that is changed for a thing of one's choice. */
  showAwardWithChange(rewards: readonly Reward[], paidWith: number): void {
    const [first] = rewards;
    const queue = 'showAwardWithChange';
    if (first?.ItemType === ItemType.skin) use(CostumeKeeper)?.showAwardSkin(first.ItemId, paidWith, queue);
    if (first?.ItemType === ItemType.block) use(BlockKeeper)?.showAwardBlock(rewards, paidWith, queue);
    if (first?.ItemType !== ItemType.prop) return;
    openDialog(ResConfig.itemNewPop, { item_id: first.ItemId, item_count: first.ItemCount });
  }

  /** Shows a costume, which the player owns from that moment. It waits for its turn even when others don't. */
  openNewSkin(
    id: number,
    {
      cb,
      queue,
      gameType,
      addSkin = true,
    }: Pick<RewardOptions, 'cb' | 'queue' | 'gameType'> & { addSkin?: boolean } = {},
  ): void {
    const costumes = use(CostumeKeeper);
    if (!costumes) return;
    const data = costumes.getOnceSkinOriginalData(id);
    const costume = { type: TopicNewType.costume, data, gameType, callBack: cb } as const;
    const onTurn = () => addSkin && costumes.addNewSkin(id);
    openDialog(ResConfig.topicNewPop, costume, { inTurn: true, queue, onTurn });
  }

  private present(rewards: Rewards, way: Way): Promise<void> {
    return OpenDialogDataMgr.instance.whenClosed(() => this.hand(rewards, way));
  }

  private hand(rewards: Rewards, way: Way): void {
    const cards = use(CardKeeper);
    const told: RewardOptions = way.isFull ? way : {};
    const blocks = rewards.flatMap((reward) => (reward?.ItemType === ItemType.block ? reward.ItemId : []));
    const isPacked = way.packs(blocks.length);
    if (isPacked)
      openDialog(ResConfig.blockPackagePop, { list: blocks, noFly: way.noFly, cb: told.cb }, { inTurn: true, ...way });
    /** Cards that a box has shown stand for as many that follow. */
    let shownCards = 0;
    // Boxes leave gaps where they took a card.
    const left = rewards.map((reward) => reward ?? null);
    for (const reward of left) {
      if (!reward) continue;
      const { ItemId: id, ItemType: type } = reward;
      switch (type) {
        case ItemType.skin:
          if (way.isFull) use(CostumeKeeper)?.signNewSkinFlag();
          this.openNewSkin(id, way);
          break;
        case ItemType.randomSkinAndBlock:
          tell('装扮已集齐，稍后将给您发送预支包邮件～');
          RefreshMailList.emit(1);
          way.cb?.();
          break;
        case ItemType.CardBox:
          if (cards) shownCards += cards.openCardBoxPop(id, left, told.cb, told.queue).length;
          else told.cb?.();
          break;
        case ItemType.Card:
          this.count(reward, way);
          if (shownCards > 0) shownCards--;
          else if (cards) cards.openCardGetPop([id], told.cb, 1, told.queue);
          else told.cb?.();
          break;
        default:
          if (isPacked && type === ItemType.block) break;
          if (way.isFull && id === ItemId.AdvanceSkin)
            openDialog(ResConfig.topicAdvancePop, {}, { inTurn: true, ...way });
          else this.openItem(reward, way);
      }
    }
  }

  private count({ ItemId: itemId, ItemType: itemType, ItemCount: itemCount }: Reward, { add }: Way): void {
    if (add) this.addItem({ itemId, itemType, itemCount });
  }

  private openItem(reward: Reward, way: Way): void {
    this.count(reward, way);
    const { ItemId: item_id, ItemCount: item_count } = reward;
    openDialog(ResConfig.itemNewPop, { item_id, item_count, callBack: way.cb }, { inTurn: true, ...way });
  }
}
