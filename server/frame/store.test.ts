import { appendFileSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { Store } from './store';

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'store-'));
});
afterEach(() => rmSync(folder, { recursive: true }));

test('keeps the latest of each record, and shrinks to that when it opens', () => {
  const first = new Store(folder);
  const coins = first.table<number>('coins');
  for (let count = 0; count <= 100; count++) coins.set('ann', count);
  coins.set('bob', 1);
  coins.delete('bob');
  first.close();
  const second = new Store(folder);
  expect([...second.table('coins').entries()]).toEqual([['ann', 100]]);
  expect(readFileSync(join(folder, 'store.jsonl'), 'utf8')).toBe('["coins","ann",100]\n');
  second.close();
});

test('a change cut off by a crash is left out and spoils nothing after it', () => {
  const first = new Store(folder);
  first.table('coins').set('ann', 1);
  first.close();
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

test('changing what was read changes nothing that is kept', () => {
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
