/*
 * Spreads the comments on each game into one row per comment, and signs each with the name of a
 * community.
 */
import type { Source } from '../source';

/** What players say of the maker's other games, by the number and the title that the client knows them by. */
const games: [platform: number, title: string, comments: string][] = [
  [
    4,
    'Orrim',
    '数到第七只就睡着了|比热牛奶还管用|手机砸脸三次，值得|我家猫都看困了|音乐一响，眼皮就沉|失眠的夜里有它陪着|本想玩五分钟，醒来天亮了|鲸鱼跳得比我还努力|睡前的小仪式|梦里还在接着数',
  ],
  [
    5,
    'Quadrel',
    '终于有一盆养不死的花|越浇越上头|看着小芽冒出来好解压|全家轮流抢手机|玩完真的去买了个花盆|一滴水开三朵，太爽了|等车的时候刚刚好|仙人掌别再抢水了|今天的目标是两棵向日葵',
  ],
  [
    2,
    'Fennix',
    '现在看到三就想找七|口算快了不少|一框消掉五个，舒服|孩子说比作业好玩|两分钟一局，停不下来|包子看着好香|和同事每天中午比一局|最后十秒手都在抖|奶奶的分数比我高|满脑子都是凑十',
  ],
  [
    1,
    'Zandor',
    '推一推就对上了，真妙|壁纸一张比一张好看|眼力就是这样练出来的|以为没路了，结果还有|清空棋盘的那一刻太治愈|规则简单，门道不少|地铁上坐过了站|滑动的声音真好听|每天三局，雷打不动|推荐给了整个宿舍',
  ],
];
const communities = ['咪波茶话会', '小星球论坛', '摸鱼俱乐部', '晚安电台', '午休研究所', '毛球后援会', '叶子日报'];

/**
 * The bar separates comments, so none may contain one.
 */
const comments = games.flatMap(([platform, platformDesc, said]) =>
  said.split('|').map((comment) => ({ platform, platformDesc, comment })),
);

/**
 * The names go round by position over all games: with seven of them, the eighth comment has the
 * first name again. A comment added early shifts the names and ids after it.
 */
export const files: Source['files'] = {
  'data/gd_guide_act_data.json': comments.map((row, place) => ({
    id: place + 1,
    ...row,
    lastname: `（${communities[place % communities.length]}）`,
  })),
};
