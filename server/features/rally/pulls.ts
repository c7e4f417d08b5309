/*
 * Stands between the rally's rules and the rest of the server. The world computes on the stored
 * tables; changes of camps, bonuses and items then go through changed, which sets or cancels the
 * track's finish timer and tells those who look. When a timer fires, finish credits the shares,
 * writes the logs and empties the track, which in turn frees the workers. Refresh is the
 * exception: it sends a message of its own and touches no timer.
 */
import {
  AckCode,
  LogType,
  RS2C_AnimalSync,
  RS2C_NotifySettleAward,
  RS2C_RedPointSync,
  RS2C_SyncMultiTrackState,
  RS2C_SyncRefreshedTracks,
  TrackState,
} from '#messages/rally';
import {
  campsOn,
  isDecided,
  type Player,
  type RallyGround,
  sharesOf,
  type Track,
  type Worker,
} from '#rules/rally/ground';
import { canSow } from '#rules/rally/sowing';
import { BOWL_SIZE, type RallyItemData } from '#rules/rally/track';
import { type CampResult, type Place, RallyWorld } from '#rules/rally/world';
import { SECOND } from '#schema/times';
import type { Dice } from '../../frame/dice';
import { lazy } from '../../frame/lazy';
import type { Connection } from '../../frame/sockets/connection';
import type { Table } from '../../frame/store';
import { readTable } from '../../frame/tables';
import type { LastingTimers } from '../../frame/timers';
import type { Services } from '../../services/services';
import type { Accounts, Entry } from './accounts';
import type { Audience } from './audience';
import type { People } from './people';

/** Seconds from one refresh to the next. */
const REFRESH_PAUSE = 600;

const items = lazy(() => readTable<RallyItemData>('data/gd_rally_item_data'));
/**
 * An id that the table doesn't list comes back as undefined in spite of the type.
 */
export const itemOf = (awardId: number): RallyItemData => items().find(({ id }) => id === awardId)!;

export const trackStates = ({ owner, tracks }: RallyGround): TrackState[] =>
  tracks.map((track) => new TrackState({ ...track, groundOwner: owner }));

/** Keeps the rally's world in the store and on time. Tells all who look of every change, and pays every finish. */
export class Pulls {
  readonly world: RallyWorld;
  /** Hook: gives the real players in the room of a guild. */
  neighboursOf: (planetId: string) => string[] = () => [];
  private readonly grounds: Table<RallyGround>;
  private readonly workers: Table<Worker[]>;
  private readonly finishes: LastingTimers<Place>;

  constructor(
    private readonly services: Pick<Services, 'store' | 'clock' | 'timers'>,
    private readonly people: People,
    private readonly accounts: Accounts,
    private readonly audience: Audience,
    dice: Dice,
  ) {
    this.grounds = services.store.table('rally/grounds');
    this.workers = services.store.table('rally/workers');
    const { grounds, workers } = this;
    // The world works on the very tables kept here, so clearing them in close also empties the
    // world.
    this.world = new RallyWorld({ grounds, workers, item: itemOf, random: () => dice.fraction() });
    // The place is handed over with each timer and comes back when it fires. Finish then needs
    // nothing from memory, also after a restart.
    this.finishes = services.timers.lasting('rally/finish', (_, place: Place) => this.finish(place));
  }

  /** In seconds, with their fraction. */
  get now(): number {
    // Pulls move between whole seconds too, so the world gets the fraction. The refresh times and
    // log entries use clock.seconds instead.
    return this.services.clock.now / SECOND;
  }

