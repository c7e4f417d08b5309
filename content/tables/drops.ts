import { ItemId, ItemType } from '#schema/items';
import { ladderDrops, STAR_PICKER } from '#schema/linkage';
import { CARROT_CHAMPION } from '#schema/race';
import { prizes } from '../album/seasons';
import { costumes } from '../mascot/costumes';
import type { Source } from '../source';
import { blocks } from './blocks';

/** Something that is given, and how many. */
type Gift = [id: number, type: ItemType, count: number];

const coins = (count: number): Gift => [ItemId.PlanetCoin, ItemType.prop, count];
const propCards = (count: number): Gift => [ItemId.AdCard, ItemType.prop, count];
const costumeCards = (count: number): Gift => [ItemId.LimitSkinCard, ItemType.randomSkinAndBlock, count];
const blockCards = (count: number): Gift => [ItemId.LimitBlockCard, ItemType.randomSkinAndBlock, count];
const fuel = (count: number): Gift => [ItemId.gas, ItemType.raceCarFuel, count];
const gachaCoins = (count: number): Gift => [ItemId.GachaCoin, ItemType.GachaCoin, count];
const cardBox = (id: ItemId): Gift => [id, ItemType.CardBox, 1];
const costume = (skin: string): Gift => [costumes.find((each) => each.skin === skin)!.id!, ItemType.skin, 1];
const themed = (theme: number): Gift[] =>
  blocks.filter(({ topicType }) => topicType === theme).map(({ blockId }) => [blockId, ItemType.block, 1]);

/** Drops with numbers in a row. */
const row = (first: number, gifts: Gift[][]): [number, ...Gift[]][] =>
  gifts.map((each, index) => [first + index, ...each]);
const count = <T>(length: number, make: (index: number) => T): T[] => Array.from({ length }, (_, index) => make(index));

const dumplings = themed(25);
const racing = themed(65);

/** The number of each drop, and what players get from it. */
const drops: [number, ...Gift[]][] = [
  // Divisions of the race, from bronze to the gods of war.
  ...row(
    6001,
    count(13, (rank) => [coins(100 + 50 * rank)]),
  ),
  ...row(
    6014,
    count(7, (rank) => [blockCards(1), coins(800 + 100 * rank)]),
  ),
  ...row(
    6025,
    count(6, (rank) => [blockCards(1), coins(800 + 100 * rank)]),
  ),
  ...row(
    6031,
    count(13, (rank) => [costumeCards(1), blockCards(1), coins(1500 + 100 * rank)]),
  ),

  // The stages that its carrots fill: coins, prop cards and blocks for each third of the way, and a costume at its end.
  ...row(6100, [[coins(100)], [coins(200)], [coins(300)]]),
  ...row(6103, [[propCards(1)], [propCards(1)], [propCards(2)]]),
  ...row(6106, [[blockCards(1)], [blockCards(2)], [blockCards(3)]]),
  [6109, [CARROT_CHAMPION, ItemType.skin, 1]],

  // Cards and coins that several activities give.
  [6141, costumeCards(1)],
  [6278, coins(200)],
  [6279, blockCards(1), coins(500)],
  [6285, blockCards(2)],
  [6443, blockCards(1)],
  [6460, coins(1000)],
  [6463, coins(500)],
  [6468, coins(200)],

  // The car race: its missions, and the places in the end.
  [6577, fuel(60)],
  [6578, fuel(120)],
  [6579, costumeCards(1), blockCards(2)],
  [6580, blockCards(2), coins(1000)],

  // The star fleet, and the boxes of cards.
  [7230, coins(300), gachaCoins(1)],
  [7377, cardBox(ItemId.AdvancedCardBox)],
  [7394, propCards(1)],
  [7395, cardBox(ItemId.NormalCardBox)],
  [7396, cardBox(ItemId.RareCardBox)],
  ...row(
    7431,
    count(12, (rank) => [blockCards(1), coins(500 + 100 * rank), gachaCoins(1 + Math.floor(rank / 4))]),
  ),

  // The steps of the linked game's ladder.
  [ladderDrops.plain, coins(50)],
  [ladderDrops.fifth, coins(50), propCards(1)],
  [ladderDrops.last, [STAR_PICKER, ItemType.skin, 1], coins(50), propCards(1)],

  // Full bags of cards, and complete seasons.
  ...prizes.map(({ drop, costume }): [number, Gift] => [drop, [costume, ItemType.skin, 1]]),

  // The road of the car race: a whole theme of blocks, and two costumes.
  ...row(
    8185,
    racing.map((block) => [block]),
  ),
  ...row(8201, [[[2840, ItemType.skin, 1]], [[2841, ItemType.skin, 1]]]),

  // Passes of the theme event, and the stages of the spring fortune.
  ...row(8720, [[coins(200)], [propCards(2)], themed(5).slice(0, 4), [[2850, ItemType.skin, 1]]]),
  ...row(
    8725,
    [
      ItemId.NormalCardBox,
      ItemId.NormalCardBox,
      ItemId.AdvancedCardBox,
      ItemId.AdvancedCardBox,
      ItemId.RareCardBox,
    ].map((box, stage) => [coins(100 + 100 * stage), cardBox(box)]),
  ),

  // The dragon boats: another theme, four blocks at a time, and its two costumes.
  ...row(
    8260,
    count(4, (part) => dumplings.slice(4 * part, 4 * part + 4)),
  ),
  ...row(8264, [[costume('The24A')], [costume('The24B')]]),
];

export const files: Source['files'] = {
  'data/gd_drop_data.json': drops.map(([dropId, ...gifts]) => ({
    dropId,
    itemId: gifts.map(([id]) => id),
    itemType: gifts.map(([, type]) => type),
    itemValue: gifts.map(([, , value]) => value),
  })),
};
