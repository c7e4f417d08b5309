/*
 * Starts the game while the server fails a number of questions, then lifts the failures in two
 * steps and waits for what depends on each answer to appear without a restart. The first step
 * covers the switches, the activities' status, the settings and the base config, the second the
 * questions in `later`. Before each step the test makes sure that nothing of it shows yet,
 * otherwise the later waits would prove nothing.
 */
import { expect, test } from 'vitest';
import { getBuildNumber } from '#core/environment/build-only';
import { use } from '#core/feature';
import { SetupKey } from '#core/player/user-setting';
import { GameTheme } from '#core/switches/base-config';
import { sounds, stage } from '#engine';
import { pass, until } from '#engine/testing';
import { messagePaths } from '#schema/paths';
import { playing } from '#testing';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { Planet } from '../../planet/planet.api';

const running = 'zodiac turn-of-year spring-fortune wish-bottle theme-baker star-fleet-ace star-picker guild-member';
/** The questions of activities and friends, which follow once it is known which activities run. */
const later = {
  '/mibo/v1/game/planet/status': { status: 502 },
  '/mibo/v1/game/card_info': { reply: 'cut' },
  [messagePaths.logic]: { status: 502 },
  [messagePaths.planet]: { reply: 'cut' },
  [messagePaths.friend]: { code: 10001 },
  [messagePaths.chat]: { status: 502 },
} as const;
const { server, sees, isSeen } = await playing({
  with: running.split(' '),
  furnished: true,
  // These settings are stored from the start, but the answer that brings them is cut, so the game
  // first runs without them.
  before: ({ store }, uid) => store.table('settings').set(uid, { setup: SetupKey.Music, area_rank_new_guide: 3 }),
  failures: {
    '/mibo/v1/game/challenge/info': { status: 502 },
    '/mibo/v1/game/activity/status': { code: 10001 },
    '/mibo/v1/game/get_user_setting': { reply: 'cut' },
    '/datas_test/baseconfig.json': { status: 502 },
    ...later,
  },
});

test('what the server didn’t answer at the start takes effect as soon as it does', async () => {
  const late = ['world-btn', 'offer-btn', '生肖排行', '年度总结', 'waymark'];
  await sees('guild');
  // Music begins when nothing else is loading.
  await pass(0.2);
  expect([late.filter(isSeen), sounds.playing.length]).toEqual([[], 1]);
  // `set` takes the place of the whole table, so the three questions left out here get their
  // normal answers. The base config stays in it only to reply with the grey theme.
  server.failures.set({ ...later, '/datas_test/baseconfig.json': { body: { theme: GameTheme.gray } } });
  for (const each of late) await sees(each);
  await pass(10);
  // The stored `setup` has now arrived and silences the music that played before.
  expect([sounds.playing, stage.isGrey]).toEqual([[], true]);

  const stickers = ['商店/body', '咪波友/body', '许愿瓶/body', '主题挑战/btn', '飞船赛/body', '挑战任务/body'];
  const latest = [...stickers.map((each) => `${each}/red-dot`), '集福卡'];
  expect([latest.filter(isSeen), use(Planet)!.inPlanet]).toEqual([[], false]);
  server.failures.set({});
  for (const each of latest) await sees(each);
  await until(() => use(Planet)!.inPlanet && isSeen(`${use(PersonalInfo)!.serialNumber}:${getBuildNumber()}`));
});
