/*
 * Plays the ground effects of a tile through opening, idling, resizing and closing, and checks
 * what shows and what is left behind. A helper builds a small map with one tile and hands back
 * ways to play an effect, to let time pass, and to read the running animations, the skin and the
 * leftovers. One group of tests runs for each listed title, and the rest pin down the rules of
 * single effects. Planets are counted in one shared manager, so tiles of different tests influence
 * each other's planet.
 */
import { describe, expect, test, vi } from 'vitest';
import { assets, Node, Particles, Prefab, Skeleton, SkeletonData, stage } from '#engine';
import { answers, pass } from '#engine/testing';
import { AchieveTitleType, type ActivityName } from '#schema/world';
import { playing } from '#testing';
import { Spine } from '#ui/mascot/spine';
import { pathOfEffect } from './effect-prefab';
import { members, skeletonOf } from './tile/members';
import { StagedEffect } from './tile/staged-effect';
import { tileEffects } from './tile-effects';

await playing({ hall: false });

/** A tile on a map of its own, with the effect of one title. */
function tile(title: ActivityName) {
  // A lifted front half climbs to the parent called `miboContent` and looks there for `topLayer`,
  // so both names matter. The uneven offsets make a missing conversion visible: the tile at 200,
  // 300 on the map is at 190, 300 within the layer.
  const map = stage.root.addChild(new Node({ name: 'miboContent', x: 40, y: 30 }));
  const ring = map.addChild(new Node({ x: 200, y: 300 }));
  const top = map.addChild(new Node({ name: 'topLayer', x: 10 }));
  const effects = tileEffects(ring);
  const member = effects.members.get(AchieveTitleType[title])!;
  // Lifted halves leave the member's subtree, so the top layer is searched too.
  const figures = () => [...member.node.getAllBelow(Spine), ...top.getAllBelow(Spine)];
  // The assets count as leftovers too: a dropped effect must give up its prefab and its skeleton,
  // not just its nodes.
  const held = () => [
    assets.find(pathOfEffect(member.prefabName), Prefab),
    assets.find(skeletonOf(member.prefabName), SkeletonData),
  ];
  return {
    map,
    ring,
    top,
    member,
    effects,
    /** Stops the last effect and plays this one, as the tile's ground does. */
    async show(rate: number, seconds = 1.2) {
      // The stop begins a closing that the play cuts short at once, so most effects reopen in the
      // instance they already have.
      effects.stop();
      member.play(rate);
      await pass(seconds);
    },
    plays: () => figures().flatMap(({ node, playingName }) => (node.active ? [playingName] : [])),
    skin: () => member.node.getBelow(Skeleton)!.skin,
    leftovers: () => [...member.node.children, ...top.children, ...held()].filter((each) => each?.isValid).length,
  };
}

/**
 * Their `close` only plays an animation and never drops the instance, unlike the other effects.
 */
const STAYING: readonly ActivityName[] = ['Treasure', 'Spring', 'Music'];

describe.each(members.map(({ title }) => title))('%s', (title) => {
  test('opens in each of its looks, changes its size and closes', async () => {
    const { member, effects, show, plays, leftovers } = tile(title);
    const looks = (member instanceof StagedEffect && member.script.variants) || 1;
    for (let num = 1; num <= looks; num++) {
      // Overrides the random look that `follow` picked, so that each look gets its turn.
      Object.assign(member, { num });
      await show(1);
      const [instance, small] = [member.getParNode(), plays()];
      expect(instance).not.toBeNull();
      await show(2);
      expect(member.getParNode() === instance).toBe(title !== 'Northeast');
      // Steam has no figure whose animation could be read, and the record plays the same
      // animations in both sizes.
      if (title !== 'Northeast' && title !== 'Music') expect(plays()).not.toEqual(small);
      for (const rate of [2, 1]) {
        await show(rate);
        effects.stop();
        await pass(0.6);
        expect(leftovers() > 0).toBe(STAYING.includes(title));
      }
    }
  });

  // The ways run in this order on one tile, so each also proves that the effect can be played
  // again after the one before.
  test('leaves nothing when it is stopped before it is seen, pooled or destroyed', async () => {
    const { map, ring, member, effects, show, leftovers } = tile(title);
    const ways = {
      async loading() {
        member.play(1);
        effects.stop();
      },
      async arrived() {
        member.play(1);
        await answers();
        effects.stop();
      },
      async pooled() {
        await show(2);
        ring.removeFromParent();
      },
      async destroyed() {
        // The way before took the tile off the map, so it has to return before it can play.
        map.addChild(ring);
        await show(1);
        expect(member.getParNode()).not.toBeNull();
        ring.destroy();
      },
    };
    for (const [name, way] of Object.entries(ways)) {
      await way();
      await answers();
      expect(leftovers(), name).toBe(0);
    }
  });
});

