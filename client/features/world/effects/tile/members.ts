/*
 * Lists the ground effects that a tile can show, each with its title, its node's name, its prefab
 * and a function that puts its component on a node. Sets that follow a script come from one
 * builder, and effects with a component of their own from another; the steam and the circus then
 * replace the prefab they were given. The list is made once, while `tileEffects` walks it for
 * every tile, so scripts and prefabs are shared and only nodes and components belong to a tile.
 */
import { Node, type PrefabSource, prefab } from '#engine';
import type { ActivityName } from '#schema/world';
import { colours } from '#ui/theme';
import { emitter, figurePrefab, TITLES_ATLAS } from '../effect-prefab';
import { steady } from '../title/looks';
import {
  NORTHEAST_EMITTERS,
  WorldEffectMusicBg,
  WorldEffectNortheastBg,
  WorldEffectSpringBg,
  WorldEffectTreasureBg,
} from './other-effects';
import { type Script, scripts } from './scripts';
import { StagedEffect, WorldEffectCircusBg, WorldEffectUniverseBg } from './staged-effect';
import type { TileEffect } from './tile-effect';

/** One of the effects that every tile carries. */
interface Member {
  /**
   * Also the key into `AchieveTitleType`, whose number finds the effect when a tile plays it.
   */
  title: ActivityName;
  /** The name of its node. */
  field: string;
  /**
   * The name under which `tileEffects` lists the prefab. For sets made by `set` it names the
   * skeleton as well.
   */
  prefabName: string;
  prefab: PrefabSource;
  /**
   * Runs once per tile and must add a new component each time, because an effect keeps its own
   * instance and state. The caller sets `prefabName` afterwards.
   */
  place(node: Node): TileEffect;
}

const { white, sun, coral, mint, lilac } = colours;

/**
 * For example, `dog-bg` gives `mibo-move/sets/dog-bg`.
 */
export const skeletonOf = (prefabName: string): string => `mibo-move/sets/${prefabName}`;

/** Both halves play the same skeleton. */
const set = (prefabName: string, halves: readonly string[]): PrefabSource =>
  figurePrefab(skeletonOf(prefabName), (cast) => {
    const node = new Node(prefabName);
    // `StagedEffect` finds the halves by these names, `bg` and `fg`.
    for (const half of halves) cast(node.addChild(new Node(half)));
    return node;
  });

/**
 * Has no skeleton, only two emitters. Their width and height are left out here, because the effect
 * sets them from the tile's rate at each opening.
 */
const hotPot = prefab(() => {
  const node = new Node('northeast-bg');
  // The order counts: the first name goes to the steam and the second to the stars, and the effect
  // looks both up by name.
  const [steam, stars] = NORTHEAST_EMITTERS;
  const rises = { life: [1.2, 1.8], direction: [80, 100], speed: [35, 60], endOpacity: 0 } as const;
  const twinkles = { life: [0.7, 1.2], speed: 8, startSize: [24, 38], endSize: 6, tints: [sun, white] } as const;
  node.addChild(emitter('steam', { name: steam }, { ...steady(12), ...rises, startSize: 30, endSize: 72 }));
  node.addChild(emitter('sparkle', { name: stars }, { ...steady(12), ...twinkles }));
  return node;
}, TITLES_ATLAS);

/** Where the confetti of each event of the circus comes from, and its direction. */
const cannons = {
  particle1_1: [-104, 20, 105],
  particle1_2: [104, 20, 75],
  particle2_1: [-190, 50, 100],
  particle2_2: [0, 290, 90],
  particle2_3: [190, 50, 80],
} as const;

const circus = figurePrefab(
  skeletonOf('circus-bg'),
  (cast) => {
    // The figure sits on the root and there is no `bg` child, so `StagedEffect` falls back to the
    // instance itself.
    const { node } = cast(new Node('circus-bg'));
    const burst = { count: 12, life: [0.8, 1.2], speed: [150, 300], gravity: 420, spin: [-300, 300] } as const;
    const look = { startSize: [16, 24], endSize: 14, endOpacity: 120, tints: [coral, sun, mint, lilac] } as const;
    for (const [name, [x, y, aim]] of Object.entries(cannons)) {
      // Spreads the confetti 25 to each side of the aim: 90 becomes 65 to 115.
      const direction = [aim - 25, aim + 25] as const;
      // The node bears the name of the animation event that fires it, and stays inactive until
      // `frameEventTrigger` finds it by that name. A cannon with another name would never fire.
      node.addChild(emitter('streamer', { name, x, y, active: false }, { ...burst, ...look, direction }));
    }
    return node;
  },
  TITLES_ATLAS,
);

