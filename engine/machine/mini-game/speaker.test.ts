/*
 * Checks which sounds reach the host's audio players while the speaker is paused, and when a voice
 * counts as over. A made-up host stands in for the real one: its players note what sounds or hand
 * out their error handlers, so that the tests can make them fail.
 */
import { expect, test, vi } from 'vitest';
import type { Api } from './api';
import { HostSpeaker } from './speaker';

test('players who come back to the game hear its music, but no effect that started meanwhile', async () => {
  const sounding = new Set<string>();
  const createInnerAudioContext = () => {
    const player = {
      src: '',
      play: () => void sounding.add(player.src),
      pause: () => void sounding.delete(player.src),
      destroy: () => void sounding.delete(player.src),
      onEnded() {},
    };
    return player;
  };
  const speaker = new HostSpeaker({ createInnerAudioContext } as unknown as Api, async (path) => path);
  const plays = (address: string, loop: boolean, onEnd = () => {}) =>
    speaker.play({ address }, { volume: 1, loop, onEnd });
  // This one doesn't loop either, but it began before the pause. It stays among the running
  // players and goes on at `resume`.
  plays('talk', false);
  speaker.pause();
  const ended = vi.fn();
  plays('music', true);
  plays('click', false, ended);
  // Stopping the silent voice clears its timer, so `ended` is called for the click alone.
  plays('coin', false, ended).stop();
  expect([...sounding]).toEqual([]);
  speaker.resume();
  expect([...sounding]).toEqual(['talk', 'music']);
  await vi.waitFor(() => expect(ended).toHaveBeenCalledOnce());
});

test('a sound that a host can’t play is over and frees its audio player; music may play on after an error', () => {
  const errors: (() => void)[] = [];
  const destroy = vi.fn();
  const player = { play() {}, destroy, onEnded() {}, onError: (call: () => void) => errors.push(call) };
  // The spread gives each voice a player object of its own, while both share the `destroy` spy and
  // the list of errors.
  const speaker = new HostSpeaker(
    { createInnerAudioContext: () => ({ ...player }) } as unknown as Api,
    async (path) => path,
  );
  const ended = vi.fn();
  for (const loop of [true, false]) speaker.play({ address: 'song' }, { volume: 1, loop, onEnd: () => ended(loop) });
  // Each handler is called twice. The looping voice ignores both calls; the other one ends at the
  // first, and the second finds it over already.
  for (const fail of [...errors, ...errors]) fail();
  expect(ended.mock.calls).toEqual([[false]]);
  expect(destroy).toHaveBeenCalledOnce();
});