test('a front half lies above the mibos where its tile is, and outside a map stays with the tile', async () => {
  const { map, ring, top, member, effects, show } = tile('EarlyWinterTale');
  await show(1);
  expect(top.find('fg')!.worldPosition).toEqual(ring.worldPosition);
  // A half is lifted only when its instance arrives. Without this drop the old instance would be
  // shown again, with its front half still in the layer.
  effects.drop();
  map.name = 'dialog';
  await show(1);
  expect([top.children.length, member.getParNode()!.children.length]).toEqual([0, 2]);
});

test.each([
  ['Ghost', ['5idle_S'], ['5idle_S']],
  ['Dog', ['idle_01'], ['entry_02down', 'entry_02up']],
  ['springBlossom', ['idle_01up', 'idle_01down'], ['entry_02down', 'entry_02up']],
  ['Treasure', ['Cloud0_1'], ['Cloud0_2']],
] as const)('what %s does when it is played big while it is open small', async (title, small, then) => {
  const { member, show, plays } = tile(title);
  await show(1);
  expect(plays()).toEqual(small);
  // Called without the stop that `show` makes, since a guarded set such as Ghost ignores a second
  // opening only while it is open.
  member.play(1.5);
  expect(plays()).toEqual(then);
  await pass(2);
  if (title === 'Treasure') expect(plays()).toEqual(['Cloud1_1']);
});

test('the record and the steam grow with the tile', async () => {
  const [music, steam] = [tile('Music'), tile('Northeast')];
  const sizes = [];
  for (const rate of [1, 1.5, 2]) {
    await music.show(rate, 0.1);
    await steam.show(rate, 0.1);
    // The width is twice the reach: 200 gives 100 for a single mibo, 400 gives 200 for both larger
    // sizes.
    sizes.push([music.member.getParNode()!.scaleX, steam.member.getParNode()!.find('Star')!.width / 2]);
  }
  expect(sizes).toEqual([
    [1, 100],
    [1.6, 200],
    [2, 200],
  ]);
});

test('each new small tile in space takes the next planet; a change of size takes none', async () => {
  const skins = [];
  for (let count = 0; count < 5; count++) {
    const { show, skin } = tile('Universe');
    await show(1, 0.1);
    skins.push(skin());
    // The fifth tile is back at the first planet, so it alone goes on to test the change of size.
    if (count < 4) continue;
    await show(2, 0.1);
    expect(skin()).toBe('p5');
    await show(1, 0.1);
    expect(skin()).toBe(skins[0]);
  }
  // Sorted, because earlier tests may have moved the shared count, and the round can start at any
  // planet.
  expect(skins.slice(0, 4).sort()).toEqual(['p1', 'p2', 'p3', 'p4']);
});

test('spring picks one of seven beds in each size', async () => {
  const { show, skin } = tile('Spring');
  const random = vi.spyOn(Math, 'random');
  const skins = [];
  for (const rate of [1, 2]) {
    for (const draw of [0, 0.999]) {
      // The two ends of the range: 0 gives the first bed of a size and 0.999 the last, 1 and 7
      // when small, 9 and 15 when big.
      random.mockReturnValue(draw);
      await show(rate, 0.1);
      skins.push(skin());
    }
  }
  random.mockRestore();
  expect(skins).toEqual(['Anthemy1', 'Anthemy7', 'Anthemy9', 'Anthemy15']);
});

test('the circus fires the cannons that its show names', async () => {
  const { member, show } = tile('Circus');
  await show(2, 1);
  // All cannons are in the instance from the start, but those without an event in the big show
  // stay inactive and have nothing in the air.
  const firing = member.getParNode()!.children.filter((cannon) => cannon.get(Particles)!.flying > 0);
  expect(firing.map(({ name }) => name)).toEqual(['particle2_1', 'particle2_2', 'particle2_3']);
});
