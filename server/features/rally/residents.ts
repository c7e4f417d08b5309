import { campOf, type Player, type Track } from '#rules/rally/ground';
import { BOWL_SIZE, calcTrackPower, hasCamps, WORKER_POWER } from '#rules/rally/track';
import { ATTACKS, type Place } from '#rules/rally/world';
import { DAY, MINUTE, SECOND } from '#schema/times';
import type { Table } from '../../frame/store';
import type { LastingTimers } from '../../frame/timers';
import type { Run } from '../../services/calendar/run';
import type { Guild } from '../../services/guilds/guild';
import type { Services } from '../../services/services';
import { itemOf } from './pulls';
import type { Rally } from './rally';

const MOST_WORKERS = 6;
/** From one resident's move in a room to the next: while a player is there, and while none is. */
const BEAT = { watched: 20 * SECOND, unwatched: 5 * MINUTE };
/** A player who comes back sooner isn't raided again. */
const PEACE = 30 * MINUTE;

/** A player's camp, to which residents react. */
interface Call extends Place {
  uid: string;
  serialId: string;
}

/** What the town's people do in the rally: they work their grounds, raid, defend, and stand by their guild mates. */
export class Residents {
  /** For tests: nobody moves by themselves. */
  isStill = false;
  private readonly beats: LastingTimers<null>;
  private readonly raids: LastingTimers<null>;
  private readonly defences: LastingTimers<Call>;
  private readonly helps: LastingTimers<Call>;
  /** When each player was last welcomed by a raid. */
  private readonly welcomed: Table<number>;

  constructor(
    private readonly services: Services,
    private readonly rally: Omit<Rally, 'residents'>,
  ) {
    const lasting = <T>(name: string, act: (owner: string, data: T) => void) =>
      services.timers.lasting(`rally/${name}`, (owner, data: T) => {
        if (rally.activity.effective && !this.isStill) act(owner, data);
      });
    this.beats = lasting('beat', (roomId) => this.beat(roomId));
    this.raids = lasting('raid', (uid) => this.raid(uid));
    this.defences = lasting('defence', (_, call: Call) => this.defend(call));
    this.helps = lasting('help', (_, call: Call) => this.help(call));
    this.welcomed = services.store.table('rally/welcomed');
  }

  /** A guild has got its room. Its residents act as if they had played since the run opened. */
  moveIn(guild: Guild, roomId: string, run: Run): void {
    const { people, pulls, accounts, dice, activity } = this.rally;
    const days = (Math.min(this.services.clock.seconds, run.closes) - run.opens) / (DAY / SECOND);
    for (const uid of people.residentsOf(guild)) {
      if (!accounts.of(uid).score) accounts.credit(uid, 10 * Math.floor(days * dice.between(0, 24)));
      if (!activity.effective) continue;
      const resident = people.of(uid, guild.id);
      pulls.world.open(resident);
      pulls.world.refresh(resident.fid, pulls.now, 0);
      if (!this.isStill && dice.chance(1 / 3)) this.pullSomething(resident, resident.fid);
    }
    this.beats.after(BEAT.watched, roomId, null);
  }

  /** A player has come to their ground, and is soon raided. */
  welcome(uid: string, roomId: string): void {
    const { now } = this.services.clock;
    this.beats.after(BEAT.watched, roomId, null);
    if (now - (this.welcomed.get(uid) ?? 0) < PEACE) return;
    this.welcomed.set(uid, now);
    this.raids.after(this.rally.dice.between(90, 240) * SECOND, uid, null);
  }

  /** A player has made a new camp. */
  notice(uid: string, place: Place): void {
    const { people, pulls, dice } = this.rally;
    const track = pulls.world.track(place)!;
    const call = { ...place, uid, serialId: track.serialId };
    const key = `${place.ground} ${place.idx}`;
    const isAttack = campOf(track, people.of(uid).fid)!.power < 0;
    const owner = people.uidOf(place.ground);
    if (
      isAttack &&
      this.services.town.habit(owner, 'defendsGround', `${uid} ${track.serialId}`, (own) => own.chance(1 / 3))
    )
      this.defences.after(dice.between(10, 110) * SECOND, key, call);
    this.helps.after(dice.between(20, 90) * SECOND, `${key} ${uid}`, call);
  }

  private beat(roomId: string): void {
    const { rooms, people, pulls, audience, dice } = this.rally;
    const guilds = rooms.guildsIn(roomId);
    const everybody = guilds.flatMap(({ id, members }) => members.map(({ uid }) => ({ uid, id })));
    const residents = everybody.filter(({ uid }) => !people.isReal(uid));
    if (residents.length === 0) return;
    const isWatched = everybody.some(({ uid }) => people.isReal(uid) && audience.isPresent(uid));
    this.beats.after(isWatched ? BEAT.watched : BEAT.unwatched, roomId, null);

    const { uid, id } = dice.pick(residents);
    const resident = people.of(uid, id);
    if (pulls.world.open(resident).tracks.filter(({ awardId }) => awardId).length < 3) pulls.refresh(resident);
    const rivals = everybody.filter((other) => other.id !== id);
    const goesAbroad = rivals.length > 0 && dice.chance(1 / 2);
    this.pullSomething(resident, goesAbroad ? people.of(dice.pick(rivals).uid).fid : resident.fid);
  }

