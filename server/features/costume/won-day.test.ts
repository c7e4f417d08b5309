/*
 * Plays through the daily costume prize until nothing is left to win, by moving a stopped clock,
 * and checks that residents show a wide range of costumes.
 */
import { expect, test } from 'vitest';
import { ItemId } from '#schema/items';
import { MailType } from '#schema/mails';
import { DAY } from '#schema/times';
import { TestPlayer, testServer } from '../../testing';

test('day after day brings each ordinary costume once, and then coins by mail', async () => {
  const server = await testServer();
  const { uid } = await TestPlayer.enter(server);
  const win = () => server.store.transaction(() => server.gameEnded.tell({ uid, kind: 'daily', won: true }));
  const won: number[] = [];
  let reply = win();
  for (; reply.skin_id; reply = win()) {
    won.push(reply.skin_id as number);
    // Without a new day the next win would bring nothing, and the loop would end after one
    // costume.
    server.clock.set({ time: server.clock.now + DAY, stopped: true });
  }
  // Of 450 costumes, twenty are there from the start, 128 belong to topics, and two are given in other ways.
  expect([won.length, new Set(won).size]).toEqual([300, 300]);
  expect(won.filter((id) => id > 326 || [23, 24, 39, 40, 52, 235].includes(id))).toEqual([]);

  // The win that ended the loop came on a new day with nothing lacking. The second win here falls
  // on that same day, whose best is already 100, so no second mail goes out.
  expect(reply.is_advance).toBe(true);
  expect(win().is_advance).toBeUndefined();
  const advances = server.mail.of(uid).filter(({ mailType }) => mailType === MailType.CostumeAdvance);
  expect(advances.map(({ mailId }) => server.mail.claim(uid, mailId))).toMatchObject([
    [{ ItemId: ItemId.PlanetCoin, ItemCount: 200 }],
  ]);
});

test('residents wear every costume of the table', async () => {
  const { town } = await testServer();
  expect(new Set(town.residents.map(({ skin }) => skin)).size).toBeGreaterThanOrEqual(470);
});
