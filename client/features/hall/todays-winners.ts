import { EMITKEY } from '#core/events/emit-key';
import { UndefinedAreaId } from '#core/player/address-data-manager';
import { I18n } from '#core/text/i18n';
import { Component, events, type Label, tween } from '#engine';
import { AreaLevel, AreaRankings, type AreaRankRecord } from '#net/area-rankings';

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
    if (!this.isValid || winners === this.winners) return;
    if (this.winners === 0) tween(this.node).to(0.3, { opacity: 255 }).start();
    const count = { value: this.winners };
    this.winners = winners;
    const write = () => {
      this.label.text = I18n.instance.trans('hall_winners', Math.round(count.value).toLocaleString('en-US'));
    };
    tween(count, this).to(0.8, { value: winners }, { easing: 'quadOut', onStep: write }).start();
  };
}
