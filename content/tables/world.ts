/*
 * Builds the world's tables of titles, costume sets, prizes and areas. Titles and sets both walk
 * through `activities` in the same order, so a title's `achievementId` is the `activityId` of its
 * set; reordering the activities changes both. The areas follow the seats and look up their
 * landform by name.
 */
import { seats } from '#rules/world/seats';
import {
  AchieveTitleTypeList,
  GiftType,
  type WorldAchievementCfg,
  type WorldAreaCfg,
  type WorldAwardCfg,
  type WorldTitleCfg,
} from '#schema/world';
import type { Source } from '../source';
import { activities } from '../world/activities';

/** The titles that grow with a counter, by type from 1: the wording, and five grades with what they take. */
const growing: [wording: string, grades: Record<string, number>][] = [
  ['帮助{n}人通关', { 仗义: 1, 热心肠: 3, 及时雨: 10, 侠肝义胆: 20, 义薄云天: 30 }],
  ['累计行进{n}步', { 赤兔: 100, 飞毛腿: 2000, 日行千里: 8000, 追风逐电: 20_000, 踏遍山河: 180_000 }],
  ['累计通关{n}次', { 上岸: 1, 小有所成: 5, 过关斩将: 15, 所向披靡: 30, 独孤求败: 50 }],
  ['到达{n}个地区', { 过客: 2, 背包客: 4, 走南闯北: 10, 见多识广: 20, 四海为家: 34 }],
];

/**
 * The four counters take types 1 to 4 and the first activity gets type 5. `replace` changes only
 * the letter, so the braces stay around the number: `{n}` becomes `{30}`. Grades follow the order
 * in which their names are written.
 */
export const titles: WorldTitleCfg[] = [
  ...growing.flatMap(([wording, grades], kind) =>
    Object.entries(grades).map(([titleName, condition], grade) => ({
      type: kind + 1,
      titleName,
      condition,
      quality: grade + 1,
      desc: wording.replace('n', String(condition)),
      achievementId: 0,
    })),
  ),
  ...activities.map(({ title, costumes }, index) => ({
    type: growing.length + index + 1,
    titleName: title,
    condition: costumes.length,
    quality: 1,
    desc: `收集{${costumes.length}}个${AchieveTitleTypeList[growing.length + index + 1]}装扮`,
    achievementId: index + 1,
  })),
].map((title, index) => ({ id: index + 1, ...title }));

/**
 * `order` starts again at 1 in each activity, while `id` runs on through all of them.
 */
export const sets: WorldAchievementCfg[] = activities
  .flatMap(({ costumes }, index) =>
    costumes.map((award, place) => ({
      activityId: index + 1,
      desc: '活动期间，在地图上找到该装扮并挑战成功后获得。',
      award,
      order: place + 1,
    })),
  )
  .map((row, index) => ({ id: index + 1, ...row }));

/** The red packets: their yuan, and how many there are a day. */
const packets = [
  [5, 500],
  [10, 200],
  [20, 100],
  [50, 20],
  [100, 10],
  [200, 2],
] as const;

/**
 * Without a third entry the giver's name becomes an empty text.
 */
const goods: [name: string, aDay: number, from?: string][] = [
  ['咪波抱枕', 20, '咪波小卖部提供'],
  ['咪波马克杯', 30],
  ['帆布袋', 30],
  ['钥匙扣', 100],
  ['晴雨伞', 20],
  ['旅行手账', 50, '咪波邮局提供'],
  ['保温杯', 10],
  ['无线耳机', 3],
  ['小音箱', 5],
  ['拍照相机', 1],
  ['行李箱', 2],
  ['零食礼盒', 40],
];

const handedOut = (what: string, aDay: number) => `${what}，每日发放${aDay}份。发放时间：每年1月1日至12月31日。`;

/**
 * Packets have gift ids from 30001 and goods from 40001, so either list can grow without touching
 * the other's. Row ids and icons do shift: the first of the goods is row 7, with icon "7". Only
 * packets carry a sum in `num`.
 */
export const prizes: WorldAwardCfg[] = [
  ...packets.map(([num, aDay], index) => ({
    giftId: 30_001 + index,
    showName: '现金红包',
    showFrom: '',
    desc: handedOut(`${num}元现金红包`, aDay),
    num,
  })),
  ...goods.map(([showName, aDay, showFrom = ''], index) => ({
    giftId: 40_001 + index,
    showName,
    showFrom,
    desc: handedOut(showName, aDay),
    num: 0,
  })),
].map((prize, index) => ({ id: index + 1, ...prize, giftType: GiftType.Item, icon: String(index + 1) }));

/** The areas of each landform, from 1 and as the map draws them: meadow, snow, desert, hills, coast. */
const landforms = [
  '北京 天津 河北 山东 河南 安徽 辽宁',
  '黑龙江 吉林 西藏 青海',
  '山西 内蒙古 陕西 甘肃 宁夏 新疆',
  '福建 江西 湖南 广西 重庆 四川 贵州 云南',
  '上海 江苏 浙江 湖北 广东 海南 香港 澳门 台湾',
];
const greens = ['9fe45c', 'b5f174', '8ed795', 'cbff8d'];

export const areas: WorldAreaCfg[] = seats.map(({ areaId, area }) => {
  // Compares whole names. An area that no landform lists gives -1 + 1 = 0, which the test of these
  // tables rejects.
  const type = landforms.findIndex((names) => names.split(' ').includes(area)) + 1;
  // The four greens take turns by id, so areas 1 and 5 have the same one.
  return { id: areaId, areaId, area, type, landforms: type, color: greens[(areaId - 1) % greens.length]! };
});

export const files: Source['files'] = {
  'data/gd_title_data.json': titles,
  'data/gd_achievement_data.json': sets,
  'data/gd_award_data.json': prizes,
  'data/gd_map_color.json': areas,
};
