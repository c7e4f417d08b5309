import { Latest } from '#core/calls';
import { TEvent } from '#core/events/t-event';
import { Log } from '#core/log';
import {
  C2LS_GetBlockPlanList,
  C2LS_RemoveBlockPlan,
  C2LS_SaveBlockPlan,
  C2LS_UnLockBlockPlan,
  C2LS_UseBlockPlan,
  LS2C_GetBlockPlanList_Ack,
  LS2C_RemoveBlockPlan_Ack,
  LS2C_SaveBlockPlan_Ack,
  LS2C_UnLockBlockPlan_Ack,
  LS2C_UseBlockPlan_Ack,
} from '#messages/costume';
import { type AckClass, ask } from '#net/ask';
import { UpToDate } from '#net/up-to-date';
import { type BlockCollocationData, type BlockPlanKeeper, EBlockCollocationState } from './block.api';

const MaxBlockThemeNum = 3;

const { None, Exist, Empty, Locked } = EBlockCollocationState;

/** Three sets of pictures, from which the player can choose one. The server keeps them. */
export class BlockPlans implements BlockPlanKeeper {
  /** Sent when a plan has changed. */
  readonly changed = new TEvent();

  /** The objects stay the same when their fields change, because views hold them. */
  private plans: BlockCollocationData[] = [];
  /**
   * False until the server's list has come. False again after a change that failed, because perhaps only its answer was
   * lost, and after a change that was sent at the same time as another.
   */
  private areKnown = false;
  private readonly lists = new UpToDate();
  private readonly changes = new Latest();

  /** `planList` returns the blocks in the slots. */
  constructor(private readonly planList: () => readonly number[]) {}

  async getCollocationData(): Promise<readonly BlockCollocationData[]> {
    if (!this.areKnown) await this.getBlockCollocationList();
    return this.plans;
  }

  async getBlockCollocationList(): Promise<readonly BlockCollocationData[]> {
    const question = () => ask('logic', new C2LS_GetBlockPlanList(), LS2C_GetBlockPlanList_Ack);
    const { failure } = await this.lists.ask(question, ({ ack: { planList } }) => {
      this.plans = Array.from({ length: MaxBlockThemeNum }, (_, id) =>
        Object.assign(this.plans[id] ?? { id, state: None }, { blockList: planList[id]?.blockIdList ?? null }),
      );
      this.areKnown = true;
      this.updateBlockCollocationState();
    });
    if (!failure) return this.plans;
    Log.Error('砖块方案获取失败', failure.kind, failure.code);
    return [];
  }

  /** The place that the next video opens. */
  get firstLocked(): number {
    return this.plans.findIndex(({ state }) => state === Locked);
  }

  sendUseBlockCollocation(planIndex: number): Promise<boolean> {
    return this.send(new C2LS_UseBlockPlan({ planIndex }), LS2C_UseBlockPlan_Ack);
  }

  sendSaveBlockCollocation(planIndex: number): Promise<boolean> {
    return this.send(new C2LS_SaveBlockPlan({ planIndex }), LS2C_SaveBlockPlan_Ack);
  }

  requireUnlockBlockCollocation(): Promise<boolean> {
    return this.send(new C2LS_UnLockBlockPlan(), LS2C_UnLockBlockPlan_Ack);
  }

  async requireDeleteBlockCollocation(planIndex: number): Promise<boolean> {
    const isGone = await this.send(new C2LS_RemoveBlockPlan({ planIndex }), LS2C_RemoveBlockPlan_Ack);
    return isGone && this.updateDeleteBlockCollocatonData(planIndex);
  }

  updateEmptyBlockCollocationData(index: number): boolean {
    return this.write(index, this.planList());
  }

  updateUnlockCollocationData(index: number): boolean {
    return this.write(index, []);
  }

  updateDeleteBlockCollocatonData(index: number): boolean {
    return this.write(index, []);
  }

  private write(index: number, blockList: readonly number[]): boolean {
    const plan = this.plans[index];
    if (!plan) {
      Log.Error('Invalid blockThemeDataList or index');
      return false;
    }
    plan.blockList = blockList;
    this.updateBlockCollocationState();
    // Another change was sent at the same time. Only the server knows which of them came last.
    if (!this.areKnown) void this.getBlockCollocationList();
    return true;
  }

  private updateBlockCollocationState(): void {
    for (const plan of this.plans) plan.state = !plan.blockList ? Locked : plan.blockList.length > 0 ? Exist : Empty;
    this.changed.emit();
  }

  private async send<Ack>(message: object, Kind: AckClass<Ack, unknown>): Promise<boolean> {
    const isLatest = this.changes.ask();
    const { failure } = await ask('logic', message, Kind);
    this.lists.changed();
    if (failure || !isLatest()) this.areKnown = false;
    if (failure && failure.kind !== 'refused') Log.Error('砖块方案更新失败', failure.kind, failure.code);
    return !failure;
  }
}
