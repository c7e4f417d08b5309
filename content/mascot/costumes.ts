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
  { skin: 'skin_00', name: '咪波', fluff: pink },
  { skin: 'skin_01', name: '晴空', fluff: sky, wears: [wear.scarf(coral)] },
  { skin: 'skin_02', name: '小博士', fluff: sun, wears: [wear.roundGlasses(), wear.graduate('#FFD166')] },
  {
    skin: 'skin_03',
    name: '草莓',
    fluff: '#FF9FA5',
    pattern: scattered(seed('#FFF0B8')),
    wears: [wear.strawHat('#FF8F7A')],
  },
  {
    skin: 'skin_04',
    name: '绅士',
    fluff: lilac,
    wears: [wear.topHat('#FFD166'), wear.monocle(), wear.bowTie('#FF8F7A')],
  },
  { skin: 'skin_05', name: '画家', fluff: peach, wears: [wear.beret('#6C8FE8'), wear.paintbrush('#FF8F7A')] },
  {
    skin: 'skin_06',
    name: '宇航员',
    fluff: '#EEF1FF',
    wears: [wear.spaceHelmet(), wear.jetpack('#C9D2F5')],
    feet: '#C9D2F5',
  },
  {
    skin: 'The01A',
    name: '甜粽',
    fluff: '#B9E39A',
    pattern: bands('#B9E39A', '#FFF7E0'),
    wears: [wear.bow('#FF8F7A')],
  },
  {
    skin: 'The01B',
    name: '咸粽',
    fluff: '#9ECF86',
    pattern: bands('#9ECF86', '#F0C28A'),
    wears: [wear.cap('#6DBFA2')],
  },
  { skin: 'skin_07', name: '国王', fluff: '#FFE39A', wears: [wear.crown('#FF7C93'), wear.cape('#F2708A')] },
  { skin: 'skin_08', name: '糖果', fluff: pink, pattern: rays(white), wears: [wear.lollipop('#FF9FC0', white)] },
  { skin: 'skin_09', name: '音乐迷', fluff: '#9BE0D8', wears: [wear.headphones('#FF8F7A'), wear.sunglasses()] },
  { skin: 'skin_10', name: '小厨师', fluff: cream, wears: [wear.chefHat(), wear.apron('#8FC7FF')] },
  {
    skin: 'skin_11',
    name: '魔法师',
    fluff: '#B7A3F0',
    pattern: scattered(star('#FFE59A'), dot('#DCCFFF', 4)),
    wears: [wear.wizardHat('#6F5FC0'), wear.wand('#FFD166')],
  },
  {
    skin: 'skin_12',
    name: '花仙',
    fluff: '#FFD9E6',
    wears: [wear.wreath(rose, '#FFD166', '#B79CF5'), wear.leafWings('#A8E6C6')],
  },
  {
    skin: 'skin_13',
    name: '甜甜圈',
    fluff: '#F0BE86',
    pattern: iced('#FF9FC0') + scattered(sprinkle(white), sprinkle('#FFE27A'), sprinkle('#8FD8F5')),
  },
  { skin: 'skin_14', name: '冬日', fluff: white, wears: [wear.beanie('#7DB8F0'), wear.scarf('#7DB8F0')] },
  {
    skin: 'skin_15',
    name: '晚安',
    fluff: night,
    pattern: scattered(moon('#FFE59A'), star('#FFF3C4')),
    wears: [wear.nightcap('#A9A5EC')],
  },
  { skin: 'skin_16', name: '泳圈', fluff: '#8FDDF0', wears: [wear.swimRing('#FF8F7A'), wear.heartGlasses('#FF7CA8')] },
  {
    skin: 'skin_17',
    name: '小水手',
    fluff: '#DDEBFF',
    pattern: bands('#DDEBFF', '#7DA7F0', '#DDEBFF', '#7DA7F0', '#DDEBFF', '#7DA7F0'),
    wears: [wear.sailorHat(), wear.bandana('#FF8F7A')],
  },
  { skin: 'skin_18', name: '蘑菇', fluff: cream, wears: [wear.mushroom('#FF7F78')] },
  {
    skin: 'skin_19',
    name: '派对',
    fluff: sun,
    pattern: scattered(dot('#FF8F7A', 5), dot('#8FC7FF', 5), dot(white, 5)),
    wears: [wear.partyHat('#8FC7FF', white), wear.starGlasses('#FF8F7A')],
  },
  {
    skin: 'The02A',
    name: '日出',
    fluff: '#FFB48A',
    pattern: bands('#FFE08A', '#FFC48A', '#FFA58E', '#FF8FA0'),
    wears: [wear.sunglasses('#D9607A')],
  },
  {
    skin: 'The02B',
    name: '月夜',
    fluff: '#8A84D6',
    pattern: bands('#6F6BC0', '#8A84D6', '#A79DE8', '#C6B6F5') + scattered(star('#FFF0B8')),
    wears: [wear.halo()],
  },
  {
    skin: 'skin_20',
    name: '西瓜',
    fluff: '#7CCB7F',
    pattern: rays('#4FA866', 9),
    wears: [wear.iceCream('#FF8F8F', '#FFF0D6')],
  },
  {
    skin: 'skin_21',
    name: '爱心',
    fluff: '#FFE3EA',
    pattern: scattered(heart('#FF8FA8')),
    wears: [wear.flower('#FF8FB0')],
  },
  {
    skin: 'skin_22',
    name: '超级英雄',
    fluff: '#7DB8F0',
    wears: [wear.heroMask('#FF7F78'), wear.cape('#FF7F78')],
    feet: '#FF7F78',
  },
  {
    skin: 'skin_23',
    name: '白云',
    fluff: '#BFE3FF',
    pattern: scattered(cloud(white)),
    wears: [wear.balloon('#FF9FA5')],
  },
  {
    skin: 'skin_24',
    name: '彩虹',
    fluff: '#FFB3B3',
    pattern: bands('#FFA3A3', '#FFC78A', '#FFE78A', '#B5E8A0', '#A3DCF8', '#C9B8F5'),
    wears: [wear.wand('#FFE27A')],
  },
  {
    skin: 'skin_25',
    name: '远足',
    fluff: leafGreen,
    wears: [wear.backpack('#F0A35E'), wear.cap('#FFD166', '#F0A35E'), wear.bandana('#FF8F7A')],
    feet: '#B9794B',
  },
  {
    skin: 'skin_26',
    name: '巧克力',
    fluff: '#FFE3C2',
    pattern: dipped(cocoa) + scattered(sprinkle(white)),
    wears: [wear.bow('#FF8FB0')],
  },
  {
    skin: 'skin_27',
    name: '滑雪',
    fluff: '#F4F0FF',
    pattern: checked('#E2D8FF'),
    wears: [wear.goggles('#FF8F7A'), wear.scarf('#9C86DB')],
  },
  { skin: 'skin_28', name: '芭蕾', fluff: '#FFD3E2', wears: [wear.tutu('#FFB3CF'), wear.pearls()], feet: '#FFB3CF' },
  {
    skin: 'skin_29',
    name: '歌手',
    fluff: '#C9A7F5',
    wears: [wear.microphone(), wear.starGlasses('#FFD166'), wear.guitar()],
  },
  {
    skin: 'skin_30',
    name: '热带',
    fluff: '#FFE08A',
    wears: [wear.strawHat('#6DBFA2'), wear.lei('#FF8FB0', white, '#FFB48A')],
  },
  { skin: 'skin_31', name: '冠军', fluff: mint, wears: [wear.medal('#FF7F78'), wear.flag('#FFD166')] },
  { skin: 'skin_32', name: '竹蜻蜓', fluff: sky, wears: [wear.propeller('#FFD166', '#FF8F7A'), wear.tie('#6C8FE8')] },
  {
    skin: 'skin_33',
    name: '花园',
    fluff: '#D9F2B8',
    pattern: scattered(blossom(white), blossom('#FFC3D6')),
    wears: [wear.bouquet('#FF8FB0', '#FFD166', '#B79CF5')],
  },
  // Not to be won: what stands in for a costume that this version doesn't know, and a present in place of a costume.
  { skin: '453', name: '神秘', fluff: '#D9D3E6', pattern: scattered(dot('#C4BBD6', 5)), wears: [wear.bow('#B9AFD0')] },
  { skin: 'Gift1', name: '礼包', fluff: '#FF9FA5', ball: presentBox('#FF9FA5', '#FFE08A') },
];
