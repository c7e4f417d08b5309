/*
 * Spreads the cases over several processes and sums up what they find. The same file plays both
 * parts: the first process leads and forks itself, and the forks play their share and send a
 * finding for each case. They agree on the split without talking, as each lists all cases in the
 * same order and picks its own by index.
 */
import { fork } from 'node:child_process';
import { once } from 'node:events';
import { availableParallelism } from 'node:os';
import { moments } from '../client/testing/lost-answers/ways';
import { type Case, Sweep, titleOf } from './lost/sweep';
import { prepareGame } from './setup.mjs';

const usage = `Loses one answer at a time, and tells what the player misses a minute later.

  npm run lost                      all questions of all moments
  npm run lost -- get_user_setting  those with these words in their title
  npm run lost -- --workers 4       leaves some cores to others`;

interface Finding {
  title: string;
  differences: string[];
}

const words = process.argv.slice(2);
if (words.includes('--help')) {
  console.log(usage);
  process.exit(0);
}
const place = words.indexOf('--workers');
/**
 * Cuts out the option with its number, so that only words for titles are left to filter by and to
 * hand to the workers.
 */
const workers = place < 0 ? availableParallelism() : Number(words.splice(place, 2)[1]);
prepareGame();
// `process.send` exists only in a process that was forked with a channel to its parent.
if (process.send) await work(process.env.SHARE!);
else await lead();

/** Plays this process's share of the cases, and sends what it finds. */
async function work(share: string): Promise<void> {
  const [own, shares] = share.split(' of ').map(Number) as [number, number];
  const sweep = await Sweep.begin();
  const cases: Case[] = [];
  for (const moment of moments) cases.push(...(await sweep.casesOf(moment)));
  // All words must be in the title. Without words everything is wanted.
  const wanted = cases.filter((each) => words.every((word) => titleOf(each).includes(word)));
  // Filtered first and then dealt out in turn, so the shares stay even: of three workers, number 1
  // plays the cases 1, 4 and 7.
  for (const each of wanted.filter((_, index) => index % shares === own))
    process.send!({ title: titleOf(each), differences: await sweep.differencesAfter(each) } satisfies Finding);
  process.exit(0);
}

async function lead(): Promise<void> {
  const counts = new Map<string, number>();
  let [all, differ] = [0, 0];
  const hear = ({ title, differences }: Finding): void => {
    all++;
    if (differences.length === 0) return;
    differ++;
    console.log([title, ...differences].join('\n  '));
    for (const each of differences) counts.set(each, (counts.get(each) ?? 0) + 1);
  };
  const ends = Array.from({ length: workers }, (_, own) => {
    const worker = fork(import.meta.filename, words, { env: { ...process.env, SHARE: `${own} of ${workers}` } });
    worker.on('message', hear);
    return once(worker, 'exit');
  });
  // A worker that crashed or was killed has another status than 0, and then the run can't succeed,
  // whatever the others found.
  const isThrough = (await Promise.all(ends)).every(([status]) => status === 0);
  const often = [...counts].filter(([, count]) => count > 1).sort(([, one], [, other]) => other - one);
  if (often.length > 0) console.log('\nMost often:');
  for (const [difference, count] of often.slice(0, 40)) console.log(`${count} × ${difference}`);
  if (isThrough && all === 0) console.log(`No question has "${words.join(' ')}" in its title.\n\n${usage}`);
  else console.log(`\n${all} answers lost, ${differ} of them missed`);
  // Success needs all workers to finish, at least one case and no difference. A filter that
  // matches nothing fails.
  process.exit(isThrough && all > 0 && differ === 0 ? 0 : 1);
}
