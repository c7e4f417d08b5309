import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { UserUnlockBlockListAck } from '#messages/costume';
import { UpToDate } from '#net/up-to-date';
import { ItemId } from '#schema/items';
import { openDialog } from '#ui/dialog';
import type { FlyItemData } from '#ui/fly/fly-item-pop';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import type { Reward } from '#ui/reward/keepers';
import { Hall } from '../hall/hall.api';
import type { BlockOwner } from './block.api';
import { askBlocks } from './block-slots';
import { BlockTable } from './block-table';

/** Players who have all blocks get this many planet coins for another one. */
const COINS_A_BLOCK = 500;

/** Blocks on their way to the hall's collection button. */
export const flightOf = (dataList: readonly number[]): FlyItemData => ({
  pfName: 'fly-block',
  dataList,
  tarNode: use(Hall)?.getCollectionBtnNode(),
});

/** Which of the table's pictures the player has, and how new ones arrive. */
export class OwnedBlocks extends BlockTable implements BlockOwner {
  /** Blocks that were won since the last start, and that the player hasn't looked at. */
  readonly redBlockId = new Set<number>();

  private owned = new Set<number>();
  /** The blocks in the server's last list. */
  private unlocked = new Set<number>();
  private readonly rushAwards = new Set<number>();
  private readonly lists = new UpToDate();

  async getSeverBlockList(): Promise<void> {
    const question = async () => {
      const { code, blockList } = await askBlocks('unlock_block_list_new', UserUnlockBlockListAck);
      return code === UserUnlockBlockListAck.AckCode.Success ? blockList : undefined;
    };
    await this.lists.ask(question, (list) => {
      const ids = list.map(({ blockId }) => blockId);
      // New blocks in a later list were won by a request whose answer is lost, or still to come.
      const won = this.unlocked.size > 0 ? ids.filter((id) => !this.owned.has(id)) : [];
      for (const id of won) this.redBlockId.add(id);
      if (won.length > 0) this.tellNew(won.length);
      this.unlocked = new Set(ids);
      this.owned = new Set(ids);
    });
  }

  getHaveBlockList(): number[] {
    return [...this.owned];
  }

  judgeBlockHave(id: number): boolean {
    return this.owned.has(id);
  }

  getBlockListByTopicId(theme: number): number[] {
    return this.getHaveBlockList().filter((id) => this.getOnceBlockCfg(id)?.topicType === theme);
  }

  getBlockHave(id: number): boolean {
    return this.unlocked.has(id);
  }

  getTopicUnlockMap(theme: number): number[] {
    return this.getBlockCfgListByTopicId(theme).filter((id) => this.unlocked.has(id));
  }

  /** Built on each call, because the server's list may come before the table. */
  getUnlockedBlockMap(): Map<number, number[]> {
    const themes = new Set([...this.unlocked].flatMap((id) => this.getOnceBlockCfg(id)?.topicType ?? []));
    return new Map([...themes].map((theme) => [theme, this.getTopicUnlockMap(theme)]));
  }

  topicAggregation(theme: number): boolean {
    const { length } = this.getTopicCfgMap(theme);
    return length > 0 && this.getTopicUnlockMap(theme).length === length;
  }

  // ---------------------------------------------------------------- new blocks

  addBlock(ids: readonly number[]): void {
    if (ids.length === 0) return;
    this.lists.changed();
    for (const id of ids) {
      if (!this.owned.has(id)) this.redBlockId.add(id);
      this.owned.add(id);
    }
    this.tellNew(ids.length);
  }

  eliminateRed(ids: readonly number[]): void {
    if (ids.length === 0) return;
    for (const id of ids) this.redBlockId.delete(id);
    this.tellNew(this.redBlockId.size);
  }

  showAwardBlock(rewards: readonly Reward[], paidWith = 0, queue?: string): void {
    const coins = rewards.find(({ ItemId: id }) => id === ItemId.PlanetCoin);
    const list = rewards.flatMap(({ ItemId: id }) => (id === ItemId.PlanetCoin ? [] : id));
    if (paidWith === ItemId.LimitBlockCard) {
      const count = list.length + (coins?.ItemCount ?? 0) / COINS_A_BLOCK;
      openDialog(ResConfig.topicLimitPop, { limitId: paidWith, count }, { inTurn: true, queue });
    }
    if (list.length > 0) openDialog(ResConfig.blockPackagePop, { list, noFly: true }, { inTurn: true, queue });
    if (!coins) return;
    const onTurn = () => tell('砖块已满，将自动兑换为星球币！');
    openDialog(
      ResConfig.itemNewPop,
      { item_id: coins.ItemId, item_count: coins.ItemCount },
      { inTurn: true, queue, onTurn },
    );
  }

  addRushAward(id: number): void {
    this.rushAwards.add(id);
  }

  /** Returns the blocks that wait to fly, and forgets them. */
  getRushAwardList(): number[] {
    const ids = [...this.rushAwards];
    this.rushAwards.clear();
    return ids;
  }

  checkBlockAward(): void {
    const ids = this.getRushAwardList();
    if (ids.length > 0) this.flyBlock(ids);
  }

  flyBlock(ids: readonly number[]): void {
    openDialog(ResConfig.flyItemPop, flightOf(ids), { inTurn: true });
  }

  private tellNew(count: number): void {
    RedDotManager.instance.setRedDotCount('game,collect,blockTab,block', count);
  }
}
