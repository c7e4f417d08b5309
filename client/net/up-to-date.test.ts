/*
 * Checks which answer UpToDate takes when questions overlap, when something changes meanwhile and
 * when an answer fails. slowServer keeps the resolver of each question, so a test can settle them
 * in the order it needs. The length of open shows how often the server was asked.
 */
import { expect, test } from 'vitest';
import { until } from '#engine/testing';
import type { Answer } from './ask';
import { UpToDate } from './up-to-date';

/** Questions whose answers come when the test wants. */
function slowServer() {
  const open: ((answer: string) => void)[] = [];
  return { question: () => new Promise<string>((answer) => open.push(answer)), open };
}

test('a question is asked again when something has changed before its answer came', async () => {
  const { question, open } = slowServer();
  const list = new UpToDate();
  const taken: string[] = [];
  const done = list.ask(question, (answer) => taken.push(answer));
  list.changed();
  open[0]!('old');
  // hear goes on in a microtask after the answer. By then there is 1 change against 0 at the time
  // of asking, so it asks again and takes nothing.
  await Promise.resolve();
  await Promise.resolve();
  expect([taken, open.length]).toEqual([[], 2]);
  open[1]!('new');
  expect([await done, taken]).toEqual(['new', ['new']]);
});

test('the answer to a repeated question replaces one that came in between', async () => {
  const { question, open } = slowServer();
  const list = new UpToDate();
  const taken: string[] = [];
  const take = (answer: string) => void taken.push(answer);
  const done = [list.ask(question, take), list.ask(question, take)];
  open[1]!('before the change');
  await done[1];
  list.changed();
  // Question 2 has overtaken question 1, but its answer dates from 0 changes and there is 1 now.
  // So neither counts, and a third question goes out.
  open[0]!('old');
  await until(() => open.length === 3);
  open[2]!('with the change');
  await done[0];
  expect(taken).toEqual(['before the change', 'with the change']);
});

test('a caller whose older answer comes last gets the latest one', async () => {
  const { question, open } = slowServer();
  const list = new UpToDate();
  const first = list.ask(question, () => {});
  list.changed();
  const second = list.ask(question, () => {});
  open[1]!('with the change');
  await second;
  // Question 2 was asked after the change, so its answer is still current, and the first caller
  // gets it without a third question.
  open[0]!('old');
  expect([await first, open.length]).toEqual(['with the change', 2]);
});

test.each([
  ['is replaced by a newer one', false, ['new', 2]],
  ['is asked for anew after a change', true, ['with the change', 3]],
])('an older answer that is lost %s', async (_, isChanged, wanted) => {
  const { question, open } = slowServer();
  const list = new UpToDate();
  const done = [list.ask(question, () => {}), list.ask(question, () => {})];
  open[1]!('new');
  await done[1];
  if (isChanged) list.changed();
  open[0]!('');
  await until(() => open.length === wanted[1]);
  // Without a change there is no third question, and the optional call does nothing.
  open[2]?.('with the change');
  expect([await done[0], open.length]).toEqual(wanted);
});

test('late answers replace no newer ones, a part replaces no list, and an outdated part is asked for anew', async () => {
  const { question, open } = slowServer();
  const list = new UpToDate();
  const taken: string[] = [];
  const take = (answer: string) => void taken.push(answer);
  // A part takes the number of the latest list question and doesn't raise it, so these four are
  // numbered 0, 1, 1 and 2.
  const done = [
    list.askPart(question, take),
    list.ask(question, take),
    list.askPart(question, take),
    list.ask(question, take),
  ];
  const isHeard = list.watch();
  open[2]!('new part');
  await done[2];
  expect(isHeard()).toBe(true);
  open[1]!('list');
  await done[1];
  open[3]!('new list');
  await done[3];
  // Part 0 is older than list 2, so it is asked for again, now under number 2, and that fifth
  // answer is taken.
  open[0]!('old part');
  await until(() => open.length === 5);
  open[4]!('newest part');
  expect(await done[0]).toBe('newest part');
  expect(taken).toEqual(['new part', 'list', 'new list', 'newest part']);
});

test('a failure is no answer, so an older question’s answer still counts', async () => {
  const list = new UpToDate();
  const taken: string[] = [];
  const take = ({ ack }: { ack: string }) => void taken.push(ack);
  let arrive = (_: Answer<string>) => {};
  const done = list.ask(
    () =>
      new Promise<Answer<string>>((answer) => {
        arrive = answer;
      }),
    take,
  );
  // Question 2 fails, and a failure doesn't become the newest answer, so question 1 isn't
  // overtaken when its answer arrives.
  await list.ask(async (): Promise<Answer<string>> => ({ failure: { kind: 'unanswered' } }), take);
  arrive({ ack: 'list' });
  await done;
  expect(taken).toEqual(['list']);
});
