/*
 * Fills one row of the ranking from a `RankEntry`. `show` sets everything but the area at once;
 * the area's name needs a table that may still be loading, so `showArea` adds it later. The row
 * may show another member by then, which is why the area code is kept in a field and read after
 * the wait.
 */
import { use } from '#core/feature';
import { AddressDataManager } from '#core/player/address-data-manager';
import { DateManager } from '#core/time/date-manager';
import { SECONDS_A_DAY } from '#core/time/dates';
import { Component, type Label, type Node } from '#engine';
import type { MemberInfo } from '#messages/planet';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';
import type { Medal } from '#ui/medal';
import type { Row } from '#ui/rows';
import { colours } from '#ui/theme';
import { PersonalInfo } from '../../personal-info/personal-info.api';

export interface RankEntry {
  member: MemberInfo;
  amount: number;
  /** What the amount is divided by. */
  scale: number;
  tip: string;
}

/** A member in the ranking. */
export class PlanetDonationRankItem extends Component implements Row<RankEntry> {
  heads!: HeadAtlasDialogBase;
  /** The player's own row below the list, which keeps its colour. */
  isSpecialSelfPos = false;
  place!: Medal;
  avatarBtn!: UiButton;
  avatarFrame!: Node;
  mibo!: Mibo;
  labels!: Record<'name' | 'area' | 'days' | 'tip' | 'amount', Label>;

  private adCode = '';

  show({ member, amount, scale, tip }: RankEntry, index: number): void {
    const { labels } = this;
    const { joinTime, fid } = member;
    // A join time of 0 gives 0 days. Otherwise the days are rounded to the nearest: 36 hours count
    // as 2 days, 10 hours as 0.
    const days = joinTime && Math.round((DateManager.instance.serverSeconds - joinTime) / SECONDS_A_DAY);
    this.place.show(index + 1);
    this.heads.setAvatar(this.avatarBtn.node, member.avatar);
    this.avatarBtn.onClick(() => fid && use(PersonalInfo)?.showInfo({ fid }), SECOND);
    this.mibo.wear(member.skin, 'Jump1');
    labels.name.text = member.name;
    labels.days.text = `加入星球${days}天`;
    labels.tip.text = `${tip}：`;
    // Rounded down, so 1999 with a scale of 1000 shows 1.
    labels.amount.text = `${Math.floor(amount / scale)}`;
    this.adCode = member.adCode;
    void this.showArea();
    // Without this return the tints below would replace the colour that the own row was built
    // with.
    if (this.isSpecialSelfPos) return;
    // The other places are set to white explicitly, so a row that showed the first place before
    // loses its colour.
    this.node.tint = index === 0 ? colours.own : colours.white;
    this.avatarFrame.tint = index === 0 ? colours.sun : colours.white;
  }

  private async showArea(): Promise<void> {
    const areas = AddressDataManager.instance;
    await this.wait(areas.loadCfg());
    this.labels.area.text = areas.getAreaNameOfAdCode(this.adCode, 2, 2);
  }
}
