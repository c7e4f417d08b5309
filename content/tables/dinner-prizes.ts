import { DINNER_PRIZES, type DinnerPrize, PreNewYearRewardType } from '#schema/dinner';
import type { Source } from '../source';

/** The town's shops and what they give, the rarest first. What stands before the bar is sent to the winner's door. */
const shops: Record<string, string> = {
  云朵旅行社: '登机箱 颈枕 | 温泉双人券 民宿一晚 200元机票券 50元车票券 门票九折券',
  蹦蹦球馆: '签名篮球 球衣 护腕 | 观赛券 一小时包场 30元代金券 八折券',
  咕嘟火锅: '鸳鸯锅 底料礼盒 | 四人套餐 100元代金券 毛肚一份 酸梅汤一扎 八八折券',
  什么都有铺: '抱枕 香薰 帆布袋 | 88元礼品卡 满50减15券 满30减8券 九折券',
  醒醒咖啡: '手冲壶 保温杯 | 一月畅饮卡 拿铁一杯 买一送一券 升杯券 六折券',
  盒盒玩具: '大号咪波 盲盒一整套 钥匙扣 | 盲盒一只 60元代金券 透视卡 九折券',
  嗡嗡音响: '头戴耳机 小音箱 | 300元代金券 耳机半价券 耳套兑换券 免费保养券 包邮券',
  插头电器: '空气炸锅 暖手宝 | 满2000减200券 满500减60券 满200减20券 延保券 包邮券',
  叮铃手机: '折叠手机 充电宝 手机壳 | 换屏券 100元代金券 贴膜券 九五折券',
  不加班文具: '钢笔 手账本 | 会员年卡 会员季卡 会员月卡 会员周卡 八折券',
  跑跑运动: '跑鞋 卫衣 袜子三双 | 150元代金券 满300减50券 鞋带兑换券 九折券',
  闪闪卡屋: '金箔卡册 卡包一盒 | 卡包十个 卡包三个 卡套兑换券 换卡券 九折券',
  满电汽水: '小冰箱 汽水一箱 | 半年畅饮卡 汽水六罐 再来一罐 第二罐半价 一元换购券',
  咪波小卖部: '扑克礼盒 | 扑克半价券 贴纸兑换券',
};

/** The chances of a shop's prizes in millionths, in the order of its list. */
const SHARES = [23, 300, 1200, 3400, 6400, 10_500, 16_000];
/** The chance of all shops' prizes together. In the other half of cases players get the last row. */
const HALF = 500_000;

const prizes = Object.entries(shops).flatMap(([shop, list]) => {
  const [goods, codes] = list.split(' | ').map((part) => part.split(' ')) as [string[], string[]];
  return [...goods, ...codes].map((thing, place) => ({
    name: `${shop}${thing}`,
    shop,
    type: place < goods.length ? PreNewYearRewardType.Goods : PreNewYearRewardType.Code,
    share: SHARES[place]!,
  }));
});
prizes.at(-1)!.share += HALF - prizes.reduce((sum, { share }) => sum + share, 0);

const rows: DinnerPrize[] = [
  ...prizes.map(({ share, ...prize }) => ({
    ...prize,
    quantity: `${Math.round(share / 23)}`,
    chance: (share / 10_000).toFixed(4),
  })),
  { name: '保底必得限定砖块兑换卡' },
];

export const files: Source['files'] = { [`${DINNER_PRIZES}.json`]: rows };
export const ownLetters: Source['ownLetters'] = true;
