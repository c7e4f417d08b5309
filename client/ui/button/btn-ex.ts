import { getUserSetupData } from '#core/save/save';
import { Audio } from '#core/sound/audio';
import { vibrateShort } from '#host/sdk';

/** Lets a tap on something that is no button be felt and heard. */
export function btnEx(): void {
  if (getUserSetupData().shockStatus) vibrateShort();
  Audio.playAudioMusic('audio/sound/clickBlock.mp3');
}
