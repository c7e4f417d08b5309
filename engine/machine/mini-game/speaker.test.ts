import { expect, test, vi } from 'vitest';
import type { Api } from './api';
import { HostSpeaker } from './speaker';

test('who comes back to the game hears its music, and no effect that came meanwhile', async () => {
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
  plays('talk', false);
  speaker.pause();
  const ended = vi.fn();
  plays('music', true);
  plays('click', false, ended);
  plays('coin', false, ended).stop();
  expect([...sounding]).toEqual([]);
  speaker.resume();
  expect([...sounding]).toEqual(['talk', 'music']);
  await vi.waitFor(() => expect(ended).toHaveBeenCalledOnce());
});
