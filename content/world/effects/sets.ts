/*
 * Turns stage sets into skeletons by saying which animation names show which pieces. `piecesOf`
 * picks the pieces for a size and, if asked, for one half; `showing` ties them to a string of
 * names, split at its spaces into opening, idle and closing; `skeleton` gathers the showings under
 * a path. The helpers differ mainly in the names they spell, which are irregular from set to set
 * and have to stay exactly as the effects ask for them.
 */
import type { Skeleton } from '../../build/skeleton';
import { piecesOf, type Size, type StageSet, showing } from './layout';
import { circus, confession, dreamGarden, maskedBall, record, sweetDress, treasure } from './sets/festivals';
import { navigator, petTravel, planetTravel, UNIVERSE_SKINS, universe } from './sets/journeys';
import { dreamFlower, natural } from './sets/nature';
import {
  earlyWinter,
  fourSeasons,
  SPRING_SKINS,
  spring,
  springBlossom,
  summer,
  summerGarden,
  winterDream,
} from './sets/seasons';
import { chessBoard, childhood, dog, ghost, magicTale, schoolSeason } from './sets/tales';
import { type Showing, stageSkeleton } from './stagecraft';

/**
 * The type of `more` is taken from `stageSkeleton` itself, so an option added there can be used
 * here at once.
 */
const skeleton = (name: string, showings: Showing[], more?: Parameters<typeof stageSkeleton>[2]): Skeleton =>
  stageSkeleton(`mibo-move/sets/${name}`, showings, more);

/** The usual names of the three animations, by their ending. */
const usual = (ending: string, closing = ending): string => `entry_${ending} idle_${ending} out_${closing}`;

/**
 * Both halves in one showing. A place without a spot for the size drops out without notice: on a
 * small tile, whatever stands at `left`, `right`, `front` or `skyRight` is missing.
 */
const whole = (set: StageSet, size: Size, names: string): Showing => showing(piecesOf(set, size), names);
/**
 * The names for the small size come first. Both are plain strings, so swapping them would pass the
 * type check and put the small pieces under the big names.
 */
const sizes = (set: StageSet, small: string, big: string): Showing[] => [
  whole(set, 'small', small),
  whole(set, 'big', big),
];
const lettered = (set: StageSet): Showing[] => sizes(set, 'Open_S Idle_S Close_S', 'Open_B Idle_B Close_B');
/**
 * Numbers the sets from 1 and adds a letter for the size: the second set with `a` gets `entry_02a
 * idle_02a out_02a`. The zero is fixed, so a tenth set would be `010a`.
 */
const varied = (sets: StageSet[], small: string, big: string): Showing[] =>
  sets.flatMap((set, index) => sizes(set, usual(`0${index + 1}${small}`), usual(`0${index + 1}${big}`)));

/**
 * Two showings of one set, each with names of its own, so that the half behind the mibos and the
 * half before them can be played apart. The back always comes first, in the arguments and in the
 * result.
 */
const halves = (set: StageSet, size: Size, back: string, front: string): Showing[] => [
  showing(piecesOf(set, size, 'back'), back),
  showing(piecesOf(set, size, 'front'), front),
];
/**
 * Here `down` names the back half and `up` the front one: the ending `01` gives `entry_01down` and
 * `entry_01up`, and likewise for idle and out.
 */
const downAndUp = (set: StageSet, size: Size, ending: string): Showing[] =>
  halves(set, size, usual(`${ending}down`), usual(`${ending}up`));
/** Shows a set whose back half alone closes. */
const curtained = (set: StageSet, size: Size, ending: string, gap = ''): Showing[] =>
  halves(set, size, usual(`${ending}${gap}down`, ending), `entry_${ending}${gap}up idle_${ending}${gap}up`);

/**
 * Tied to `universe`, and apart from `usual` because its openings begin with `in_` instead of
 * `entry_`: `01` and `down` make `in_01down idle_01down out_01down`.
 */
const orbit = (size: Size, ending: string): Showing[] => {
  const names = (half: string) => `in_${ending}${half} idle_${ending}${half} out_${ending}${half}`;
  return halves(universe, size, names('down'), names('up'));
};
/**
 * Only the openings tell the halves apart. For `01a` the back gets `entry_01a_down idle_01a
 * out_01a`, while the front has the single name `entry_01a_up`; its idle and closing stay
 * undefined, as if dashes stood there.
 */
