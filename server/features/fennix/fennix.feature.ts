import { randomUUID } from 'node:crypto';
import { EActivityType } from '#messages/activity';
import {
  C2PS_End_Game,
  C2PS_FennixMatch_End,
  C2PS_FennixMatch_RoomInfo,
  C2PS_FennixMatch_Start,
  C2PS_Start_Game,
  PS2C_End_Game_Ack as EndAck,
  PS2C_FennixMatch_End_Ack as MatchEndAck,
  PS2C_FennixMatch_Start_Ack as MatchStartAck,
  PlanetGameType,
  PS2C_Start_Game_Ack as StartAck,
} from '#messages/planet-game';
import type { FennixGameInfo, FennixResult } from '#rules/fennix/fennix-data';
import { scoreOfSteps } from '#rules/fennix/replay';
import { DAY, MINUTE } from '#schema/times';
import { Dice } from '../../frame/dice';
import type { Feature } from '../../services/feature';
import { Starts } from '../../services/starts';
import { noonAfter, Rooms } from './rooms';

const FREE_HOUR = 20;
/** How long before noon no new game begins. */
const SETTLING = 5 * MINUTE;
/** A game takes two minutes, but newcomers get lessons between the start and the board. */
const LONGEST_GAME = 30 * MINUTE;

interface Game extends FennixGameInfo {
  /** The client has asked for the board. Until then the player is owed a game. */
  isFetched?: boolean;
  /** Set when the steps have proved it. */
  score?: number;
}

/** The make-ten game: its boards, the check of its results, and its rooms. */
export const fennix: Feature = (services) => {
  const { messages, calendar, switches, extras, clock, gameEnded } = services;
  const weekdays = calendar.add('fennix-free', { type: EActivityType.FennixFreeActivity, every: 7, effective: 5 });
  const rooms = new Rooms(services);
  const starts = new Starts<Game, boolean>(services, PlanetGameType.Fennix, {
    isFree: () => Boolean(weekdays.effective) && new Date(clock.now).getHours() === FREE_HOUR,
    isOwed: ({ isFetched }) => !isFetched,
  });
  switches.add({ eat_rank_open: true, eat_free_time: `${FREE_HOUR}`, planet_to_fennix: true });
  extras.offerPlayer('fennix-winner', "a player who has won yesterday's room of the make-ten game", (uid) =>
    rooms.count(uid, 118, clock.now - DAY),
  );

  messages.on('planet', C2PS_Start_Game, (_, { uid }) => {
    const { Success, WaitSettle, NeedSettle, LessCoin } = StartAck.AckCode;
    if (noonAfter(clock.now) - clock.now <= SETTLING) return new StartAck({ ackCode: WaitSettle });
    if (rooms.needsSettling(uid)) return new StartAck({ ackCode: NeedSettle });
    const dice = new Dice('fennix/board', uid, clock.now);
    const game = { seeds: Array.from({ length: 4 }, () => dice.between(0, 2 ** 31 - 1)), gameToken: randomUUID() };
    if (!starts.start(uid, game)) return new StartAck({ ackCode: LessCoin });
    rooms.leaveSettled(uid);
    return new StartAck({ ackCode: Success, gameToken: game.gameToken });
  });

  messages.on('room', C2PS_FennixMatch_Start, ({ matchToken }, { uid }) => {
    const { Success, Fail } = MatchStartAck.AckCode;
    const game = starts.of(uid)?.data;
    if (game?.gameToken !== matchToken) return new MatchStartAck({ ackCode: Fail });
    starts.keep(uid, { ...game, isFetched: true });
    const info: FennixGameInfo = { seeds: game.seeds, gameToken: game.gameToken };
    return new MatchStartAck({ ackCode: Success, matchData: JSON.stringify(info) });
  });

  messages.on('room', C2PS_FennixMatch_End, ({ matchData, score }, { uid }) => {
    const { Success, Fail, TimeError } = MatchEndAck.AckCode;
    const game = starts.of(uid);
    if (!game || scoreOf(matchData, game.data) !== score) return new MatchEndAck({ ackCode: Fail });
    // A client that got no answer sends the result again. The first one counts.
    if (game.data.score !== undefined) return new MatchEndAck({ ackCode: score === game.data.score ? Success : Fail });
    if (clock.now - game.startedAt > LONGEST_GAME || clock.now >= noonAfter(game.startedAt))
      return new MatchEndAck({ ackCode: TimeError });
    starts.keep(uid, { ...game.data, score });
    return new MatchEndAck({ ackCode: Success });
  });

  messages.on('planet', C2PS_End_Game, (_, { uid }) => {
    const { Success, Fail } = EndAck.AckCode;
    const score = starts.of(uid)?.data.score;
    if (score === undefined) return new EndAck({ ackCode: Fail });
    const counts = starts.end(uid, ({ startedAt }) => {
      if (clock.now >= noonAfter(startedAt)) return false;
      rooms.count(uid, score);
      gameEnded.tell({ uid, kind: 'fennix', won: true, score });
      return true;
    });
    return new EndAck({ ackCode: counts ? Success : Fail });
  });

  messages.on('planet', C2PS_FennixMatch_RoomInfo, (_, { uid }) => rooms.fetch(uid));
};

/** The score of a result. Nothing if it is of another game, or can't have been played. */
function scoreOf(matchData: string, { seeds, gameToken }: FennixGameInfo): number | undefined {
  let result: Partial<FennixResult> | null;
  try {
    result = JSON.parse(matchData);
  } catch {
    return undefined;
  }
  const { clientSeeds, clientToken, clientSteps } = result ?? {};
  const isOwn = clientToken === gameToken && JSON.stringify(clientSeeds) === JSON.stringify(seeds);
  return isOwn && Array.isArray(clientSteps) ? scoreOfSteps(seeds, clientSteps) : undefined;
}
