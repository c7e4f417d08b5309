import { STAR_PICKER } from '#schema/linkage';
import { CARROT_CHAMPION } from '#schema/race';
import { signInCostumes } from '#schema/sign-in';
import { CAMPS, costumeOfCamp } from '#schema/zodiac';
import { type Season, seasons } from '../album/seasons';
import { colours } from '../drawing';
import { costumes, groupOf } from '../mascot/costumes';
import { quarrels } from '../mascot/families/quarrels';
import { worldSets } from '../mascot/families/world';
import type { Source } from '../source';

const marked = (words: string): string => `<color=${colours.coralEdge}>${words}</color>`;

type Way = [way: string, ...ids: number[]];

function waysOfCards({ bags, prize }: Season): Way[] {
  if (!prize) return [];
  return [
    ...bags.map(({ name, prize }): Way => [`集齐${marked(name)}的九张卡牌。`, prize.costume]),
    [`集齐${marked(bags[0]!.name)}那一期的全部卡牌。`, prize.costume],
  ];
}

/**
 * How players get costumes, except for those of the daily game and of topics: the game has its own words for these two.
 * For a won day the server gives only costumes that have no row here.
 */
const ways: Way[] = [
  ...seasons.flatMap(waysOfCards),
  [`${marked('见面礼')}：一来就挂在你的衣橱里。`, 2, 3, 4, 5, 6, 7, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20],
  [`在${marked('咪波咪波竞赛')}的一个赛季里，把胡萝卜收到最后一格。`, CARROT_CHAMPION],
  [`从${marked('快手')}来玩，就送给你。`, 235],
  [`陪${marked('久别重逢')}的朋友逛一圈。`, 662, 663],
  [`在${marked('抖音')}关注咪波，或在${marked('星际扭蛋机')}里碰碰运气。`, 670],
  [`在${marked('抖音')}订阅咪波，或在${marked('星际扭蛋机')}里碰碰运气。`, 929],
  [`在${marked('星际扭蛋机')}里碰碰运气。`, 52, 749, 800, 962, 963, 1887, 1888, 2127, 2128, 2228, 2229, 2361, 2362],
  [`由${marked('一位玩家')}亲手画成，在${marked('星际扭蛋机')}里碰碰运气。`, 2141],
  [`加入它的${marked('生肖阵营')}，通关一次限定关卡。`, ...CAMPS.map(costumeOfCamp)],
  [`在${marked('挑战任务')}里摘满星星，登上最后一级。`, STAR_PICKER],
  [`坐上${marked('签到火箭')}，飞满七天。`, signInCostumes.rocket],
  [`在${marked('周年庆签到')}里拆礼物。`, ...signInCostumes.anniversary],
  [`在${marked('神龙福袋')}里摸一摸。`, ...signInCostumes.spring],
  [`春节时从${marked('微信')}来玩，就送给你。`, signInCostumes.newYear],
  [`在${marked('咪波咪波矿场')}里拉到五千个元宝。`, 2870],
  [`在${marked('主题挑战')}里通关七次。`, 2850],
  [`在${marked('拉力赛')}里跑过五千米。`, 2840, 2841],
  [`在${marked('寻宝节')}里剪到最后。`, 2865],
  [`看完${marked('年度总结')}，今年辛苦了。`, 2572],
  ...worldSets.map(({ word, costumes }): [string, ...number[]] => [
    `${marked(word)}活动期间，在世界地图上找到它并挑战成功。`,
    ...costumes.map(({ id }) => id!),
  ]),
];

/** The topic of which a costume is one side; 0 for none. */
const topicOf = (skin: string): number => Number(/^The(\d+)[AB]$/.exec(skin)?.[1] ?? 0);

export const skins = costumes.flatMap(({ id, skin }) =>
  id === undefined
    ? []
    : {
        id,
        clothesId: id,
        index: id,
        spSkin: skin,
        spGroup: groupOf(skin),
        isTopic: topicOf(skin),
        platform: 1,
        channel: [],
        desc: ways.find(([, ...ids]) => ids.includes(id))?.[0] ?? '',
      },
);

/** Themes were numbered before there were as many topics: 15 came late, and 44 is the newcomers' present. */
const oddThemes: Record<number, number> = { 43: 15, 65: 201, 66: 207 };
const themeOf = (topic: number): number => oddThemes[topic] ?? (topic <= 14 ? topic : topic + 1);

/** Two costumes that compete, and the blocks that they bring along. */
export const topics = quarrels.map(({ topic, left, right }) => ({
  id: topic,
  topicId: topic,
  blockId: themeOf(topic),
  leftId: left.id!,
  rightId: right.id!,
  platform: 1,
}));

export const files: Source['files'] = {
  'data/gd_skin_list.json': skins,
  'data/gd_game_topic_list.json': topics,
};
