/*
 * Runs the start and the end of a stack-card game and puts them together with the daily map. A
 * start goes through Starts, which takes the price, and an end asks the same object whether there
 * is a start to be won. The wins table is written on a win, and the other handlers read it to tell
 * whether the player is done for today.
 */
import { EActivityType } from '#messages/activity';
import {
  C2PS_AskEndGame,
  C2PS_AskEndGame_Encrypt,
  C2PS_AskStartGame,
  C2PS_GetStackCardGameInfo,
  PS2C_AskEndGame_Ack as EndAck,
  EPlanetGameType,
  PS2C_GetStackCardGameInfo_Ack as InfoAck,
  PlanetGameType,
  PS2C_AskStartGame_Ack as StartAck,
} from '#messages/planet-game';
import { ItemId } from '#schema/items';
import { allOf, type Feature } from '../../services/feature';
import { START_PRICE, Starts } from '../../services/starts';
import { maps } from './maps';

const SATURDAY = 6;

/** Starts and wins. A player wins once a day, and plays for nothing at weekends. */
const games: Feature = (services) => {
  const { messages, calendar, store, clock, wallet, switches } = services;
  const weekend = calendar.add('stack-card', {
    type: EActivityType.StackCardActivity,
    from: SATURDAY,
    every: 7,
    effective: 2,
  });
  // Given as a function, so the weekend is looked up when it is asked for and not once when the
  // server starts.
  const starts = new Starts(services, PlanetGameType.StackCard, { isFree: () => Boolean(weekend.effective) });
  const wins = store.table<{ count: number; lastDay: string }>('stackCardWins');
  // Comparing days means that nothing has to be reset at midnight: a win from yesterday simply no
  // longer matches.
  const isPassed = (uid: string): boolean => wins.get(uid)?.lastDay === clock.day;
  switches.add({ stack_card_rank_open: true });

  messages.on('planet', C2PS_GetStackCardGameInfo, (_, { uid }) => {
    const standing = { todayIsPassed: isPassed(uid), winCount: wins.get(uid)?.count };
    return new InfoAck({ Code: InfoAck.AckCode.Success, costCoin: START_PRICE, ...standing });
  });

  messages.on('planet', C2PS_AskStartGame, ({ gameType }, { uid }) => {
    const { Success, GameTypeNotOpen, TodayCompleted, LessEnergy } = StartAck.AckCode;
    const answer = (code: number) =>
      new StartAck({ code, encrypt: true, coinCount: wallet.count(uid, ItemId.PlanetCoin) });
    if (gameType !== EPlanetGameType.StackCard) return answer(GameTypeNotOpen);
    // Has to come before the start, or a player who is done for today would pay for a game.
    if (isPassed(uid)) return answer(TodayCompleted);
    // The start runs before answer reads the wallet, so coinCount is what remains after paying:
    // 250 becomes 50.
    return answer(starts.start(uid, null) ? Success : LessEnergy);
  });

  const end = ({ gameType }: { gameType: EPlanetGameType }, { uid }: { uid: string }): EndAck => {
    const { Success, Fail, NotPay } = EndAck.AckCode;
    if (gameType !== EPlanetGameType.StackCard) return new EndAck({ Code: Fail });
    // Handed over as a callback, so that a win is counted when Starts accepts it and not whenever
    // a client reports an end.
    const count = () => wins.update(uid, (before) => ({ count: (before?.count ?? 0) + 1, lastDay: clock.day }));
    const items = starts.win(uid, 'stackCard', count);
    return new EndAck(items ? { Code: Success, todayIsPassed: isPassed(uid), items } : { Code: NotPay });
  };
  messages.on('planet', C2PS_AskEndGame, end);
  messages.on('planet', C2PS_AskEndGame_Encrypt, end);
};

/** The guild's game in which animals are scooped out of a pool. */
export const stackCard = allOf(maps, games);
