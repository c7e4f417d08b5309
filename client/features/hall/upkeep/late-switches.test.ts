/*
 * Starts the game while the question at `challenge/info` fails, then lets it succeed and waits for
 * the entrances that were missing until then.
 */
import { expect, test, vi } from 'vitest';
import { playing } from '#testing';

vi.spyOn(console, 'error').mockReturnValue();
const { server, sees, isSeen } = await playing({
  activities: ['zodiac'],
  failures: { '/mibo/v1/game/challenge/info': { status: 502 } },
});

test('a start without the switches is made up for as soon as the server tells them', async () => {
  const late = ['world-btn', 'offer-btn', '生肖排行', 'waymark'];
  await sees('guild');
  expect(late.filter(isSeen)).toEqual([]);
  server.failures.set({});
  for (const each of late) await sees(each);
});
