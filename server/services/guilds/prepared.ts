import { EJob } from '#messages/planet';
import { Dice } from '../../frame/dice';
import type { Gift } from '../gifts';
import type { Services } from '../services';
import { chiefOf, costumesFor, EJoinLimit, freePlaces, type Guild, type Settings } from './guild';
import { CHEST, FIRST_VISIT } from './lobbies';

/** Residents who are in no guild and wait for none, if there are enough. The same occasion gives the same ones. */
export function freeResidents(services: Services, count: number, occasion: string, skinLimit = 1): string[] {
  const { town, guilds, admissions, cards } = services;
  const { residents } = town;
  const start = new Dice('free residents', occasion).between(0, residents.length - 1);
  const found: string[] = [];
  for (let at = 0; at < residents.length && found.length < count; at++) {
    const { uid } = residents[(start + at) % residents.length]!;
    const isFree = !guilds.of(uid) && !admissions.appliedTo(uid);
    if (isFree && cards.of(uid)!.skinCount >= costumesFor(skinLimit)!) found.push(uid);
  }
  return found;
}

export interface Preparation extends Partial<Settings> {
  /** A plain member when left out. */
  job?: 'chief' | 'admin' | 'member';
  /** The id of an existing guild. When left out, a new guild is made of residents. */
  id?: string;
  /** How many members a new guild has, with the player; 12 when left out. */
  size?: number;
  /** How many residents wait to be let in. */
  applicants?: number;
  /** The player has never been in a lobby: welcome and first coins are still to come. */
  isNew?: boolean;
}

const jobs = { chief: EJob.Chief, admin: EJob.Admin, member: EJob.Member };
const usual: Settings = {
  name: '星光茶园',
  notice: '茶香不断，常来坐坐',
  joinLimit: EJoinLimit.ALLOW_ANYONE,
  skinLimit: 1,
};

/** For tests and `--with`: puts a player into a guild, whatever the rules of entry say, and out of the one before. */
export function putInGuild(services: Services, uid: string, preparation: Preparation = {}): Guild {
  const { store, clock, guilds, admissions, wallet } = services;
  const { job = 'member', id: wanted, size = 12, applicants = 0, isNew = false, ...settings } = preparation;
  return store.transaction(() => {
    const before = guilds.of(uid);
    const heir = before?.members.find((member) => member.uid !== uid);
    if (heir && chiefOf(before!).uid === uid) guilds.setJob(heir.uid, EJob.Chief);
    if (before) guilds.remove(uid);
    const [founder = uid, ...others] = wanted ? [] : freeResidents(services, size - 1, uid);
    const id = wanted ?? guilds.found(founder, { ...usual, ...settings }).id;
    const dice = new Dice('prepared guild', id);
    for (const other of others) {
      const place = dice.pick(freePlaces(guilds.add(id, other).members));
      guilds.changeMember(other, { ...place, activity: dice.between(0, 200), visited: clock.seconds });
    }
    if (!guilds.of(uid)) guilds.add(id, uid);
    if (job !== 'member') guilds.setJob(uid, jobs[job]);
    if (!isNew) wallet.grantOnce(uid, FIRST_VISIT, []);
    // The player counts as an old member, whom nobody greets.
    if (!isNew && !wanted) services.guildChat.clear(id);
    const guild = guilds.changeMember(uid, {
      visited: isNew ? 0 : clock.seconds,
      jobChanged: undefined,
      movedOn: undefined,
    });
    for (const applicant of freeResidents(services, applicants, id)) admissions.apply(applicant, guild);
    return guild;
  });
}

/** For tests: the player has had today's chest, with these gifts in it, so it doesn't stand in the way. */
export const openChest = ({ wallet, clock }: Services, uid: string, gifts: readonly Gift[] = []): void =>
  void wallet.grantOnce(uid, CHEST, gifts, clock.day);
