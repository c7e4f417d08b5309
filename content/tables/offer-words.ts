import type { Source } from '../source';

/** What a post on the recruiting board can say: 0 looks for a guild, 1 for members. */
const offerWords = [
  [0, '自报实力，装扮数量', '通关{0}次，现在有{1}咪波，求收留。'],
  [0, '大佬寻找实力星球', '寻找活跃星球，每天都能完成任务。'],
  [0, '佛系玩家，寻找同好', '佛系玩家，求一个佛系星球。'],
  [0, '新手求带，每日在线', '新手求带，保证每天登录。'],
  [1, '要求已拥有咪波的数量', '星球<color=#00aeff>{0}</color>招人啦，{1}咪波可加。'],
  [1, '要求完成任务', '活跃星球<color=#00aeff>{0}</color>，寻找每日能完成任务的大佬加入！'],
  [1, '要求每日在线', '星球<color=#00aeff>{0}</color>佛系招人，每天都能上线的来。'],
  [1, '无要求，休闲交友', '休闲娱乐星球<color=#00aeff>{0}</color>，主打一个聊天交友。'],
].map(([type, title, desc], at) => ({ id: at + 1, type, title, desc }));

export const files: Source['files'] = { 'data/gd_offer_words_data.json': offerWords };
