import { expect, test, vi } from 'vitest';
import { SetupKey } from '#core/player/user-setting';
import { sounds } from '#engine';
import { pass } from '#engine/testing';
import { playing } from '#testing';

vi.spyOn(console, 'error').mockReturnValue();
const { server, sees, isSeen } = await playing({
  activities: ['zodiac', 'turn-of-year'],
  before: ({ store }, uid) => store.table('settings').set(uid, { setup: SetupKey.Music, area_rank_new_guide: 3 }),
  failures: {
    '/mibo/v1/game/challenge/info': { status: 502 },
    '/mibo/v1/game/activity/status': { code: 10001 },
    '/mibo/v1/game/get_user_setting': { reply: 'cut' },
  },
});

test('what the start asks in vain counts as soon as the server tells it', async () => {
  const late = ['world-btn', 'offer-btn', '生肖排行', '年度总结', 'waymark'];
  await sees('guild');
  expect([late.filter(isSeen), sounds.playing.length]).toEqual([[], 1]);
  server.failures.set({});
  for (const each of late) await sees(each);
  await pass(10);
  expect(sounds.playing).toEqual([]);
});
