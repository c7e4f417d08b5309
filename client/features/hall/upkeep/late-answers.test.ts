import { expect, test, vi } from 'vitest';
import { playing } from '#testing';

vi.spyOn(console, 'error').mockReturnValue();
const { server, sees, isSeen } = await playing({
  activities: ['zodiac', 'turn-of-year'],
  failures: {
    '/mibo/v1/game/challenge/info': { status: 502 },
    '/mibo/v1/game/activity/status': { code: 10001 },
  },
});

test('a start without the switches and the activities is made up for as soon as the server tells them', async () => {
  const late = ['world-btn', 'offer-btn', '生肖排行', '年度总结', 'waymark'];
  await sees('guild');
  expect(late.filter(isSeen)).toEqual([]);
  server.failures.set({});
  for (const each of late) await sees(each);
});
