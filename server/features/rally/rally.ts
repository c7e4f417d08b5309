import { EActivityStatus, EActivityType } from '#messages/activity';
import { MemberInfo, UserChangeFlagAck } from '#messages/planet';
import type { Player } from '#rules/rally/ground';
import { GUIDE_INGOTS } from '#rules/rally/track';
import { Dice } from '../../frame/dice';
import type { Table } from '../../frame/store';
import type { Activity } from '../../services/calendar/activity';
import type { Run } from '../../services/calendar/run';
import type { Guild } from '../../services/guilds/guild';
import type { Services } from '../../services/services';
import { Accounts } from './accounts';
import { Audience } from './audience';
import { People } from './people';
import { Pulls } from './pulls';
import { Residents } from './residents';
import { Rooms } from './rooms';

/** Somebody who takes part. */
interface Seat {
  player: Player;
  guild: Guild;
  roomId: string;
}

/** The parts of the rally, and its course from the opening to the mail. */
export class Rally {
  readonly activity: Activity;
  readonly dice: Dice;
  readonly people: People;
  readonly accounts: Accounts;
  readonly audience: Audience;
  readonly pulls: Pulls;
  readonly rooms: Rooms;
  readonly residents: Residents;
  /** The players who have finished the guide, in any run. */
  readonly guided: Table<true>;

  constructor(private readonly services: Services) {
    const { calendar, clock, guilds } = services;
    const type = EActivityType.RallyActivity;
    this.activity = calendar.add('rally', { type, from: 8, every: 14, pre: 1, effective: 5, settle: 1 });
    this.dice = new Dice('rally', clock.seconds);
    this.guided = services.store.table('rally/guided');
    this.people = new People(services);
    this.accounts = new Accounts(services);
    this.audience = new Audience(services.sockets);
    this.pulls = new Pulls(services, this.people, this.accounts, this.audience, this.dice);
    this.rooms = new Rooms(services, this.people, this.pulls);
    this.residents = new Residents(services, this);

    this.pulls.neighboursOf = (planetId) => this.rooms.playersBeside(planetId);
    this.rooms.onSeated = (guild, roomId, run) => this.residents.moveIn(guild, roomId, run);
    guilds.on('leave', (_, uid) => {
      this.pulls.withdraw(this.people.of(uid).fid);
      const member = { userId: uid, flag: MemberInfo.ChangeFlag.Delete };
      this.audience.tell(uid, new UserChangeFlagAck({ Code: UserChangeFlagAck.AckCode.Success, member }));
    });
    guilds.on('join', ({ id }, uid) => {
      const player = this.people.of(uid, id);
      if (this.pulls.world.ground(player.fid)) this.pulls.world.open(player);
    });
    this.activity.when('closes', () => this.pulls.close());
    this.activity.when('ends', () => {
      this.pulls.close();
      this.accounts.close();
      this.rooms.clear();
    });
  }

  /** The run that has opened and not yet ended. */
  get run(): Run | undefined {
    return this.activity.status === EActivityStatus.Pre ? undefined : this.activity.current;
  }

  /** The seat of a guild's member. If the guild has no room yet, it gets one. */
  enter(uid: string): Seat | undefined {
    const guild = this.services.guilds.of(uid);
    if (guild && this.run) this.rooms.enter(guild, this.run);
    return this.seatOf(uid);
  }

  /** The seat of somebody whose guild has a room. */
  seatOf(uid: string): Seat | undefined {
    const guild = this.services.guilds.of(uid);
    const roomId = guild && this.rooms.idOf(guild.id);
    return guild && roomId ? { player: this.people.of(uid, guild.id), guild, roomId } : undefined;
  }

  /** Credits what the guide has shown, once. */
  finishGuide(uid: string): void {
    if (this.guided.get(uid)) return;
    this.guided.set(uid, true);
    this.accounts.credit(uid, GUIDE_INGOTS);
    this.accounts.claim(uid, 1);
  }
}
