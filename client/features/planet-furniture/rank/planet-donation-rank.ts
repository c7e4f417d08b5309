/*
 * Asks the server for the ranking of one period and shows it together with the player's own row. A
 * tap on a tab, or `init` with the day, leads to `ask`, which picks the request by `kind`; `fill`
 * then joins the amounts with the guild's member list. The tabs are coloured by the period in the
 * answer, not by the one tapped.
 */
import { tell } from '#core/events/tell';
import { getUserData } from '#core/save/save';
import type { Label, Node } from '#engine';
import { EPlanetDonationRankType } from '#messages/planet-furniture';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Row, Rows } from '#ui/rows';
import { colours } from '#ui/theme';
import { ExitPlanetUIEvent } from '../../planet/planet.api';
import { guild } from '../guild';
import type { RankEntry } from './planet-donation-rank-item';

export enum EPlanetRankKind {
  Donation = 1,
  Contribution = 2,
}

/** Ranks the guild's members by their gifts in a dialog, and by their contributions on a page of the guild's info. */
export class PlanetDonationRank extends UiDialogCloseable {
  kind = EPlanetRankKind.Contribution;
  /** By period, in the order of `EPlanetDonationRankType`. */
  tabs: { node: Node; button: UiButton; label: Label }[] = [];
  list!: Rows<RankEntry>;
  ownRow!: Row<RankEntry>;

  override init(): void {
    void this.ask(EPlanetDonationRankType.Day);
  }

  protected override onLoad(): void {
    for (const [period, { button }] of this.tabs.entries()) button.onClick(() => void this.ask(period));
    ExitPlanetUIEvent.on(this.close, this);
  }

  protected override onEnable(): void {
    // As a page it isn't opened like a dialog, but enabled when its tab is chosen.
    if (!this.holder) this.init();
  }

  private async ask(period: EPlanetDonationRankType): Promise<void> {
    if (this.kind === EPlanetRankKind.Donation) {
      const { ack } = await this.wait(guild().reqDonationRank(period));
      // A scale that is missing or 0 becomes 1, since the rows divide by it. Without an answer the
      // old ranking stays.
      if (ack) this.fill(ack, ({ donation }) => donation, '捐献', ack.donationScale || 1);
    } else {
      const { ack } = await this.wait(guild().reqContributionRank(period));
      if (ack) this.fill(ack, ({ contribution }) => contribution, '贡献', 1);
    }
  }

  private fill<Gift extends { userId: string }>(
    { rankType, donations }: { rankType: number; donations: readonly Gift[] },
    amountOf: (gift: Gift) => number,
    tip: string,
    scale: number,
  ): void {
    // The rows are made from the guild's members, so nothing can be listed before that info is
    // there.
    if (!guild().infoInitFinish) {
      tell('获取工会信息失败');
      return;
    }
    for (const [period, { node, label }] of this.tabs.entries()) {
      node.tint = period === rankType ? colours.ink : colours.white;
      label.node.tint = period === rankType ? colours.sun : colours.ink;
    }
    const amounts = new Map(donations.map((gift) => [gift.userId, amountOf(gift)]));
    // Members without a gift are listed with 0. Larger amounts come first, and among equals
    // whoever joined earlier: 50 joined at 100 stands before 50 joined at 200.
    const entries = guild()
      .getPlanetInfo()
      .members.map((member) => ({ member, amount: amounts.get(member.userId) ?? 0, scale, tip }))
      .sort((one, other) => other.amount - one.amount || one.member.joinTime - other.member.joinTime);
    this.list.show(entries);
    const own = entries.findIndex(({ member }) => member.userId === getUserData().userID);
    // A player who isn't among the members leaves the own row as it was, which is hidden at first.
    if (own < 0) return;
    this.ownRow.node.active = true;
    this.ownRow.show(entries[own]!, own);
  }
}
