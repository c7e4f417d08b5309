/*
 * Sets up the cover and each page of the book as scenes, reading up to the page in question.
 */
import { pass } from '#engine/testing';
import { scene } from '#testing';
import { hadYear, readsTo, yearsEnd } from './testing';

const page = (number: number) =>
  scene({ ...yearsEnd, after: 0 }, async (game) => {
    // Page 8 gets a player of one day, who skips the pages between. It has no hint to wait for,
    // hence the fixed 5 seconds below.
    hadYear(game, number < 8 ? 300 : 1, 23);
    await readsTo(game, number);
    await (number < 8 ? game.sees('hint') : pass(5));
    await pass(number === 7 ? 2 : 0.5);
  });

export default {
  cover: scene({ ...yearsEnd, after: 1.6 }, ({ taps }) => taps('年度总结')),
  ...Object.fromEntries(
    ['days', 'wins', 'night', 'costumes', 'steps', 'bridge', 'portrait', 'gift'].map((name, at) => [
      name,
      page(at + 1),
    ]),
  ),
};
