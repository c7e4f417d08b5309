/*
 * Holds the latest known state of the player's guild and of which features are open, and answers
 * questions about it. Subclasses write the protected fields as messages arrive, and the look-ups
 * search the present `_planetInfo` at each call instead of keeping results. With a blank snapshot
 * they find no member, so the checks of rank answer false.
 */
import { getUserData } from '#core/save/save';
import { EJob, type MemberInfo, UserPlanetHomePage } from '#messages/planet';
import type { PlanetGameType } from '#messages/planet-game';
import type { GetPlanetOpenStatusAck } from '#messages/planet-join';
import type { PlanetKnowledge } from '../planet.api';
import { PlanetTables } from './planet-tables';

const jobNames: Record<EJob, string> = {
  [EJob.Default]: '',
  [EJob.Chief]: '球长',
  [EJob.Admin]: '球管理',
  [EJob.Member]: '球员',
};

/** What the server has told of the guilds, and of the player's own. */
export class PlanetSnapshot extends PlanetTables implements PlanetKnowledge {
  /** Until the server has answered, everything is closed. */
  openStatus?: GetPlanetOpenStatusAck;
  protected _planetGameList: ReadonlySet<PlanetGameType> = new Set();
  protected _planetInfo = new UserPlanetHomePage();
  /**
   * True once a whole snapshot has arrived. `belongTo` can set the guild's id earlier, so
   * `inPlanet` may be true while the member list is still blank.
   */
  protected _infoInitFinish = false;

  get planetOpenStatus(): boolean {
    return this.openStatus?.planetStatus ?? false;
  }

  get chatOpenStatus(): boolean {
    return this.openStatus?.planetChatStatus ?? false;
  }

  getOpenStatus<Key extends keyof GetPlanetOpenStatusAck>(key: Key): GetPlanetOpenStatusAck[Key] | undefined {
    return this.openStatus?.[key];
  }

  getOpenGame(gameType: PlanetGameType): boolean {
    return this._planetGameList.has(gameType);
  }

  get inPlanet(): boolean {
    return this._planetInfo.planetId !== '';
  }

  get planetId(): string | null {
    return this._planetInfo.planetId || null;
  }

  get infoInitFinish(): boolean {
    return this._infoInitFinish;
  }

  /** Today's chest waits in the lobby. */
  get hasSignInChest(): boolean {
    return this._planetInfo.signInFlag;
  }

  /**
   * This is the live object, not a copy. It changes as pushes arrive, and a new snapshot or a
   * reset replaces it, so a reference kept for long goes stale.
   */
  getPlanetInfo(): UserPlanetHomePage {
    return this._planetInfo;
  }

  /** Forgets the guild: the player is in none. */
  setPlanetInfoDefault(): void {
    this._planetInfo = new UserPlanetHomePage();
    this._infoInitFinish = false;
  }

  getPlanetMember(userId: string): MemberInfo | undefined {
    return this._planetInfo.members.find((member) => member.userId === userId);
  }

  /**
   * Undefined while the list lacks the player, as before the first snapshot, so callers need a
   * fallback.
   */
  getPlanetOwnInfo(): MemberInfo | undefined {
    return this.getPlanetMember(getUserData().userID);
  }

  getPlanetOwnerInfo(): MemberInfo | undefined {
    return this._planetInfo.members.find(({ job }) => job === EJob.Chief);
  }

  getPlanetMemberName(userId: string): string {
    // An empty name falls back too, hence `||` and not `??`. The substitute ends in the id's last
    // four characters: 123456 gives 星球成员3456.
    return this.getPlanetMember(userId)?.name || `星球成员${userId.slice(-4)}`;
  }

  isSelfHasAdmin(): boolean {
    return this.isSelfPlanetChief() || this.getPlanetOwnInfo()?.job === EJob.Admin;
  }

  isSelfPlanetChief(): boolean {
    return this.getPlanetOwnInfo()?.job === EJob.Chief;
  }

  getJobLanguage(job: EJob): string {
    // The type promises a name for each job, but a number from the server may lie outside the enum
    // at run time.
    return jobNames[job] ?? '';
  }

  /** Notes the player's guild, and forgets what is known of a former one. */
  protected belongTo(planetId: string): void {
    // The reset must come before the new id is written, or it would wipe that id. The same id
    // again keeps the members: only a move from one guild to another clears them.
    if (this.inPlanet && planetId !== this.planetId) this.setPlanetInfoDefault();
    this._planetInfo.planetId = planetId;
  }
}
