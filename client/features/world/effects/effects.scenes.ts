/*
 * Stages the looks of the world's titles: sheets of mibos that wear them, sheets of tile effects
 * at two rates, and a few scenes on a bare map. `sheet` lays a list out in a grid and leaves the
 * content of each cell to a callback, either `wearing` or the one that `standing` makes. The
 * titles come as a range of ids, the tile effects from `members`, whose variants are counted once
 * when the module loads.
 */
import { Node, stage } from '#engine';
import { answers } from '#engine/testing';
import { AchieveTitleType, AchieveTitleTypeList, type ActivityName, MaxFlagId } from '#schema/world';
import { scene } from '#testing';
import { caption, fill } from '#ui/kit';
import { colours } from '#ui/theme';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { bareMap, beside, giftOn, player, standing as standingOn } from '../map/testing';
import { bringTitles, model, titledModel, weatherClouds } from './testing';
import { members } from './tile/members';
import { StagedEffect } from './tile/staged-effect';
import { tileEffects } from './tile-effects';
import { WorldEffectNortheast } from './title/loaded-effects';
import { gardenFireworks, salonPaint } from './title-parts';

/** Shows things in rows on a lawn; `width` and `height` are those of one cell. */
const sheet = <T>(
  things: readonly T[],
  [columns, width, height]: readonly [number, number, number],
  show: (cell: Node, thing: T, index: number) => void,
) =>
  scene({ hall: false, after: 3.1 }, async () => {
    // The cells are filled synchronously further down, so this has to be finished first.
    await bringTitles();
    const lawn = stage.root.addChild(new Node({ x: stage.root.width / 2, y: stage.root.height / 2, zIndex: 1e4 }));
    fill(lawn, colours.mint, { width: 4000, height: 4000 });
    const rows = Math.ceil(things.length / columns);
    // The smaller ratio wins, so the whole grid fits both ways. Twenty things in 4 columns of 320
    // by 420 make 5 rows, a grid of 1280 by 2100 before scaling.
    lawn.scale = Math.min(stage.root.width / columns / width, stage.root.height / rows / height);
    things.forEach((thing, index) => {
      // Centres the columns on the lawn: 4 columns of 290 stand at -435, -145, 145 and 435.
      const x = ((index % columns) - (columns - 1) / 2) * width;
      // The first row has the highest y. The 0.1 shifts each row by a tenth of its height: with 5
      // rows of 420 the first stands at 798 and not at 840.
      const y = ((rows - 1) / 2 - Math.floor(index / columns) - 0.1) * height;
      show(lawn.addChild(new Node({ x, y })), thing, index);
    });
    await answers();
  });

function wearing(cell: Node, id: number): void {
  // Each id on a sheet needs a row in the titles' table. A missing one throws here and the scene
  // fails.
  const { titleName, type } = MiboWorldDataManager.instance.getTitleCfg(id)!;
  tileEffects(cell).play(type, 1);
  const { node, figure, flag } = titledModel(cell, id, { y: -40 });
  const cloudsNode = weatherClouds(node);
  // Handed over before `setId`, so that the nodes are in place when the flag takes on its title.
  Object.assign(flag, { salonNode: salonPaint(node), gardenNode: gardenFireworks(node), cloudsNode });
  flag.setId(id);
  if (id === MaxFlagId.Travel) flag.playCardAnim();
  if (id === MaxFlagId.Northeast) {
    figure.node.y = 35;
    flag.northeastNode!.get(WorldEffectNortheast)!.showWater();
  }
  caption(cell, `${id} ${titleName}`, { y: -125 });
}

/**
 * Both ends are included: 1 to 20 gives 20 cells, in 5 rows of 4.
 */
const titles = (from: number, to: number, height: number) =>
  sheet(
    Array.from({ length: to - from + 1 }, (_, index) => from + index),
    [4, 290, height],
    wearing,
  );

/** Every look of every tile's effect. */
const looks = members.flatMap(({ title, place }) => {
  // Built on a spare node just to read its number of variants. An effect that isn't staged, or
  // that names no variants, counts as one look. Variants are numbered from 1.
  const effect = place(new Node());
  const count = (effect instanceof StagedEffect && effect.script.variants) || 1;
  return Array.from({ length: count }, (_, index) => ({ type: AchieveTitleType[title], variant: index + 1 }));
});

const standing =
  (rate: number) =>
  (cell: Node, { type, variant }: (typeof looks)[number], index: number) => {
    const effects = tileEffects(cell);
    // `play` is told the type but not the variant, so the member has to hold the variant
    // beforehand.
    Object.assign(effects.members.get(type)!, { num: variant });
    effects.play(type, rate);
    // The offsets keep the models' numbers apart: the first cell of a big sheet gets 1, 60 and
    // 120.
    if (rate > 1) model(cell, index + 60, { x: 144, y: -40 });
    model(cell, index + 1, { y: -40 });
    if (rate > 1) model(cell, index + 120, { x: -72, y: -165 });
    caption(cell, AchieveTitleTypeList[type]!, { y: rate > 1 ? -232 : -145 });
  };

/**
 * `from` is an index into `looks`. A slice that runs past the end is just shorter, so the last
 * sheet may be partly filled.
 */
const small = (from: number) => sheet(looks.slice(from, from + 20), [4, 320, 420], standing(1));
const big = (from: number) => sheet(looks.slice(from, from + 12), [3, 490, 620], standing(2));

/** Shows the titles of the player, of two neighbours on one tile, and of another neighbour who has a gift. */
const onTheMap = (own: ActivityName, pair: ActivityName, single: ActivityName) =>
  scene({ after: 2.5 }, async () => {
    const { map } = await bareMap({ self: { title: MaxFlagId[own], skin: 12 } });
    const company = [
      player('a', { title: MaxFlagId[pair], skin: 33 }),
      player('b', { title: 9, curState: 2, skin: 64 }),
    ];
    const alone = [player('c', { title: MaxFlagId[single], skin: 41 })];
    map.onAllUserNearByNtfInfo(standingOn([beside(0, -1), company], [beside(0, 1), alone]));
    map.updateGiftData(giftOn(beside(0, 1)));
  });

/**
 * Ranges of titles have to meet without a gap, and the starts of small and big sheets step by 20
 * and 12, the sizes of their slices.
 */
export default {
  'map-1': onTheMap('Summer', 'CollectFortune', 'EarlyWinterTale'),
  'map-2': onTheMap('Northeast', 'Circus', 'Universe'),
  snowfall: scene({ after: 3 }, async () => void (await bareMap({ self: { title: MaxFlagId.Snow, curState: 2 } }))),
  'titles-1': titles(1, 20, 380),
  'titles-2': titles(21, 42, 380),
  'titles-3': titles(43, 63, 380),
  'small-1': small(0),
  'small-2': small(20),
  'big-1': big(0),
  'big-2': big(12),
  'big-3': big(24),
  'big-4': big(36),
};
