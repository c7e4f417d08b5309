import { themes } from '../../blocks/themes';
import { atlasStep } from '../../build/atlas';

/** An atlas a theme: whoever shows one block loads no others. */
export const steps = themes.map(({ number, pictures }) => atlasStep(`block-theme${number}`, pictures));
