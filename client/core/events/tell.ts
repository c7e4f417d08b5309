import { events } from '#engine';
import { EMITKEY } from './emit-key';

/** Shows the player a short message, over everything else. */
export const tell = (text: string): void => events.emit(EMITKEY.SHOWMAINTIPS, text);
