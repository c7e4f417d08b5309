/*
 * Keeps the client's record of which blocks are in the slots, for the usual game and for the
 * block-moving game, and turns it into picture paths. A change goes to the server first and is
 * written here only after its answer. When the answer is missing or was overtaken by a newer
 * change, the slots are asked for again and compared with what was wanted. `areSlotsKnown` ties
 * this together: while it is false, no theme counts as equipped. The table and the player's own
 * blocks come from the base class.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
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
} from '#messages/costume';
import { ask, type Failure, NO_ANSWER } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { Topic } from '../costume/costume.api';
import { Match } from '../match/match.api';
import { World } from '../world/world.api';
import { type BlockManager, DEFAULT_THEME, EquipTopicBlock, FACES } from './block.api';
import { BlockPlans } from './block-plans';
import { askBlocks, BlockSlots, changeBlocks, FOLDER, OVERTAKEN, slotChanges } from './block-slots';
import { dailyPath, themePath } from './block-table';
import { OwnedBlocks } from './owned-blocks';

const NO_THEME = -1;

/** What players read when the server refuses the slots of the block-moving game. */
const reasons: Record<number, string> = {
  [UserBlockSlotsAck.AckCode.NoDate]: '没有数据',
  [UserBlockSlotsAck.AckCode.Orleans_Fail]: 'orleans失败',
  [UserBlockSlotsAck.AckCode.ParamsErr]: '参数错误',
};

/** The pictures on blocks: which ones the player has, and which ones are in the slots. */
export class BlockSlotDataManager extends OwnedBlocks implements BlockManager {
  static readonly instance = new BlockSlotDataManager();

  /**
   * Passes a function, not a list, because a plan that is saved must get the blocks that are in
   * the slots at that moment.
   */
  readonly plans = new BlockPlans(() => this.planList);

  private readonly slots = new BlockSlots();
  private readonly zandorSlots = new BlockSlots();
  /** Whether the server is known to have the same blocks in the slots. Otherwise they don't count as a theme. */
  private areSlotsKnown = false;
  /**
   * Set once and not cleared, so the table is read a single time. A second `loadTable` would
   * append the same blocks to the lists of their themes again.
   */
  private loading: Promise<void> | undefined;

  /** Doesn't ask after the player has opened the tin: that has loaded the slots, and they may have changed since. */
  private readonly learnSlots = mustKnow(async () => this.areSlotsKnown || this.getSeverSlotInfo().then(() => true));
  private readonly learnBlocks = mustKnow(() => this.getSeverBlockList().then(() => true));

  loadBlockCfg(): Promise<void> {
    if (this.loading) {
      reportTACommon('re_in_async_func', { action: 1 });
      Log.Error('重入了loadBlockCfg');
      return this.loading;
    }
    removeItem(STORAGEKEY.BlockGuide);
    // Neither request is awaited: the returned promise stands for the table alone, and slots and
    // owned blocks may still be unknown when it resolves.
    void this.learnSlots();
    void this.learnBlocks();
    this.loading = this.loadTable();
    return this.loading;
  }

  // ---------------------------------------------------------------- pictures

  getSlotImagePath(face: number): string | undefined {
    // Faces above 16 have no slot, so face 17 gets `block/daily/block_17`. An empty slot falls
    // back in the same way, but a chosen block that the table lacks gives undefined.
    const chosen = face <= FACES && this.slots.get(face);
    return chosen ? this.getBlockPath(chosen) : dailyPath(face);
  }

  getGameSlotImagePath(face: number): string | undefined {
    const isChallenge = face <= FACES && GameManager.instance.gameType === GAMETYPE.GAME_WORLD && !this.useOwnBlock;
    // A skin without a topic falls through to the player's own choice. With a topic whose
    // `blockId` is 5, face 3 becomes `block/theme5/block_3`.
    const topic = isChallenge && use(Topic)?.getTopicBySkin(use(World)?.challengeSkinId ?? 0);
    return topic ? themePath(topic.blockId, face) : this.getSlotImagePath(face);
  }

  get useOwnBlock(): boolean {
    return getItem(STORAGEKEY.UseOwnBlockNew);
  }

  set useOwnBlock(isOwn: boolean) {
    setItem(STORAGEKEY.UseOwnBlockNew, isOwn);
  }

