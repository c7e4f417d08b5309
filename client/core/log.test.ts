/*
 * Checks which kinds of message a build's log level lets through to the console, and that personal
 * fields are masked in what is shown. `open` loads a new copy of the log for the wanted level and
 * collects the console's output.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { C2LS_NewYearDinnerFillAddress } from '#messages/seasonal-dinner';
import { getLogLevel } from './environment/build-only';

vi.mock('./environment/build-only', { spy: true });
afterEach(() => void vi.restoreAllMocks());

/** The log of a build with this level, and all that the console shows of it. */
async function open(level: number) {
  const shown: unknown[][] = [];
  for (const kind of ['log', 'warn', 'error'] as const) {
    vi.spyOn(console, kind).mockImplementation((...words) => void shown.push(words));
  }
  // Without this, the import below would give back the log that an earlier test loaded, with the
  // level of that time.
  vi.resetModules();
  vi.mocked(getLogLevel).mockReturnValue(level);
  return { Log: (await import('./log')).Log, shown };
}

test.each([
  [0, ['Info', 'S2C', 'C2S', 'Warn', 'Error', 'Fatal']],
  [1, ['Warn', 'Error', 'Fatal']],
  [3, ['Fatal']],
])('a build with level %i shows %j', async (level, kinds) => {
  const { Log, shown } = await open(level);
  for (const kind of ['Info', 'S2C', 'C2S', 'Warn', 'Error', 'Fatal'] as const) Log[kind]('word');
  // The first argument is a heading divided by `|`, with the kind as its second part; the logged
  // value comes last.
  expect(shown.map(([head]) => `${head}`.split('|')[1]!.trim())).toEqual(kinds);
  expect(shown.map((words) => words.at(-1))).toEqual(kinds.map(() => 'word'));
});

test('logged messages hide what names a player or opens an account', async () => {
  const { Log, shown } = await open(0);
  Log.C2S('to', new C2LS_NewYearDinnerFillAddress({ name: '小雨', address: '花园路1号', phone: '13800000000' }));
  // Masking reaches into nested lists and covers numbers too, while `code` and `uid` stay
  // readable.
  Log.S2C({ code: 1, members: [{ nickname: 'Mo', uid: '7', phoneNumber: 138 }], adToken: 't', bindCode: 'b7' });
  expect(shown.map((words) => words.at(-1))).toEqual([
    { name: '***', address: '***', phone: '***' },
    { code: 1, members: [{ nickname: '***', uid: '7', phoneNumber: '***' }], adToken: '***', bindCode: '***' },
  ]);
});
