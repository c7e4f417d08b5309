/*
 * Serves the weekend's vote on drawn costumes: one route lists the day's works with their likes,
 * the other takes a like. A work's count is the sum of two parts, the likes of real players, which
 * are stored, and those of the town, which are worked out from the clock at each request. Both
 * routes go by the run that is effective now and by worksOf, so a player can like just the works
 * that are on show.
 */
import { EActivityType } from '#messages/activity';
import { C2LS_VoteWorks, LS2C_GetVoteInfo_Ack, LS2C_VoteWorks_Ack } from '#messages/costume';
import { bytesOf } from '#schema/message';
import { DAY, HOUR, SECOND } from '#schema/times';
import { Daily } from '../../frame/daily';
import { dayOf, timeOf } from '../../frame/days';
import { Dice } from '../../frame/dice';
import { bytesIn, decode } from '../../frame/messages';
import { readTable } from '../../frame/tables';
import type { Run } from '../../services/calendar/run';
import type { Feature } from '../../services/feature';
import { coins } from '../../services/gifts';

const { Success, Repeat, MaxLimit, ForbidVote } = LS2C_VoteWorks_Ack.AckCode;
const WORKS_A_DAY = 9;
const LIKES_A_DAY = 3;

/** From Friday noon to Monday noon players like drawn costumes; each noon brings new ones. */
export const skinVote: Feature = ({ routes, store, clock, calendar, switches, town, wallet }) => {
  const vote = calendar.add('skin-vote', {
    type: EActivityType.DrawSkinVoteActivity,
    from: 5.5,
    every: 7,
    effective: 3,
  });
  /** The players who liked each work, in the latest run in which anybody did. */
  const fans = store.table<{ run: number; uids: string[] }>('vote-fans');
  const given = new Daily(store, clock, 'vote-likes', { count: 0 });
  switches.add({ draw_skin_vote_main_btn: true });

  // Records are kept by work alone, so one from an earlier run must count as empty. The next like
  // then overwrites it.
  const fansOf = (run: Run, work: number): string[] => {
    const kept = fans.get(`${work}`);
    return kept?.run === run.id ? kept.uids : [];
  };

  /** The day on whose noon the present works came. */
  const showDay = (): number => dayOf(clock.now - 12 * HOUR);

  // The group is the number of noons since the opening one. On Saturday at 11:00 it is still 0,
  // and at 12:00 it becomes 1. The start wraps round the table: with 18 rows, group 2 would begin
  // at row 0 again.
  function worksOf(run: Run) {
    const group = Math.max(0, showDay() - dayOf(run.opens * SECOND - 12 * HOUR));
    const all = readTable<{ id: number; desc: string; detail: string }>('data/vote_works');
    return all.slice((group * WORKS_A_DAY) % all.length).slice(0, WORKS_A_DAY);
  }

  /** A work's author, and the town's likes so far. They grow through the day, and for a few works far faster. */
  function inTown(run: Run, work: number) {
    // The run and the work seed the dice, so author and luck stay the same from one request to the
    // next. Luck is drawn before the author, and swapping the two would change both.
    const dice = new Dice('vote', run.id, work);
    const { residents } = town;
    // Starts at 0.1 at noon, reaches 0.5 after 0.24 of a day and ends near 1, so likes come
    // fastest at first.
    const share = Math.sqrt(0.01 + (clock.now - timeOf(showDay() + 0.5)) / DAY);
    const luck = dice.fraction();
    // The fourth power favours the luckiest works: luck 0 gives 2% of the residents, 0.5 about
    // 5.8%, and 1 gives 42%, each times the share.
    const likes = Math.floor(residents.length * (0.02 + 0.03 * luck + 0.37 * luck ** 4) * share);
    return { author: dice.pick(residents)?.nickName ?? '咪波', likes };
  }

  routes.get('/mibo/v1/game/vote/get_works_data', ({ uid }) => {
    const run = vote.effective;
    if (!run) return bytesOf(new LS2C_GetVoteInfo_Ack({ code: LS2C_GetVoteInfo_Ack.AckCode.Fail }));
    const works = worksOf(run);
    const worksData = works.map((work) => {
      const { author, likes } = inTown(run, work.id);
      return { ...work, author, voteCnt: likes + fansOf(run, work.id).length };
    });
    const workIds = works.map(({ id }) => id).filter((id) => fansOf(run, id).includes(uid));
    return bytesOf(new LS2C_GetVoteInfo_Ack({ worksData, workIds, remainTimes: LIKES_A_DAY - given.get(uid).count }));
  });

  function like(uid: string, work: number) {
    const run = vote.effective;
    if (!run || !worksOf(run).some(({ id }) => id === work)) return { code: ForbidVote };
    // This comes before the limit, so a player who has used up the day's likes still hears Repeat
    // for a work they already like.
    if (fansOf(run, work).includes(uid)) return { code: Repeat };
    if (given.get(uid).count >= LIKES_A_DAY) return { code: MaxLimit };
    fans.set(`${work}`, { run: run.id, uids: [...fansOf(run, work), uid] });
    given.change(uid, (today) => today.count++);
    // The grant is tied to the day and not to the work, so liking three works does not pay three
    // times.
    return { code: Success, item: wallet.grantOnce(uid, 'vote', [coins(50)], clock.day) ?? [] };
  }

  routes.post('/mibo/v1/game/vote/vote_works', ({ uid, body }) =>
    bytesOf(new LS2C_VoteWorks_Ack(like(uid, decode(C2LS_VoteWorks, bytesIn(body, 'info')).workId))),
  );
};