const voyage = (set: StageSet, size: Size, ending: string): Showing[] =>
  halves(set, size, `entry_${ending}_down idle_${ending} out_${ending}`, `entry_${ending}_up`);
/** Sets that turn all the way round get more time. */
const slowly = (showings: Showing[]): Showing[] => showings.map((each) => ({ ...each, seconds: 8 }));

/** The sets that titles put on their tiles, each with the animations that its effect asks for. */
export const sets: Skeleton[] = [
  skeleton('treasure-bg', sizes(treasure, 'Cloud0_0 Cloud0_1 Cloud0_2', 'Cloud1_0 Cloud1_1 Cloud1_2')),
  skeleton(
    'spring-bg',
    sizes(spring, 'Anthemy_small_open - Anthemy_small_close', 'Anthemy_big_open - Anthemy_big_close'),
    { skins: SPRING_SKINS },
  ),
  skeleton('music-bg', [showing(record, 'CD1 CD2 CD3')], { sharpness: 2 }),
  skeleton(
    'confession-bg',
    sizes(confession, '4Love_S_Open 1Love_S 5Love_S_Close', '6Love_B_Open 2Love_B 7Love_B_Close'),
  ),
  skeleton('circus-bg', [
    {
      ...whole(circus, 'small', '1Circus_begin_S 2Circus_idle_S 3Circus_close_S'),
      events: ['particle1_1', 'particle1_2'],
    },
    {
      ...whole(circus, 'big', '4Circus_begin_B 5Circus_idle_B 6Circus_close_B'),
      events: ['particle2_1', 'particle2_2', 'particle2_3'],
    },
  ]),
  skeleton('universe-bg', slowly([...orbit('small', '01'), ...orbit('big', '02')]), { skins: UNIVERSE_SKINS }),
  skeleton('ghost', sizes(ghost, '4open_S 5idle_S 6close_S', '1open_B 2idle_B 3close_B')),
  skeleton('school-season', lettered(schoolSeason)),
  skeleton('sweet-dress-bg', lettered(sweetDress)),
  skeleton('dog-bg', [whole(dog, 'small', usual('01')), ...curtained(dog, 'big', '02')]),
  skeleton('magic-tale-bg', lettered(magicTale)),
  skeleton('chess-board-bg', [...downAndUp(chessBoard, 'small', '01'), ...downAndUp(chessBoard, 'big', '02')]),
  skeleton('childhood-memory-bg', varied(childhood, 'a', 'b')),
  skeleton('springblossom-bg', [
    ...halves(springBlossom, 'small', usual('01up', '01down'), usual('01down', '01up')),
    ...downAndUp(springBlossom, 'big', '02'),
  ]),
  skeleton('natural-bg', varied(natural, 'a', 'b')),
  skeleton(
    'pet-travel-bg',
    petTravel.flatMap((set, index) => [
      ...voyage(set, 'small', `0${index + 1}a`),
      ...voyage(set, 'big', `0${index + 1}b`),
    ]),
  ),
  skeleton('masked-ball-bg', [...curtained(maskedBall, 'small', '01'), ...curtained(maskedBall, 'big', '02')]),
  skeleton('navigator-bg', varied(navigator, 'A', 'B')),
  skeleton('planetTravel-bg', varied(planetTravel, 'a', 'b')),
  skeleton('summer-bg', [...downAndUp(summer, 'small', 'a_'), ...downAndUp(summer, 'big', 'b_')]),
  skeleton('summerGarden-bg', sizes(summerGarden, usual('01'), usual('02'))),
  skeleton('dreamGarden-bg', slowly(sizes(dreamGarden, usual('a'), usual('b')))),
  skeleton('fourSeasons-bg', sizes(fourSeasons, usual('a'), usual('b'))),
  skeleton('earlyWinter-bg', [
    ...curtained(earlyWinter, 'small', '01', '_'),
    ...curtained(earlyWinter, 'big', '02', '_'),
  ]),
  skeleton('winterDream-bg', sizes(winterDream, usual('01'), usual('02'))),
  skeleton(
    'dream-flower-bg',
    dreamFlower.map((set, index) => whole(set, index < 2 ? 'small' : 'big', usual(`0${index + 1}`))),
  ),
];
