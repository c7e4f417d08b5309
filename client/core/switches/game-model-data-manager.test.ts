/*
 * Takes a switch manager through first loads, forced reloads and failures, and checks what its
 * switches then say. The request is a mock in the `askServer` hook, and the clock is a spy that
 * stands still until a test moves it. Every test begins with a new manager at time 0.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { headless } from '#engine/testing';
import { MINUTE, SECOND } from '#schema/times';
import { ChallengeInfoEvent, GameModelDataManager, type SwitchRecord } from './game-model-data-manager';

const machine = headless();

let game: GameModelDataManager;
const askServer = vi.fn<() => Promise<SwitchRecord | null>>();
const now = vi.spyOn(machine, 'date');
beforeEach(() => {
  askServer.mockReset();
  now.mockReturnValue(0);
  game = new GameModelDataManager();
  game.askServer = askServer;
});

test('all callers share one answer; the server is asked again at most once a minute', async () => {
  askServer.mockResolvedValue({});
  // The unforced load at 0 s doesn't start the minute, so the forced one at 2 s is due. From there
  // 30 s are too few at 32 s, and exactly 60 s are enough at 62 s.
  const calls: [seconds: number, isForced: boolean, requests: number][] = [
    [0, false, 1],
    [1, false, 1],
    [2, true, 2],
    [32, true, 2],
    [62, true, 3],
    [200, false, 3],
  ];
  for (const [seconds, isForced, requests] of calls) {
    now.mockReturnValue(seconds * SECOND);
    await game.getServerGameModel(isForced);
    expect(askServer).toHaveBeenCalledTimes(requests);
  }
});

test('a forced request shares an answer that is on its way', async () => {
  askServer.mockResolvedValue({});
  // The forced call is due and reaches `load` again; `shared` keeps it from sending a second
  // request.
  await Promise.all([game.getServerGameModel(), game.getServerGameModel(true)]);
  expect(askServer).toHaveBeenCalledOnce();
});

test('switches that the server leaves out have their defaults', async () => {
  const heard = vi.fn();
  ChallengeInfoEvent.on(heard);
  // The rows build on each other: `is_open: false` leaves the model at `tag` from the row before,
  // while `race_open`, now left out, is false again. `null` counts as left out, but false doesn't.
  const told: [SwitchRecord, object][] = [
    [{}, { raceOpen: false, bigMiboCircle: true, model: 'none' }],
    [
      { race_open: 1, big_mibo_circle: false, is_open: true, mode: 'tag' },
      { raceOpen: true, bigMiboCircle: false, model: 'tag' },
    ],
    [
      { big_mibo_circle: null, is_open: false, mode: 'topic' },
      { raceOpen: false, bigMiboCircle: true, model: 'tag' },
    ],
  ];
  for (const [record, expected] of told) {
    askServer.mockResolvedValue(record);
    // Without this step the next forced load wouldn't be due, and the row would read the previous
    // record.
    now.mockReturnValue(now() + MINUTE);
    await game.getServerGameModel(true);
    const [raceOpen, bigMiboCircle] = [game.isOpen('raceOpen'), game.isOpen('bigMiboCircle')];
    expect({ raceOpen, bigMiboCircle, model: game.getCurrentModel() }).toEqual(expected);
  }
  expect(heard).toHaveBeenCalledTimes(3);
});

test('without an answer the game goes on with what it knows', async () => {
  const complaint = vi.spyOn(console, 'error');
  askServer.mockRejectedValue(new Error('offline'));
  await game.getServerGameModel();
  expect(complaint).toHaveBeenCalledOnce();
  expect([game.isOpen('friendOpen'), game.fennixFreeHours, game.redeemForbid('tt')]).toEqual([false, [], false]);
});

test('lists come as texts', async () => {
  askServer.mockResolvedValue({ eat_free_time: '20,21', redeem_forbid_channel_c: 'tt,ks' });
  await game.getServerGameModel();
  expect(game.fennixFreeHours).toEqual([20, 21]);
  // `t` is only a part of `tt`: whole entries have to match.
  expect(['tt', 'ks', 't'].map((channel) => game.redeemForbid(channel))).toEqual([true, true, false]);
});
