import { presentBox } from './body';
import * as pattern from './patterns';
import * as wear from './wear';

/** What colour the fluff has, what is on it, and what the mibo wears. */
export interface Look {
  fluff: string;
  pattern?: string;
  wears?: wear.Wear[];
  feet?: string;
  /** Drawn in place of the ball of fluff. */
  ball?: string;
}

export interface Costume extends Look {
  /** By which players' devices and the server know it. One without a number can't be won. */
  id?: number;
  /** Its name in the skeleton, without its group. */
  skin: string;
  /** What players call it. */
  name: string;
}

const pink = '#FFC3D6';
const sky = '#A9DFF8';
const sun = '#FFDB7E';
const lilac = '#CDBBFA';
const peach = '#FFB48A';
const mint = '#A8E6C6';
const cream = '#FFF0D6';
const coral = '#FF9A86';
const white = '#FFFFFF';
const night = '#7F7BC4';
const cocoa = '#C9977A';
const rose = '#FF8FB0';
const leafGreen = '#8FD07A';

const { dot, heart, star, seed, sprinkle, cloud, moon, blossom, scattered, bands, rays, dipped, iced, checked } =
  pattern;

/** A new costume is a new row. */
export const costumes: Costume[] = [
  { id: 1, skin: 'skin_00', name: '咪波', fluff: pink },
  { id: 2, skin: 'skin_01', name: '晴空', fluff: sky, wears: [wear.scarf(coral)] },
  { id: 3, skin: 'skin_02', name: '小博士', fluff: sun, wears: [wear.roundGlasses(), wear.graduate('#FFD166')] },
  {
    id: 4,
    skin: 'skin_03',
    name: '草莓',
    fluff: '#FF9FA5',
    pattern: scattered(seed('#FFF0B8')),
    wears: [wear.strawHat('#FF8F7A')],
  },
  {
    id: 5,
    skin: 'skin_04',
    name: '绅士',
    fluff: lilac,
    wears: [wear.topHat('#FFD166'), wear.monocle(), wear.bowTie('#FF8F7A')],
  },
  { id: 6, skin: 'skin_05', name: '画家', fluff: peach, wears: [wear.beret('#6C8FE8'), wear.paintbrush('#FF8F7A')] },
  {
    id: 7,
    skin: 'skin_06',
    name: '宇航员',
    fluff: '#EEF1FF',
    wears: [wear.spaceHelmet(), wear.jetpack('#C9D2F5')],
    feet: '#C9D2F5',
  },
  {
    id: 8,
    skin: 'The01A',
    name: '甜粽',
    fluff: '#B9E39A',
    pattern: bands('#B9E39A', '#FFF7E0'),
    wears: [wear.bow('#FF8F7A')],
  },
  {
    id: 9,
    skin: 'The01B',
    name: '咸粽',
    fluff: '#9ECF86',
    pattern: bands('#9ECF86', '#F0C28A'),
    wears: [wear.cap('#6DBFA2')],
  },
  { id: 10, skin: 'skin_07', name: '国王', fluff: '#FFE39A', wears: [wear.crown('#FF7C93'), wear.cape('#F2708A')] },
  {
    id: 11,
    skin: 'skin_08',
    name: '糖果',
    fluff: pink,
    pattern: rays(white),
    wears: [wear.lollipop('#FF9FC0', white)],
  },
  { id: 12, skin: 'skin_09', name: '音乐迷', fluff: '#9BE0D8', wears: [wear.headphones('#FF8F7A'), wear.sunglasses()] },
  { id: 13, skin: 'skin_10', name: '小厨师', fluff: cream, wears: [wear.chefHat(), wear.apron('#8FC7FF')] },
  {
    id: 14,
    skin: 'skin_11',
    name: '魔法师',
    fluff: '#B7A3F0',
    pattern: scattered(star('#FFE59A'), dot('#DCCFFF', 4)),
    wears: [wear.wizardHat('#6F5FC0'), wear.wand('#FFD166')],
  },
  {
    id: 15,
    skin: 'skin_12',
    name: '花仙',
    fluff: '#FFD9E6',
    wears: [wear.wreath(rose, '#FFD166', '#B79CF5'), wear.leafWings('#A8E6C6')],
  },
  {
    id: 16,
    skin: 'skin_13',
    name: '甜甜圈',
    fluff: '#F0BE86',
    pattern: iced('#FF9FC0') + scattered(sprinkle(white), sprinkle('#FFE27A'), sprinkle('#8FD8F5')),
  },
  { id: 17, skin: 'skin_14', name: '冬日', fluff: white, wears: [wear.beanie('#7DB8F0'), wear.scarf('#7DB8F0')] },
  {
    id: 18,
    skin: 'skin_15',
    name: '晚安',
    fluff: night,
    pattern: scattered(moon('#FFE59A'), star('#FFF3C4')),
    wears: [wear.nightcap('#A9A5EC')],
  },
  {
    id: 19,
    skin: 'skin_16',
    name: '泳圈',
    fluff: '#8FDDF0',
    wears: [wear.swimRing('#FF8F7A'), wear.heartGlasses('#FF7CA8')],
  },
  {
    id: 20,
    skin: 'skin_17',
    name: '小水手',
    fluff: '#DDEBFF',
    pattern: bands('#DDEBFF', '#7DA7F0', '#DDEBFF', '#7DA7F0', '#DDEBFF', '#7DA7F0'),
    wears: [wear.sailorHat(), wear.bandana('#FF8F7A')],
  },
  { id: 21, skin: 'skin_18', name: '蘑菇', fluff: cream, wears: [wear.mushroom('#FF7F78')] },
  {
    id: 22,
    skin: 'skin_19',
    name: '派对',
    fluff: sun,
    pattern: scattered(dot('#FF8F7A', 5), dot('#8FC7FF', 5), dot(white, 5)),
    wears: [wear.partyHat('#8FC7FF', white), wear.starGlasses('#FF8F7A')],
  },
  {
    id: 23,
    skin: 'The02A',
    name: '日出',
    fluff: '#FFB48A',
    pattern: bands('#FFE08A', '#FFC48A', '#FFA58E', '#FF8FA0'),
    wears: [wear.sunglasses('#D9607A')],
  },
  {
    id: 24,
    skin: 'The02B',
    name: '月夜',
    fluff: '#8A84D6',
    pattern: bands('#6F6BC0', '#8A84D6', '#A79DE8', '#C6B6F5') + scattered(star('#FFF0B8')),
    wears: [wear.halo()],
  },
  {
    id: 25,
    skin: 'skin_20',
    name: '西瓜',
    fluff: '#7CCB7F',
    pattern: rays('#4FA866', 9),
    wears: [wear.iceCream('#FF8F8F', '#FFF0D6')],
  },
  {
    id: 26,
    skin: 'skin_21',
    name: '爱心',
    fluff: '#FFE3EA',
    pattern: scattered(heart('#FF8FA8')),
    wears: [wear.flower('#FF8FB0')],
  },
  {
    id: 27,
    skin: 'skin_22',
    name: '超级英雄',
    fluff: '#7DB8F0',
    wears: [wear.heroMask('#FF7F78'), wear.cape('#FF7F78')],
    feet: '#FF7F78',
  },
  {
    id: 28,
    skin: 'skin_23',
    name: '白云',
    fluff: '#BFE3FF',
    pattern: scattered(cloud(white)),
    wears: [wear.balloon('#FF9FA5')],
  },
  {
    id: 29,
    skin: 'skin_24',
    name: '彩虹',
    fluff: '#FFB3B3',
    pattern: bands('#FFA3A3', '#FFC78A', '#FFE78A', '#B5E8A0', '#A3DCF8', '#C9B8F5'),
    wears: [wear.wand('#FFE27A')],
  },
  {
    id: 30,
    skin: 'skin_25',
    name: '远足',
    fluff: leafGreen,
    wears: [wear.backpack('#F0A35E'), wear.cap('#FFD166', '#F0A35E'), wear.bandana('#FF8F7A')],
    feet: '#B9794B',
  },
  {
    id: 31,
    skin: 'skin_26',
    name: '巧克力',
    fluff: '#FFE3C2',
    pattern: dipped(cocoa) + scattered(sprinkle(white)),
    wears: [wear.bow('#FF8FB0')],
  },
  {
    id: 32,
    skin: 'skin_27',
    name: '滑雪',
    fluff: '#F4F0FF',
    pattern: checked('#E2D8FF'),
    wears: [wear.goggles('#FF8F7A'), wear.scarf('#9C86DB')],
  },
  {
    id: 33,
    skin: 'skin_28',
    name: '芭蕾',
    fluff: '#FFD3E2',
    wears: [wear.tutu('#FFB3CF'), wear.pearls()],
    feet: '#FFB3CF',
  },
  {
    id: 34,
    skin: 'skin_29',
    name: '歌手',
    fluff: '#C9A7F5',
    wears: [wear.microphone(), wear.starGlasses('#FFD166'), wear.guitar()],
  },
  {
    id: 35,
    skin: 'skin_30',
    name: '热带',
    fluff: '#FFE08A',
    wears: [wear.strawHat('#6DBFA2'), wear.lei('#FF8FB0', white, '#FFB48A')],
  },
  { id: 36, skin: 'skin_31', name: '冠军', fluff: mint, wears: [wear.medal('#FF7F78'), wear.flag('#FFD166')] },
  {
    id: 37,
    skin: 'skin_32',
    name: '竹蜻蜓',
    fluff: sky,
    wears: [wear.propeller('#FFD166', '#FF8F7A'), wear.tie('#6C8FE8')],
  },
  {
    id: 38,
    skin: 'skin_33',
    name: '花园',
    fluff: '#D9F2B8',
    pattern: scattered(blossom(white), blossom('#FFC3D6')),
    wears: [wear.bouquet('#FF8FB0', '#FFD166', '#B79CF5')],
  },
  {
    id: 39,
    skin: 'The03A',
    name: '早鸟',
    fluff: '#FFDF8E',
    pattern: dipped(white),
    wears: [wear.cap('#8FC7FF'), wear.medal('#FF8F7A')],
  },
  {
    id: 40,
    skin: 'The03B',
    name: '赖床',
    fluff: '#B9C1F2',
    pattern: scattered(cloud(white)),
    wears: [wear.nightcap('#8FA0E8'), wear.cape('#FFF0D6', '#FFC3D6')],
  },
  // Those that have been somewhere else before they came here, and kept their numbers.
  {
    id: 52,
    skin: 'skin_52',
    name: '摸鱼大师',
    fluff: '#8FD8E8',
    pattern: bands('#8FD8E8', '#B9ECF5'),
    wears: [wear.sunglasses(), wear.swimRing('#FFD166'), wear.iceCream('#FFC3D6', white)],
  },
  {
    id: 235,
    skin: 'skin_235',
    name: '直播达人',
    fluff: '#FFA98F',
    wears: [wear.headphones('#FFD166'), wear.tie('#6C8FE8'), wear.microphone()],
  },
  {
    id: 317,
    skin: 'skin_317',
    name: '领奖台左边',
    fluff: '#DCE3F2',
    pattern: scattered(star(white)),
    wears: [wear.wreath('#B9C8E8', white, '#C9D2F5'), wear.medal('#7DA7F0')],
  },
  {
    id: 318,
    skin: 'skin_318',
    name: '领奖台中间',
    fluff: '#FFD978',
    pattern: scattered(star('#FFF3C4')),
    wears: [wear.crown('#FF7C93'), wear.medal('#FF7F78'), wear.cape('#FFB45E')],
  },
  {
    id: 319,
    skin: 'skin_319',
    name: '领奖台右边',
    fluff: '#E8B58C',
    pattern: scattered(star('#FFE3C2')),
    wears: [wear.wreath('#D9975B', '#FFD9A8', '#F0BE86'), wear.medal('#6DBFA2')],
  },
  {
    id: 662,
    skin: 'skin_662',
    name: '导游小咪',
    fluff: '#A8E6C6',
    wears: [wear.strawHat('#FF8F7A'), wear.bandana('#FFD166'), wear.flag('#FF8F7A')],
  },
  {
    id: 663,
    skin: 'skin_663',
    name: '跟团小波',
    fluff: '#FFC9A0',
    wears: [wear.cap('#FF8F7A'), wear.sunglasses('#6F5FC0'), wear.backpack('#7DB8F0')],
  },
  {
    id: 670,
    skin: 'skin_670',
    name: '热搜预定',
    fluff: '#7F7BC4',
    pattern: scattered(heart('#FF8FB0'), dot('#9BE0D8', 5)),
    wears: [wear.starGlasses('#FF8FB0'), wear.headphones('#9BE0D8')],
  },
  {
    id: 749,
    skin: 'skin_749',
    name: '加班超人',
    fluff: '#B9C8FF',
    wears: [wear.heroMask('#5B5480'), wear.tie('#FF7F78'), wear.cape('#5B6FC0')],
  },
  {
    id: 800,
    skin: 'skin_800',
    name: '退休船长',
    fluff: white,
    wears: [wear.sailorHat(), wear.monocle(), wear.scarf('#5B7FC0')],
  },
  {
    id: 929,
    skin: 'skin_929',
    name: '铁杆粉丝',
    fluff: '#FFB3C8',
    pattern: scattered(heart(white)),
    wears: [wear.heartGlasses('#FF5F8A'), wear.bandana('#FF7CA8'), wear.flag('#FF7CA8')],
  },
  {
    id: 962,
    skin: 'skin_962',
    name: '甜筒骑士',
    fluff: '#F0C890',
    pattern: checked('#DDAA6A'),
    wears: [wear.topHat('#FF9FC0', '#FFF0D6'), wear.cape('#FF9FC0'), wear.iceCream('#FF9FC0', '#FFF0D6')],
  },
  {
    id: 963,
    skin: 'skin_963',
    name: '棒糖公主',
    fluff: '#FFD3E2',
    pattern: rays('#FFB3CF', 7),
    wears: [wear.crown('#B79CF5'), wear.tutu('#E2D8FF'), wear.lollipop('#B79CF5', white)],
    feet: '#B79CF5',
  },
  {
    id: 1887,
    skin: 'skin_1887',
    name: '泡澡冠军',
    fluff: '#FFC3B0',
    wears: [wear.swimRing('#FFE08A'), wear.flower('#FFFFFF')],
  },
  {
    id: 1888,
    skin: 'skin_1888',
    name: '搓澡师傅',
    fluff: '#D9F0F5',
    pattern: scattered(dot(white, 7), dot('#A9DFF8', 4)),
    wears: [wear.apron('#6DBFA2'), wear.bandana('#6DBFA2'), wear.beanie('#FFFFFF', '#A9DFF8')],
  },
  {
    id: 2127,
    skin: 'skin_2127',
    name: '外卖已起飞',
    fluff: '#FFD166',
    wears: [wear.spaceHelmet('#FFE9B8'), wear.jetpack('#FF8F7A')],
    feet: '#FF8F7A',
  },
  {
    id: 2128,
    skin: 'skin_2128',
    name: '快递已到月球',
    fluff: '#C9D2F5',
    pattern: scattered(moon('#FFF3C4')),
    wears: [wear.propeller('#9C86DB', '#FFD166'), wear.backpack('#D9A066'), wear.goggles('#9C86DB')],
  },
  {
    id: 2141,
    skin: 'skin_2141',
    name: '画里来的',
    fluff: '#FFF8E8',
    pattern: scattered(sprinkle('#FF8F7A'), sprinkle('#6C8FE8'), sprinkle('#6DBFA2')),
    wears: [wear.wreath('#FF8F7A', '#6C8FE8', '#FFD166'), wear.paintbrush('#6C8FE8')],
  },
  {
    id: 2228,
    skin: 'skin_2228',
    name: '社牛',
    fluff: '#FF9A86',
    pattern: scattered(dot('#FFD166', 6), dot(white, 5)),
    wears: [wear.partyHat('#FFD166', '#FF7C93'), wear.starGlasses('#FFD166'), wear.balloon('#8FC7FF')],
  },
  {
    id: 2229,
    skin: 'skin_2229',
    name: '社恐',
    fluff: '#C4CCD9',
    wears: [wear.beanie('#7F8BA8'), wear.roundGlasses(), wear.scarf('#7F8BA8')],
  },
  {
    id: 2361,
    skin: 'skin_2361',
    name: '夏天别走',
    fluff: '#7FE0D0',
    pattern: dipped('#FFE9B8'),
    wears: [wear.strawHat('#FFD166'), wear.lei('#FF8FB0', '#FFD166', white), wear.iceCream('#FF8F8F', '#A8E6C6')],
  },
  {
    id: 2362,
    skin: 'skin_2362',
    name: '冬天快来',
    fluff: '#CFE8FF',
    pattern: dipped(white),
    wears: [wear.beanie('#FF7F78'), wear.scarf('#FF7F78'), wear.goggles('#FFD166')],
  },
  {
    id: 2572,
    skin: 'skin_2572',
    name: '年度咪波',
    fluff: '#FFE9A8',
    pattern: scattered(star('#FFC24D'), dot(white, 4)),
    wears: [wear.halo(), wear.bowTie('#FF7F78'), wear.cape('#FF8F7A'), wear.wand('#FFD166')],
  },
  // Not to be won: what stands in for a costume that this version doesn't know, and a present in place of a costume.
  { skin: '453', name: '神秘', fluff: '#D9D3E6', pattern: scattered(dot('#C4BBD6', 5)), wears: [wear.bow('#B9AFD0')] },
  { skin: 'Gift1', name: '礼包', fluff: '#FF9FA5', ball: presentBox('#FF9FA5', '#FFE08A') },
];

/** The group that stands before a costume's name in the skeleton. */
export function groupOf(skin: string): string {
  const number = /^skin_(\d+)$/.exec(skin)?.[1];
  if (number === undefined) return skin.startsWith('The') ? 'The' : 'Circle';
  const first = Math.floor(Number(number) / 50) * 50;
  return `Skin${String(first).padStart(2, '0')}-${first + 49}`;
}
