/*
 * Holds Chinese texts of the rally; the title of a shared card is drawn anew at each call.
 */
import { rnd } from '#core/random';

const shareTitles = [
  '是兄弟就来助威',
  '我的小咪波等你好久了！',
  '有人抢我的元宝，请求支援。',
  '就差你了，快来帮帮我吧！',
  '你还要我怎样，要怎样，你才可以来帮我的小咪波！',
];

export const chineseConfig = {
  stop: '僵持不动',
  guideRefuse: '引导模式不能点击',
  itemName: '元宝',
  title: '咪波咪波矿场',
  activityOver: '活动已结束',
  shareTip: (): string => shareTitles[rnd(shareTitles.length - 1)]!,
};
