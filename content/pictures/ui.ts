import { kitOf } from '../kit';

/** The rest of the kit, of which dialogs are made. It comes before the first of them. */
export const pictures = kitOf(false);
