/*
 * Runs Store against a real file in a new folder for each test, or in memory alone where no folder
 * is given. Opening another Store on the same folder plays a restart: it reads the records back,
 * rewrites the file in short form and takes over the right to write. Further tests look at what a
 * failed transaction undoes, and at when the acts given to afterWrite run.
 */
import { appendFileSync, mkdtempSync, readFileSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { Store } from './store';

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'store-'));
});
afterEach(() => rmSync(folder, { recursive: true }));

test('the file keeps the latest state of each record, and shrinks to that when it is opened', () => {
  const first = new Store(folder);
  const coins = first.table<number>('coins');
  // Each set is a transaction of its own, so 103 changes are made before reopening brings the file
  // down to one line.
  for (let count = 0; count <= 100; count++) coins.set('ann', count);
  coins.set('bob', 1);
  coins.delete('bob');
  first.close();
  const second = new Store(folder);
  expect([...second.table('coins').entries()]).toEqual([['ann', 100]]);
  expect(readFileSync(join(folder, 'store.jsonl'), 'utf8')).toBe('[["coins","ann",100]]\n');
  second.close();
});

test('a long run leaves a short file, which is still whole', () => {
  const store = new Store(folder);
  const notes = store.table<string>('notes');
  const file = join(folder, 'store.jsonl');
  let longest = 0;
  // 500 days at more than 10,000 characters make over 5 MB in all, so a file that stays below the
  // limit must have been rewritten on the way.
  for (let day = 0; day < 500; day++) {
    store.transaction(() => {
      notes.set('ann', `${day} ${'.'.repeat(10_000)}`);
      notes.set('bob', `${day}`);
    });
    longest = Math.max(longest, statSync(file).size);
  }
  store.close();
  expect(longest).toBeLessThan(2_100_000);
  expect(new Store(folder).table('notes').get('bob')).toBe('499');
});

test('a change that a crash cut off is left out, and later ones are kept', () => {
  const first = new Store(folder);
  first.table('coins').set('ann', 1);
  first.close();
  // Has neither a closing bracket nor a line end. Opening the store rewrites the file without it,
  // so bob's line isn't glued to the broken one.
  appendFileSync(join(folder, 'store.jsonl'), '["coins","ann",2');
  const second = new Store(folder);
  second.table('coins').set('bob', 3);
  second.close();
  const third = new Store(folder);
  expect([...third.table('coins').entries()]).toEqual([
    ['ann', 1],
    ['bob', 3],
  ]);
  third.close();
});

test('changing a record that was read changes nothing in the store', () => {
  const table = new Store().table<{ list: number[] }>('lists');
  table.set('ann', { list: [1] });
  table.get('ann')!.list.push(2);
  expect(table.get('ann')).toEqual({ list: [1] });
});

test('a store that another server opened refuses to write', () => {
  const first = new Store(folder);
  first.table('coins').set('ann', 1);
  const second = new Store(folder);
  expect(() => first.table('coins').set('ann', 2)).toThrow('Another server');
  second.table('coins').set('ann', 3);
  expect(second.table('coins').get('ann')).toBe(3);
  first.close();
  second.close();
});

test('reads older files, which hold one bare change in a line', () => {
  appendFileSync(join(folder, 'store.jsonl'), '["coins","ann",1]\n["coins","bob",2]\n["coins","ann"]\n');
  const store = new Store(folder);
  expect([...store.table('coins').entries()]).toEqual([['bob', 2]]);
  store.close();
});

test('a part of a transaction can fail alone, and is undone when the whole fails', () => {
  const store = new Store();
  const [coins, seats] = [store.table<number>('coins'), store.memory<number>()];
  const pushed: string[] = [];
  const part = (name: string, fails: boolean) =>
    store.transaction(() => {
      coins.set(name, 1);
      seats.set(name, 1);
      store.afterWrite(() => pushed.push(name));
      if (fails) throw new Error(name);
    });
  store.transaction(() => {
    part('ann', false);
    expect(() => part('bob', true)).toThrow('bob');
    expect(pushed).toEqual([]);
  });
  // The part for cy goes well, but the error of di isn't caught in here, so the whole is undone:
  // cy goes, ann returns, and neither new name is pushed.
  const failing = () => {
    part('cy', false);
    coins.delete('ann');
    part('di', true);
  };
  expect(() => store.transaction(failing)).toThrow('di');
  expect([[...coins.entries()], [...seats.entries()], pushed]).toEqual([[['ann', 1]], [['ann', 1]], ['ann']]);
});

test('a transaction that is async, or that can’t be written to the file, keeps nothing and pushes nothing', () => {
  const store = new Store(folder);
  const pushed: string[] = [];
  const work = () => {
    store.table('coins').set('ann', 1);
    store.afterWrite(() => pushed.push('ann'));
  };
  // The async function has run to its end when it returns its promise, so its write is already
  // made and must be undone.
  expect(() => store.transaction(async () => work())).toThrow('cannot wait');
  // The takeover holds even after the new store is closed, so the next append fails and the change
  // in memory is undone with it.
  new Store(folder).close();
  expect(() => store.transaction(work)).toThrow('Another server');
  expect([store.table('coins').size, pushed]).toEqual([0, []]);
  store.close();
});

test('acts after a write keep their order, and one that fails stops neither the others nor the answer', () => {
  const heard: string[] = [];
  const store = new Store(undefined, () => heard.push('logged'));
  const answer = store.transaction(() => {
    // The inner transaction ends while the list of acts is being worked through, so 'later write'
    // joins the end of that list, after 'first write'.
    store.afterWrite(() => store.transaction(() => store.afterWrite(() => heard.push('later write'))));
    store.afterWrite(() => {
      throw new Error('The socket has gone.');
    });
    store.afterWrite(() => heard.push('first write'));
    return 'done';
  });
  expect([answer, heard]).toEqual(['done', ['logged', 'first write', 'later write']]);
});