  // ---------------------------------------------------------------- slots

  async getSeverSlotInfo(): Promise<void> {
    // A refusal becomes undefined, which leaves the slots and `areSlotsKnown` as they were and
    // still resolves. A missing answer rejects, and the caller sees it.
    const isTold = await this.slots.load(async () => {
      const { code, blockIdList } = await askBlocks('get_block_slots', UserBlockSlotsAck);
      return code === UserBlockSlotsAck.AckCode.Success ? blockIdList : undefined;
    });
    if (!isTold) return;
    // Must come before the event, so that listeners who ask for the current theme don't get −1.
    this.areSlotsKnown = true;
    EquipTopicBlock.emit();
    use(Match)?.preloadUserBlock();
  }

  /** The block in each slot. An empty slot counts as holding its usual one. */
  get planList(): number[] {
    const usual = this.getBlockCfgListByTopicId(DEFAULT_THEME);
    // Has 16 entries whatever the server sent. Slots [0, 30018] give the usual first block, then
    // 30018, then the usual ones. Before the table has loaded there are no usual blocks, and 0
    // stands in their place.
    return Array.from({ length: FACES }, (_, at) => this.slots.get(at + 1) ?? usual[at] ?? 0);
  }

  getCurrentInfo(): { slot: readonly number[]; blockDataList: number[]; topicId: number } {
    // `slot` is the list as it was told or set, without the usual blocks filled in. `BlockSlots`
    // replaces its array on a change, so a list handed out here stays as it was.
    return { slot: this.slots.all, blockDataList: this.getHaveBlockList(), topicId: this.getCurrentEquipTopicId() };
  }

  getSlotOnce(slot: number): number | undefined {
    return this.slots.get(slot);
  }

  judgeBlockEquip(id: number): boolean {
    // `planList` can contain 0 for a slot without a known block, so 0 must not count as equipped.
    return id > 0 && this.planList.includes(id);
  }

  /** Compares all slots, because the server gives the same number for a mixture as for the default theme. */
  getCurrentEquipTopicId(): number {
    // The first block proposes the theme, and the whole list then has to match that theme's blocks
    // in the same order. One differing slot is enough for −1.
    const held = this.planList;
    const theme = this.getOnceBlockCfg(held[0] ?? 0)?.topicType ?? NO_THEME;
    return this.areSlotsKnown && this.getBlockCfgListByTopicId(theme).join() === held.join() ? theme : NO_THEME;
  }

  /** Called before something else takes the theme's place. */
  cancelEquipTopicBlock(): void {
    this.areSlotsKnown = false;
  }

  async equipBlock(slot: number, blockId: number): Promise<boolean> {
    reportTACommon('brick_click', { action: 3 });
    // The server counts slots from 0: slot 1 here is sent as 0.
    const request = new ReqEquipBlockSlot({ slot: slot - 1, blockId });
    const { ack, failure } = await changeBlocks('equip_block', ReqEquipBlockSlotAck, request);
    if (!ack) return this.isMade(() => this.slots.get(slot) === blockId, failure);
    this.slots.set(slot, blockId);
    return true;
  }

  async equipTopicBlock(topic: number): Promise<boolean> {
    const { ack, failure } = await changeBlocks(
      'equip_block_topic',
      EquipTopicBlockSlotsAck,
      new EquipTopicBlockSlots({ topic }),
    );
    // Nothing is emitted on this path, because `getSeverSlotInfo` does so when the slots have been
    // told again.
    if (!ack) return this.isMade(() => this.getCurrentEquipTopicId() === topic, failure);
    this.take(ack.blockIdList);
    EquipTopicBlock.emit();
    return true;
  }

  async resetBlock(): Promise<boolean> {
    reportTACommon('brick_click', { action: 2 });
    const { ack, failure } = await changeBlocks('reset_block', ResetBlockSlotAck);
    // `planList` fills empty slots with the default theme, so a server list without blocks also
    // counts as reset.
    if (!ack) return this.isMade(() => this.getCurrentEquipTopicId() === DEFAULT_THEME, failure);
    this.take(ack.blockIdList);
    return true;
  }

