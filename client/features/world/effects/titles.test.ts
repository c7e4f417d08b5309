/*
 * Puts titles on a mibo in a running world and checks which parts show, how they move and when
 * they load. Tests call the flag or a single effect, let time go by with `pass` or wait for
 * loading with `answers`, and then look at the nodes. The world's data manager is shared by all
 * tests, so those that depend on the player or the worn title set these first.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { AudioManager } from '#core/sound/audio-manager';
import { assets, type Component, Node, Particles, Sound, stage, tween } from '#engine';
import { answers, pass } from '#engine/testing';
import { UserActiveData } from '#messages/world';
import { MaxFlagId } from '#schema/world';
import { playing } from '#testing';
import { Spine } from '#ui/mascot/spine';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { WorldPartyMusic, WorldPartyPlayEvent, WorldWinterMusic, WorldWinterPlayEvent } from './melodies';
import { bringTitles, circusAct, titledModel, weatherClouds } from './testing';
import { WorldEffectNortheast } from './title/loaded-effects';
import { WorldEffectQixi } from './title/world-effect-qixi';
import { snowfall } from './title-parts';

await playing({ hall: false });
beforeEach(bringTitles);

const world = MiboWorldDataManager.instance;
const PARTS =
  'small-flag big-flag halo wings clouds rainbow school car ootd Flower qixi party food snow northeast treasure music confession circus';

/**
 * `shows` goes down through active nodes only and stops at the first name from `PARTS`. Names come
 * out sorted, so expected strings must be in alphabetical order.
 */
function mibo() {
  const { node, figure, flag } = titledModel(stage.root, 1);
  flag.circusNode = circusAct(flag.node);
  flag.cloudsNode = weatherClouds(flag.node);
  const parts = (below: Node): string[] =>
    below.children
      .filter(({ active }) => active)
      .flatMap((part) => (PARTS.split(' ').includes(part.name) ? [part.name] : parts(part)));
  return { node, figure, flag, shows: () => parts(node).sort().join(' ') };
}

const flying = ({ node }: Component) => node.getAllBelow(Particles).reduce((sum, each) => sum + each.flying, 0);

test('each title shows its own parts, and none of the title before', async () => {
  const { flag, shows } = mibo();
  // Entry n − 1 belongs to id n: 20 small flags, eleven entries for 21 to 31, eleven for 32 to 42,
  // and 21 for the rest up to 63. The car, for example, is id 25.
  const expected = [
    ...Array<string>(20).fill('small-flag'),
    ...['big-flag', 'halo wings', 'clouds rainbow', 'school', 'car', 'rainbow', '', 'ootd', 'Flower', '', 'qixi'],
    ...['party', 'food', 'snow', '', '', 'northeast', 'treasure', '', 'music', 'confession', 'circus'],
    ...Array<string>(21).fill(''),
  ];
  const shown = [];
  // One flag goes through all ids, so a part that the next title fails to hide would turn up in
  // its entry. An emoji counts at once, as it is active while still transparent.
  for (let id = 1; id <= 63; id++) {
    flag.setId(id);
    await pass(0.1);
    shown.push(shows());
  }
  expect(shown).toEqual(expected);
  // No id and an unknown id must end alike. Treasure comes first because its part can lie outside
  // the flag's node and would not vanish with it.
  for (const none of [undefined, 999]) {
    flag.setId(MaxFlagId.Treasure);
    flag.setId(none);
    expect([flag.node.active, shows()]).toEqual([false, '']);
  }
});

test("the player's couplet stays, those of others change", () => {
  const { flag } = mibo();
  world.setUserInfo(new UserActiveData({ uid: 'me' }));
  const couplet = (uid: string) => {
    flag.setId(MaxFlagId.CollectFortune, uid);
    return flag.bigLabel1.text;
  };
  const couplets = (uid: string) => new Set(Array.from({ length: 40 }, () => couplet(uid))).size;
  expect(couplets('me')).toBe(1);
  // `flagRandom` draws anew for each call, so this rests on 40 draws not all being equal.
  expect(couplets('you')).toBeGreaterThan(1);
});

test('words read from the left, whichever way the mibo looks', async () => {
  const { figure, flag } = mibo();
  flag.setId(1);
  // Only the sign may reach the words: if 0.62 did too, the distance below would be 6.2 instead of
  // 10.
  for (const scale of [-0.62, 0.62]) {
    figure.node.scaleX = scale;
    flag.setTextScale(scale);
    await pass(0.1);
    expect(flag.txt.node.toWorld({ x: 10, y: 0 }).x - flag.txt.node.worldPosition.x).toBeCloseTo(10);
  }
});

