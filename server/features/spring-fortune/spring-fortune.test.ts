/*
 * Checks the shared card bar by exact counts. The clock stands still at noon, so the residents'
 * part is a fixed number: 2500 cards for each day since the opening on day 9. Each test picks its
 * day so that this number falls just where a stage matters, then adds cards, claims chests or
 * moves on.
 */
import { expect, test } from 'vitest';
import {
  C2LS_CollectFortuneActivityInfo,
  C2LS_GetCollectFortuneActivityReward,
  LS2C_GetCollectFortuneActivityReward_Ack as ClaimAck,
  SS2C_FullServerCollectFortuneTotalCount_Ack as CountAck,
  LS2C_CollectFortuneActivityInfo_Ack as InfoAck,
} from '#messages/seasonal-fortune';
import { DAY } from '#schema/times';
import { timeOf } from '../../frame/days';
import { merged } from '../../services/gifts';
import { TestPlayer, testFolder, testServer } from '../../testing';

const { Success, Fail, AlreadyGot } = ClaimAck.AckCode;

/** The event's days are 9 to 22. */
async function atNoon(day: number, data: string) {
  const server = await testServer({ calendar: true, data, clock: { time: timeOf(day + 0.5), stopped: true } });
  const player = await TestPlayer.enter(server, 'ann');
  // Reports drawn cards straight to the listeners, so no real draw has to be made.
  const gains = (count: number, reason: string) =>
    server.cardDrops.tell({ uid: player.uid, cards: Array(count).fill({ cardId: 150103, cardStar: 1 }), reason });
  async function count(): Promise<number> {
    const reply = await player.fetch('/mibo/v1/game/collect_fortune/sync_full_server_collect_progress');
    return Number(CountAck.decode(new Uint8Array(await reply.arrayBuffer())).totalCount);
  }
  // Sends a count far above every stage, so a server that believed the client would open any
  // chest.
  const claims = async (stage: number) =>
    (await player.ask('logic', new C2LS_GetCollectFortuneActivityReward({ stage, totalNum: 99_999 }), ClaimAck)).code;
  const claimed = async () => (await player.ask('logic', new C2LS_CollectFortuneActivityInfo(), InfoAck)).gotStages;
  return { server, uid: player.uid, gains, count, claims, claimed };
}

test('drawn cards reach a stage, whatever the client says; it opens once, over a restart, and again in the next run', async () => {
  const data = testFolder();
  const first = await atNoon(9, data);
  first.gains(749, 'daily');
  first.gains(5, 'gift');
  // Half a day of residents is 1250, and 749 more make 1999, one short of the first stage. The
  // five gift cards must not count.
  expect([await first.count(), await first.claims(1)]).toEqual([1999, Fail]);
  first.gains(1, 'daily');
  expect([await first.claims(1), await first.claims(2), await first.claims(6)]).toEqual([Success, Fail, Fail]);
  await first.server.close();

  const second = await atNoon(10, data);
  // The chest's own card counts too.
  expect([await second.count(), await second.claimed(), await second.claims(1)]).toEqual([4501, [1], AlreadyGot]);
  await second.server.close();

  // Day 66 is 56 days after day 10, the same point in the next run. The player's cards from the
  // last run are gone from the count, and so is the claim.
  const next = await atNoon(66, data);
  expect([await next.count(), await next.claimed(), await next.claims(1)]).toEqual([3750, [], Success]);
});

test('chests that a guest has left come by mail, once', async () => {
  const { server, uid, claims, claimed } = await atNoon(13, testFolder());
  const { mail, wallet, clock } = server;
  // Asking for the state is what enters the player as a guest. Without it no mail would come at
  // the close.
  await claimed();
  expect(await claims(2)).toBe(Success);
  clock.advance(12 * DAY);
  // At the close residents alone have drawn 35,000, so all five stages are reached. Chest 1 was
  // open before the player came and chest 2 is claimed, which leaves the drops of 3, 4 and 5.
  const left = merged([8727, 8728, 8729].flatMap((drop) => wallet.drop(drop)));
  expect(mail.of(uid).map(({ attachments }) => attachments)).toEqual([wallet.show(left)]);
});

// Residents have 11,250 cards on day 13, between stages 2 and 3, and 33,750 on day 22, past the
// last stage.
test.each([
  [13, 2],
  [22, 5],
])('a player who first comes on day %i gets chest %i alone, and those that are reached later', async (day, chest) => {
  const { server, claims, claimed } = await atNoon(day, testFolder());
  expect(await claimed()).toEqual([1, 2, 3, 4].slice(0, chest - 1));
  expect([await claims(chest - 1), await claims(chest), await claims(chest + 1)]).toEqual([AlreadyGot, Success, Fail]);
  // There is no sixth chest to reach, and a day later the event is closed.
  if (chest === 5) return;
  server.clock.advance(DAY);
  expect(await claims(chest + 1)).toBe(Success);
});
