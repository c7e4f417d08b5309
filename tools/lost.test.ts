import { expect, test } from 'vitest';
import { DAY } from '#schema/times';
import { moments } from '../client/testing/lost-answers/ways';
import { Sweep, titleOf } from './lost/sweep';

/** About how many lost answers this test tries. Each day it tries others, and `npm run lost` tries all of them. */
const COUNT = 20;

const day = Math.floor(Date.now() / DAY);
const sweep = await Sweep.begin();
const cases = await sweep.casesOf(moments[day % moments.length]!);
const parts = Math.ceil(cases.length / COUNT);
const part = Math.floor(day / moments.length) % parts;
const some = cases.filter((_, place) => place % parts === part).map((each) => ({ ...each, title: titleOf(each) }));

test.each(some)('nothing is missed after $title', async (each) => {
  expect(await sweep.differencesAfter(each)).toEqual([]);
});
