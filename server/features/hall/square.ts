import type { Feature } from '../../services/feature';

/** What winners call out, which is type 1, and what the others do. */
const calls: [type: number, content: string][] = [
  [1, '过啦过啦，今天也是咪波群的一员！'],
  [1, '最后三块，手都在抖'],
  [1, '原来要先挖中间那一摞'],
  [2, '就差一个格子啊'],
  [2, '再来一局就睡觉'],
  [2, '第二关真的有人过吗'],
];

/** What people call out, and the two winners on the day's stage: the first, and the one with the most losses. */
export const square: Feature = ({ routes, town }) => {
  routes.get('/mibo/v1/game/get_bullet', () => calls.map(([type, content], at) => ({ mid: at + 1, type, content })));

  routes.get('/mibo/v1/game/rank_stage_info', () => {
    const winners = town.residents.flatMap(({ uid, nickName, avatar, skin }) => {
      const game = town.gameOf(uid);
      return game?.percent === 100 ? { nick_name: nickName, avatar, skin, time: game.time, fail: game.fail } : [];
    });
    const [first] = winners.sort((one, other) => one.time - other.time);
    const [most] = winners.sort((one, other) => other.fail - one.fail);
    return { first, most };
  });

  // No celebration of this server has a lottery, so nobody is owed a mail.
  routes.get('/mibo/v1/game/celebration/lottery_mail', () => undefined);
};