/**
 * Builds an entry for an effect without a script. `Treasure` gets the node name
 * `worldEffectTreasureBg`, and its set has a back half only.
 */
function other(title: ActivityName, prefabName: string, Effect: new () => TileEffect): Member {
  const field = `worldEffect${title}Bg`;
  return { title, field, prefabName, prefab: set(prefabName, ['bg']), place: (node) => node.add(Effect) };
}

/**
 * The node name is passed in, because the names follow no single pattern that could be derived
 * from the title.
 */
function staged(
  title: ActivityName,
  name: keyof typeof scripts,
  field: string,
  prefabName: string,
  Effect = StagedEffect,
): Member {
  // Widened to `Script`, so that optional members can be read whichever entry was chosen.
  const script: Script = scripts[name];
  // The big form decides, since a set may have a front half only when big, as Dog does. A script
  // with a front in its small form alone would get no `fg`, and that front would never be played.
  const prefab = set(prefabName, script.big(1).front ? ['bg', 'fg'] : ['bg']);
  // `follow` picks the random look here, so each tile gets its own while the script stays shared.
  return { title, field, prefabName, prefab, place: (node) => node.add(Effect).follow(script) };
}

/** In the order of their titles. */
export const members: readonly Member[] = [
  { ...other('Northeast', 'northeast-bg', WorldEffectNortheastBg), prefab: hotPot },
  other('Treasure', 'treasure-bg', WorldEffectTreasureBg),
  other('Spring', 'spring-bg', WorldEffectSpringBg),
  other('Music', 'music-bg', WorldEffectMusicBg),
  staged('Confession', 'WorldEffectConfessionBg', 'worldEffectConfessionBg', 'confession-bg'),
  {
    ...staged('Circus', 'WorldEffectCircusBg', 'worldEffectCircusBg', 'circus-bg', WorldEffectCircusBg),
    prefab: circus,
  },
  staged('Universe', 'WorldEffectUniverseBg', 'worldEffectUniverseBg', 'universe-bg', WorldEffectUniverseBg),
  staged('Ghost', 'WorldEffectGhost', 'worldEffectGhost', 'ghost'),
  staged('SchoolSeason', 'WorldEffectSchoolSeason', 'worldEffectSchoolSeason', 'school-season'),
  staged('SweetDress', 'WorldEffectSweetDress', 'worldEffectSweetDress', 'sweet-dress-bg'),
  staged('Dog', 'WorldEffectDogBg', 'worldEffectDog', 'dog-bg'),
  staged('MagicTale', 'WorldEffectMagicBg', 'worldEffectMagic', 'magic-tale-bg'),
  staged('ChessBoard', 'WorldEffectChessBoardBg', 'WorldEffectChessBoard', 'chess-board-bg'),
  staged('ChildhoodMemory', 'WorldEffectChildhoodMemoryBg', 'WorldEffectChildHoodMemory', 'childhood-memory-bg'),
  staged('springBlossom', 'WorldEffectSpringBlossomBg', 'WorldEffectSpringBlossom', 'springblossom-bg'),
  staged('naturalBreath', 'WorldEffectNaturalBg', 'WorldEffectNatural', 'natural-bg'),
  staged('PetTravel', 'WorldEffectPetTravelBg', 'WorldEffectPetTravel', 'pet-travel-bg'),
  staged('MaskedBall', 'WorldEffectMaskedBallBg', 'WorldEffectMaskedBallBg', 'masked-ball-bg'),
  staged('Navigator', 'WorldEffectNavigatorBg', 'WorldEffectNavigator', 'navigator-bg'),
  staged('PlanetTravelGroup', 'WorldEffectPlanetTravelBg', 'WorldEffectPlanetTravel', 'planetTravel-bg'),
  staged('Summer', 'WorldEffectSummerBg', 'WorldEffectSummer', 'summer-bg'),
  staged('SummerGarden', 'WorldEffectSummerGardenBg', 'WorldEffectSummerGardenBg', 'summerGarden-bg'),
  staged('DreamGarden', 'WorldEffectDreamGardenBg', 'WorldEffectDreamGardenBg', 'dreamGarden-bg'),
  staged('FourSeasons', 'WorldEffectFourSeasonsBg', 'WorldEffectFourSeasonsBg', 'fourSeasons-bg'),
  staged('EarlyWinterTale', 'WorldEffectEarlyWinterBg', 'WorldEffectEarlyWinterBg', 'earlyWinter-bg'),
  staged('WinterDream', 'WorldEffectWinterDreamBg', 'WorldEffectWinterDreamBg', 'winterDream-bg'),
  staged('DreamFlower', 'WorldEffectDreamFlowerBg', 'WorldEffectDreamFlowerBg', 'dream-flower-bg'),
];
