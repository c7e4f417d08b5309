/*
 * Tests who hears an event when listeners come, go, repeat, lose their owner or throw. Most
 * listeners write a word into one shared list, so a test can compare both who heard and in what
 * order. The list is emptied after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { Emitter } from './emitter';
import { onError } from './report';

const heard: string[] = [];
/**
 * Each call makes a new function, so two listeners with the same word still count as different
 * ones.
 */
const hear = (what: string) => () => heard.push(what);
afterEach(() => void heard.splice(0));

test('a listener that is added while an event is sent waits for the next; a removed one hears nothing more', () => {
  const emitter = new Emitter<{ ring: [] }>();
  const second = hear('second');
  emitter.on('ring', () => {
    heard.push('first');
    emitter.off('ring', second);
    emitter.on('ring', late);
  });
  // The first listener may name this before its declaration, because it runs only once `emit` is
  // called below.
  const late = hear('late');
  emitter.on('ring', second);
  emitter.once('ring', hear('once'));
  emitter.on('ring', hear('last'));
  emitter.emit('ring');
  emitter.emit('ring');
  // In the second round the first listener adds `late` again, which changes nothing, as the same
  // function without an owner is already there.
  expect(heard).toEqual(['first', 'once', 'last', 'first', 'last', 'late']);
});

test('a listener is known by its function and its owner, and forgotten with the owner', () => {
  const emitter = new Emitter<{ ring: [] }>();
  const owner = { isValid: true };
  const call = hear('call');
  emitter.on('ring', call, owner);
  emitter.on('ring', call, owner);
  emitter.on('ring', call);
  emitter.emit('ring');
  // The repeated pair of function and owner counts once, and the same function without an owner
  // counts separately: two calls.
  expect(heard).toEqual(['call', 'call']);
  emitter.off('ring', call);
  expect(emitter.has('ring')).toBe(true);
  owner.isValid = false;
  expect(emitter.has('ring')).toBe(false);
  emitter.emit('ring');
  expect(heard).toHaveLength(2);
});

test('an event that gets no more listeners doesn’t keep those whose owner is gone', () => {
  const emitter = new Emitter<{ rare: []; common: [] }>();
  let looks = 0;
  const owner = {
    get isValid(): boolean {
      looks++;
      return false;
    },
  };
  emitter.on('rare', hear('never'), owner);
  for (let views = 0; views < 50; views++) emitter.on('common', hear('common'));
  // Adding listeners may look at the owner, so the count starts afresh here. The 50th addition has
  // already swept all events, so `emit` finds no list for `rare` and never asks the owner.
  looks = 0;
  emitter.emit('rare');
  expect(looks).toBe(0);
});

test('an error in one listener is reported and keeps nobody else from hearing', () => {
  onError((error) => heard.push((error as Error).message));
  const emitter = new Emitter<{ ring: [] }>();
  emitter.on('ring', () => {
    throw new Error('no good');
  });
  emitter.on('ring', hear('second'));
  emitter.emit('ring');
  expect(heard).toEqual(['no good', 'second']);
});

test('a method that listens has its owner as `this`', () => {
  const events = new Emitter<{ ring: [] }>();
  const owner = {
    isValid: true,
    heard: 0,
    hear(): void {
      this.heard++;
    },
  };
  events.on('ring', owner.hear, owner);
  events.emit('ring');
  expect(owner.heard).toBe(1);
});
