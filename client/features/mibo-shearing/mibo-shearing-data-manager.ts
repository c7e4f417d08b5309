import { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import type { Node } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { runMask } from '#live/activity-mask';
import { EActivityStatus, EActivityType } from '#messages/activity';
import type { Item } from '#messages/common';
import {
  C2LS_GetShearingActivityInfo,
  C2LS_Shearing,
  LS2C_GetShearingActivityInfo_Ack,
  LS2C_Shearing_Ack,
} from '#messages/seasonal-shearing';
import { ask } from '#net/ask';
import { ItemId, ItemType } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { claim } from '#ui/reward/claim';
import { audioConfig, resConfig } from './shearing-config';

export enum EShearingActivityMaskValue {
  isHaveGuide,
}

const items = ItemDataManager.instance;
/** What a cut costs. It is booked together with the cut's rewards. */
const usedScissors = { ItemId: ItemId.Scissors, ItemType: ItemType.prop, ItemCount: -1 };

export const cutTag = (index: number, blockId: number): string => `${index}-${blockId}`;

/** The player's pen in the treasure hunt. */
export class MiboShearingDataManager {
  static readonly instance = new MiboShearingDataManager();
  readonly activityType = EActivityType.ShearingActivity;
  readonly resConfig = resConfig;
  readonly audioConfig = audioConfig;
  readonly event = {
    shearingSuccess: new TEvent<[realRewards: Item[], tag: string]>(),
    /** A cut got no answer, or was refused. So the pen on the screen may be out of date. */
    shearingDoubt: new TEvent(),
    shearingEffect: new TEvent<[wool: Node, tag: string]>(),
    showGuide: new TEvent(),
    loadBtnFinish: new TEvent(),
  };
  shearingActivityInfo: LS2C_GetShearingActivityInfo_Ack | undefined;
  /** True while the entrance is in the hall. The hand points at it. */
  hasEntrance = false;

  /** The cut that the server hasn't answered yet. */
  private cutting: Promise<unknown> | undefined;
  /** Rewards that the player hasn't been shown yet, by the tag of their cut. */
  private readonly owed = new Map<string, Item[]>();
  private readonly mask = runMask(this.activityType, [EActivityStatus.Effective, EActivityStatus.Settle]);

  get maskValueMgr() {
    return this.mask();
  }

  checkHaveGuide(): boolean {
    return this.maskValueMgr?.getValueAt(EShearingActivityMaskValue.isHaveGuide) ?? false;
  }

  setHaveGuide(): void {
    this.maskValueMgr?.changeMaskValueAt(true, EShearingActivityMaskValue.isHaveGuide);
  }

  /** Loads the pen. After a stage's last reward this is the next stage's. */
  async reqGetShearingActivityInfo(): Promise<boolean> {
    // While a cut is on its way, the answer could lack that cut, or its scissors would be taken twice.
    await this.cutting;
    const { ack } = await items.counts.askPart(
      () => ask('logic', new C2LS_GetShearingActivityInfo(), LS2C_GetShearingActivityInfo_Ack),
      ({ ack }) => {
        this.shearingActivityInfo = ack;
        items.updateItem(ItemId.Scissors, ack.scissorsNum);
      },
    );
    return Boolean(ack);
  }

  /** Cuts a block of wool. The player sees the rewards at `handOver`. */
  async reqShearing(index: number, blockId: number): Promise<LS2C_Shearing_Ack | false> {
    const refusal = this.whyNoCut();
    if (refusal) {
      tell(refusal);
      return false;
    }
    const coming = ask('logic', new C2LS_Shearing({ index, blockId }), LS2C_Shearing_Ack);
    const { Fail } = LS2C_Shearing_Ack.AckCode;
    const answer = claim(coming, ({ realRewards }) => [...realRewards, usedScissors], [Fail]);
    this.cutting = answer;
    const { ack } = await answer;
    this.cutting = undefined;
    if (!ack) {
      this.event.shearingDoubt.emit();
      return false;
    }
    const [state, tag] = [this.shearingActivityInfo!, cutTag(index, blockId)];
    state.miboList[index] = ack.mibo!;
    state.rewards = ack.rewards;
    if (ack.realRewards.length > 0) this.owed.set(tag, ack.realRewards);
    this.event.shearingSuccess.emit(ack.realRewards, tag);
    return ack;
  }

  /** Shows the rewards of one cut, or of all. Gives true after the last dialog, and false if there were none. */
  async handOver(tag?: string): Promise<boolean> {
    const tags = tag ? [tag] : [...this.owed.keys()];
    const rewards = tags.flatMap((each) => this.owed.get(each) ?? []);
    for (const each of tags) this.owed.delete(each);
    if (rewards.length > 0) await items.showBooked(rewards);
    return rewards.length > 0;
  }

  private whyNoCut(): string | undefined {
    if (!ActivityDataMgr.instance.isStillOpen(this.activityType)) return '活动已结束';
    if (this.cutting) return '正在剪咪波毛，请稍后！';
    if (!this.shearingActivityInfo) return '活动数据异常';
    return items.getItemCount(ItemId.Scissors) < 1 ? '剪刀数量不足' : undefined;
  }
}
