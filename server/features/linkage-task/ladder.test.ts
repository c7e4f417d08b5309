/*
 * Climbs the linked game's ladder through its messages, on a server that can restart and a clock
 * that stands still until a test moves it. The first test covers the daily limit, the refusals and
 * what a restart must keep; the second follows one run past its end into the next.
 */
import { expect, onTestFinished, test } from 'vitest';
import {
  LS2C_GetJumpBindCode_Ack as BindAck,
  C2LS_ClaimJumpReward,
  C2LS_GetJumpBindCode,
  C2LS_GetJumpInfo,
  LS2C_ClaimJumpReward_Ack as ClaimAck,
  LS2C_GetJumpInfo_Ack as InfoAck,
} from '#messages/seasonal-linkage';
import { ItemId, ItemType } from '#schema/items';
import { STAR_PICKER } from '#schema/linkage';
import { DAY, SECOND } from '#schema/times';
import { timeOf } from '../../frame/days';
import { lastingServer, TestPlayer } from '../../testing';

const { Success, Fail, ActivityNotOpen, AlreadyGot, NotReach } = ClaimAck.AckCode;

async function climber(names: string[] = []) {
  // The run starts on day 36 with one day of `pre`, so day 37.5 is in the first day on which stars
  // can be won.
  const clock = { time: timeOf(37.5), stopped: true };
  const server = await lastingServer({ activities: ['linked-game'], with: names, clock });
  onTestFinished(() => server.close());
  // The helpers read this variable at each call, so after `returns` they speak for the player who
  // entered last.
  let player = await TestPlayer.enter(server);
  const info = (game = 4) => player.ask('logic', new C2LS_GetJumpInfo({ game }), InfoAck);
  return {
    server,
    uid: player.uid,
    info,
    async returns() {
      player = await TestPlayer.enter(server);
    },
    stars: async () => (await info()).missions[0]!.param,
    visits: (game = 4) => player.ask('logic', new C2LS_GetJumpBindCode({ game }), BindAck),
    claims: (paramIndex: number, missionId = 41001) =>
      player.ask('logic', new C2LS_ClaimJumpReward({ missionId, paramIndex }), ClaimAck),
  };
}

test('three visits a day bring stars, and each step that they reach pays once', async () => {
  const { server, info, stars, visits, claims } = await climber();
  expect([(await info(2)).code, (await visits(2)).code]).toEqual([ActivityNotOpen, ActivityNotOpen]);
  const codes = new Set<string>();
  for (let count = 0; count < 4; count++) codes.add((await visits()).bindCode);
  // Four visits give four different codes, but only three of them win 20 stars each.
  expect([codes.size, await stars(), (await info()).expireTime]).toEqual([4, 60, timeOf(51) / SECOND]);
  // 60 stars reach step 3 but not step 4. Positions 20 and -1 don't exist, and the last claim
  // names another mission.
  const answers = [await claims(3), await claims(4), await claims(20), await claims(-1), await claims(0, 22001)];
  expect(answers.map(({ code }) => code)).toEqual([Success, NotReach, Fail, Fail, Fail]);

  await server.restart();
  server.clock.advance(DAY);
  // The new day's first visit makes 80 stars, which reaches step 4.
  await visits();
  expect((await claims(3)).code).toBe(AlreadyGot);
  expect((await claims(4)).item).toMatchObject([{ ItemCount: 50 }, { ItemId: ItemId.AdCard, ItemCount: 1 }]);
});

test('what was reached and not claimed comes by mail, and the next run begins at the foot', async () => {
  const { server, uid, stars, visits, claims, returns } = await climber(['star-picker']);
  // The 540 stars of the offered player become 560, which is the top.
  await visits();
  await claims(4);
  const runId = () => server.calendar.running().find(({ id }) => id < 1000)?.id;
  expect(runId()).toBe(159);
  // Day 51.5 is past the close on day 51 but still in the settling day: claims are refused, and
  // the mail comes only when the run has ended.
  server.clock.advance(14 * DAY);
  expect((await claims(0)).code).toBe(ActivityNotOpen);
  server.clock.advance(DAY);
  const gifts = server.mail.of(uid).flatMap(({ attachments }) => attachments);
  expect(gifts.map((gift) => Object.values(gift))).toEqual([
    [ItemId.PlanetCoin, ItemType.prop, 19 * 50],
    [ItemId.AdCard, ItemType.prop, 3],
    [STAR_PICKER, ItemType.skin, 1],
  ]);
  // From day 52.5 to 93.5. The second run starts on day 92 and can be played from day 93.
  server.clock.advance(41 * DAY);
  await returns();
  expect([runId(), await stars()]).toEqual([160, 0]);
});
