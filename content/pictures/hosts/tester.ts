import { type Drawing, emojiAt, type Pictures } from '../../drawing';
import { at } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';

/** A mibo beside a thing. */
const showing = (thing: string, mibo: Drawing): Drawing => ({
  width: 250,
  height: 170,
  svg: at(14, 0, mibo.svg) + emojiAt(thing, 150, 74, 96),
});

/** How far an applicant for the test server has come. */
export const pictures: Pictures = {
  'tester/notPass': showing('memo', portrait('#A9DFF8', { mark: 'question' }, 170)),
  'tester/application': showing('hourglass-not-done', portrait('#FFE29A', {}, 170)),
  'tester/pass': showing('party-popper', portrait('#FFC4D6', { looks: 'happy', says: 'laugh' }, 170)),
};