test('an emoji fades in after a second and out for a walk; the next rainbow is whole, and stays', async () => {
  const { flag } = mibo();
  const bubble = flag.rainbowNode!;
  flag.setId(MaxFlagId.Character);
  await pass(0.9);
  expect(bubble.opacity).toBe(0);
  // 1.5 seconds in all, just past the delay of 1 and the fade of 0.4.
  await pass(0.6);
  expect([bubble.opacity, bubble.get(Spine)!.playingName]).toEqual([255, expect.stringMatching(/^3Emoji[1-8]$/)]);
  flag.hideCharacterAnim();
  await pass(0.3);
  expect(bubble.scaleX).toBe(0);
  flag.setId(MaxFlagId.Weather);
  // Must do nothing now: `showRainbow` has cleared `showsEmoji`, and only an emoji fades.
  flag.hideCharacterAnim();
  await pass(2);
  expect([bubble.opacity, bubble.scaleX, bubble.get(Spine)!.playingName]).toEqual([255, 1, '1Jewelry1_2']);
});

// With a stay of 0.2 seconds, a walk of 1 leaves 0.8 for the way back. A walk of 0.1 is not longer
// than 0.4, so the pair jumps back in no time.
test.each([1, 0.1])('heart and bird stay behind, and have caught up after a walk of %f s', async (moveTime) => {
  const { node, flag } = mibo();
  flag.setId(MaxFlagId.Qixi);
  await pass(0.1);
  const pair = flag.qixiNode!;
  tween(node).to(moveTime, { x: 400 }).start();
  flag.run(MaxFlagId.Qixi, { moveTime, dir: 1 });
  // Still within the 0.2 seconds of staying, though the shorter walk is already over.
  await pass(0.15);
  expect(pair.worldPosition.x).toBeCloseTo(0);
  await pass(moveTime);
  expect([pair.x, pair.get(WorldEffectQixi)!.birdSpine!.node.scaleX]).toEqual([0, -1]);
});

test('the light of a confession is off during a walk, and on again afterwards', async () => {
  const { flag } = mibo();
  flag.setId(MaxFlagId.Confession);
  await pass(1);
  const light = flag.confessionNode!.getParNode()!.children[0]!;
  flag.run(MaxFlagId.Confession);
  expect([light.active, flying(flag.confessionNode!) > 0]).toEqual([false, true]);
  // The instance is kept, so `play` calls `show` directly and the light is on without a frame
  // passing.
  flag.setId(MaxFlagId.Confession);
  expect(light.active).toBe(true);
});

test('petals that are stopped before their first frame never fall', async () => {
  const petals = mibo().flag.flowerNode!;
  // No title is set here, so the test itself switches on the flag and the petals.
  petals.node.parent!.set({ active: true });
  petals.node.active = true;
  petals.play();
  petals.stop();
  await pass(1);
  expect(flying(petals)).toBe(0);
  petals.play();
  await pass(1);
  expect([petals.node.children.length, flying(petals) > 0]).toEqual([1, true]);
});

test('a bath is drawn once, and not at all if the mibo leaves it while it loads', async () => {
  const bath = mibo().flag.northeastNode!.get(WorldEffectNortheast)!;
  bath.showWater();
  // Releases the handler before the prefab has come, so its callback must not add a bath
  // afterwards.
  bath.hideWater();
  await answers();
  expect(bath.node.children).toEqual([]);
  bath.showWater();
  bath.showWater();
  await answers();
  expect(bath.node.children).toEqual([bath.waterNode]);
});

test('an effect is made once however often it is played, and anew after a stop', async () => {
  const snow = snowfall(stage.root);
  snow.play();
  snow.play();
  await pass(1);
  const first = snow.getParNode()!;
  expect([snow.node.children.length, flying(snow) > 0]).toEqual([1, true]);
  snow.stop();
  // Unlike the petals, which are kept, snow is destroyed by `stop` and has to be loaded again.
  snow.play();
  await answers();
  expect([first.isValid, snow.node.children.length]).toEqual([false, 1]);
});

test.each([
  [WorldPartyMusic, WorldPartyPlayEvent, MaxFlagId.Party, 'party', 25],
  [WorldWinterMusic, WorldWinterPlayEvent, MaxFlagId.Winter, 'winter', 56],
])(
  'walkers with the title that the player wears play its tune, round and round: %#',
  async (Music, step, title, folder, length) => {
    const { node, noteList } = stage.root.addChild(new Node()).add<WorldPartyMusic | WorldWinterMusic>(Music);
    const playSound = vi.spyOn(AudioManager, 'playSound');
    // Neither of the next two steps may sound: first only the walker wears the title, then only
    // the player.
    world.setCurrentTitleId(1);
    step.emit(title);
    world.setCurrentTitleId(title);
    step.emit(1);
    // Takes `length` + 1 steps, 26 for the party, so that the last one plays the first note again.
    for (let count = 0; count <= length; count++) step.emit(title);
    node.destroy();
    step.emit(title);
    const paths = playSound.mock.calls.map(([path]) => path);
    playSound.mockRestore();
    expect(paths).toEqual([...noteList, noteList[0]].map((note) => `audio/sound/${folder}/${note}`));
    // Fails if a note names a sound that cannot be loaded.
    await Promise.all(paths.map((path) => assets.load(path, Sound)));
  },
);
