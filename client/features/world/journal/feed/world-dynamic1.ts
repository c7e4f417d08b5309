import { type Label, type Node, type ScrollView, stage } from '#engine';
import { UserTrendData, UserTrendsAckInfo, UserTrendsReqInfo } from '#messages/world';
import { NO_ANSWER } from '#net/ask';
import { WorldDynamicRedType, WorldEventType } from '#schema/world';
import { askWorld } from '../../data/asking';
import { EventEliminateRed } from '../../data/events';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import { WorldDynamicTab } from '../world-dynamic-tab';
import type { WorldDynamicItem } from './dynamic-items';
import { EventWorldBindingPhone } from './world-dynamic-binding-pop';

const PAGE_SIZE = 8;
const GAP = 20;
/** Rows this far out of sight are still shown. */
const MARGIN = 250;
/** Rows up to this height leave room for the tip. */
const FEW_ROWS = 460;

const dayOf = (seconds: number): number => new Date(seconds * 1000).getDate();

/** The feed: the newest entry lies lowest, and older pages come when the player pulls at the top. */
export class WorldDynamic1 extends WorldDynamicTab {
  scroll!: ScrollView;
  /** The words on the picture that fills the page while there are few rows. */
  tip!: Label;
  /** Makes the row for a kind of entry. The row's anchor is at its lower edge. */
  makeRow!: (parent: Node, kind: WorldEventType) => WorldDynamicItem;

  private readonly rows: WorldDynamicItem[] = [];
  private pageNo = 0;
  private isEnd = false;
  /** The time of the newest entry of the oldest day so far. */
  private dayTime: number | undefined;

  protected override onLoad(): void {
    this.scroll.events.on('top', this.askPage, this);
    this.scroll.events.on('scroll', this.cull, this);
    EventWorldBindingPhone.on(this.cull, this);
  }

  protected override onEnable(): void {
    // Until the first page has come, each visit to the tab asks for it again.
    if (this.pageNo === 0) void this.askPage();
  }

  protected override begin(): void {
    EventEliminateRed.emit(WorldDynamicRedType.trend);
  }

  private async askPage(): Promise<void> {
    if (this.isEnd) return;
    const request = new UserTrendsReqInfo({ pageNo: ++this.pageNo, pageSize: PAGE_SIZE });
    const { ack } = await this.wait(askWorld(this.net, request, UserTrendsAckInfo));
    if (!ack) this.pageNo--;
    else if (ack.trendData.length === 0) this.isEnd = true;
    else this.addPage(ack.trendData);
    this.tip.text = ack ? '去地图上走走，把手账写满吧' : NO_ANSWER;
    this.tip.node.parent!.active = this.scroll.content.height < FEW_ROWS;
  }

  private addPage(trends: readonly UserTrendData[]): void {
    const { scroll } = this;
    const aboveBottom = scroll.limit.y - scroll.offset.y;
    for (const trend of trends) {
      const event = MiboWorldDataManager.instance.getEventCfg(trend.eventId);
      if (!event) continue;
      this.dayTime ??= trend.createTime;
      if (dayOf(trend.createTime) !== dayOf(this.dayTime)) {
        this.addRow(WorldEventType.none, new UserTrendData({ createTime: this.dayTime }));
        this.dayTime = trend.createTime;
      }
      this.addRow(event.eventType, trend);
    }
    // The content has grown upwards. This keeps the rows that the player is reading in their place.
    scroll.scrollTo({ y: scroll.limit.y - aboveBottom });
    this.cull();
  }

  private addRow(kind: WorldEventType, trend: UserTrendData): void {
    const { content } = this.scroll;
    const row = this.makeRow(content, kind);
    row.node.y = content.height + GAP;
    content.height = row.node.y + row.node.height;
    this.rows.push(row);
    row.init(trend, this.net);
  }

  private cull(): void {
    const bottom = -this.scroll.content.y;
    for (const row of this.rows) {
      const { y } = row.node;
      row.node.active = y >= bottom - MARGIN && y <= bottom + MARGIN + stage.visible.height;
      if (row.node.active) row.refresh();
    }
  }
}
