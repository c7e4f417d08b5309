import type { Item } from '#messages/common';
import { SegmentAwardInfo, LS2C_GetSeasonAwardInfo_Ack as StageAwards } from '#messages/race';
import { MailType } from '#schema/mails';
import { CARROTS_A_STAGE, type RaceSeasonInfo, type RaceSeasonRank } from '#schema/race';
import type { Table } from '../../frame/store';
import type { Services } from '../../services/services';
import { endOf, ladderOf, seasonOf, stagesOf } from './seasons';

const MARKER = 'segment_award';

/** How far somebody has come in a season. */
interface Standing {
  season: number;
  /** The step at which they began it. */
  start: number;
  carrots: number;
}

interface Climber {
  now: Standing;
  /** The standing before the last race was counted, and what the stages that the race reached have paid. */
  before: Standing;
  items: Item[];
  /** The last season that ended for them, and what its division paid. */
  ended?: Standing & { awards: Item[] };
  /** They haven't raced since. */
  isResting?: boolean;
}

const stepOf = ({ season, start, carrots }: Standing): number =>
  Math.min(ladderOf(season).length, start + Math.floor(carrots / CARROTS_A_STAGE));

const rankOf = (standing: Standing): RaceSeasonRank => ({
  season_id: standing.season,
  division: stepOf(standing),
  exp: standing.carrots % CARROTS_A_STAGE,
  end_time: endOf(standing.season),
});

/** The carrots of all players, and the steps and stages that follow from them, season by season. */
export class Ladder {
  private readonly climbers: Table<Climber>;

  constructor(private readonly services: Services) {
    this.climbers = services.store.table('race/climbers');
  }

  /** The step of anybody in the running season. Most residents stand low, and a few at the very top. */
  stepOf(uid: string): number {
    const { players, town } = this.services;
    if (players.has(uid)) return stepOf(this.of(uid).now);
    const { length } = ladderOf(this.season);
    return town.habit(uid, 'division', this.season, (dice) => 1 + Math.floor(length * dice.fraction() ** 2.5));
  }

  /** The named division that holds that step. */
  divisionOf(uid: string): number {
    return ladderOf(this.season)[this.stepOf(uid) - 1]!.rank;
  }

  /** The player takes part in a race of the running season. */
  enter(uid: string): void {
    this.climbers.set(uid, { ...this.of(uid), isResting: false });
  }

  /** Counts the carrots of a race, and pays the stages that they reach. */
  credit(uid: string, carrots: number): void {
    const { wallet } = this.services;
    const climber = this.of(uid);
    const before = climber.now;
    const now = { ...before, carrots: before.carrots + carrots };
    const gifts = stagesOf(now.season)
      .filter(({ radishNum }) => radishNum > before.carrots && radishNum <= now.carrots)
      .flatMap(({ awardId }) => wallet.drop(awardId));
    this.climbers.set(uid, { ...climber, now, before, items: wallet.grant(uid, gifts, 'race') });
  }

  /** Pays everybody's division, and lets them begin the next season a good way further down. */
  endSeason(season: number): void {
    const { wallet, markers, mail } = this.services;
    for (const [uid, climber] of [...this.climbers.entries()]) {
      if (climber.now.season !== season) continue;
      const step = stepOf(climber.now);
      const start = 1 + Math.floor((step - 1) / 3);
      const awards = wallet.grant(uid, wallet.drop(ladderOf(season)[step - 1]!.awardId), 'race');
      // A player who never raced in this season has no last race in it.
      const last = climber.before.season === season ? {} : { before: climber.now, items: [] };
      const now = { season: season + 1, start, carrots: 0 };
      this.climbers.set(uid, { ...climber, ...last, now, ended: { ...climber.now, awards }, isResting: true });
      markers.set(uid, MARKER);
      const values = { last_season: season, current_season: now.season, segment: step, inherit: start };
      mail.send(uid, { type: MailType.RaceSeasons, values });
    }
  }

  infoOf(uid: string): RaceSeasonInfo {
    const { now, before, ended, isResting } = this.of(uid);
    const isUnseen = isResting && this.services.markers.has(uid, MARKER);
    return {
      current_season_id: this.season,
      current_rank: rankOf(ended && isUnseen ? ended : now),
      last_rank: rankOf(before),
      end_state: isResting ? 1 : 0,
      end_division: now.start,
    };
  }

  /** What the last season's end has paid. */
  settlementOf(uid: string): SegmentAwardInfo {
    const { Success, NoHave_Award } = SegmentAwardInfo.AckCode;
    const { now, ended } = this.of(uid);
    if (!ended) return new SegmentAwardInfo({ code: NoHave_Award });
    return new SegmentAwardInfo({
      code: Success,
      lastSeasonId: ended.season,
      rankLevel: stepOf(ended),
      curSeasonId: now.season,
      curLevel: now.start,
      awardList: ended.awards.map((item) => ({
        awardId: item.ItemId,
        awardType: item.ItemType,
        awardCnt: item.ItemCount,
      })),
    });
  }

  /** The stages of the running season, or of the one that ended. */
  stageAwardsOf(uid: string, season: number): StageAwards {
    const { now, before, ended, items } = this.of(uid);
    const standing = [now, ended].find((each) => each?.season === season);
    if (!standing) return new StageAwards({ code: StageAwards.AckCode.Fail });
    return new StageAwards({
      code: StageAwards.AckCode.Success,
      items: before.season === season && items.length > 0 ? JSON.stringify(items) : '',
      radishTotalNum: standing.carrots,
      stageAwardList: stagesOf(season).map(({ stage, radishNum, showItem, awardId }) => ({
        stage,
        count: radishNum,
        itemId: showItem,
        dropId: awardId,
      })),
    });
  }

  /** For prepared players: they have had these carrots for long, and nothing is paid for them. */
  put(uid: string, carrots: number, season = this.season): void {
    const now = { season, start: 1, carrots };
    this.climbers.set(uid, { now, before: now, items: [] });
  }

  private get season(): number {
    return seasonOf(this.services.clock.dayNumber);
  }

  private of(uid: string): Climber {
    const now = { season: this.season, start: 1, carrots: 0 };
    return this.climbers.get(uid) ?? { now, before: now, items: [] };
  }
}
