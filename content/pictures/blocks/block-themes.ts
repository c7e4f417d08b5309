import { themes } from '../../blocks/themes';
import { atlasStep } from '../../build/atlas';

/** Each theme has an atlas of its own, so that showing one block doesn't load all the others. */
export const steps = themes.map(({ number, pictures }) => atlasStep(`block-theme${number}`, pictures));
