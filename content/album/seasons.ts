import { collectors } from '../mascot/families/collectors';
import { type Bag, bags } from './bags';

/** What a full bag or a complete season pays: a costume, and the drop that holds it. */
export interface Prize {
  costume: number;
  drop: number;
}

export interface Season {
  /** The number of its activity. */
  id: number;
  bags: (Bag & { prize: Prize })[];
  /** Early seasons have only the prize of their one bag. */
  prize?: Prize & { slogan: string };
}

const [BAG_DROPS, SEASON_DROPS] = [8600, 8650];

/** Early seasons had one bag each. Players also get its costume in another way. The calendar opens none of them. */
const early = [52, 58, 63, 68, 73, 78, 83, 88, 92, 96, 100];
const FIRST_EARLY_COSTUME = 21;

const slogans: [id: number, slogan: string][] = [
  [105, '风吹麦浪，满载而归！'],
  [110, '乘风破浪，四海为家！'],
  [115, '吃饱喝足，快乐加倍！'],
  [120, '摘颗星星，送给自己！'],
  [125, '林深见鹿，好运常驻！'],
  [130, '万家灯火，为你点亮！'],
  [135, '灯光就位，主角登场！'],
  [140, '蹦蹦跳跳，活力满格！'],
  [145, '翻开童话，美梦成真！'],
  [150, '世界很大，一起出发！'],
  [155, '春夏秋冬，都有你在！'],
  [161, '张灯结彩，天天过节！'],
];

export const seasons: Season[] = [
  ...early.map((id, index) => ({
    id,
    bags: [{ ...bags[index]!, prize: { costume: FIRST_EARLY_COSTUME + index, drop: BAG_DROPS + index + 1 } }],
  })),
  ...slogans.map(([id, slogan], index) => {
    const first = early.length + 3 * index;
    const costumes = collectors.slice(4 * index).map((costume) => costume.id!);
    return {
      id,
      bags: bags
        .slice(first, first + 3)
        .map((bag, place) => ({ ...bag, prize: { costume: costumes[place]!, drop: BAG_DROPS + bag.id } })),
      prize: { costume: costumes[3]!, drop: SEASON_DROPS + index + 1, slogan },
    };
  }),
];

export const prizes: Prize[] = seasons.flatMap(({ bags, prize }) =>
  [...bags.map((bag) => bag.prize), prize ?? []].flat(),
);
