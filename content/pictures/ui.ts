import { kitOf } from '../kit';

/** The rest of the kit, of which dialogs are made. The game loads it before the first dialog. */
export const pictures = kitOf(false);
