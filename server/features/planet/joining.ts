/*
 * Answers the HTTP calls by which a player finds, joins or founds a guild. The helpers get and
 * post wrap each answer in the message encoding, so the handlers deal only in messages. Joining
 * goes through admissions, which knows limits, invitations and applications. Founding goes through
 * found, which also starts the player's pause; its callers must have checked beforehand that the
 * player may found.
 */
import {
  CancelApply,
  CancelApplyAck,
  CreatePlanet,
  CreatePlanetAck,
  GetPlanetAck,
  GetPlanetList,
  GetPlanetListAck,
  GetPlanetOpenStatusAck,
  JoinPlanet,
  JoinPlanetAck,
  SearchPlanet,
  SearchPlanetAck,
} from '#messages/planet-join';
import { bytesOf, type MessageClass } from '#schema/message';
import { DAY, SECOND } from '#schema/times';
import { bytesIn, decode } from '../../frame/messages';
import type { Feature } from '../../services/feature';
import { activityOf, EJoinLimit, type Guild, hasRoom, type Settings } from '../../services/guilds/guild';
import { PATH } from './views';
import { flawOf, settingsOf } from './wishes';

const WINS_TO_FOUND = 5;
/** In seconds, from one founding of a player to the next. */
const FOUNDING_PAUSE = (3 * DAY) / SECOND;
const LONGEST_PAGE = 50;

const entryOf = ({ id, name, notice, level, members }: Guild) => ({
  planetId: id,
  name,
  notice,
  level,
  memberCount: members.length,
});

