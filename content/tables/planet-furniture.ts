import { EObtainType } from '#schema/furniture';
import type { Source } from '../source';

const { Plain, Donation, Shop, DragonBoat } = EObtainType;

/** By their types from 1: what their pictures are called, and the names of the pieces. */
const kinds = [
  ['Tab', '圆桌 甜粉桌 鸭鸭浴桶 冰屋 粽子 咸鱼翻身 雪桌 帐篷 水盆 火锅 原木桌 草莓桌 雪松星愿'],
  [
    'Orn',
    '蛋糕 拱形花架 浴缸 拖拉机 唱片机 小狮子 兔兔冰箱 猫爬架 雪树 房屋 高山流水 烧烤架 烤鱼 书桌 国宝熊猫 仙泉鹤影 吊篮秋千 草莓幻梦屋',
  ],
  [
    'Flo',
    '星球蓝 樱桃粉 水韵雅浴 冰淇淋蓝 龙舟竞渡 木地板 雪地 草地 米白色地板 红棕地板 中古风地板 草莓地板 爱心地板 南瓜地板 新春地板',
  ],
] as const;

/** How players get these pieces. All others are sold in the shop. */
const ways: [EObtainType, number[]][] = [
  [Plain, [10001, 20005, 30001]],
  [DragonBoat, [10013, 30015]],
  [Donation, [10002, 10003, 10004, 10006]],
  [Donation, [20001, 20002, 20003, 20004, 20006, 20007, 20008, 20010, 20012]],
  [Donation, [30002, 30003, 30004, 30005, 30006, 30010]],
];

/** A piece's number is its type times 10000 and its count. */
const pieces = kinds.flatMap(([kind, names], at) =>
  names.split(' ').map((name, index) => {
    const furnitureId = (at + 1) * 10000 + index + 1;
    const obtainType = ways.find(([, ids]) => ids.includes(furnitureId))?.[0] ?? Shop;
    return {
      furnitureId,
      activityTemplateId: furnitureId === 30015 ? 162 : 0,
      type: at + 1,
      res: `${kind}_${index + 1}`,
      name,
      obtainType,
      donateCoin: obtainType === Donation && furnitureId !== 30006 ? 100_000 : 0,
      voucherNum: obtainType === DragonBoat ? 25 : 0,
    };
  }),
);

export const files: Source['files'] = {
  'data/gd_planet_furniture_data.json': pieces.map((piece, index) => ({ id: index + 1, ...piece })),
};
