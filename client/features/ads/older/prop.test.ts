/*
 * Plays one rewarded video through the older ad classes and checks that closing it early in the
 * count still earns the prop.
 */
import { expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { pass, until } from '#engine/testing';
import { playIn } from '#host/testing';
import { playing } from '#testing';
import { beginsGame } from '../../match/testing';

// Replaces `_adV2Flag` alone; the module's other exports stay real.
vi.mock('#core/environment/build-only', async (own) => ({ ...(await own<object>()), _adV2Flag: false }));

const game = await playing({ before: (server) => server.town.empty() });
const { taps, isSeen } = game;

test('a video of an older class earns a prop', async () => {
  await beginsGame(game);
  const app = playIn(Platform.ks);
  app.videos.push('playing');
  await taps('洗牌');
  await taps('claim');
  await until(() => expect(app.calls('video.show')).toHaveLength(1));
  // The newer adapter would look at the count, and give no reward.
  app.video.closes({ isEnded: true, count: 0 });
  await pass(4);
  await taps('洗牌');
  await pass(1);
  // After the reward, pressing 洗牌 again must not bring back the offer to watch a video.
  expect(isSeen('claim')).toBe(false);
});
