import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { getItem, removeItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import {
  EquipTopicBlockSlots,
  EquipTopicBlockSlotsAck,
  ESlotType,
  ReqEquipBlockSlot,
  ReqEquipBlockSlotAck,
  ResetBlockSlotAck,
  UserBlockSlotsAck,
  UserUnlockBlockListAck,
} from '#messages/costume';
import { ItemId } from '#schema/items';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import type { Reward } from '#ui/reward/keepers';
import { queueDialog } from '#ui/reward/queue-dialog';
import { Topic } from '../costume/costume.api';
import { Match } from '../match/match.api';
import { World } from '../world/world.api';
import { type BlockCfg, type BlockManager, EquipTopicBlock } from './block.api';
import { BlockPlans } from './block-plans';
import { askBlocks, BlockSlots, changeBlocks } from './block-slots';
import { BlockTable, dailyPath, themePath } from './block-table';

/** Faces beyond these always look the same. */
const FACES = 16;
/** Players who have a block already get so many coins of the guild for it. */
const COINS_A_BLOCK = 500;

/** Why the pictures of the block-moving game can't be had. */
const reasons: Record<number, string> = {
  [UserBlockSlotsAck.AckCode.NoDate]: '没有数据',
  [UserBlockSlotsAck.AckCode.Orleans_Fail]: 'orleans失败',
  [UserBlockSlotsAck.AckCode.ParamsErr]: '参数错误',
};

/** The looks of blocks: which there are, which the player has, and which are played with. */
export class BlockSlotDataManager implements BlockManager {
  readonly plans = new BlockPlans();
  /** Blocks that were won in this run and that the player hasn't looked at. */
  readonly redBlockId = new Set<number>();
  private readonly table = new BlockTable();
  private readonly slots = new BlockSlots();
  private readonly zandorSlots = new BlockSlots();
  private owned = new Set<number>();
  /** Those of which the server knows. */
  private confirmed = new Set<number>();
  /** The theme that is played with as a whole; 0 for none, −1 while that isn't known. */
  private topicId = -1;
  private loading: Promise<void> | undefined;

  loadBlockCfg(): Promise<void> {
    if (this.loading) {
      reportTACommon('re_in_async_func', { action: 1 });
      Log.Error('重入了loadBlockCfg');
      return this.loading;
    }
    removeItem(STORAGEKEY.BlockGuide);
    for (const ask of [this.getSeverSlotInfo(), this.getSeverBlockList()]) {
      ask.catch((error) => Log.Warn('砖块数据获取失败', error));
    }
    this.loading = this.table.load();
    return this.loading;
  }

  getOnceBlockCfg(id: number): BlockCfg | undefined {
    return this.table.get(id);
  }

  getTopicCfgMap(theme: number): readonly BlockCfg[] {
    return this.table.ofTheme(theme);
  }

  // ---------------------------------------------------------------- pictures

  getBlockPath(id: number): string | undefined {
    return this.table.path(id);
  }

  getSlotImagePath(face: number): string | undefined {
    const chosen = face <= FACES && this.slots.get(face);
    return chosen ? this.getBlockPath(chosen) : dailyPath(face);
  }

  getGameSlotImagePath(face: number): string | undefined {
    const isChallenge = face <= FACES && GameManager.instance.gameType === GAMETYPE.GAME_WORLD && !this.useOwnBlock;
    const topic = isChallenge && use(Topic)?.getTopicBySkin(use(World)?.challengeSkinId ?? 0);
    return topic ? themePath(topic.blockId, face) : this.getSlotImagePath(face);
  }

  get useOwnBlock(): boolean {
    return getItem(STORAGEKEY.UseOwnBlockNew);
  }

  set useOwnBlock(isOwn: boolean) {
    setItem(STORAGEKEY.UseOwnBlockNew, isOwn);
  }

  // ---------------------------------------------------------------- what the player has

  async getSeverSlotInfo(): Promise<void> {
    const { code, blockIdList, topicId } = await askBlocks('get_block_slots', UserBlockSlotsAck);
    if (code !== UserBlockSlotsAck.AckCode.Success) return;
    this.take(blockIdList, topicId);
    use(Match)?.preloadUserBlock();
  }

  async getSeverBlockList(): Promise<void> {
    const { code, blockList } = await askBlocks('unlock_block_list_new', UserUnlockBlockListAck);
    if (code !== UserUnlockBlockListAck.AckCode.Success) return;
    this.confirmed = new Set(blockList.map(({ blockId }) => blockId));
    this.owned = new Set(this.confirmed);
  }

  getHaveBlockList(): number[] {
    return [...this.owned];
  }

  /** The blocks of a theme that the player has. */
  getTopicUnlockMap(theme: number): number[] {
    return this.table.ofTheme(theme).flatMap(({ blockId }) => (this.confirmed.has(blockId) ? blockId : []));
  }

  /** Whether the player has all of a theme. */
  topicAggregation(theme: number): boolean {
    const { length } = this.table.ofTheme(theme);
    return length > 0 && this.getTopicUnlockMap(theme).length === length;
  }

  // ---------------------------------------------------------------- what is played with

  getSlotOnce(slot: number): number | undefined {
    return this.slots.get(slot);
  }

  judgeBlockEquip(id: number): boolean {
    return this.slots.has(id);
  }

  getCurrentEquipTopicId(): number {
    return this.topicId;
  }

  /** Puts a block into a slot. False when the server didn't agree. */
  async equipBlock(slot: number, blockId: number): Promise<boolean> {
    reportTACommon('brick_click', { action: 3 });
    const request = new ReqEquipBlockSlot({ slot: slot - 1, blockId });
    if (!(await changeBlocks('equip_block', ReqEquipBlockSlotAck, request))) return false;
    this.slots.set(slot, blockId);
    return true;
  }

  /** Puts a whole theme into the slots. */
  async equipTopicBlock(topic: number): Promise<boolean> {
    const request = new EquipTopicBlockSlots({ topic });
    const ack = await changeBlocks('equip_block_topic', EquipTopicBlockSlotsAck, request);
    if (!ack) return false;
    this.take(ack.blockIdList, topic);
    EquipTopicBlock.emit();
    return true;
  }

  /** Puts a plan into the slots. */
  async useBlockCollocation(index: number): Promise<boolean> {
    this.topicId = -1;
    const plan = (await this.plans.getCollocationData())[index];
    if (!plan || !(await this.plans.sendUseBlockCollocation(index))) return false;
    this.slots.fill(plan);
    EquipTopicBlock.emit();
    return true;
  }

  /** Keeps what is in the slots as a plan. */
  async saveBlockCollocation(index: number): Promise<boolean> {
    return this.plans.sendSaveBlockCollocation(index, this.slots.all);
  }

  private take(ids: readonly number[], topic: number): void {
    this.slots.fill(ids);
    this.topicId = topic;
  }

  // ---------------------------------------------------------------- the block-moving game

  async reqZandorSlots(): Promise<void> {
    const { code, blockIdList } = await askBlocks('get_zandor_slots', UserBlockSlotsAck);
    if (code !== UserBlockSlotsAck.AckCode.Success) throw new Error(`自定义砖块请求失败:${reasons[code] ?? ''}`);
    this.zandorSlots.fill(blockIdList);
    EquipTopicBlock.emit();
  }

  getZandorIconPath(slot: number): string | undefined {
    return this.getBlockPath(this.zandorSlots.get(slot) ?? 0);
  }

  judgeZandorEquip(id: number): boolean {
    return this.zandorSlots.has(id);
  }

  async reqEquipZandorSlot(slot: number, blockId: number): Promise<boolean> {
    const request = new ReqEquipBlockSlot({ slot: slot - 1, blockId, slotType: ESlotType.Move });
    if (!(await changeBlocks('equip_zandor', ReqEquipBlockSlotAck, request))) return false;
    this.zandorSlots.set(slot, blockId);
    return true;
  }

  async reqResetZandorSlot(): Promise<boolean> {
    const ack = await changeBlocks('reset_zandor', ResetBlockSlotAck);
    if (ack) this.zandorSlots.fill(ack.blockIdList);
    return ack !== undefined;
  }

  // ---------------------------------------------------------------- new blocks

  addBlock(ids: readonly number[]): void {
    if (ids.length === 0) return;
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
      queueDialog(ResConfig.topicLimitPop, { limitId: paidWith, count }, { queue });
    }
    if (list.length > 0) queueDialog(ResConfig.blockPackagePop, { list }, { queue });
    if (!coins) return;
    queueDialog(ResConfig.itemNewPop, { item_id: coins.ItemId, item_count: coins.ItemCount }, { queue }, () =>
      tell('砖块已满，将自动兑换为星球币！'),
    );
  }

  private tellNew(count: number): void {
    RedDotManager.instance.setRedDotCount('game,collect,blockTab,block', count);
  }
}
