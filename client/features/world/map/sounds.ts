/*
 * Starts a world sound by its bare name, without awaiting it.
 */
import { Audio } from '#core/sound/audio';

export const playWorldSound = (name: string): void => void Audio.playAudioMusic(`audio/sound/world/${name}.mp3`, false);
