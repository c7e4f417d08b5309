import { works } from '../crayon/works';
import type { Source } from '../source';

/** The server reads this table and sends its texts. The client needs only their letters. */
export const files: Source['files'] = {
  'data/vote_works.json': works.map(({ id, name, words }) => ({ id, desc: name, detail: words })),
};

export const ownLetters: Source['ownLetters'] = true;
