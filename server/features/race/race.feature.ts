/*
 * Counts each finished daily game in a room while the race is open, and answers the race's routes
 * from the rooms and the ladder. Rooms read a player's division from the ladder when they seat
 * them and credit carrots to it when they settle, so both share one `Ladder`. Prepared players go
 * through the same calls, with the day or the season moved back. The sprint and the reports for JD
 * are joined on at the end.
 */
import { C2LS_GetSeasonAwardInfo, C2SS_ReportMission } from '#messages/race';
import { bytesOf } from '#schema/message';
import { timeOf } from '../../frame/days';
import { bytesIn, decode } from '../../frame/messages';
import { allOf, type Feature } from '../../services/feature';
import { Ladder } from './ladder';
import { Rooms } from './rooms';
import { seasonOf } from './seasons';
import { sprint } from './sprint';

const PATH = '/mibo/v1/game/race';
/** The blocks of a level, for prepared games that had none. */
const USUAL_SIZE = 200;

/** Daily games are ranked in rooms of ten. Midnight pays carrots, which climb the ladder of a season. */
const races: Feature = (services) => {
  const { routes, calendar, switches, gameEnded, cards, extras, clock } = services;
  const open = calendar.always('race');
  const ladder = new Ladder(services);
  const rooms = new Rooms(services, ladder);

  switches.add({ race_open: () => Boolean(open.effective) });
  // Cards carry the step on the ladder, while rooms are matched by the named division that holds
  // that step.
  cards.add(({ uid }) => ({ division: ladder.stepOf(uid) }));

  gameEnded.on(({ uid, kind, percent, blocks = 0, size = USUAL_SIZE, bestBefore, best }) => {
    if (kind !== 'daily') return undefined;
    if (open.effective) rooms.count(uid, { percent, blocks, time: clock.now }, size);
    const main_challenge_progress = { today_old_progress: bestBefore, today_highest_progress: best };
    return { activities_data: { main_challenge_progress } };
  });

  // The last race of a season still counts for it.
  calendar.atMidnight('race', (day) => {
    // Settling has to come first, because it credits the day's carrots to the standing that
    // `endSeason` closes. In the other order they would count for the next season.
    rooms.settle(day);
    if (seasonOf(day + 1) > seasonOf(day)) ladder.endSeason(seasonOf(day));
  });

  routes.get(`${PATH}/info`, ({ uid }) => ladder.infoOf(uid));
  routes.get(`${PATH}/rank_list`, ({ uid }) => rooms.boardOf(uid));
  routes.get(`${PATH}/season_award`, ({ uid }) => bytesOf(ladder.settlementOf(uid)));
  routes.post(`${PATH}/stage_award`, ({ uid, body }) => {
    const { season } = decode(C2LS_GetSeasonAwardInfo, bytesIn(body, 'info'));
    return bytesOf(ladder.stageAwardsOf(uid, season));
  });

  extras.offerPlayer('race-winner', 'a player who won yesterday’s race, and rises for it', (uid) => {
    const day = clock.dayNumber - 1;
    ladder.put(uid, 32);
    // The game is set at noon of yesterday. Residents of a room that it opens start no earlier, so
    // time doesn't rank their wins above this one.
    rooms.count(uid, { percent: 100, blocks: USUAL_SIZE, time: timeOf(day + 0.5) }, USUAL_SIZE, day);
    rooms.settle(day);
  });
  extras.offerPlayer('race-season-over', 'a player whose season of the race has just ended', (uid) => {
    const season = seasonOf(clock.dayNumber) - 1;
    // At 5 carrots a step, 232 make step 47 on a ladder of 58, and the next season then begins at
    // step 16.
    ladder.put(uid, 232, season);
    ladder.endSeason(season);
  });
  extras.furnishes((uid) => ladder.put(uid, 62));
};

/** JD wants to know how far its players came. What is kept for it is the server's own count. */
const jdReports: Feature = ({ routes, switches, store, gameEnded }) => {
  const reports = store.table<{ assignmentParams: string; score: number }>('race/jd-reports');
  switches.add({ jd_mission_report_open: true });
  routes.post('/mibo/v1/game/jd/report_mission', ({ uid, body }) => {
    const { assignmentParams } = decode(C2SS_ReportMission, bytesIn(body, 'info'));
    reports.set(uid, { assignmentParams, score: gameEnded.bestOfToday(uid, 'daily') });
    return new Uint8Array();
  });
};

export const race = allOf(races, sprint, jdReports);
