/*
 * Plays and stops the ground's sounds by name. Both ways build the path alike, so a sound is
 * stopped under the path it was started with.
 */
import { AudioManager } from '#core/sound/audio-manager';

type RallySound =
  | 'tractor'
  | 'refresh'
  | 'item-idle-to-battle'
  | 'good-to-self'
  | 'good-to-other'
  | 'arrive'
  | 'fall-mibo'
  | 'support'
  | 'eat-prop';

export const MUSIC = 'mibo-rally/sound/mibo-rally-bgm';

const pathOf = (name: RallySound): string => `mibo-rally/sound/${name}`;

export const playSound = (name: RallySound): void => void AudioManager.playSound(pathOf(name));
export const stopSound = (name: RallySound): void => AudioManager.stopSoundByName(pathOf(name));