/** Players find, join and found guilds. */
export const joining: Feature = ({ routes, store, clock, players, cards, guilds, admissions, extras }) => {
  /** In seconds: when a player may found a guild again. */
  const pauses = store.table<number>('guildFoundings');
  // Read at each attempt, so the extra takes effect without changing the check.
  let winsToFound = WINS_TO_FOUND;
  extras.offer('guild-founder', 'founding a guild takes no won games', () => {
    winsToFound = 0;
  });

  const get = (name: string, answer: (uid: string) => object) =>
    routes.get(`${PATH}/${name}`, ({ uid }) => bytesOf(answer(uid)));
  // The request is a message in the field info of the body. It is decoded before the handler sees
  // it.
  const post = <T>(name: string, kind: MessageClass<T>, answer: (message: T, uid: string) => object) =>
    routes.post(`${PATH}/${name}`, ({ uid, body }) => bytesOf(answer(decode(kind, bytesIn(body, 'info')), uid)));

  /** The guilds with room that aren't closed, the most active first. */
  const welcoming = (): Guild[] =>
    guilds
      .all()
      .filter((guild) => hasRoom(guild) && guild.joinLimit !== EJoinLimit.NOT_ALLOWED)
      .sort((one, other) => activityOf(other) - activityOf(one));

  // Checks nothing. The create route asks obstacleToFounding first, while quick_join checks just
  // membership and the joins left, and so passes over wins and pause.
  function found(uid: string, settings: Settings): string {
    pauses.set(uid, clock.seconds + FOUNDING_PAUSE);
    return guilds.found(uid, settings).id;
  }

  // The order decides which obstacle the player hears of when there are several. Undefined means
  // that nothing is in the way.
  function obstacleToFounding(uid: string, settings: Settings): CreatePlanetAck['code'] | undefined {
    const { AckCode } = CreatePlanetAck;
    if (guilds.of(uid)) return AckCode.PlanetExists;
    if (cards.of(uid)!.winCount < winsToFound) return AckCode.WithoutPassed;
    // A player who never founded has no entry and counts as zero. At the stored second itself
    // founding is allowed again.
    if (clock.seconds < (pauses.get(uid) ?? 0)) return AckCode.CDNotReached;
    if (!admissions.hasJoinsLeft(uid)) return AckCode.TodayLimitReached;
    const flaw = flawOf(settings);
    return flaw && (flaw === 'name' ? AckCode.InvalidName : AckCode.Fail);
  }

  get(
    'open_status',
    () =>
      new GetPlanetOpenStatusAck({
        code: GetPlanetOpenStatusAck.AckCode.Success,
        planetStatus: true,
        planetChatStatus: true,
        planetDressUpStatus: guilds.isDressUpOpen,
        planetGameList: [...guilds.games.keys()],
      }),
  );

  get('status', (uid) => {
    const { AckCode, JoinStatus } = GetPlanetAck;
    // A guild wins over an application, in the status and in the id alike. Without either the id
    // is undefined.
    const [own, wanted] = [guilds.of(uid)?.id, admissions.appliedTo(uid)];
    const joinStatus = own ? JoinStatus.Joined : wanted ? JoinStatus.Joining : JoinStatus.NotJoin;
    return new GetPlanetAck({ code: AckCode.Success, joinStatus, planetId: own ?? wanted, createCD: pauses.get(uid) });
  });

  post('recommended_list', GetPlanetList, ({ pageNo, pageSize }) => {
    const { Success, Fail } = GetPlanetListAck.AckCode;
    if (pageNo < 1 || pageSize < 1 || pageSize > LONGEST_PAGE) return new GetPlanetListAck({ code: Fail });
    // As a number, so that the sort below can subtract: 1 with a real player, 0 with residents
    // alone.
    const hasPlayers = ({ members }: Guild) => Number(members.some(({ uid }) => players.has(uid)));
    // The sort is stable, so guilds stay ordered by activity within both groups.
    const listed = welcoming().sort((one, other) => hasPlayers(other) - hasPlayers(one));
    // Page 2 of size 30 takes the entries 30 to 59. A page past the end is empty and still a
    // success.
    const page = listed.slice((pageNo - 1) * pageSize, pageNo * pageSize);
    return new GetPlanetListAck({ code: Success, baseInfo: page.map(entryOf) });
  });

  post('search', SearchPlanet, ({ planetId }) => {
    const { Success, Fail } = SearchPlanetAck.AckCode;
    // Looks among all guilds, so closed and full ones are found too.
    const guild = guilds.get(planetId);
    return new SearchPlanetAck(guild ? { code: Success, baseInfo: entryOf(guild) } : { code: Fail });
  });

  post('join', JoinPlanet, ({ planetId }, uid) => admissions.join(uid, planetId));

  get('quick_join', (uid) => {
    const { AckCode, JoinStatus } = JoinPlanetAck;
    if (guilds.of(uid)) return new JoinPlanetAck({ code: AckCode.Exist });
    if (!admissions.hasJoinsLeft(uid)) return new JoinPlanetAck({ code: AckCode.TodayLimitReached });
    const { ALLOW_ANYONE } = EJoinLimit;
    // The list begins with the most active, so the first that fits is the best.
    const best = welcoming().find((guild) => guild.joinLimit === ALLOW_ANYONE && admissions.ownsEnough(uid, guild));
    if (best) return admissions.join(uid, best.id);
    // The uid 100099 gives 小星球0099. That is seven characters, within the eight that a name may
    // have. The lowest costume limit keeps the new guild open to most.
    const planetId = found(uid, { name: `小星球${uid.slice(-4)}`, notice: '', joinLimit: ALLOW_ANYONE, skinLimit: 1 });
    return new JoinPlanetAck({ code: AckCode.Success, joinStatus: JoinStatus.CreateAndJoined, planetId });
  });

  // If the application was refused meanwhile, it is gone, as the player wants. If it was granted, cancelling fails.
  post('cancel_apply', CancelApply, ({ planetId }, uid) => {
    const { Success, Fail } = CancelApplyAck.AckCode;
    // Without an application the id stands in for itself and the call succeeds. An application to
    // another guild fails and is left alone.
    if (guilds.of(uid) || (admissions.appliedTo(uid) ?? planetId) !== planetId)
      return new CancelApplyAck({ code: Fail });
    admissions.withdraw(uid);
    return new CancelApplyAck({ code: Success });
  });

  post('create', CreatePlanet, (wish, uid) => {
    const settings = settingsOf(wish);
    // Must come before found, which would already start the pause.
    const code = obstacleToFounding(uid, settings);
    return new CreatePlanetAck(
      code === undefined ? { code: CreatePlanetAck.AckCode.Success, planetId: found(uid, settings) } : { code },
    );
  });
};
