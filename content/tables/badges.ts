import type { Source } from '../source';

/** Each group's name, and its titles by the count that earns them: of costumes, and of wins at the mahjong table. */
const groups: [title: string, titles: Record<number, string>][] = [
  [
    '咪波咪波装扮',
    {
      5: '咪波咪波萌新',
      10: '咪波咪波熟手',
      50: '咪波咪波收集者',
      100: '咪波咪波收集师',
      300: '咪波新星',
      500: '咪波专家',
      1000: '咪波大师',
      1500: '咪波咪波典藏家',
      2000: '咪波村制霸',
      3000: '空前绝后',
      4000: '听取掌声一片',
      5000: '孤独的咪波人',
    },
  ],
  [
    '咪波咪波三合一',
    {
      10: '屁胡小能手',
      50: '杠牌幸运星',
      100: '雀牌小福星',
      300: '胡牌小当家',
      500: '常胜小侠客',
      1000: '胡牌大玩家',
      1500: '十三幺代言人',
      2000: '麻坛得分王',
      2500: '常胜将军',
      3000: '麻坛老油条',
      4000: '雀神预备役',
      5000: '雀圣在世',
    },
  ],
];

const rows = groups.flatMap(([title, titles], group) =>
  Object.entries(titles).map(([count, desc]) => ({ type: group + 1, title, param: Number(count), desc })),
);

export const files: Source['files'] = {
  'data/gd_badge_data.json': rows.map((row, index) => ({ id: index + 1, ...row })),
};
