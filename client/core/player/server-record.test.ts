/*
 * Runs `ServerRecord` against a small server in memory, whose state is `stored`. A change shows in
 * `record.values` at once and reaches `stored` through the keeper, while `requests` logs the calls
 * in order, so the tests can also tell which requests were spared. Every test starts with an empty
 * server, a new record and the player `me`.
 */
import { beforeEach, expect, test } from 'vitest';
import { getUserData } from '../save/save';
import { type Keeper, ServerRecord } from './server-record';

/** The record that the player's devices share. */
interface Stored {
  flags: number;
  name: string;
}
let stored: Stored;
let isReachable: boolean;
let requests: string[];
let record: ServerRecord<Stored>;

/**
 * The keeper fails in two ways that the record must tell apart: offline, `read` gives null and
 * `write` throws; a refused value makes `write` answer false. `read` hands out a copy, so a reply
 * keeps the state of its own moment.
 */
const keeper: Keeper<Stored> = {
  read: async () => {
    requests.push('read');
    return isReachable ? { ...stored } : null;
  },
  write: async (key, value) => {
    requests.push(`${key} ${value}`);
    await null;
    if (!isReachable) throw new Error('offline');
    if (value === 'rude') return false;
    stored[key] = value;
    return true;
  },
  later: () => void requests.push('later'),
};
/**
 * The new flags depend on the old ones, so such a change needs the server's value first, unlike
 * `set`.
 */
const add = (flag: number) => record.change('flags', (flags) => flags | flag);

beforeEach(() => {
  Object.assign(getUserData(), { userID: 'me' });
  stored = { flags: 0, name: '' };
  isReachable = true;
  requests = [];
  record = new ServerRecord({ flags: 0, name: '' });
  record.keeper = keeper;
});

// Locally 1 and 2 make 3 at once. One read then brings 8, and a single write sends 11 for both
// changes.
test('two changes at once both arrive, on top of what another device did', async () => {
  stored.flags = 8;
  const answers = [add(1), add(2)];
  expect(record.values.flags).toBe(3);
  expect(await Promise.all(answers)).toEqual([true, true]);
  expect([stored.flags, record.values.flags]).toEqual([11, 11]);
  expect(requests).toEqual(['read', 'flags 11']);
});

// Sending 1 without knowing the 8 would erase it, so `add` tries to read again and then puts the
// change off. The next successful read merges both into 9.
test("a value that could not be read isn't overwritten", async () => {
  stored.flags = 8;
  isReachable = false;
  expect(await record.read()).toBe(false);
  expect(await add(1)).toBe(false);
  expect(requests).toEqual(['read', 'read', 'later']);
  expect([stored.flags, record.values.flags]).toEqual([8, 1]);

  isReachable = true;
  await record.read();
  expect(record.values.flags).toBe(9);
  await add(2);
  expect(stored.flags).toBe(11);
});

// The flags are read again before sending, which turns 8 into 11. The second `sendRest` finds
// nothing left and makes no request.
test('lost changes are sent once the server is back, on top of what another device did meanwhile', async () => {
  await record.read();
  isReachable = false;
  await Promise.all([add(1), add(2), record.set('name', 'Mo')]);
  expect(await record.sendRest()).toBe(false);
  stored.flags = 8;
  isReachable = true;
  requests = [];
  expect([await record.sendRest(), await record.sendRest()]).toEqual([true, true]);
  expect(stored).toEqual({ flags: 11, name: 'Mo' });
  expect(requests).toEqual(['read', 'flags 11', 'name Mo']);
});

// The reply to the first reading still holds 0, but the flag 4 was added after it was requested
// and must survive.
test('a reply that was sent before a change does not undo it', async () => {
  await record.read();
  const reading = record.read();
  const changing = add(4);
  await reading;
  expect(record.values.flags).toBe(4);
  await Promise.all([changing, record.read()]);
  expect([stored.flags, record.values.flags]).toEqual([4, 4]);
});

test('a whole value needs no reading first', async () => {
  expect(await record.set('name', 'Mo')).toBe(true);
  expect(requests).toEqual(['name Mo']);
});

// A refused value is given up, not kept for another try like one lost offline. Otherwise it would
// go on covering the later `Momo`.
test('a value that the server refuses is put back, and does not hide what it says later', async () => {
  await record.set('name', 'Mo');
  const refused = record.set('name', 'rude');
  expect(record.values.name).toBe('rude');
  expect([await refused, record.values.name]).toEqual([false, 'Mo']);
  stored.name = 'Momo';
  await record.read();
  expect(record.values.name).toBe('Momo');
});

// The flag 2 is still unsent when the player changes. It must not reach the new player, whose
// flags become 4 and not 6.
test('another player begins with a fresh record', async () => {
  await add(1);
  isReachable = false;
  await add(2);
  Object.assign(getUserData(), { userID: 'you' });
  stored = { flags: 0, name: 'You' };
  isReachable = true;
  await add(4);
  expect(stored).toEqual({ flags: 4, name: 'You' });
});

// The player changes before the promises get to continue, so both changes are dropped, on the
// server and in the local values.
test('waiting changes are not sent for the next player', async () => {
  const changes = [record.set('name', 'Mo'), add(1)];
  Object.assign(getUserData(), { userID: 'you' });
  await Promise.all(changes);
  expect([stored, record.values]).toEqual([
    { flags: 0, name: '' },
    { flags: 0, name: '' },
  ]);
});
