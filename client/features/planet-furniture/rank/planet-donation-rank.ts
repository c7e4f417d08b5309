import { tell } from '#core/events/tell';
import { getUserData } from '#core/save/save';
import type { Label, Node } from '#engine';
import {
  EPlanetDonationRankType,
  type PS2C_GetPlanetContributionRank_Ack,
  type PS2C_PlanetDonationRankAck,
} from '#messages/planet-furniture';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Row, Rows } from '#ui/rows';
import { colours } from '#ui/theme';
import { ExitPlanetUIEvent } from '../../planet/planet.api';
import { guild, SUCCESS } from '../guild';
import type { RankEntry } from './planet-donation-rank-item';

export enum EPlanetRankKind {
  Donation = 1,
  Contribution = 2,
}

/** The guild's members by what they have given, or contributed: a dialog, and a page of the guild's info. */
export class PlanetDonationRank extends UiDialogCloseable {
  kind = EPlanetRankKind.Contribution;
  /** By their periods. */
  tabs: { node: Node; button: UiButton; label: Label }[] = [];
  list!: Rows<RankEntry>;
  ownRow!: Row<RankEntry>;

  override init(): void {
    this.ask(EPlanetDonationRankType.Day);
  }

  protected override onLoad(): void {
    super.onLoad();
    for (const [period, { button }] of this.tabs.entries()) button.onClick(() => this.ask(period));
  }

  protected override onEnable(): void {
    guild().dressupEventMgr.donationRank.on(this.onDonations, this);
    guild().dressupEventMgr.contributionRank.on(this.onContributions, this);
    ExitPlanetUIEvent.on(this.close, this);
    // A page is enabled when its tab is chosen, and nobody opens it.
    if (!this.holder) this.init();
  }

  protected override onDisable(): void {
    guild().dressupEventMgr.donationRank.off(this.onDonations, this);
    guild().dressupEventMgr.contributionRank.off(this.onContributions, this);
    ExitPlanetUIEvent.off(this.close, this);
  }

  private ask(period: EPlanetDonationRankType): void {
    if (this.kind === EPlanetRankKind.Donation) guild().reqDonationRank(period);
    else guild().reqContributionRank(period);
  }

  private onDonations(ack: PS2C_PlanetDonationRankAck): void {
    this.fill(
      ack,
      new Map(ack.donations.map(({ userId, donation }) => [userId, donation])),
      '捐献',
      ack.donationScale || 1,
    );
  }

  private onContributions(ack: PS2C_GetPlanetContributionRank_Ack): void {
    this.fill(ack, new Map(ack.donations.map(({ userId, contribution }) => [userId, contribution])), '贡献', 1);
  }

  private fill(
    { code, rankType }: { code: number; rankType: number },
    amounts: Map<string, number>,
    tip: string,
    scale: number,
  ): void {
    if (code !== SUCCESS || !guild().infoInitFinish) {
      tell(code === SUCCESS ? '获取工会信息失败' : '获取排行榜信息失败');
      return;
    }
    for (const [period, { node, label }] of this.tabs.entries()) {
      node.tint = period === rankType ? colours.ink : colours.white;
      label.node.tint = period === rankType ? colours.sun : colours.ink;
    }
    const entries = guild()
      .getPlanetInfo()
      .members.map((member) => ({ member, amount: amounts.get(member.userId) ?? 0, scale, tip }))
      .sort((one, other) => other.amount - one.amount || one.member.joinTime - other.member.joinTime);
    this.list.show(entries);
    const own = entries.findIndex(({ member }) => member.userId === getUserData().userID);
    if (own < 0) return;
    this.ownRow.node.active = true;
    this.ownRow.show(entries[own]!, own);
  }
}