  /** Lays new items on a ground, unless it is too early, or no track can take one. The asker gets them as an answer. */
  refresh(owner: Player, asker?: Connection): RS2C_SyncRefreshedTracks | undefined {
    const { seconds } = this.services.clock;
    // The client's whole seconds are rounded up.
    const { refreshAwardsTs, tracks } = this.world.open(owner);
    // With the next refresh due at 1000, a request in second 999 passes and one in 998 doesn't.
    if (refreshAwardsTs > seconds + 1 || !canSow(tracks)) return undefined;
    const RefreshTs = seconds + REFRESH_PAUSE;
    const fresh = this.world.refresh(owner.fid, this.now, RefreshTs);
    // The message wants the id under another spelling than the track has.
    const sown = fresh.map((track) => ({ ...track, awardID: track.awardId }));
    const message = new RS2C_SyncRefreshedTracks({
      code: AckCode.Success,
      groundFid: owner.fid,
      RefreshTs,
      tracks: sown,
    });
    // The asker is left out, because the returned message is its answer.
    this.audience.tellBefore(owner.fid, message, asker);
    // Only the first bowl is reported, so one refresh writes at most one entry into each log.
    const bowl = fresh.find(({ size }) => size >= BOWL_SIZE);
    const entry = bowl && {
      type: LogType.Refresh,
      enemies: [owner],
      award: bowl.awardId,
      isSuccess: true,
      ts: seconds,
    };
    if (entry) for (const uid of this.neighboursOf(owner.planetId)) this.note(uid, entry);
    return message;
  }

  changeCamp(player: Player, place: Place, serialIds: readonly string[]): CampResult {
    const result = this.world.changeCamp(player, place, serialIds, this.now);
    // A refusal leaves the timers alone and is told to nobody but the caller.
    if (result === 'Success') this.changed(place.ground, [place.idx]);
    return result;
  }

  /** Feeds every camp of the giver's side on a ground. False when there is none. */
  feed({ fid: giver, planetId }: Player, fid: string, count: number): boolean {
    // Feeding counts as defence only for the owner's own guild. Anybody else in the room feeds the
    // attackers, whose power is negative.
    const isDefence = this.world.ground(fid)?.owner.planetId === planetId;
    // The comparison with zero binds first: a camp is fed when being positive agrees with being on
    // the defence. The result lists the tracks that were fed.
    const fed = this.world.feed(giver, fid, count, this.now, ({ power }) => power > 0 === isDefence);
    if (fed.length > 0) this.changed(fid, fed);
    return fed.length > 0;
  }

  cheer(supporter: Player, place: Place, forWhom: string): void {
    // Nothing is judged here; the caller has to ask judgeCheer first.
    this.world.cheer(supporter, place, forWhom, this.now);
    this.changed(place.ground, [place.idx]);
  }

  /** Puts an item on a track, or with 0 none. All who pulled there are free again, and get nothing. */
  lay(place: Place, awardId: number, changes?: Partial<Track>): void {
    // Read before the new item is laid, since laying it drops the camps, and their owners still
    // have to hear that their workers are free.
    const camps = campsOn(this.world.track(place)!);
    this.world.lay(place, awardId, this.now, changes);
    this.changed(place.ground, [place.idx]);
    for (const { playerInfo } of camps) this.tellWorkers(playerInfo.fid);
  }

  /** Takes somebody's camps away, and those of all others from their ground. The items stay. */
  withdraw(fid: string): void {
    // Tracks of the player's own ground are all included, as strangers' camps there must go too.
    const atHome = this.world.ground(fid)?.tracks.map(({ idx }) => ({ ground: fid, idx })) ?? [];
    for (const place of [...this.world.placesOf(fid), ...atHome]) {
      // A pull can be decided while its timer is still due. It is paid now, before the camps that
      // earned it are taken away.
      if (isDecided(this.world.track(place)!, this.now)) this.finish(place);
      for (const { playerInfo } of campsOn(this.world.track(place)!)) {
        // On foreign grounds only the player's own camp goes, at home everybody's.
        if (place.ground !== fid && playerInfo.fid !== fid) continue;
        // An empty list of workers takes the camp off the track.
        this.changeCamp(playerInfo, place, []);
        this.tellWorkers(playerInfo.fid);
      }
    }
  }

  /** Ends all pulls unpaid, and forgets the grounds. */
  close(): void {
    // Copied first, because lay writes to the table during the walk. Laying 0 also cancels each
    // timer, which has to happen before the clear: a timer firing later would find no ground.
    for (const [fid, { tracks }] of [...this.grounds.entries()])
      for (const { idx, awardId } of tracks) if (awardId) this.lay({ ground: fid, idx }, 0);
    for (const table of [this.grounds, this.workers]) table.clear();
  }

