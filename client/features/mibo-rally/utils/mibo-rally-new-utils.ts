/*
 * Gathers the helpers of the rally's views in one shared object. Many fields just pass on
 * functions from neighbouring modules, and the questions about tracks are inherited from
 * `TrackRules`, so a view needs this one instance. It keeps no changing state: names and limits
 * are looked up in the item table, and the phase of the activity and the server's clock are read
 * at each call.
 */
import { tell } from '#core/events/tell';
import { copy } from '#core/records';
import { cutText } from '#core/text/str-utils';
import { checkTime, countdownTime, getRemainTime } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { type Node, type Point, tween } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import type { LiteAnimal } from '#messages/rally';
import { CHEER_GAIN, FIRST_BOWL, MUSHROOM_GAIN, WORKER_POWER } from '#rules/rally/track';
import { test_cheer } from '../entrance/test-card';
import { createRallyCahce, getRallyCache, rallyCacheKey, setRallyCache } from '../rally-cache';
import { chineseConfig } from '../rally-texts';
import { showCheerResult } from './cheer-results';
import { MiboRallyTableManager } from './mibo-rally-table-manager';
import { assignAnimal, assignTrack, cloneAnimal, cloneDomains, cloneTrack, setTrackFree } from './records';
import { TrackRules } from './track-rules';

/** The calculations and texts that the rally's views share. */
export class MiboRallyNewUtils extends TrackRules {
  static readonly instance = new MiboRallyNewUtils();

  readonly chineseConfig = chineseConfig;
  readonly rallyItemIdConfig = { redPacket: 1110, powerProp: 1001 };
  readonly emputyFunc = (): void => {};
  readonly showCheerResult = showCheerResult;
  readonly test_cheer = test_cheer;

  readonly assignTrack = assignTrack;
  readonly cloneTrack = cloneTrack;
  readonly cloneDomains = cloneDomains;
  readonly setTrackFree = setTrackFree;
  readonly assignAnimal = assignAnimal;
  readonly cloneAnimal = cloneAnimal;
  readonly deepCloneEnhanced = copy;

  readonly rallyCacheKey = rallyCacheKey;
  readonly createRallyCahce = createRallyCahce;
  readonly getRallyCache = getRallyCache;
  readonly setRallyCache = setRallyCache;

  /**
   * Takes over these two fields alone, even if the source is a full worker with more of them.
   */
  assignLitAnimal(target: LiteAnimal, { id, serialId }: LiteAnimal): void {
    Object.assign(target, { id, serialId });
  }

  getAwardNameOfId(awardId: number): string {
    return MiboRallyTableManager.instance.getRallyItemDataById(awardId)?.name ?? '';
  }

  /**
   * An unknown item, or a table that is not loaded yet, gives 1.
   */
  getAwardLimitCntMin(awardId: number): number {
    return MiboRallyTableManager.instance.getRallyItemDataById(awardId)?.limitCntMin ?? 1;
  }

  /**
   * Ids begin at 1 and the picture arrays at 0, so item 1 has picture 0.
   */
  getSFIndexOfAwardId(awardId: number): number {
    return awardId - 1;
  }

  /** The scale of an item's small picture in a list. The bigger the item, the more it shrinks. */
  getAwardScaleById(awardId: number): number {
    // Each id takes off a tenth, so item 3 comes to 0.8. From `FIRST_BOWL` on another 0.2 goes at
    // once.
    return 1 - 0.1 * (awardId - 1) - (awardId >= FIRST_BOWL ? 0.2 : 0);
  }

  /**
   * One worker gives 1, and six give 1.2.
   */
  calcTrackMiboScale(workers: number): number {
    return 1 + 0.04 * (workers - 1);
  }

  getPowerPropPercentage(): number {
    return MUSHROOM_GAIN;
  }

  getSupportPercentage(): number {
    return CHEER_GAIN;
  }

  /**
   * All workers pull equally hard, so the id does not matter.
   */
  getBasePowerOfWorkerId(_workerId: number): number {
    return WORKER_POWER;
  }

  /** Whether the pulling is over and only rewards are left. */
  judgeIsInvalidInSettle(showToast = true, suffix = ''): boolean {
    const isSettling = ActivityDataMgr.instance.checkActivitySettle(EActivityType.RallyActivity);
    if (isSettling && showToast) tell(chineseConfig.activityOver + suffix);
    return isSettling;
  }

  /** 01:15 or 01:02:05. Below an hour there are always seconds; a time that has passed reads as 0. */
  formatRemainTime(seconds: number, inChinese = false, withSeconds = true): string {
    // 3725 seconds give 1, 2 and 5, which read as 01:02:05, or as 01时02分 in Chinese without
    // seconds.
    const [h, m, s] = countdownTime(Math.max(0, seconds));
    const [hours, minutes, rest] = [h, m, s].map(checkTime);
    const tail = inChinese ? `${minutes}分${rest}秒` : `${minutes}:${rest}`;
    if (h === 0) return tail;
    return `${hours}${inChinese ? '时' : ':'}${withSeconds ? tail : minutes + (inChinese ? '分' : '')}`;
  }

  /** How long the present phase lasts. As a number it is in seconds, and negative when the phase is over. */
  getActivityRemainTime(formatted?: true): string;
  getActivityRemainTime(formatted: false): number;
  getActivityRemainTime(formatted = true): string | number {
    const status = ActivityDataMgr.instance.getActivityStatus(EActivityType.RallyActivity);
    // An activity without a status counts as 0, not as a negative number, so it differs from a
    // phase that is over.
    if (!status) return formatted ? '0' : 0;
    const left = status.endTime - DateManager.instance.serverSeconds;
    return formatted ? getRemainTime(left) : left;
  }

  formatNickname(player: { nickname: string } | undefined): string {
    const nickname = player?.nickname ?? '';
    // A name of 9 characters stays whole. A longer one is cut with a limit of 7 to make room for
    // the dots.
    return nickname.length > 9 ? `${cutText(nickname, 7)}...` : nickname;
  }

  getTrackMoveNodeWorldPos(widget: { getBattleItemNode(): Node }): Point {
    return widget.getBattleItemNode().toWorld({ x: 0, y: 0 });
  }

  /** Lets a thing burst out of a place. */
  playShootItemAni(node: Node, centre: Point): void {
    // The thing lands 30 to 130 away from the centre, in any direction. It is not moved to the
    // centre first, so it flies from where the caller has put it.
    const distance = 30 + 100 * Math.random();
    const angle = 2 * Math.PI * Math.random();
    const place = { x: centre.x + Math.cos(angle) * distance, y: centre.y + Math.sin(angle) * distance };
    node.scale = 0;
    tween(node).to(0.3, place, { easing: 'sineOut' }).start();
    // Runs beside the flight and takes the same 0.3 seconds: the thing swells to 2.4, dips to 1.8
    // and stays at 2.
    tween(node).to(0.1, { scale: 2.4 }).to(0.1, { scale: 1.8 }).to(0.1, { scale: 2 }).start();
  }
}
