import type { Track } from '#rules/rally/ground';
import type { CampResult } from '#rules/rally/world';
import type { Store } from '../../frame/store';
import { putInGuild } from '../../services/guilds/prepared';
import type { Services } from '../../services/services';
import { mushrooms } from './accounts';
import type { Rally } from './rally';

const rigs = new WeakMap<Store, Rig>();

/** Arranges the rally of a server for tests and pictures. Everybody is named by uid. */
export const rigRally = ({ store }: Pick<Services, 'store'>): Rig => rigs.get(store)!;

/** Lets anybody, real or resident, do what players do. Those who look are told as always. */
class Rig {
  constructor(
    private readonly services: Services,
    readonly rally: Rally,
  ) {}

  fidOf(uid: string): string {
    return this.rally.people.of(uid).fid;
  }

  /** Opens the rally, and puts a player into a guild. The guide is still before them. */
  newcomer(uid: string): void {
    this.rally.activity.openNow();
    if (!this.services.guilds.of(uid)) putInGuild(this.services, uid);
  }

  /** The same, but after the guide: with 60 ingots, 5 mushrooms, and an ingot on each track. */
  player(uid: string): void {
    this.newcomer(uid);
    if (this.rally.guided.get(uid)) return;
    this.rally.finishGuide(uid);
    this.rally.accounts.credit(uid, 50);
    this.services.wallet.grant(uid, [mushrooms(4)]);
    for (const [idx, awardId] of [1, 2, 3, 1, 2].entries()) this.lay(uid, idx, awardId, { currPoint: 0 });
  }

  /** The residents of a player's guild, and those of the room's other guilds. */
  residentsAround(uid: string): { mates: string[]; rivals: string[] } {
    const { guild, roomId } = this.rally.enter(uid)!;
    const { people, rooms } = this.rally;
    const others = rooms.guildsIn(roomId).filter(({ id }) => id !== guild.id);
    return { mates: people.residentsOf(guild), rivals: others.flatMap((each) => people.residentsOf(each)) };
  }

  /** Puts an item on a track, or with 0 none. */
  lay(owner: string, idx: number, awardId: number, changes?: Partial<Track>): void {
    const { player } = this.rally.enter(owner)!;
    this.rally.pulls.world.open(player);
    this.rally.pulls.lay({ ground: player.fid, idx }, awardId, changes);
  }

  /** Lets somebody pull there with this many workers. */
  pull(uid: string, owner: string, idx: number, count: number): CampResult {
    const { pulls, people } = this.rally;
    const player = people.of(uid);
    const ground = this.fidOf(owner);
    const ready = pulls.world
      .workersOf(player.fid)
      .filter(
        ({ atWhoseGround, atWhichTrack }) => !atWhoseGround || (atWhoseGround === ground && atWhichTrack === idx),
      );
    const result = pulls.changeCamp(
      player,
      { ground, idx },
      ready.slice(0, count).map(({ serialId }) => serialId),
    );
    pulls.tellWorkers(player.fid);
    return result;
  }

  /** Mushrooms that cost nothing, for the camps of somebody's guild on a ground. */
  feed(uid: string, owner: string, count: number): void {
    this.rally.pulls.feed(this.rally.people.of(uid), this.fidOf(owner), count);
  }

  cheer(uid: string, forWhom: string, owner: string, idx: number): void {
    this.rally.pulls.cheer(this.rally.people.of(uid), { ground: this.fidOf(owner), idx }, this.fidOf(forWhom));
  }

  track(owner: string, idx: number): Track {
    return this.rally.pulls.world.track({ ground: this.fidOf(owner), idx })!;
  }

  scoreOf(uid: string): number {
    return this.rally.accounts.of(uid).score;
  }
}

/** The names for `--with`. */
export function rigging(services: Services, rally: Rally): void {
  const { extras, store } = services;
  const rig = new Rig(services, rally);
  rigs.set(store, rig);
  extras.offerPlayer('rally-newcomer', "a guild's member who has never been in the rally", (uid) => rig.newcomer(uid));
  extras.offerPlayer('rally-player', 'a player of the rally with items, ingots and mushrooms', (uid) =>
    rig.player(uid),
  );
  extras.offer('rally-still', "the rally's residents don't move by themselves", () => {
    rally.residents.isStill = true;
  });
}
