/*
 * Turns visits to the linked game into stars, and pays for the steps that the stars reach. Asking
 * for a bind code is the visit, a claim grants one step's drop, and the end of the run mails the
 * steps that were reached but not claimed. All of them read progress through `climberOf`, where a
 * record of an earlier run counts as nothing. They also share `stepsOf`, so the player's view, the
 * claims and the mail agree on what is reached and taken.
 */
import { randomUUID } from 'node:crypto';
import { EActivityType } from '#messages/activity';
import {
  LS2C_GetJumpBindCode_Ack as BindAck,
  C2LS_ClaimJumpReward,
  C2LS_GetJumpBindCode,
  C2LS_GetJumpInfo,
  LS2C_ClaimJumpReward_Ack as ClaimAck,
  LS2C_GetJumpInfo_Ack as InfoAck,
} from '#messages/seasonal-linkage';
import { LINKAGE_DAYS, type LinkageMissionCfg } from '#schema/linkage';
import { Daily } from '../../frame/daily';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';
import { inTurn, type Run } from '../../services/calendar/run';
import type { Feature } from '../../services/feature';

/** The one game that is linked, and the ids that its runs have in turn. */
const GAME = 4;
const IDS = [159, 160];
/** That game isn't here, so each time that a player sets out for it counts as a visit that has won stars. */
const VISIT = { stars: 20, aDay: 3 };

/**
 * One player's progress in one run. `claimed` holds positions in the mission's `params`, counted
 * from 0.
 */
interface Climber {
  /** The run's number, because its id comes again. */
  run: number;
  stars: number;
  claimed: number[];
}

const mission = lazy(
  () => readTable<LinkageMissionCfg>('data/gd_skip_award_data').find(({ gameId }) => gameId === GAME)!,
);

/** Stars from the linked game lead up a ladder of rewards. */
export const ladder: Feature = ({ messages, store, clock, calendar, wallet, mail, extras }) => {
  // The first run shows itself on day 36, is effective from day 37 for `LINKAGE_DAYS`, and then
  // settles for a day. The second starts on day 92.
  const event = calendar.add('linked-game', {
    type: EActivityType.JumpActivity,
    id: (number) => IDS[inTurn(number, IDS.length)]!,
    from: 36,
    every: 56,
    pre: 1,
    effective: LINKAGE_DAYS,
    settle: 1,
  });
  const climbers = store.table<Climber>('ladderClimbers');
  const visits = new Daily(store, clock, 'ladderVisits', { count: 0 });

  function climberOf(uid: string, { number }: Run): Climber {
    // The fresh record isn't stored here; it reaches the table only with the first stars or claim.
    const climber = climbers.get(uid);
    return climber?.run === number ? climber : { run: number, stars: 0, claimed: [] };
  }

  function addStars(uid: string, run: Run, stars: number): void {
    const climber = climberOf(uid, run);
    climbers.set(uid, { ...climber, stars: climber.stars + stars });
  }

  function stepsOf({ stars, claimed }: Climber) {
    const { missionId, params, dropId } = mission();
    // Every step carries the player's whole total, because stars are compared with each threshold
    // and never spent.
    return params.map((maxParam, step) => ({
      missionId,
      param: stars,
      maxParam,
      isGot: claimed.includes(step),
      dropId: dropId[step]!,
    }));
  }

  messages.on('logic', C2LS_GetJumpInfo, ({ game }, { uid }) => {
    const run = event.effective;
    if (!run || game !== GAME) return new InfoAck({ code: InfoAck.AckCode.ActivityNotOpen });
    const missions = stepsOf(climberOf(uid, run));
    return new InfoAck({ code: InfoAck.AckCode.Success, missions, expireTime: run.closes });
  });

  messages.on('logic', C2LS_GetJumpBindCode, ({ game }, { uid }) => {
    const run = event.effective;
    if (!run || game !== GAME) return new BindAck({ code: BindAck.AckCode.ActivityNotOpen });
    // The count includes this visit, so counts 1 to 3 win stars, 60 in a day, and the fourth gets
    // a code only.
    const { count } = visits.change(uid, (today) => void today.count++);
    if (count <= VISIT.aDay) addStars(uid, run, VISIT.stars);
    return new BindAck({ code: BindAck.AckCode.Success, bindCode: randomUUID() });
  });

  messages.on('logic', C2LS_ClaimJumpReward, ({ missionId, paramIndex }, { uid }) => {
    const { Success, Fail, ActivityNotOpen, AlreadyGot, NotReach } = ClaimAck.AckCode;
    if (!event.effective) return new ClaimAck({ code: ActivityNotOpen });
    const climber = climberOf(uid, event.effective);
    const step = stepsOf(climber)[paramIndex];
    // A position off the ladder gives no step, and its missing `missionId` fails the same
    // comparison as a wrong mission.
    if (step?.missionId !== missionId) return new ClaimAck({ code: Fail });
    if (step.isGot) return new ClaimAck({ code: AlreadyGot });
    if (step.param < step.maxParam) return new ClaimAck({ code: NotReach });
    // From here on a second claim of this step meets `AlreadyGot`. The stars stay as they are.
    climbers.set(uid, { ...climber, claimed: [...climber.claimed, paramIndex] });
    return new ClaimAck({ code: Success, item: wallet.grant(uid, wallet.drop(step.dropId), 'linked-game') });
  });

  // By now the run is no longer effective, so the event's own number tells which records belong to
  // it. Each of them is deleted once its mail is sent, and those of other runs stay.
  event.when('ends', ({ number }) => {
    for (const [uid, climber] of climbers.entries()) {
      if (climber.run !== number) continue;
      const left = stepsOf(climber).filter(({ param, maxParam, isGot }) => param >= maxParam && !isGot);
      // The drops of all the steps that are left go into one mail.
      const gifts = left.flatMap(({ dropId }) => wallet.drop(dropId));
      mail.sendUnclaimed(uid, gifts);
      climbers.delete(uid);
    }
  });

  extras.offerPlayer('star-picker', 'a player with 540 stars from the linked game, one visit below the top', (uid) => {
    // The run has to be opened first, since `addStars` needs an effective one. One visit then
    // lifts 540 stars to 560.
    event.openNow();
    addStars(uid, event.effective!, 540);
  });
};