  /** Puts a plan into the slots. */
  async usePlan(index: number): Promise<boolean> {
    this.cancelEquipTopicBlock();
    // Plans are sent without `changeBlocks`, so this change has to be entered in `slotChanges`
    // here. Otherwise an older slot change whose answer comes late would still be taken for the
    // newest.
    const isLatest = slotChanges.ask();
    const isUsed = await this.plans.sendUseBlockCollocation(index);
    if (isUsed && isLatest()) return this.applyBlockCollocation(index);
    const plan = (await this.plans.getCollocationData())[index];
    // A plan that was used but overtaken counts as made. If sending failed, the plan's blocks are
    // compared with the slots that the server tells afterwards.
    return this.isMade(() => plan?.blockList?.join() === this.planList.join(), isUsed ? OVERTAKEN : undefined);
  }

  async applyBlockCollocation(index: number): Promise<boolean> {
    const plan = (await this.plans.getCollocationData())[index];
    if (!plan) return false;
    if (!plan.blockList) Log.Error('list1 is null or not an array');
    this.take(plan.blockList ?? []);
    EquipTopicBlock.emit();
    return plan.blockList !== null;
  }

  private take(ids: readonly number[]): void {
    this.slots.fill(ids);
    this.areSlotsKnown = true;
  }

  /** Called after a change that failed. If perhaps only its answer was lost, the slots tell whether it was made. */
  private async isMade(isSo: () => boolean, failure?: Failure<unknown>): Promise<boolean> {
    // Has to be false before `learnSlots` runs, which otherwise ends without asking the server.
    this.areSlotsKnown = false;
    const learning = this.learnSlots();
    // After a refusal the slots are still asked for, but the caller needn't wait, since the change
    // surely wasn't made.
    if (failure?.kind === 'refused') return false;
    await learning;
    return failure === OVERTAKEN || (this.areSlotsKnown && isSo());
  }

  // ---------------------------------------------------------------- the block-moving game

  async reqZandorSlots(): Promise<readonly number[]> {
    await this.zandorSlots.load(async () => {
      const { ack, failure } = await ask(`GET ${FOLDER}/get_zandor_slots`, null, UserBlockSlotsAck);
      // An `ack` in the failure means that the server did answer, so its code picks the reason; an
      // unlisted code leaves the part after the colon empty. Throwing inside the question rejects
      // `load`.
      if (failure) throw new Error(failure.ack ? `自定义砖块请求失败:${reasons[failure.code] ?? ''}` : NO_ANSWER);
      return ack.blockIdList;
    });
    EquipTopicBlock.emit();
    return this.zandorSlots.all;
  }

  getZandorIconPath(slot: number): string | undefined {
    return this.getBlockPath(this.zandorSlots.get(slot) ?? 0);
  }

  judgeZandorEquip(id: number): boolean {
    return this.zandorSlots.has(id);
  }

  async reqEquipZandorSlot(slot: number, blockId: number): Promise<boolean> {
    const request = new ReqEquipBlockSlot({ slot: slot - 1, blockId, slotType: ESlotType.Move });
    const { ack, failure } = await changeBlocks('equip_zandor', ReqEquipBlockSlotAck, request);
    if (!ack) return this.isZandorMade(() => this.zandorSlots.get(slot) === blockId, failure);
    this.zandorSlots.set(slot, blockId);
    return true;
  }

  async reqResetZandorSlot(): Promise<boolean> {
    const { ack, failure } = await changeBlocks('reset_zandor', ResetBlockSlotAck);
    const before = this.zandorSlots.all.join();
    // The blocks after a reset aren't known here, so a reset without an answer counts as made when
    // the newly told slots differ from those before.
    if (!ack) return this.isZandorMade(() => this.zandorSlots.all.join() !== before, failure);
    this.zandorSlots.fill(ack.blockIdList);
    return true;
  }

  private async isZandorMade(isSo: () => boolean, failure: Failure<unknown>): Promise<boolean> {
    // Asks even after a refusal, which brings the record here up to date. The second handler turns
    // a failed request into false, so the promise can be left alone without an unhandled
    // rejection.
    const isMade = this.reqZandorSlots().then(isSo, () => false);
    return failure.kind !== 'refused' && ((await isMade) || failure === OVERTAKEN);
  }
}
