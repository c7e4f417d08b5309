import { addPublicInfo } from '#core/analytics/analytics';
import { RefreshMailList } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import type { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { levelMapHooks } from '#net/level-maps';
import { mustKnow } from '#net/must-know';
import { ItemId, ItemType } from '#schema/items';
import { OpenDialogDataMgr, openDialog, type Turn } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { TopicNewType } from '#ui/reward/dialog-data';
import { BlockKeeper, CardKeeper, CostumeKeeper, type Reward } from '#ui/reward/keepers';
import { Inventory } from './inventory';

export { type DropCfg, type ItemCfg, ItemDataReset, ItemDataUpdate, type ItemInfo } from './inventory';

/** Rewards as they arrive. Some senders leave gaps. */
export type Rewards = readonly (Reward | null | undefined)[];

export interface RewardOptions extends Turn {
  /** Runs whenever one of the dialogs has closed. */
  cb?: () => void;
  /** Runs when the dialog of an item comes up, but not for costumes and cards. */
  onTurn?: () => void;
  /** A package of blocks isn't followed by their flight to the hall's collection. */
  noFly?: boolean;
  /** The game in which the player has won a costume that is among the rewards. */
  gameType?: GAMETYPE;
}

interface FullOptions extends RewardOptions {
  /** Shows several blocks one by one. */
  noBlockPackage?: boolean;
}

interface Way extends RewardOptions {
  /** Whether this many blocks come in one package. */
  packs(blocks: number): boolean;
  /** Packages and cards call `cb`, too, and costumes to come have a dialog of their own. */
  isFull?: boolean;
}

/** Players never hold such things as they are, so they aren't counted. */
const uncounted: readonly number[] = [ItemType.ClientShow, ItemType.CardBox, ItemType.randomSkinAndBlock];

/** Boxes come first, because they take cards out of the list. The cards that are left come last. */
const order = ({ ItemType: type }: Reward): number => (type === ItemType.CardBox ? 0 : type === ItemType.Card ? 2 : 1);

/** Counts what the player has, and shows all rewards, one dialog after another. */
export class ItemDataManager extends Inventory {
  static readonly instance = new ItemDataManager();
  /** The server has told what the player has. */
  hasCounts = false;
  /**
   * The next counts bring up this many closed chests, if the player has them: one that was left closed in an earlier run,
   * and those that were paid for and never shown.
   */
  dueChests = 1;
  /** For counts that may be out of date: asks until the server tells them. */
  readonly learnItems = mustKnow(() => this.reqItems());
  /** How many optional chests wait for their dialog, or are being opened. */
  private openingChests = 0;
  /** Rewards that would cover a game, with the end of that game. */
  private readonly late = new WeakMap<Reward, Promise<void>>();

  constructor() {
    super();
    addPublicInfo(() => ({
      coin: this.getItemCount(ItemId.PlanetCoin),
      diamond: this.getItemCount(ItemId.Diamond),
    }));
    levelMapHooks.payAdCard = () => this.payAdCard();
    levelMapHooks.lackAdCard = () => void this.learnItems();
  }

  /** For games that cost an ad card. Call this before the server takes the card, and the returned function later. */
  payAdCard(): () => void {
    const recount = this.watchLists();
    return () => {
      this.updateItem(ItemId.AdCard, Math.max(0, this.getItemCount(ItemId.AdCard) - 1));
      recount();
    };
  }

  /** For answers that change counts. Call this before the question, and the returned function when all is counted. */
  watchLists(): () => void {
    const isListed = this.counts.watch();
    return () => {
      // A list that came in between may have the change already.
      if (isListed()) void this.learnItems();
    };
  }

  override async reqItems(): Promise<boolean> {
    const before = this.dueChests;
    const isKnown = await super.reqItems();
    this.hasCounts ||= isKnown;
    // These counts may lack chests that were paid for meanwhile. Those wait for the next counts.
    const due = Math.min(before, this.dueChests);
    if (!isKnown || due === 0) return isKnown;
    this.dueChests -= due;
    const unshown = this.getItemCount(ItemId.OptionalTreasure) - this.openingChests;
    const chests = Array.from({ length: Math.min(due, unshown) }, () => ({
      ItemId: ItemId.OptionalTreasure,
      ItemType: ItemType.OptionalTreasure,
      ItemCount: 1,
    }));
    // The first counts come before any game. Later ones may come during one, which the chests must not cover.
    this.showAfter(InPlay.end, chests);
    void this.showBooked(chests, { queue: 'packageReceive' });
    return isKnown;
  }

  /**
   * Sets what an answer says is left of something that the player has paid with. The answer may lack what they got
   * while it was on its way. So when more than the price has changed, all counts are asked for anew.
   */
  countLeft(id: number, left: number, price: number, silent = false): void {
    const isExpected = left === this.getItemCount(id) - price;
    this.updateItem(id, left, silent);
    if (!isExpected) void this.learnItems();
  }

  /** Counts what the server has granted. Call it as soon as the answer comes, as `claim` does. */
  book(rewards: Rewards): void {
    for (const reward of rewards) {
      if (!reward) continue;
      const { ItemId: itemId, ItemType: itemType, ItemCount: itemCount } = reward;
      if (itemType === ItemType.skin) use(CostumeKeeper)?.addNewSkin(itemId);
      else if (!uncounted.includes(itemType)) this.addItem({ itemId, itemType, itemCount });
    }
  }

  /** Lets rewards wait until the end of a game that the player has begun since they were asked for. */
  showAfter(newGame: Promise<void> | undefined, rewards: Rewards): void {
    if (newGame) for (const reward of rewards) if (reward) this.late.set(reward, newGame);
  }

  /** Shows what is counted already. Resolves when the last dialog has closed, also when one didn't load. */
  showBooked(rewards: Rewards, { noBlockPackage = false, ...options }: FullOptions = {}): Promise<void> {
    const wanted = rewards.filter((reward) => reward && reward.ItemType !== ItemType.ClientShow) as Reward[];
    wanted.sort((one, other) => order(one) - order(other));
    return this.present(wanted, { ...options, isFull: true, packs: (blocks) => blocks > 1 && !noBlockPackage });
  }

  /** Gives rewards to the player, and shows them. */
  receiveReward(rewards: Rewards, options?: FullOptions): Promise<void> {
    this.book(rewards);
    return this.showBooked(rewards, options);
  }

  /** Shows what the server has counted already, before all dialogs that wait. */
  receiveRewardNoAdd(rewards: Rewards, options: Omit<RewardOptions, 'jumpQueue'> = {}): Promise<void> {
    return this.present(rewards, { ...options, jumpQueue: true, packs: (blocks) => blocks > 1 });
  }

  /** Shows goods from a small game, which are counted already. Only four blocks come together, in one package. */
  showBookedAni(rewards: Rewards, { noFly }: Pick<RewardOptions, 'noFly'> = {}): Promise<void> {
    return this.present(rewards, { noFly, packs: (blocks) => blocks === 4 });
  }

  /** Gives rewards of a small game to the player, and shows them. */
  receiveRewardAni(rewards: Rewards, options?: Pick<RewardOptions, 'noFly'>): Promise<void> {
    this.book(rewards);
    return this.showBookedAni(rewards, options);
  }

  /** Shows what the player has chosen for a card. */
  async showAwardWithChange(rewards: readonly Reward[], paidWith: number): Promise<void> {
    const newGame = this.newGameFor(rewards);
    if (newGame) await newGame;
    const [first] = rewards;
    const queue = 'showAwardWithChange';
    if (first?.ItemType === ItemType.skin) use(CostumeKeeper)?.showAwardSkin(first.ItemId, paidWith, queue);
    if (first?.ItemType === ItemType.block) use(BlockKeeper)?.showAwardBlock(rewards, paidWith, queue);
    // Players who have all costumes get a mail for their card, and are told of that.
    if (first?.ItemType === ItemType.randomSkinAndBlock) void this.showBooked(rewards);
    if (first?.ItemType !== ItemType.prop) return;
    openDialog(ResConfig.itemNewPop, { item_id: first.ItemId, item_count: first.ItemCount });
  }

  /** Gives the player a costume, and shows it. */
  openNewSkin(id: number, options?: Parameters<ItemDataManager['showSkin']>[1]): void {
    use(CostumeKeeper)?.addNewSkin(id);
    this.showSkin(id, options);
  }

  /** Costumes wait for their turn even when other rewards jump the queue. */
  private showSkin(id: number, { cb, queue, gameType }: Pick<RewardOptions, 'cb' | 'queue' | 'gameType'> = {}): void {
    const data = use(CostumeKeeper)?.getOnceSkinOriginalData(id);
    if (!data) return;
    const costume = { type: TopicNewType.costume, data, gameType, callBack: cb } as const;
    openDialog(ResConfig.topicNewPop, costume, { inTurn: true, queue });
  }

  private newGameFor(rewards: Rewards): Promise<void> | undefined {
    return rewards.flatMap((reward) => (reward && this.late.get(reward)) ?? [])[0];
  }

  private async present(rewards: Rewards, way: Way): Promise<void> {
    this.openingChests += rewards.filter((reward) => reward?.ItemId === ItemId.OptionalTreasure).length;
    const newGame = this.newGameFor(rewards);
    if (newGame) await newGame;
    await OpenDialogDataMgr.instance.whenClosed(() => this.hand(rewards, way));
  }

  private hand(rewards: Rewards, way: Way): void {
    const cards = use(CardKeeper);
    const told: RewardOptions = way.isFull ? way : {};
    const blocks = rewards.flatMap((reward) => (reward?.ItemType === ItemType.block ? reward.ItemId : []));
    const isPacked = way.packs(blocks.length);
    if (isPacked)
      openDialog(ResConfig.blockPackagePop, { list: blocks, noFly: way.noFly, cb: told.cb }, { inTurn: true, ...way });
    /** How many cards the boxes have shown. That many single cards aren't shown again. */
    let shownCards = 0;
    // Boxes leave gaps where they took a card.
    const left = rewards.map((reward) => reward ?? null);
    for (const reward of left) {
      if (!reward) continue;
      const { ItemId: id, ItemType: type } = reward;
      switch (type) {
        case ItemType.skin:
          if (way.isFull) use(CostumeKeeper)?.signNewSkinFlag();
          this.showSkin(id, way);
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

  private openItem(reward: Reward, way: Way): void {
    const { ItemId: item_id, ItemCount: item_count } = reward;
    const data = { item_id, item_count, callBack: way.cb };
    const { closed } = openDialog(ResConfig.itemNewPop, data, { inTurn: true, ...way });
    if (item_id === ItemId.OptionalTreasure) void closed.then(() => this.openingChests--);
  }
}
