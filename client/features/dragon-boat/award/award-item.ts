/*
 * Shows one step of the zongzi reward ladder and claims its reward. `initData` has to run first,
 * because `updateData` and `claim` both read the configuration it stores. `updateData` passes the
 * count, the goals and the claimed state to the inherited `paint`, whose answer also decides how
 * bright the item is. `awardItem` builds the nodes and hands them to the component as its fields.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { Log } from '#core/log';
import { Node, type NodeFields } from '#engine';
import { BAR_X, LadderStep, STEP, whileClaiming } from '#live/panel/reward-ladder';
import type { ZongziAwardCfg } from '#schema/dragon-boat';
import { ItemType } from '#schema/items';
import type { DynamicItem } from '#ui/item/dynamic-item';
import { dynamicItem } from '#ui/item/item-views';
import { button, caption, picture, tag } from '#ui/kit';
import { colours } from '#ui/theme';
import { DragonBoatDataMgr } from '../dragon-boat-data-mgr';

const race = DragonBoatDataMgr.instance;

/** One reward on the jetty, with the bar that leads to it. */
export class DragonBoatAwardItem extends LadderStep {
  item!: DynamicItem;

  private cfg!: ZongziAwardCfg;

  initData(cfg: ZongziAwardCfg): void {
    this.cfg = cfg;
    this.item.init({ id: cfg.icon, type: ItemType.prop, count: cfg.digital, details: true, awardid: cfg.levelAwardId });
    this.setGoal(cfg.condition);
  }

  /** `highlight` is for the next reward to be reached. */
  updateData(count: number, claimed: readonly number[], highlight = false): void {
    const { condition, rankLevel } = this.cfg;
    // Goals are counts in `condition`, but claims are listed by `rankLevel`, so the two must not
    // be mixed up. When `getPreCfg` finds no earlier step, the previous goal is undefined.
    const canGet = this.paint(count, condition, race.getPreCfg(condition)?.condition, claimed.includes(rankLevel));
    // The background stays opaque in every state. The other parts fade to 100 of 255 unless the
    // reward can be claimed or is the next one.
    for (const part of this.item.node.children) part.opacity = highlight || canGet || part === this.item.bg ? 255 : 100;
  }

  protected async claim(): Promise<void> {
    const { rankLevel } = this.cfg;
    // The reported action moves with the rank: rank 3 is sent as 7.
    reportTACommon('moon_click', { action: 4 + rankLevel });
    // The failure is caught here, so `whileClaiming` gets a promise that settles normally even if
    // the request fails.
    const coming = race.reqClaimReward(rankLevel).catch((error) => Log.Warn('赛龙舟:领取失败', error));
    await whileClaiming(this, this.claimBtn, coming);
  }
}

/** Each row's bar begins under the bubble of the one before, so earlier rows have to be drawn later. */
export function awardItem(parent: Node, fields: NodeFields): DragonBoatAwardItem {
  const node = parent.addChild(new Node({ name: 'reward', ...fields }));
  const way = (tint: number, height: number) =>
    picture(node, 'guild-race/plate', { x: BAR_X, y: 200, anchorX: 0, width: STEP - 30, height, tint }).node;
  // The cream bar is 8 lower than the ink one behind it, which leaves a dark rim of 4 above and
  // below.
  const track = [way(colours.ink, 30), way(colours.cream, 22)];
  const proBar = way(colours.coral, 22);
  const proBubble = picture(node, 'dragon-boat-boards/bubble', { name: 'bubble', y: 200 }).node;
  picture(proBubble, 'dragon-boat-boards/bubble', { scale: 0.82, tint: colours.cream });
  picture(proBubble, 'dragon-boat/zongzi', { y: 4, width: 50, height: 50 });
  return node.add(DragonBoatAwardItem, {
    item: dynamicItem(node, 112, { y: 42 }),
    iconBig: picture(node, 'dragon-boat/zongzi', { y: 200, width: 112, height: 112 }).node,
    way: [...track, proBar, proBubble],
    proBar,
    proBubble,
    scoreTxt: caption(proBubble, 'x', { y: -50 }).label,
    claimBtn: button(node, '领取', { name: 'claim', size: 'small', paint: 'sun', y: -74, active: false }),
    getFlag: tag(node, '已获取', 'mint', { y: -70, active: false }).node,
  });
}
