import { EJob } from '#messages/planet';
import type { PlanetGameType } from '#messages/planet-game';
import { furniturePositions } from '#schema/planet-room';
import type { Frame } from '../../frame/frame';
import { Notice } from '../../frame/notice';
import type { Table } from '../../frame/store';
import type { Town } from '../town/town';
import { expOf, freePlaces, type Guild, idOf, isManager, type Member, memberOf, type Settings } from './guild';
import { RESIDENT_GUILDS, residentGuilds, residentMemberships } from './resident-guilds';
import { Tallies } from './tallies';

/** What happens to guilds. Listeners get the guild as it is afterwards. */
interface Happenings {
  /** The founder joins, too. */
  join: [guild: Guild, uid: string];
  /** A guild whose last member has left has ended. */
  leave: [guild: Guild, uid: string];
  jobs: [guild: Guild, changed: readonly Member[]];
  experience: [guild: Guild, levelsGained: number];
}

/** The guilds with their members. It checks no rules of entry: `admissions` does. */
export class Guilds {
  /** The guild's games that are open, with their prices in coins. Each game's feature adds it here. */
  readonly games = new Map<PlanetGameType, number>();
  readonly contributions: Tallies;
  /** The furniture's feature turns it on. */
  isDressUpOpen = false;
  /** Hook: what stands in a guild's lobby, for visitors. Without the furniture's feature it is the plain pieces. */
  furnitureOf = (_id: string): { posId: number; id: number }[] =>
    furniturePositions.flatMap(({ id, plain }) => (plain ? { posId: id, id: plain } : []));

  /** Guilds that the town had from the start are here only once they have changed. */
  private readonly records: Table<Guild>;
  /** Empty for somebody who has left a guild and is in none. */
  private readonly memberships: Table<string>;
  private readonly founded: Table<number>;
  private readonly notices: { [What in keyof Happenings]: Notice<Happenings[What]> } = {
    join: new Notice(),
    leave: new Notice(),
    jobs: new Notice(),
    experience: new Notice(),
  };

  constructor(
    private readonly frame: Pick<Frame, 'store' | 'clock'>,
    private readonly town: Town,
  ) {
    this.contributions = new Tallies(frame, 'guildContributions');
    this.records = frame.store.table('guilds');
    this.memberships = frame.store.table('guildMemberships');
    this.founded = frame.store.table('guildCounts');
  }

  on<What extends keyof Happenings>(what: What, listener: (...told: Happenings[What]) => void): void {
    this.notices[what].on(listener);
  }

  /** A copy: only the operations here change what is kept. */
  get(id: string): Guild | undefined {
    const guild = this.records.get(id) ?? structuredClone(this.usual?.get(id));
    return guild?.members.length ? guild : undefined;
  }

  /** The guild of anybody, real or resident. */
  of(uid: string): Guild | undefined {
    const id = this.memberships.get(uid) ?? (this.town.profile(uid)?.isResident && residentMemberships().get(uid));
    return id ? this.get(id) : undefined;
  }

  /** The guild of a chief or an administrator; nothing for all others. */
  managedBy(uid: string): Guild | undefined {
    const guild = this.of(uid);
    return guild && isManager(memberOf(guild, uid)) ? guild : undefined;
  }

  all(): Guild[] {
    const ids = new Set([...(this.usual?.keys() ?? []), ...this.touched().map(({ id }) => id)]);
    return [...ids].flatMap((id) => this.get(id) ?? []);
  }

  /** The guilds that have changed since the town made them. All guilds with real players are among them. */
  touched(): Guild[] {
    return [...this.records.entries()].flatMap(([, guild]) => (guild.members.length > 0 ? guild : []));
  }

  /** Whether somebody's games count for their guild's tasks today. */
  canJoinMissions({ movedOn }: Member): boolean {
    return movedOn !== this.frame.clock.dayNumber;
  }

  /** Changes a guild without telling anybody. If others must hear of it, the caller tells them. */
  change(id: string, change: (guild: Guild) => unknown): Guild {
    const guild = this.get(id)!;
    change(guild);
    this.records.set(id, guild);
    return guild;
  }

  changeMember(uid: string, change: Partial<Member>): Guild {
    return this.change(this.of(uid)!.id, (guild) => Object.assign(memberOf(guild, uid)!, change));
  }

  found(uid: string, settings: Settings): Guild {
    const id = idOf(RESIDENT_GUILDS + this.founded.update('founded', (count = 0) => count + 1));
    const guild = { ...settings, id, level: 1, exp: 0, nameKept: 0, removesIdle: false, members: [] };
    return this.seat(guild, uid, EJob.Chief);
  }

  add(id: string, uid: string): Guild {
    return this.seat(this.get(id)!, uid, EJob.Member);
  }

  remove(uid: string): void {
    const guild = this.change(this.of(uid)!.id, (kept) => {
      kept.members = kept.members.filter((member) => member.uid !== uid);
    });
    this.memberships.set(uid, '');
    this.notices.leave.tell(guild, uid);
  }

  /** A new chief makes the old one a plain member. */
  setJob(uid: string, job: EJob): void {
    const changed: Member[] = [];
    const guild = this.change(this.of(uid)!.id, ({ members }) => {
      for (const member of members) {
        if (member.uid !== uid && !(job === EJob.Chief && member.job === job)) continue;
        member.job = member.uid === uid ? job : EJob.Member;
        member.jobChanged = this.frame.clock.seconds;
        changed.push(member);
      }
    });
    this.notices.jobs.tell(guild, changed);
  }

  /** Does nothing for somebody without a guild. */
  addActivity(uid: string, points: number): void {
    const guild = this.of(uid);
    if (guild) this.changeMember(uid, { activity: memberOf(guild, uid)!.activity + points });
  }

  /** Members earn contribution by tasks and gifts. It counts as activity, too. */
  addContribution(uid: string, points: number, time?: number): void {
    const guild = this.of(uid);
    if (!guild) return;
    this.contributions.add(guild.id, uid, points, time);
    this.addActivity(uid, points);
  }

  /** Gives the new count. Callers who take vouchers check first that there are enough. */
  addVouchers(id: string, count: number): number {
    return this.change(id, (guild) => Object.assign(guild, { vouchers: (guild.vouchers ?? 0) + count })).vouchers!;
  }

  /** What is left over at a level-up counts for the next level. */
  addExperience(id: string, points: number): void {
    const before = this.get(id)?.level;
    if (!before) return;
    const guild = this.change(id, (kept) => {
      kept.exp += points;
      while (expOf(kept.level) > 0 && kept.exp >= expOf(kept.level)) kept.exp -= expOf(kept.level++);
    });
    this.notices.experience.tell(guild, guild.level - before);
  }

  private get usual(): ReadonlyMap<string, Guild> | undefined {
    return this.town.isEmpty ? undefined : residentGuilds();
  }

  private seat(guild: Guild, uid: string, job: EJob): Guild {
    const { seconds: joined, dayNumber } = this.frame.clock;
    const movedOn = this.memberships.get(uid) === undefined ? undefined : dayNumber;
    guild.members.push({ uid, job, ...freePlaces(guild.members)[0]!, activity: 0, joined, visited: 0, movedOn });
    this.records.set(guild.id, guild);
    this.memberships.set(uid, guild.id);
    this.notices.join.tell(guild, uid);
    return this.get(guild.id)!;
  }
}
