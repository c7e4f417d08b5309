import { reportTACommon } from '#core/analytics/analytics';
import { Log } from '#core/log';
import { Component, type Label, Node, type NodeFields } from '#engine';
import { BAR_X, barWidth, bubbleTint, STEP, whileClaiming } from '#live/panel/reward-ladder';
import { ItemType } from '#schema/items';
import type { DynamicItem } from '#ui/item/dynamic-item';
import { dynamicItem } from '#ui/item/item-views';
import { type Button, button, caption, picture, tag } from '#ui/kit';
import { colours } from '#ui/theme';
import { DragonBoatDataMgr, type ZongziAwardCfg } from '../dragon-boat-data-mgr';

const race = DragonBoatDataMgr.instance;

/** One reward on the jetty, with the way to it. */
export class DragonBoatAwardItem extends Component {
  item!: DynamicItem;
  /** The free reward has this in place of a way. */
  bigZongzi!: Node;
  progressNodes: Node[] = [];
  bar!: Node;
  bubble!: Node;
  conditionLabel!: Label;
  claim!: Button;
  gotNode!: Node;

  private cfg!: ZongziAwardCfg;

  initData(cfg: ZongziAwardCfg): void {
    this.cfg = cfg;
    this.item.init({ id: cfg.icon, type: ItemType.prop, count: cfg.digital, details: true, awardid: cfg.levelAwardId });
    this.bigZongzi.active = cfg.condition === 0;
    for (const node of this.progressNodes) node.active = cfg.condition > 0;
    this.conditionLabel.text = `x${cfg.condition}`;
    this.claim.button.onClick(() => void this.onTouchClaim(), 2000);
  }

  /** `highlight` is for the next reward to be reached. */
  updateData(count: number, claimed: readonly number[], highlight = false): void {
    const { condition, rankLevel } = this.cfg;
    const got = claimed.includes(rankLevel);
    const finish = count >= condition;
    const canGet = finish && !got;
    this.gotNode.active = got;
    this.claim.node.active = canGet;
    for (const part of this.item.node.children) part.opacity = highlight || canGet || part === this.item.bg ? 255 : 100;
    this.bubble.tint = bubbleTint(finish);
    this.bar.width = barWidth(count, condition, race.getPreCfg(condition)?.condition ?? 0, got);
  }

  private async onTouchClaim(): Promise<void> {
    const { rankLevel } = this.cfg;
    reportTACommon('moon_click', { action: 4 + rankLevel });
    const coming = race.reqClaimReward(rankLevel).catch((error) => Log.Warn('赛龙舟:领取失败', error));
    await whileClaiming(this, this.claim, coming);
  }
}

/** Each row's bar begins under the bubble of the one before, so earlier rows have to be drawn later. */
export function awardItem(parent: Node, fields: NodeFields): DragonBoatAwardItem {
  const node = parent.addChild(new Node({ name: 'reward', ...fields }));
  const way = (tint: number, height: number) =>
    picture(node, 'guild-race/plate', { x: BAR_X, y: 200, anchorX: 0, width: STEP - 30, height, tint }).node;
  const track = [way(colours.ink, 30), way(colours.cream, 22)];
  const bar = way(colours.coral, 22);
  const bubble = picture(node, 'dragon-boat-boards/bubble', { name: 'bubble', y: 200 }).node;
  picture(bubble, 'dragon-boat-boards/bubble', { scale: 0.82, tint: colours.cream });
  picture(bubble, 'dragon-boat/zongzi', { y: 4, width: 50, height: 50 });
  const conditionLabel = caption(bubble, 'x', { y: -50 }).label;
  return node.add(DragonBoatAwardItem, {
    item: dynamicItem(node, 112, { y: 42 }),
    bigZongzi: picture(node, 'dragon-boat/zongzi', { y: 200, width: 112, height: 112 }).node,
    progressNodes: [...track, bar, bubble],
    bar,
    bubble,
    conditionLabel,
    claim: button(node, '领取', { name: 'claim', size: 'small', paint: 'sun', y: -74, active: false }),
    gotNode: tag(node, '已获取', 'mint', { y: -70, active: false }).node,
  });
}
