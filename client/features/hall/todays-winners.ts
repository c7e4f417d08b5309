/*
 * Shows a running total of today's winners: each `MAINUPDATEUI` asks for the ranking of the
 * provinces, and the answer is summed and counted up on the label from the last total.
 */
import { EMITKEY } from '#core/events/emit-key';
import { UndefinedAreaId } from '#core/player/address-data-manager';
import { I18n } from '#core/text/i18n';
import { formatNumber } from '#core/text/str-utils';
import { Component, events, type Label } from '#engine';
import { AreaLevel, AreaRankings, type AreaRankRecord } from '#net/area-rankings';
import { countUp, fadeIn } from '#ui/motion';

/** Tells how many players have passed today's challenge. */
export class TodaysWinners extends Component {
  label!: Label;
  private winners = 0;

  protected override onLoad(): void {
    this.node.opacity = 0;
    events.on(EMITKEY.MAINUPDATEUI, this.ask, this);
  }

  private readonly ask = (): void => {
    if (this.isRunning) AreaRankings.instance.reqAreaRankData(AreaLevel.provincesRank, UndefinedAreaId, this.show);
  };

  private readonly show = ({ cityArray }: AreaRankRecord): void => {
    const winners = cityArray.reduce((sum, { winScore }) => sum + winScore, 0);
    // The answer may come after the component is gone. A first total of 0 equals the initial
    // value, so the label stays hidden.
    if (!this.isValid || winners === this.winners) return;
    if (this.winners === 0) fadeIn(this.node);
    const format = (count: number) => I18n.instance.trans('hall_winners', formatNumber(count));
    countUp(this.label, this.winners, winners, { format });
    // Kept last, because `countUp` starts from the old total.
    this.winners = winners;
  };
}
