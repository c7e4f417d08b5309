import { getUserSetupData } from '#core/save/save';
import { Audio } from '#core/sound/audio';
import { vibrateShort } from '#host/sdk';

/** Lets players feel and hear a tap on something that is no button. */
export function btnEx(): void {
  if (getUserSetupData().shockStatus) vibrateShort();
  Audio.playAudioMusic('audio/sound/clickBlock.mp3');
}
