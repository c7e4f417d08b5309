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

const MAX_BLOCK_THEMES = 3;

/** Pictures for the 16 slots that the player keeps for later: none while the plan is empty, null while it is locked. */
type BlockPlan = readonly number[] | null;

/** Three sets of pictures between which the player changes. The server keeps them. */
export class BlockPlans {
  private plans: BlockPlan[] | null = null;

  /** Asks once a run. Gives none when the server doesn't answer. */
  async getCollocationData(): Promise<readonly BlockPlan[]> {
    this.plans ??= await this.fetch();
    return this.plans ?? [];
  }

  /** The player plays with a plan from now on. */
  async sendUseBlockCollocation(index: number): Promise<boolean> {
    return send(new C2LS_UseBlockPlan({ planIndex: index }), LS2C_UseBlockPlan_Ack);
  }

  /** Keeps what the player plays with now. */
  async sendSaveBlockCollocation(index: number, blocks: readonly number[]): Promise<boolean> {
    const isSaved = await send(new C2LS_SaveBlockPlan({ planIndex: index }), LS2C_SaveBlockPlan_Ack);
    return isSaved && this.change(index, blocks);
  }

  /** Opens the next locked plan. */
  async requireUnlockBlockCollocation(): Promise<boolean> {
    const isOpen = await send(new C2LS_UnLockBlockPlan(), LS2C_UnLockBlockPlan_Ack);
    return isOpen && this.change(this.plans?.indexOf(null) ?? -1, []);
  }

  async requireDeleteBlockCollocation(index: number): Promise<boolean> {
    const isGone = await send(new C2LS_RemoveBlockPlan({ planIndex: index }), LS2C_RemoveBlockPlan_Ack);
    return isGone && this.change(index, []);
  }

  private change(index: number, plan: BlockPlan): boolean {
    if (this.plans && index >= 0) this.plans[index] = plan;
    return true;
  }

  private async fetch(): Promise<BlockPlan[] | null> {
    const { ack, failure } = await ask('logic', new C2LS_GetBlockPlanList(), LS2C_GetBlockPlanList_Ack);
    if (ack) return Array.from({ length: MAX_BLOCK_THEMES }, (_, index) => ack.planList[index]?.blockIdList ?? null);
    Log.Error('砖块方案获取失败', failure.kind, failure.code);
    return null;
  }
}

async function send<Ack>(message: object, Kind: AckClass<Ack, unknown>): Promise<boolean> {
  const { failure } = await ask('logic', message, Kind);
  if (failure && failure.kind !== 'refused') Log.Error('砖块方案更新失败', failure.kind, failure.code);
  return !failure;
}
