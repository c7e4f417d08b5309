import { EBlockMetaType, EBlockType, type LevelMap, type LevelNode, minBlockNum } from './block';
import { measureHardness } from './casual-player';
import { layOut, type Pile, pileUp, reliefs } from './pile';
import { shuffle } from './random-util';
import { XorShift } from './xor-shift';

/** What levels are made from; `pile.ts` tells how to draw. */
export interface Drawings {
  /** Small drawings for the first levels, with the faces of their blocks. Their two layers hold whole triples. */
  readonly lessons: readonly { readonly faces: readonly number[]; readonly picture: string }[];
  /** The drawings for the main levels, by the title of their day. */
  readonly pictures: Readonly<Record<string, string>>;
}

/** All that was decided about a day. Its levels follow from it. */
export interface DayPlan {
  readonly number: number;
  readonly title: string;
  readonly relief: keyof typeof reliefs;
  readonly extra: Extra;
  /** How many types of blocks there are, and how many of them have no more than one triple. */
  readonly types: number;
  readonly rare: number;
}

/** A level as its file holds it. */
export interface Level extends LevelMap {
  /** In blocks. */
  readonly widthNum: number;
  readonly heightNum: number;
}

type Extra = 'none' | 'gold' | 'colors' | 'coins';

/** Extras come in turn, and not always on the same day of the week. */
const extras: readonly Extra[] = ['gold', 'none', 'colors', 'none', 'coins'];

/** How often the levels of a week are lost without props. Day 0 is a Thursday. */
const week = [0.45, 0.35, 0.6, 0.7, 0.25, 0.3, 0.4];

/** The faces that blocks can have. */
const faces = Array.from({ length: 16 }, (_, index) => index + 1);

/** Each step is harder than the last one: first there are more types, then more of them are rare. */
const ladder = [
  ...[8, 10, 12, 14, 16].map((types) => ({ types, rare: 0 })),
  ...[3, 5, 7, 9].map((rare) => ({ types: 16, rare })),
];

/** About how many blocks a level has. */
const usualSize = 225;

/** Decides about a day. The pictures take turns, each time with another relief. */
export const planDay = (number: number, drawings: Drawings): DayPlan =>
  planFor(number, drawings, extras[number % extras.length]!, week[number % week.length]!);

/** A second level for a day: of another picture, without extras, and as easy as a Monday's. */
export function planEasyDay(number: number, drawings: Drawings): DayPlan {
  const ahead = Math.floor(Object.keys(drawings.pictures).length / 2);
  return planFor(number + ahead, drawings, 'none', Math.min(...week));
}

/** @param wanted How often the level shall be lost. */
function planFor(number: number, { pictures }: Drawings, extra: Extra, wanted: number): DayPlan {
  const titles = shuffle(Object.keys(pictures), new XorShift());
  const turn = number % titles.length;
  const title = titles[turn]!;
  const looks = Object.keys(reliefs) as (keyof typeof reliefs)[];
  const relief = looks[(turn + Math.floor(number / titles.length)) % looks.length]!;
  const plan = { number, title, relief, extra };

  let [best, distance] = [ladder[0]!, 1];
  let [from, to] = [0, ladder.length - 1];
  while (from <= to) {
    const middle = (from + to) >> 1;
    const hardness = measureHardness(makeMainLevel({ ...plan, ...ladder[middle]! }, pictures[title]!));
    if (Math.abs(hardness - wanted) < distance) [best, distance] = [ladder[middle]!, Math.abs(hardness - wanted)];
    if (hardness < wanted) from = middle + 1;
    else to = middle - 1;
  }
  return { ...plan, ...best };
}

/** The levels of a day, in play order. */
export function makeLevels(plan: DayPlan, { lessons, pictures }: Drawings): Level[] {
  const { faces, picture } = lessons[plan.number % lessons.length]!;
  return [finish(layOut(picture), faces), makeMainLevel(plan, pictures[plan.title]!)];
}

const facesOf = ({ number }: DayPlan): number[] => shuffle([...faces], new XorShift([number, 1, 2, 3]));

function makeMainLevel(plan: DayPlan, picture: string): Level {
  // With an odd height the lowest layer has the whole outline, too. Eight layers are the most: a ninth would lie as low
  // on the screen as the second.
  const piles = [3, 5, 7, 8].map((height) => pileUp(picture, reliefs[plan.relief], height));
  const distance = ({ layers }: Pile) => Math.abs(layers.flat().length - usualSize);
  const pile = balance(piles.sort((a, b) => distance(a) - distance(b))[0]!);
  const types = facesOf(plan).slice(0, plan.types);
  if (plan.extra === 'coins') types[0] = EBlockType.Coin;
  if (plan.extra === 'colors') return mixColors(pile, types, plan.rare);
  const level = finish(pile, types, plan.rare);
  return plan.extra === 'gold'
    ? { ...level, goldBlockData: { collectCount: 6, blockList: [{ val: types[0]! }] } }
    : level;
}

/** Tells the pool how many triples it has of each type: one of the last `rare` types, equally many of the others. */
function finish({ layers, ...size }: Pile, types: readonly number[], rare = 0): Level {
  const triples = layers.flat().filter(({ type }) => type === 0).length / 3;
  const common = types.length - rare;
  const share = (index: number) => (index < common ? Math.ceil((triples - rare - index) / common) : 1);
  return {
    ...size,
    blockTypeData: Object.fromEntries(types.map((type, index) => [type, share(index)])),
    levelData: Object.fromEntries(layers.map((list, index) => [index + 1, { list }])),
  };
}

/** Takes a few blocks out of the middle of the lowest layer, so that all can go in triples. */
function balance(pile: Pile): Pile {
  const [lowest, ...others] = pile.layers;
  const groups = mirror(lowest!, pile.widthNum);
  const surplus = (): number => (groups.flat().length + others.flat().length) % 3;
  while (surplus() > 0) {
    const fromMiddle = (index: number) => Math.abs(index - groups.length / 2);
    const inwards = [...groups.keys()].sort((a, b) => fromMiddle(b) - fromMiddle(a));
    const innermost = (size: number) => inwards.findLast((index) => groups[index]!.length === size);
    groups.splice(innermost(surplus()) ?? innermost(2)!, 1);
  }
  return { ...pile, layers: [groups.flat(), ...others] };
}

/** Makes some pairs of blocks, all over the pile, change their colours. */
function mixColors(pile: Pile, types: readonly number[], rare: number): Level {
  const pairs = mirror(pile.layers.flat(), pile.widthNum).filter(({ length }) => length === 2);
  const chosen = Array.from({ length: 6 }, (_, index) => pairs[Math.floor((pairs.length * (index + 0.5)) / 6)]!).flat();
  const change = (block: LevelNode): LevelNode => {
    const index = chosen.indexOf(block);
    if (index < 0) return block;
    return { ...block, type: types[Math.floor(index / 3)]!, metaType: EBlockMetaType.ColorChangedWhenCrush };
  };
  return finish({ ...pile, layers: pile.layers.map((list) => list.map(change)) }, types, rare);
}

/** Puts blocks together that mirror each other; those on the axis are alone. */
function mirror(blocks: readonly LevelNode[], widthNum: number): LevelNode[][] {
  const groups = new Map<string, LevelNode[]>();
  for (const block of blocks) {
    const fromAxis = Math.abs(2 * block.rolNum - (widthNum - 1) * minBlockNum);
    const key = `${block.layerNum} ${block.rowNum} ${fromAxis}`;
    groups.set(key, [...(groups.get(key) ?? []), block]);
  }
  return [...groups.values()];
}