  tellWorkers(fid: string): void {
    this.audience.tell(this.people.uidOf(fid), new RS2C_AnimalSync({ animals: this.world.workersOf(fid) }));
  }

  tellDots(uid: string): void {
    this.audience.tell(uid, new RS2C_RedPointSync(this.accounts.dotsOf(uid)));
  }

  /**
   * Expects a ground that exists, and the indexes whose tracks were altered.
   */
  private changed(fid: string, indexes: readonly number[]): void {
    const tracks = trackStates(this.world.ground(fid)!).filter(({ idx }) => indexes.includes(idx));
    for (const { idx, finishTs } of tracks) {
      // One key for each track, such as "abc 0", so a new finish time takes the place of the old
      // one. A finishTs of 0 means that nothing is going to arrive, as with equal powers on both
      // sides.
      if (finishTs) this.finishes.at(finishTs * SECOND, `${fid} ${idx}`, { ground: fid, idx });
      else this.finishes.cancel(`${fid} ${idx}`);
    }
    this.audience.tellBefore(fid, new RS2C_SyncMultiTrackState({ tracks }));
  }

  /**
   * The order matters: shares and logs are read from the track with its camps, and laying 0 at the
   * end removes them. That also keeps a later finish from paying the same camps again.
   */
  private finish(place: Place): void {
    const { owner, tracks } = this.world.ground(place.ground)!;
    const track = tracks[place.idx]!;
    const shares = sharesOf(track);
    for (const { camp, count: awardCnt } of shares) {
      const { playerInfo } = camp;
      const uid = this.people.uidOf(playerInfo.fid);
      // Credited whether or not the winner is connected; the message below reaches only those
      // present.
      this.accounts.credit(uid, awardCnt);
      const paid = { code: AckCode.Success, awardCnt, awardID: track.awardId, playerInfo };
      this.audience.tell(uid, new RS2C_NotifySettleAward(paid));
      this.tellDots(uid);
    }
    this.chronicle(
      owner,
      track,
      shares.map(({ camp }) => camp),
    );
    this.lay(place, 0);
  }

  /** Writes a finish into the logs of those whom it concerns. */
  private chronicle(owner: Player, track: Track, winners: Track['defendCamps']): void {
    // An entry without anybody to name is dropped: an owner who pulled alone reads nothing about
    // it.
    const write = ({ fid }: Player, type: LogType, enemies: Player[]) => {
      const entry = { type, enemies, award: track.awardId, isSuccess: type !== LogType.Defend, ts: track.finishTs };
      if (enemies.length > 0) this.note(this.people.uidOf(fid), entry);
    };
    // A negative goal lies on the attackers' side. If two guests win there, each gets Attack
    // naming the owner, and the owner gets one Defend naming both, marked as no success.
    const isRaid = track.goalPoint < 0;
    // The owner can be among the winners at home, but is no guest there.
    const guests = winners.map(({ playerInfo }) => playerInfo).filter(({ fid }) => fid !== owner.fid);
    for (const guest of guests) write(guest, isRaid ? LogType.Attack : LogType.Help, [owner]);
    write(owner, isRaid ? LogType.Defend : LogType.BeHelped, guests);
    // Cheers are logged in both directions: each supporter has helped the winner, and the winner
    // was helped by all of them in one entry.
    for (const { playerInfo, cheers } of winners) {
      const supporters = Object.keys(cheers).map((fid) => this.people.of(this.people.uidOf(fid)));
      for (const supporter of supporters) write(supporter, LogType.Help, [playerInfo]);
      write(playerInfo, LogType.BeHelped, supporters);
    }
  }

  /**
   * The new entry may light the log's dot, so the dots are sent along with it.
   */
  private note(uid: string, entry: Entry): void {
    this.accounts.note(uid, entry);
    this.tellDots(uid);
  }
}
