/*
 * Pays a player's login with the next card of a seven-card run and lists those cards on request.
 * Both handlers find the run that is effective for the player, take progress from flightOf and the
 * gifts from cardsOf, and pass unpaid gifts through prizeFor. Progress is one stored record per
 * player and activity type, which the login handler alone writes.
 */
import {
  EActivityType,
  LoginActivityInfoAck as InfoAck,
  LoginActivityInfo,
  LoginReward,
  UserLogin,
  UserLoginAck,
} from '#messages/activity';
import { Item } from '#messages/common';
import { signInCostumes, signInThemes } from '#schema/sign-in';
import type { Run } from '../../services/calendar/run';
import type { Feature } from '../../services/feature';
import { aBlock, aCostume, coins, diamonds, type Gift, propCards } from '../../services/gifts';
import { RETURN_DAYS } from '../../services/returners';
import { prizeFor } from './prizes';

const { LoginActivity, BackFlowLoginActivity } = EActivityType;

/** How far a player has flown in a run. */
interface Flight {
  /**
   * The id of the run that this record belongs to. Under another run's id the record counts as an
   * empty flight.
   */
  run: number;
  /** What each signed card has paid. */
  paid: Item[][];
  /** The day on which the last one was signed. */
  day?: number;
}

/**
 * Deals a theme's blocks out in fours, so the theme needs 16 of them: quarter(2) takes indices 8
 * to 11.
 */
function ordinaryCards(theme: readonly number[]): Gift[][] {
  const quarter = (which: number) => theme.slice(4 * which, 4 * which + 4).map(aBlock);
  return [
    quarter(0),
    quarter(1),
    [propCards(1), coins(100)],
    quarter(2),
    quarter(3),
    [propCards(2), coins(200), diamonds(5)],
    [aCostume(signInCostumes.rocket)],
  ];
}

/**
 * Day 1 gives 100 coins, day 2 gives 200 and a prop card, and day 4 gives 400, a prop card and 5
 * diamonds.
 */
const returnersCards: Gift[][] = [
  ...[1, 2, 3, 4, 5, 6].map((day) => [
    coins(100 * day),
    ...(day >= 2 ? [propCards(1)] : []),
    ...(day >= 4 ? [diamonds(5)] : []),
  ]),
  [aCostume(signInCostumes.returning)],
];

/** Each day that a player comes signs another of seven cards. Returning players have a week and cards of their own. */
export const rocket: Feature = (services) => {
  const { calendar, returners, store, messages, wallet, blocks, clock } = services;
  const flights = store.table<Flight>('rocketFlights');
  calendar.add('rocket', { type: LoginActivity, every: 14, effective: 7 });
  const forReturners = calendar.always('returning-rocket');
  returners.onReturn((uid) => {
    if (forReturners.effective) calendar.beginFor(uid, BackFlowLoginActivity, { effective: RETURN_DAYS });
  });

  const cardsOf = ({ type }: Run) =>
    type === LoginActivity ? ordinaryCards(blocks.ofTheme(signInThemes.rocket)) : returnersCards;

  function flightOf(uid: string, run: Run): Flight {
    const kept = flights.get(`${uid} ${run.type}`);
    return kept?.run === run.id ? kept : { run: run.id, paid: [] };
  }

  messages.on('logic', LoginActivityInfo, ({ activityTemplateId }, { uid }) => {
    const run = [LoginActivity, BackFlowLoginActivity]
      .map((type) => calendar.effective(type, uid))
      .find((each) => each?.id === activityTemplateId);
    if (!run) return new InfoAck({ code: InfoAck.AckCode.Fail });
    const { paid } = flightOf(uid, run);
    const rewards = cardsOf(run).map(
      (gifts, card) =>
        new LoginReward({
          isLogin: card < paid.length,
          rewards: paid[card]?.map((item) => new Item(item)) ?? wallet.show(prizeFor(services, uid, gifts)),
        }),
    );
    return new InfoAck({ code: InfoAck.AckCode.Success, rewards });
  });

  messages.on('logic', UserLogin, (_, { uid }) => {
    const { HasLogin, Success } = UserLoginAck.AckCode;
    const run = calendar.effective(returners.of(uid) ? BackFlowLoginActivity : LoginActivity, uid);
    const flight = run && flightOf(uid, run);
    // The number of paid cards picks the next one, so a missed day skips no card. No run, a day
    // already signed, or seven paid cards (index 7 is past the end) all leave this without gifts.
    const gifts = flight && flight.day !== clock.dayNumber && cardsOf(run)[flight.paid.length];
    if (!gifts) return new UserLoginAck({ code: HasLogin });
    const rewards = wallet.grant(uid, prizeFor(services, uid, gifts), 'sign-in');
    flights.set(`${uid} ${run.type}`, { run: run.id, paid: [...flight.paid, rewards], day: clock.dayNumber });
    return new UserLoginAck({ code: Success, rewards });
  });
};