  private raid(uid: string): void {
    const { rooms, people, pulls, audience, dice } = this.rally;
    const { fid, planetId } = people.of(uid);
    const rivals = rooms.guildsIn(rooms.idOf(planetId)).filter(({ id }) => id !== planetId);
    const raiders = rivals.flatMap((guild) => people.residentsOf(guild));
    const isRaided = pulls.world.ground(fid)?.tracks.some(({ attackCamps }) => attackCamps.length > 0);
    if (raiders.length === 0 || isRaided || this.pullSomething(people.of(dice.pick(raiders)), fid)) return;
    if (audience.isPresent(uid)) this.raids.after(15 * SECOND, uid, null);
    // The player has gone before there was anything to take, so the raid waits until they come back.
    else this.welcomed.delete(uid);
  }

  /** The ground's owner answers an attack. If that is a real player, a resident of their guild does. */
  private defend(call: Call): void {
    const { people } = this.rally;
    const owner = people.uidOf(call.ground);
    const defender = people.isReal(owner) ? this.mateOf(owner) : people.of(owner);
    const track = this.trackOf(call);
    if (defender && track) this.pull(defender, call.ground, track);
  }

  private help(call: Call): void {
    const { people, pulls, dice } = this.rally;
    const mate = this.mateOf(call.uid);
    const track = this.trackOf(call);
    if (!mate || !track) return;
    const { fid } = people.of(call.uid);
    const hasJoined = track.size >= BOWL_SIZE && this.pull(mate, call.ground, track);
    if (!hasJoined && dice.chance(1 / 5)) pulls.feed(mate, call.ground, dice.between(1, 2));
    const canCheer = !pulls.world.judgeCheer(mate.fid, call, fid, call.serialId, pulls.now);
    if (canCheer && dice.chance(1 / 3)) pulls.cheer(mate, call, fid);
    const isOver = !hasJoined && dice.chance(1 / 2);
    if (!isOver) this.helps.after(dice.between(60, 240) * SECOND, `${call.ground} ${call.idx} ${call.uid}`, call);
  }

  /** The track of a camp, while the player still pulls at that item. */
  private trackOf(call: Call): Track | undefined {
    const track = this.rally.pulls.world.track(call);
    return track?.serialId === call.serialId && campOf(track, this.rally.people.of(call.uid).fid) ? track : undefined;
  }

  private mateOf(uid: string): Player | undefined {
    const { people, dice } = this.rally;
    const guild = this.services.guilds.of(uid);
    const mates = guild ? people.residentsOf(guild) : [];
    return mates.length > 0 ? people.of(dice.pick(mates)) : undefined;
  }

  /** Pulls at an item of a ground, if possible at one where nobody pulls. */
  private pullSomething(resident: Player, fid: string): boolean {
    const items = this.rally.pulls.world.ground(fid)?.tracks.filter(({ awardId }) => awardId) ?? [];
    const idle = items.filter((track) => !hasCamps(track));
    return items.length > 0 && this.pull(resident, fid, this.rally.dice.pick(idle.length > 0 ? idle : items));
  }

  private pull(resident: Player, fid: string, track: Track): boolean {
    const { people, pulls, dice } = this.rally;
    const { owner, tracks } = pulls.world.ground(fid)!;
    const isAttack = owner.planetId !== resident.planetId;
    const isHeld = ({ attackCamps }: Track) =>
      attackCamps.some((camp) => !people.isReal(people.uidOf(camp.playerInfo.fid)));
    const isEnough = isAttack && !isHeld(track) && tracks.filter(isHeld).length >= ATTACKS;
    if (isEnough || campOf(track, resident.fid)) return false;

    const free = pulls.world.workersOf(resident.fid).filter(({ atWhoseGround }) => !atWhoseGround);
    // Sides of equal power would hold the workers until the close.
    const stalemate = (calcTrackPower(track) / WORKER_POWER) * (isAttack ? 1 : -1);
    const counts = Array.from({ length: Math.min(MOST_WORKERS, free.length) }, (_, at) => at + 1).filter(
      (count) => count >= itemOf(track.awardId).limitCntMin && count !== stalemate,
    );
    if (counts.length === 0) return false;
    const serialIds = free.slice(0, dice.pick(counts)).map(({ serialId }) => serialId);
    return pulls.changeCamp(resident, { ground: fid, idx: track.idx }, serialIds) === 'Success';
  }
}
