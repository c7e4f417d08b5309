import { EJob } from '#messages/planet';
import { DAY, SECOND } from '#schema/times';
import { timeOf } from '../../frame/days';
import { Dice } from '../../frame/dice';
import { lazy } from '../../frame/lazy';
import { FIRST_RESIDENT } from '../town/residents';
import { EJoinLimit, expOf, freePlaces, type Guild, idOf, type Member } from './guild';
import { signboards } from './signboards';

const { ALLOW_ANYONE, NEEDS_APPROVAL, NOT_ALLOWED } = EJoinLimit;
const joinLimits = [
  ALLOW_ANYONE,
  ALLOW_ANYONE,
  ALLOW_ANYONE,
  ALLOW_ANYONE,
  NEEDS_APPROVAL,
  NEEDS_APPROVAL,
  NOT_ALLOWED,
];
const skinLimits = [1, 1, 1, 1, 1, 2, 2, 2, 3, 4];

export const RESIDENT_GUILDS = signboards.length;

/** The guilds that the town has from the start, by id: the same on every server. Most residents are in none. */
export const residentGuilds = lazy(() => new Map(signboards.map((_, at) => [idOf(at), makeGuild(at)])));

/** The ids of those guilds by their members. */
export const residentMemberships = lazy(
  () => new Map([...residentGuilds()].flatMap(([id, { members }]) => members.map(({ uid }) => [uid, id]))),
);

function makeGuild(number: number): Guild {
  const dice = new Dice('guild', number);
  // Some guilds are full. The others have room for a few friends.
  const size = number % 16 === 7 ? 20 : dice.between(3, 17);
  const level = 1 + Math.floor(2 * size * dice.fraction() ** 2);
  const members: Member[] = [];
  for (let at = 0; at < size; at++) {
    const joined = (timeOf(1) - (size - at) * (level + 1) * DAY) / SECOND;
    members.push({
      uid: `${FIRST_RESIDENT + number + at * RESIDENT_GUILDS}`,
      job: at === 0 ? EJob.Chief : at <= size / 7 ? EJob.Admin : EJob.Member,
      ...dice.pick(freePlaces(members)),
      activity: dice.between(0, 40 * level),
      joined,
      visited: joined,
    });
  }
  return {
    ...signboards[number]!,
    id: idOf(number),
    joinLimit: dice.pick(joinLimits),
    skinLimit: dice.pick(skinLimits),
    level,
    exp: 10 * dice.between(0, expOf(level) / 10 - 1),
    nameKept: 0,
    removesIdle: false,
    members,
  };
}
