import { colours } from '../drawing';
import { costumes, groupOf } from '../mascot/costumes';
import type { Source } from '../source';

const marked = (words: string): string => `<color=${colours.coralEdge}>${words}</color>`;

/** How players get what isn't won in the daily challenge. */
const ways: [way: string, ...ids: number[]][] = [
  [`从${marked('快手')}来玩，就送给你。`, 235],
  [`在${marked('全国排行榜')}上名列前茅。`, 317, 318, 319],
  [`陪${marked('久别重逢')}的朋友逛一圈。`, 662, 663],
  [`在${marked('抖音')}关注咪波，或在${marked('星际扭蛋机')}里碰碰运气。`, 670],
  [`在${marked('抖音')}订阅咪波，或在${marked('星际扭蛋机')}里碰碰运气。`, 929],
  [`在${marked('星际扭蛋机')}里碰碰运气。`, 52, 749, 800, 962, 963, 1887, 1888, 2127, 2128, 2228, 2229, 2361, 2362],
  [`由${marked('一位玩家')}亲手画成，在${marked('星际扭蛋机')}里碰碰运气。`, 2141],
  [`看完${marked('年度总结')}，今年辛苦了。`, 2572],
];

/** The topic of which a costume is one side; 0 for none. */
const topicOf = (skin: string): number => Number(/^The(\d+)[AB]$/.exec(skin)?.[1] ?? 0);

const skins = costumes.flatMap(({ id, skin }) =>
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

/** Two costumes that compete, and the blocks that they bring along. */
const topics = skins
  .filter(({ spSkin }) => /^The\d+A$/.test(spSkin))
  .map(({ isTopic: topic, spSkin, clothesId }) => ({
    id: topic,
    topicId: topic,
    blockId: topic,
    leftId: clothesId,
    rightId: skins.find((other) => other.spSkin === spSkin.replace('A', 'B'))!.clothesId,
    platform: 1,
  }));

export const files: Source['files'] = {
  'data/gd_skin_list.json': skins,
  'data/gd_game_topic_list.json': topics,
};
