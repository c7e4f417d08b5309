/*
 * Tests the party by sending its events and letting time pass, then checks the geometry of the
 * rings without any nodes.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { Atlas, assets, events, Node, stage } from '#engine';
import { pass, tap } from '#engine/testing';
import { playing } from '#testing';
import { Costume } from '../../costume/costume.api';
import type { GameParty } from './game-party';
import { gameParty } from './game-party-views';
import { PartyPrefab } from './party-prefab';
import { inPetals, ringPlaces, ringScale } from './rings';

await playing({ hall: false });
await assets.hold('reward', Atlas);
const owned = use(Costume)!.getHaveSkinCount();

let party: GameParty;
beforeEach(() => {
  const { width, height } = stage.visible;
  party = gameParty(stage.root.addChild(new Node({ x: width / 2, y: height / 2 })));
});

const guests = (): PartyPrefab[] => party.crowd.getAllBelow(PartyPrefab);

test('the costumes that the player owns come, gather around the one that was won, and go when they are sent away', async () => {
  const skipped = vi.fn();
  events.on(EMITKEY.GAMEOVERPARTYSKIP, skipped);
  events.emit(EMITKEY.GAMEPARTYSHOW);
  // Sent twice on purpose: while there are guests, the second event must not add more.
  events.emit(EMITKEY.GAMEPARTYSHOW);
  expect(guests()).toHaveLength(owned);
  await pass(3);
  // The prize has to be known before GAMEOVEREMOVEALL, whose handler reads it once the guests have
  // gathered.
  events.emit(EMITKEY.GAMEOVERSUCCESS, 21, undefined, false);
  events.emit(EMITKEY.GAMEOVEREMOVEALL);
  await pass(12);
  expect(guests().filter(({ home }) => home.ring === 0)).toHaveLength(1);
  expect(party.skipBtn.node.active).toBe(true);
  // The button swings between two scales, so it is set to its plain size for the tap.
  party.skipBtn.node.scale = 1;
  tap(party.skipBtn.node);
  expect(skipped).toHaveBeenCalledTimes(1);
  // Skipping only hides the button and tells others. The guests and the one in the middle stay
  // until the party's node is hidden.
  expect(guests()).toHaveLength(owned + 1);
  party.node.active = false;
  expect([events.has(EMITKEY.GAMEOVEREMOVEALL), guests().length]).toEqual([false, 0]);
  party.node.active = true;
  expect(guests()).toHaveLength(0);
});

test('without a prize nobody comes from above', async () => {
  // Costume 0 counts as a prize only if the last argument is true, so here none is set.
  events.emit(EMITKEY.GAMEOVERSUCCESS, 0, undefined, false);
  events.emit(EMITKEY.GAMEOVEREMOVEALL);
  await pass(12);
  expect([guests().length, party.ufo.node.active, party.sign.active]).toEqual([owned, false, true]);
});

test('nothing is left of a party that was broken off', async () => {
  events.emit(EMITKEY.GAMEOVEREMOVEALL);
  await pass(1);
  // Comes before the skip button's five seconds are over, so the reset must cancel that timer as
  // well as the gathering.
  events.emit(EMITKEY.GAMEOVERRESTART);
  await pass(12);
  expect(guests()).toHaveLength(0);
  expect([party.skipBtn.node, party.ufo.node, party.sign].filter(({ active }) => active)).toEqual([]);
});

// 6 fills the first ring and 7 needs a second; 168 fills seven rings, as 6 * (1 + 2 + ... + 7) =
// 168.
test.each([0, 1, 6, 7, 20, 90, 168])('%i guests find room on the screen', (count) => {
  const places = ringPlaces(count);
  expect(places).toHaveLength(count);
  const distances = places.flatMap((one, index) =>
    places.slice(index + 1).map((other) => Math.hypot(one.x - other.x, one.y - other.y)),
  );
  // The extra 60 gives a result for 0 or 1 guests, who have no distances, and makes this fail only
  // if two stand closer.
  expect(Math.min(...distances, 60)).toBe(60);
  const reach = Math.max(0, ...places.map(({ x }) => Math.abs(x) + 40)) * ringScale(places);
  expect(reach).toBeLessThan(375);
});

test.each([1, 20, 300, 700])('a big circle of %i finds room on the screen, too', (count) => {
  const places = inPetals(ringPlaces(count));
  // For 700 there are 15 rings, so the scale is 365 / (70 * 15 + 45), a third, and the reach at
  // most about 363.
  expect(Math.max(...places.map(({ x }) => Math.abs(x) + 40)) * ringScale(places)).toBeLessThan(375);
});
