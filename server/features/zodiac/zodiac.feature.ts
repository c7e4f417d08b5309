/*
 * Runs a seasonal contest of camps. A player joins a camp, plays the level of the day, and a win
 * is stored in `Clears` under that day with the camp. At midnight the ended day is ranked,
 * everyone who cleared it is paid by the place of their camp, and a marker is set so that the
 * player can be told. Campers are stored with the id of their run, so old entries lapse by
 * themselves.
 */
import { EActivityStatus, EActivityType } from '#messages/activity';
import type { Item } from '#messages/common';
import { SS2C_ZodiacModeInfo as InfoAck, LS2C_GetZodiacMatchInfo_Ack as RankingAck } from '#messages/seasonal-zodiac';
import { ItemType } from '#schema/items';
import { bytesOf } from '#schema/message';
import { SECOND } from '#schema/times';
import { CAMPS, costumeOfCamp, ZODIAC_DAYS, zodiacPrizes } from '#schema/zodiac';
import { dateOf, dayOf, timeOf } from '../../frame/days';
import { wrong } from '../../frame/refusal';
import type { Run } from '../../services/calendar/run';
import type { Feature } from '../../services/feature';
import { aCostume, coins } from '../../services/gifts';
import { Clears } from './clears';
import { zodiacLevels } from './levels';

const PATH = '/mibo/v1/game/zodiac';
const MARKER = 'zodiac_award';

interface Camper {
  run: number;
  camp: number;
  /** The latest day that was paid. The player is told of it as long as its marker stands: an answer can be lost. */
  paid?: { day: number; items: Item[] };
}

/** The zodiac: players choose one of twelve camps, and each day's clear counts for it. */
export const zodiac: Feature = (services) => {
  const { routes, store, calendar, clock, town, games, gameEnded, markers, wallet, switches } = services;
  const type = EActivityType.ZodiacActivity;
  // With these numbers day 6 announces the run, days 7 to 13 are played and day 14 settles it. The
  // next run is announced on day 62.
  const event = calendar.add('zodiac', { type, from: 6, every: 56, pre: 1, effective: ZODIAC_DAYS, settle: 1 });
  const campers = store.table<Camper>('zodiacCampers');
  const clears = new Clears(services);
  switches.add({ zodiac_open: true });

  /** The run that can be played, or whose last day can be looked at. */
  const begun = () => (event.status === EActivityStatus.Pre ? undefined : event.current);

  function camperOf(uid: string, run: Run | undefined): Camper | undefined {
    const camper = campers.get(uid);
    // An entry from an earlier run counts as no camp at all, so the player may choose anew without
    // any clearing of the table.
    return run && camper?.run === run.id ? camper : undefined;
  }

  // Residents count as members too. If camps are equally small, the first of them wins: with no
  // residents and one player in camp 1, the sizes are 1, 0, 0 and so on, which gives camp 2.
  function smallestCamp({ id }: Run): number {
    const members = [
      ...town.residents.map(({ uid }) => town.habit(uid, 'zodiacCamp', id, (dice) => dice.pick(CAMPS))),
      ...[...campers.entries()].flatMap(([, { run, camp }]) => (run === id ? camp : [])),
    ];
    const sizes = CAMPS.map((camp) => members.filter((each) => each === camp).length);
    return CAMPS[sizes.indexOf(Math.min(...sizes))]!;
  }

  routes.get(`${PATH}/info`, ({ uid }) => {
    const run = begun();
    if (!run) return bytesOf(new InfoAck({ code: InfoAck.AckCode.Fail }));
    const selectZodiac = camperOf(uid, run)?.camp;
    const state = { selectZodiac, recommendZodiac: smallestCamp(run), todayPassed: clears.hasToday(uid) };
    return bytesOf(new InfoAck({ code: InfoAck.AckCode.Success, ...state }));
  });

  routes.post(`${PATH}/game_join`, ({ uid, body }) => {
    // Needs the effective run, not `begun`: on the settling day the ranking can still be seen, but
    // nobody may join.
    const [run, camp] = [event.effective, body.integer('type')];
    if (!run) throw wrong('The camps are closed.');
    if (!CAMPS.includes(camp)) throw wrong('There is no such camp.');
    const camper = camperOf(uid, run) ?? { run: run.id, camp };
    // To choose the same camp again is no fault: the first answer may have been lost.
    if (camper.camp !== camp) throw wrong('The player has chosen another camp.');
    // On a repeated choice this writes the stored entry back, with its `paid`, instead of a fresh
    // one.
    campers.set(uid, camper);
  });

  routes.get(`${PATH}/match_info`, ({ uid }) => {
    const run = begun();
    if (!run) return bytesOf(new RankingAck({ code: RankingAck.AckCode.Fail }));
    const camper = camperOf(uid, run);
    // On the settling day there is no new ranking, so the day is held at the last one played: on
    // day 14 the player sees day 13.
    const lastDay = dayOf(run.closes * SECOND) - 1;
    // While the marker stands, the paid day is shown with its items, even if a newer day has
    // begun. Without it the defaults below apply: today's ranking and no items.
    const untold = markers.has(uid, MARKER) ? camper?.paid : undefined;
    const { day = Math.min(clock.dayNumber, lastDay), items = [] } = untold ?? {};
    const ranking = { lastMatchTime: Number(dateOf(timeOf(day))), zodiacData: clears.ranking(day), items };
    return bytesOf(new RankingAck({ code: RankingAck.AckCode.Success, ...ranking }));
  });

  games.serve('zodiac', (uid) => {
    const run = event.effective;
    if (!run || !camperOf(uid, run)) throw wrong('The player is in no camp.');
    if (clears.hasToday(uid)) throw wrong('The level of today is cleared.');
    // The run opens with level 0, so days 7 to 13 use the indexes 0 to 6 of the week.
    return zodiacLevels[clock.dayNumber - dayOf(run.opens * SECOND)]!();
  });

  gameEnded.on(({ uid, kind, won }) => {
    // The run is looked up again at the end of the game, so a win that arrives after the last day
    // counts for nothing.
    const camper = kind === 'zodiac' && won ? camperOf(uid, event.effective) : undefined;
    if (!camper) return undefined;
    clears.add(uid, camper.camp);
    // Tied to the run's id, so later wins of the same run give nothing and `prize` is undefined. A
    // player who already owns the costume gets coins in its place.
    const [prize] = wallet.grantOnce(uid, 'zodiac', [aCostume(costumeOfCamp(camper.camp))], camper.run) ?? [];
    return prize && (prize.ItemType === ItemType.skin ? { skin_id: prize.ItemId } : { coin: prize.ItemCount });
  });

  calendar.atMidnight('zodiac', (day) => {
    const ranking = clears.ranking(day);
    for (const [uid, camp] of Object.entries(clears.of(day))) {
      const own = ranking.find(({ zodiac }) => zodiac === camp)!;
      // Camps that are level share the better place.
      const place = 1 + ranking.findIndex(({ winCount }) => winCount === own.winCount);
      // Takes the first row that reaches the place, so the rows must go up by `upTo`.
      const items = wallet.grant(uid, [coins(zodiacPrizes.find(({ upTo }) => place <= upTo)!.coins)], 'zodiac');
      // The entry exists, since only a camper's win is stored as a clear. An older payment is
      // replaced, so just the latest is told.
      campers.update(uid, (camper) => ({ ...camper!, paid: { day, items } }));
      markers.set(uid, MARKER);
    }
    // The days of a whole run stay, because the ranking of an ended day is still read from them.
    clears.forgetBefore(day - ZODIAC_DAYS);
  });
};
