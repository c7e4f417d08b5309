import { JoinPlanetAck } from '#messages/planet-join';
import { MailType } from '#schema/mails';
import { Daily } from '../../frame/daily';
import type { Frame } from '../../frame/frame';
import { Notice } from '../../frame/notice';
import type { Table } from '../../frame/store';
import type { Cards } from '../cards';
import type { Mail } from '../mail';
import { costumesFor, EJoinLimit, type Guild, hasRoom } from './guild';
import type { Guilds } from './guilds';

const { AckCode, JoinStatus } = JoinPlanetAck;

const JOINS_A_DAY = 3;
const APPLICANTS = 20;

/** Who may come into which guild, and who waits to be let in. */
export class Admissions {
  /** Hook: whether a guild has invited a player. The recruiting board fills it. */
  isInvited: (uid: string, id: string) => boolean = () => false;
  /** Hook: lets a resident come to a guild soon. Recruiting posts ask for that. The guilds' feature fills it. */
  attract: (id: string) => void = () => {};

  /** The guild's id by the applicant, the oldest first. */
  private readonly applications: Table<string>;
  private readonly joins: Daily<{ count: number }>;
  private readonly newApplications = new Notice<[uid: string, guild: Guild]>();
  readonly onApply = this.newApplications.on;

  constructor(
    { store, clock }: Pick<Frame, 'store' | 'clock'>,
    private readonly guilds: Guilds,
    private readonly cards: Cards,
    private readonly mail: Mail,
  ) {
    this.applications = store.table('guildApplications');
    this.joins = new Daily(store, clock, 'guildJoins', { count: 0 });
    guilds.on('join', (_, uid) => {
      this.applications.delete(uid);
      this.joins.change(uid, (today) => today.count++);
    });
    guilds.on('leave', ({ id, members }) => {
      if (members.length === 0) for (const uid of this.applicants(id)) this.refuse(uid);
    });
  }

  /** The id of the guild that somebody has applied to. */
  appliedTo(uid: string): string | undefined {
    return this.applications.get(uid);
  }

  applicants(id: string): string[] {
    return [...this.applications.entries()].flatMap(([uid, wanted]) => (wanted === id ? uid : []));
  }

  /** Founding a guild counts as a join, too. */
  hasJoinsLeft(uid: string): boolean {
    return this.joins.get(uid).count < JOINS_A_DAY;
  }

  ownsEnough(uid: string, guild: Guild): boolean {
    return this.cards.of(uid)!.skinCount >= costumesFor(guild.skinLimit)!;
  }

  /** Lets somebody in, or takes their application. Invited players need no approval, not even at a closed guild. */
  join(uid: string, planetId: string): JoinPlanetAck {
    const guild = this.guilds.get(planetId);
    const isLetIn = guild?.joinLimit === EJoinLimit.ALLOW_ANYONE || this.isInvited(uid, planetId);
    const code = guild ? this.obstacle(uid, guild, isLetIn) : AckCode.Fail;
    if (code !== undefined) return new JoinPlanetAck({ code });
    if (isLetIn) this.guilds.add(planetId, uid);
    else this.apply(uid, guild!);
    const joinStatus = isLetIn ? JoinStatus.Joined : JoinStatus.Joining;
    return new JoinPlanetAck({ code: AckCode.Success, joinStatus, planetId });
  }

  apply(uid: string, guild: Guild): void {
    this.applications.set(uid, guild.id);
    this.newApplications.tell(uid, guild);
  }

  withdraw(uid: string): void {
    this.applications.delete(uid);
  }

  /** False when the guild is full: the application stays. */
  admit(uid: string): boolean {
    const guild = this.guilds.get(this.appliedTo(uid)!)!;
    if (!hasRoom(guild)) return false;
    this.guilds.add(guild.id, uid);
    this.mail.send(uid, { type: MailType.PlanetAdmitted });
    return true;
  }

  refuse(uid: string): void {
    this.withdraw(uid);
    this.mail.send(uid, { type: MailType.PlanetRefused });
  }

  private obstacle(uid: string, guild: Guild, isLetIn: boolean): JoinPlanetAck['code'] | undefined {
    if (this.guilds.of(uid)) return AckCode.Exist;
    if (!this.hasJoinsLeft(uid)) return AckCode.TodayLimitReached;
    if (!isLetIn && guild.joinLimit === EJoinLimit.NOT_ALLOWED) return AckCode.NoPermission;
    if (!hasRoom(guild)) return AckCode.PlanetFull;
    if (!this.ownsEnough(uid, guild)) return AckCode.Insufficient;
    if (isLetIn) return undefined;
    if (this.appliedTo(uid)) return AckCode.UnderReview;
    return this.applicants(guild.id).length >= APPLICANTS ? AckCode.ApplicantFull : undefined;
  }
}
