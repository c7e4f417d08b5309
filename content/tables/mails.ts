import type { Source } from '../source';

export type Words = [title: string, content: string];

export const mark = (words: string): string => `<color=#E56A5A>${words}</color>`;

/** Words that fit any activity. An activity with its own type of mail may have its own words. */
const unclaimed: Words = ['活动奖励补发', '活动结束啦，你还有奖励没来得及领。咪波们帮你打包送来了，请查收！'];
const circle = (task: string): Words => [
  `游戏圈${task}奖励`,
  `你完成了游戏圈的${mark(task)}任务，谢谢你让这里更热闹！`,
];

/** By the mail's type, as `schema/mails.ts` names them. The types 35 and 46 have none, and 30 has those of 2. */
const words: Record<number, Words> = {
  1: ['竞赛排名奖励', `你在 {time} 的竞赛中跑到了${mark('第 {rank} 名')}！这是你的奖励，下次也要冲在前面哦。`],
  2: ['赛季结算', `这个赛季结束了，你的段位是${mark('{segment}')}。<br/>新赛季你将从${mark('{inherit}')}出发，加油！`],
  3: ['赛季结束了', '第 {n} 赛季落幕了。这次还没拿到段位奖励，新赛季的跑道已经铺好，咪波们在起点等你。'],
  4: ['竞赛周榜奖励', `{time} 的周榜揭晓，你排在${mark('第 {rank} 名')}！跑了一整周，收下奖励歇一歇吧。`],
  5: ['装扮预支包', '现有的装扮都被你集齐啦！裁缝咪波正在赶制新衣服，先送上这份小礼物。'],
  6: ['上赛季限定装扮', `第 {current_season} 赛季开始了，你从${mark('{inherit}')}出发。上赛季赢得的限定装扮已经送到！`],
  7: ['本赛季限定装扮', `你在第 {current_season} 赛季登上了${mark('{inherit}')}，这身限定装扮是你的了！`],
  8: ['巅峰赛奖励', `高手云集的巅峰赛里，你拿下了${mark('第 {prank} 名')}。咪波们都在为你鼓掌！`],
  9: unclaimed,
  10: ['社区见面礼', '欢迎加入咪波社区！这是给新邻居的见面礼，常来坐坐哦。'],
  11: unclaimed,
  12: circle('加入'),
  13: circle('点赞'),
  14: circle('评论'),
  15: circle('发帖'),
  16: ['星球申请未通过', '很可惜，你申请的星球这次没有接收你。宇宙这么大，再去别的星球看看吧！'],
  17: ['你离开了星球', '你已被移出所在的星球。别难过，还有很多星球在等新的伙伴。'],
  18: ['星球申请通过啦', `你的申请${mark('通过')}了！新伙伴们已经打扫好房间，快去星球上打个招呼吧。`],
  19: ['方块预支包', '现有的方块都被你集齐啦！画家咪波正在画新的图案，先送上这份小礼物。'],
  20: ['抽奖幸运礼', '开奖啦！好运落在了你的头上，快收下这份幸运礼。'],
  21: ['恭喜中奖', `开奖啦！你抽中了${mark('{rank} 等奖')}，咪波们羡慕得叶子都竖起来了。`],
  22: ['抽奖结果', '开奖啦，这次好运和你擦肩而过。把运气攒起来，下次一定！'],
  23: unclaimed,
  24: unclaimed,
  25: unclaimed,
  26: ['来自星球的邀请', `${mark('{name}')}邀请你搬过去一起住，去看看吧！`],
  27: unclaimed,
  28: unclaimed,
  29: unclaimed,
  31: ['推荐有礼', '谢谢你顺着推荐找到了咪波们！这是说好的礼物。'],
  32: ['会员礼包', `你的 ${mark('{days} 天')}会员礼包到了，祝你玩得开心！`],
  33: unclaimed,
  34: ['每日商店奖励', '你在商店领取的奖励送到啦。明天还有新的，记得再来看看。'],
  36: ['舰队赛季结算', `舰队返航！你们的星球最终到达${mark('{air_segment}')}，下次将从${mark('{air_inherit}')}起飞。`],
  37: unclaimed,
  38: ['关注有礼', '谢谢你关注咪波们！以后有新消息，第一个告诉你。'],
  39: unclaimed,
  40: ['礼包已送达', '你购买的礼包已经送到，谢谢你对咪波们的支持！'],
  41: ['{title}已送达', `你购买的${mark('{title}')}已经送到，里面有：{content}。谢谢你的支持！`],
  42: ['抽奖参与礼', '谢谢你参加抽奖！每位参加的朋友都有一份小礼物。'],
  43: ['试玩奖励', '去别的游戏串门回来啦？这是你的试玩奖励。'],
  44: ['订阅奖励', '订阅成功！有新活动时咪波会来敲门，先收下这份谢礼吧。'],
  45: ['入口有奖', '你找到了回来的近路！这是给你的奖励，以后常从那里来哦。'],
};

/** The two types of a season's end share their texts, so the numbers behind them are one lower. */
const numberOf = (type: number): number => (type === 30 ? 2 : type > 30 ? type - 1 : type);

/** The words under the keys that they have in the table of all texts. */
export const keyed = (words: Record<number, Words>): Record<string, string> =>
  Object.fromEntries(
    Object.entries(words).flatMap(([type, [title, content]]) => [
      [`mail_title_${numberOf(Number(type))}`, title],
      [`mail_content_${numberOf(Number(type))}`, content],
    ]),
  );
export const mailTexts = keyed(words);

/** The types that never have attachments. */
const notices = [3, 16, 17, 18, 22, 26, 30, 36];

function template(type: number) {
  const number = numberOf(type);
  const places = `${mailTexts[`mail_title_${number}`]}${mailTexts[`mail_content_${number}`]}`.match(/(?<=\{)\w+/g);
  const parameter = [...new Set([...(type === 30 ? ['last_season', 'current_season'] : []), ...(places ?? [])])];
  return { id: type, type, title: number, content: number, days: notices.includes(type) ? 7 : 30, parameter };
}

export const files: Source['files'] = {
  'data/gd_mail_template_data.json': Array.from({ length: 46 }, (_, index) => template(index + 1)),
};
