/*
 * Shows how many zongzi the player has, beside a vehicle on moving water, and a scrolling row of
 * the rewards for them. `selfPanel` builds the nodes and hands them to the component, which reads
 * its numbers from the shared race manager. `init` needs only the count, while `animAfter` waits
 * for the reward table and then builds the rows. Claims and new race info both go through
 * `refresh`, which brings heap, count and rows up to date together.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { Component, type Label, Node, ScrollView } from '#engine';
import { ladderOffset, STEP } from '#live/panel/reward-ladder';
import { picture, pill } from '#ui/kit';
import type { Mibo } from '#ui/mascot/mibo';
import { texts } from '#ui/theme';
import { DragonBoatDataMgr } from '../dragon-boat-data-mgr';
import { awardItem, type DragonBoatAwardItem } from './award-item';
import { waterStrips, waveEffect } from './wave-effect';

/** Builds the player's vehicle, and returns the mibo on it. */
export type Mount = (vehicle: Node) => Mibo;

const race = DragonBoatDataMgr.instance;
const LIST = { width: 672, height: 440 };
/** The height of the jetty's planks in the list. */
const DECK_Y = -50;

/** The player's zongzi, and the rewards for them along a jetty. */
export class DragonBoatAwardSelfPanel extends Component {
  mibo!: Mibo;
  vehicle!: Node;
  waters: Node[] = [];
  countLabel!: Label;
  counterNode!: Node;
  /** One of these heaps shows: for every five zongzi a larger one. */
  heaps: Node[] = [];
  scroll!: ScrollView;

  /**
   * By rank level. Once it has entries, `animAfter` takes the list as built.
   */
  private readonly rows = new Map<number, DragonBoatAwardItem>();

  protected override onLoad(): void {
    race.event.DragonRaceClaimEvent.on(this.onClaim, this);
    // At midnight the player gets the zongzi for the day's race.
    race.event.DragonRaceInfoEvent.on(this.refresh, this);
  }

  init(): void {
    const count = race.getRaceInfo().totalZongZiCount;
    // Counts 0 to 4 give heap 0, and 12 gives heap 2. With six heaps, everything from 25 up stays
    // at heap 5.
    const heap = this.heaps[Math.min(Math.floor(count / 5), this.heaps.length - 1)]!;
    for (const each of this.heaps) each.active = each === heap;
    this.counterNode.x = heap.x;
    this.countLabel.text = `${count}`;
  }

  async animAfter(): Promise<void> {
    // The table may have failed to load when the game started.
    if (race.getAwardCfgList().length === 0) await this.wait(race.loadCfg());
    // Checked after the wait, so that of two calls that waited for the table together, the second
    // finds the rows of the first and adds none.
    if (this.rows.size > 0) return;
    const { content } = this.scroll;
    this.mibo.wear('own', '3ACT_Riding1');
    for (const [index, cfg] of race.getAwardCfgList().entries()) {
      // Half a step centres a reward in its own step, so that n rewards fill n steps of width.
      const place = { x: STEP * (index + 0.5), y: DECK_Y };
      picture(content, 'dragon-boat-boards/jetty', { ...place, y: DECK_Y - 20, width: STEP + 1, zIndex: -99 });
      const row = awardItem(content, { ...place, zIndex: -index });
      row.initData(cfg);
      this.rows.set(cfg.rankLevel, row);
    }
    this.refresh();
    content.width = STEP * this.rows.size;
    this.scroll.scrollTo({ x: Math.min(this.calScrollX(race.getRaceInfo().totalZongZiCount), this.scroll.limit.x) });
    waveEffect(this.waters, this.vehicle);
  }

  calScrollX(count: number): number {
    return ladderOffset(
      race.getAwardCfgList().map(({ condition }) => condition),
      count,
    );
  }

  private refresh(): void {
    const { totalZongZiCount: count, redeemedList } = race.getRaceInfo();
    // Undefined when no further reward is found, and then no row is marked as the next one.
    const next = race.getNextCfg(count)?.rankLevel;
    this.init();
    for (const [rankLevel, row] of this.rows) row.updateData(count, redeemedList, rankLevel === next);
  }

  private onClaim(rankLevel: number, alreadyClaimed?: boolean): void {
    // A claim that was made before isn't reported again, but the rows are still refreshed. Level 1
    // is reported as action 6.
    if (!alreadyClaimed) reportTACommon('dragon_click', { action: rankLevel + 5 });
    this.refresh();
  }
}

export function selfPanel(parent: Node, strip: string, mount: Mount): DragonBoatAwardSelfPanel {
  const node = new Node('self-panel');
  const waters = waterStrips(node, strip, [250, 50]);
  // The outer node holds the position, because `waveEffect` swings the vehicle's own y between -10
  // and 0. Without it the vehicle would lose its height of 84.
  const vehicle = node.addChild(new Node({ name: 'ride', x: -140, y: 84 })).addChild(new Node('vehicle'));
  const heaps = [0, 1, 2, 3, 4, 5].map(
    (size) => picture(node, `dragon-boat-boards/heap-${size}`, { x: 160 + size * 6, y: 210 }).node,
  );
  const list = node.addChild(new Node({ name: 'list', ...LIST, y: -215 }));
  const content = list.addChild(new Node({ name: 'content', ...LIST, anchorX: 0 }));
  const counter = pill(node, '', { name: 'counter', width: 150, y: 104, style: texts.heading });
  picture(counter.node, 'dragon-boat/zongzi', { x: -66, y: 4, width: 70, height: 70 });
  const scroll = list.add(ScrollView, { content, horizontal: true, vertical: false });
  const panel = node.add(DragonBoatAwardSelfPanel, {
    mibo: mount(vehicle),
    vehicle,
    waters,
    heaps,
    scroll,
    counterNode: counter.node,
    countLabel: counter.label,
  });
  parent.addChild(node);
  return panel;
}
