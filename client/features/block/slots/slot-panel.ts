import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { Component, type Label, type Node } from '#engine';
import { ESlotType } from '#messages/costume';
import { openDialog, type UiButton } from '#ui/dialog';
import { EquipTopicBlock } from '../block.api';
import { BlockSlotDataManager } from '../block-slot-data-manager';
import { slotKinds } from './slot-kinds';
import type { TopicBlockItem } from './topic-block-item';

const blocks = BlockSlotDataManager.instance;

/** All slots of one kind, and a button that opens the album. The panel's owner decides what `defaultBtn` does. */
export class SlotPanel extends Component {
  slotType = ESlotType.Normal;
  /** In the order of their slots. */
  items: TopicBlockItem[] = [];
  /** Shown when the server has answered. Until then, `loadNode` is shown. */
  container!: Node;
  loadNode!: Node;
  countLabel!: Label;
  defaultBtn!: UiButton;
  haveBlockBtn!: UiButton;
  useOwnBlockBtn!: UiButton;
  checkMark!: Node;
  isInit = false;

  protected override onLoad(): void {
    this.haveBlockBtn.onClick(() => openDialog(ResConfig.blockTopicAtlasPop, { slotType: this.slotType }));
    this.useOwnBlockBtn.onClick(() => {
      blocks.useOwnBlock = !blocks.useOwnBlock;
      this.checkMark.active = blocks.useOwnBlock;
      tell('设置成功');
    });
    EquipTopicBlock.on(this.refreshBox, this);
  }

  /** Asks the server each time, until it has answered once. */
  async init(): Promise<void> {
    if (this.isInit) return;
    try {
      await this.wait(slotKinds[this.slotType].load());
    } catch (error) {
      Log.Warn('砖块数据获取失败', error);
      if (!this.isInit) tell('加载失败，请重试');
      return;
    }
    this.isInit = true;
    this.loadNode.active = false;
    this.container.active = true;
    this.checkMark.active = blocks.useOwnBlock;
    this.countLabel.text = `已收集砖块：${blocks.getHaveBlockList().length}`;
    this.refreshBox();
  }

  refreshBox(): void {
    if (!this.isInit) return;
    for (const [index, item] of this.items.entries()) item.init({ slot: index + 1, slotType: this.slotType });
  }
}
