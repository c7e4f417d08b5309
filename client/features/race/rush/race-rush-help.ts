import { use } from '#core/feature';
import { Component, type Label, type Node } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import { ItemType } from '#schema/items';
import type { ItemIcon } from '#ui/item/item-icon';
import { Block } from '../../block/block.api';
import { setEndTime } from './time-left';

/** The sprint's page in the book of rules: the sixteen blocks of its theme, two for each day. */
export class RaceRushHelp extends Component {
  timeTxt!: Label;
  topicNameLabel!: Label;
  /** One for each day. It hides the day's blocks until that day. */
  masks!: Node[];
  spriteList!: ItemIcon[];

  protected override onStart(): void {
    const day = ActivityDataMgr.instance.getActivityData(EActivityType.SprintActivity);
    if (!day) return;
    for (const [index, mask] of this.masks.entries()) mask.active = index > day.activityIndex;
    setEndTime(this.timeTxt, day);
    const blocks = use(Block);
    const first = blocks?.getOnceBlockCfg(day.activityConfig?.activityConf[0]?.awardList[0]?.awardId ?? 0);
    const theme = first ? blocks!.getTopicCfgMap(first.topicType) : [];
    for (const [index, { blockId }] of theme.entries())
      this.spriteList[index]?.init({ id: blockId, type: ItemType.block });
    this.topicNameLabel.text = theme[1]?.topicName ?? '';
  }
}
