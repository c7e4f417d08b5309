import { Log } from '#core/log';
import { Component, clock, timers } from '#engine';
import { GuildRaceConfig } from './race-config';
import { type Contributor, calcPlayersContribution, contributionsSince, scoreItemsOf } from './score-split';

/** Hands a team's score from its members to its counter: turn by turn, in items that take a moment to arrive. */
export class CrewScore extends Component {
  /** Hook: whether a seat has a face from which items can start. */
  hasSeat: (seat: number) => boolean = () => true;
  /** Hook: an item leaves a seat. */
  onLaunch: (seat: number) => void = () => {};
  /** What the counter shows, and what has arrived and is still to be counted. */
  curActScore = 0;
  remainActScore = 0;
  /** By seat: what is still to be handed out. */
  allPlayersContributionRemain: number[] = [];

  /** Begins a replay at a score, with nothing of an earlier one on its way. */
  begin(score: number, crew: readonly Contributor[], recorded?: readonly Contributor[]): void {
    this.endAt(score);
    this.allPlayersContributionRemain = contributionsSince(crew, recorded);
  }

  /** Drops all that is on its way. */
  endAt(score: number): void {
    timers.cancelAll(this);
    this.remainActScore = 0;
    this.curActScore = score;
  }

  /** Lets a turn's score fly, half of it now and half in the middle of the turn. Gives the shares by seat. */
  dash(score: number, turnSeconds: number): number[] {
    const shares = calcPlayersContribution(score, this.allPlayersContributionRemain);
    this.playScoreFlyAni(shares.map((share) => Math.floor(share / 2)));
    this.scheduleOnce(() => this.playScoreFlyAni(shares.map((share) => Math.ceil(share / 2))), turnSeconds / 2);
    return shares;
  }

  /** Call it in every frame. It counts on, and returns whether `curActScore` has changed. */
  rise(): boolean {
    const step = Math.min(this.remainActScore, GuildRaceConfig.riseActScoreEachUpdate);
    this.remainActScore -= step;
    this.curActScore += step;
    return step > 0;
  }

  private playScoreFlyAni(amounts: readonly number[]): void {
    const gap = GuildRaceConfig.delayTimeBetweenEachScoreItem / clock.frameRate;
    for (const [seat, amount] of amounts.entries()) {
      if (amount <= 0) continue;
      if (!this.hasSeat(seat)) {
        Log.Error('可怕！数据没对上。头像的座位和玩家的贡献座位没对上');
        return;
      }
      for (const [item, worth] of scoreItemsOf(amount, GuildRaceConfig.scoreItemAmountForEachPlayer).entries()) {
        this.scheduleOnce(() => this.spawnFlyScore(seat, worth), (seat + item) * gap);
      }
    }
  }

  private spawnFlyScore(seat: number, worth: number): void {
    this.onLaunch(seat);
    this.scheduleOnce(() => {
      this.remainActScore += worth;
    }, GuildRaceConfig.scoreItemFlyDuration);
  }
}
