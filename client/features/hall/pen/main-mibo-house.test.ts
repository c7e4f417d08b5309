/*
 * Checks how the pen fills, changes and moves, with the costume feature's two answers replaced by
 * `worn` and `ids`. A test sets these variables, emits a costume event through `change`, and then
 * reads the mibos' costumes and positions from the pen's nodes. Time passes by calls of `run`, and
 * random numbers come from a seeded generator that starts anew before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { use } from '#core/feature';
import { Node } from '#engine';
import { run, stage } from '#engine/testing';
import { XorShift } from '#rules/xor-shift';
import { playing } from '#testing';
import { CollectSkin, Costume, EquipmentSkin } from '../../costume/costume.api';
import { MainMiboHouse } from './main-mibo-house';
import { MainMiboItem } from './main-mibo-item';
import { PenGrid } from './pen-grid';

await playing({ hall: false });
let worn: number;
let ids: number[] | undefined | Promise<number[]>;
vi.spyOn(use(Costume)!, 'getCurrentSkinId').mockImplementation(() => worn);
vi.spyOn(use(Costume)!, 'reqMiboHouseIds').mockImplementation(async () => ids);
beforeEach(() => {
  const random = new XorShift([1, 2, 3, 4]);
  vi.spyOn(Math, 'random').mockImplementation(() => random.random());
  worn = 1;
  // The worn costume 1 is in the list too, but the pen leaves it out for the others: that makes
  // four mibos, not five.
  ids = [1, 2, 3, 4];
});

/** A pen whose mibos are all dressed. */
async function open(width = 700, height = 400): Promise<Node> {
  const pen = stage.root.addChild(new Node({ width, height }));
  pen.add(MainMiboHouse);
  await vi.waitFor(() => expect(mibosOf(pen).length).toBe(4));
  await vi.waitFor(() => expect(mibosOf(pen).every(({ mibo }) => mibo.spine.data && mibo.spine.enabled)).toBe(true));
  return pen;
}

const mibosOf = (pen: Node) => pen.getAllBelow(MainMiboItem);
/** The mibos' costumes. The player's own mibo comes first. */
const costumesIn = (pen: Node) => mibosOf(pen).map(({ skinId }) => skinId);
/**
 * Emits the event and lets waiting promises settle, so that the answer to the pen's question has
 * arrived on return.
 */
const change = async (event: typeof CollectSkin) => {
  event.emit();
  await new Promise((resolve) => setImmediate(resolve));
};

test('a pen has as many places as fit, and a mibo without a free one stays', () => {
  const grid = new PenGrid({ width: 550, height: 420 });
  // Five columns and four rows: a sixth column would need 600 units. The first place is 50 - 275 =
  // -225 across and 50 - 210 = -160 up.
  expect([grid.free.length, grid.free[0]]).toEqual([20, { x: -225, y: -160 }]);
  const held = Array.from({ length: 20 }, () => grid.change(null)!);
  expect([new Set(held).size, grid.change(held[0]!), grid.change(null)]).toEqual([20, held[0], null]);
  grid.leave(held[7]!);
  // The only free place is taken, and the one given up for it is free afterwards.
  expect([grid.change(held[0]!), grid.free]).toEqual([held[7], [held[0]]]);
});

test('when the player takes over a mibo’s costume, that mibo wears the player’s old one', async () => {
  const pen = await open();
  const before = mibosOf(pen);
  expect(costumesIn(pen)).toEqual([1, 2, 3, 4]);
  worn = 3;
  await change(EquipmentSkin);
  // Of the company 2, 3, 4, only 3 is no longer wanted and only 1 is missing, so that mibo changes
  // from 3 to 1.
  expect([costumesIn(pen), mibosOf(pen)]).toEqual([[3, 2, 1, 4], before]);
});

test('a new favourite takes the place of a mibo that leaves, and without an answer everybody stays', async () => {
  const pen = await open();
  run(10);
  const place = ({ node }: MainMiboItem) => [node.x, node.y];
  const home = place(mibosOf(pen)[1]!);
  ids = [3, 5];
  await change(CollectSkin);
  // Mibos 2 and 4 are no longer listed. The first of them puts on 5, and the other one leaves.
  expect(costumesIn(pen)).toEqual([1, 5, 3]);
  expect(place(mibosOf(pen)[1]!)).toEqual(home);
  ids = undefined;
  await change(CollectSkin);
  expect(costumesIn(pen)).toEqual([1, 5, 3]);
});

test('an older answer that comes late changes nothing', async () => {
  const pen = await open();
  let arrives = (_: number[]): void => {};
  // The first question waits for this promise, even after `ids` is set to the newer list.
  ids = new Promise((resolve) => {
    arrives = resolve;
  });
  await change(CollectSkin);
  ids = [3, 5];
  await change(CollectSkin);
  arrives([2, 4]);
  // This event settles the pen again from the list it holds, so a late [2, 4] that had been taken
  // over would show.
  await change(EquipmentSkin);
  expect(costumesIn(pen)).toEqual([1, 5, 3]);
});

test('newcomers set out as soon as they are dressed; later no more than two run at a time', async () => {
  const pen = await open();
  const runners = (seconds: number) => {
    run(seconds);
    return mibosOf(pen).filter(({ mibo }) => mibo.playingName === 'Run2').length;
  };
  // The farthest place is 335 units from the middle. Newcomers start 60% of the way there, so at
  // 100 units a second the last 134 take less than 2 seconds.
  expect([runners(1 / 60), runners(2)]).toEqual([4, 0]);
  expect(Math.max(...Array.from({ length: 60 }, () => runners(0.5)))).toBe(2);
});

test('mibos run from place to place, never two to the same, and those that stand lower are in front', async () => {
  const pen = await open(300, 200);
  const visited = new Set<string>();
  for (let second = 0; second < 60; second++) {
    run(1);
    const places = mibosOf(pen).map(({ node: { x, y } }) => `${x},${y}`);
    expect(new Set(places).size).toBe(4);
    for (const place of places) visited.add(place);
  }
  // The pen has six places, so more than six positions means that mibos were also met on their
  // way.
  expect(visited.size).toBeGreaterThan(6);
  const nodes = mibosOf(pen).map(({ node }) => node);
  // Rounded to steps of 50 units, because the order is renewed only every fifth frame and may lag
  // a little behind the heights.
  const inFront = [...nodes].sort((one, other) => one.zIndex - other.zIndex).map(({ y }) => Math.round(y / 50));
  expect(inFront).toEqual([...inFront].sort((one, other) => other - one));
});
