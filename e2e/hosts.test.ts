import { expect } from 'vitest';
import { talk } from '../server/testing';
import { type HostName, hostNames } from '../tools/hosts/table';
import { PLAIN, reachesLevelTwo } from './daily-game';
import { BY_ADVERTISEMENT, hostJourney } from './sandbox';

/** The login of each host, and whether it has videos of its own. */
const expected: Record<HostName, [login: string, hasVideos: boolean]> = {
  wechat: ['login_wx', true],
  qq: ['login_qq', false],
  douyin: ['login_tt', false],
  kuaishou: ['login_ks', false],
  xiaohongshu: ['login_xhs', false],
  jd: ['login_jd', false],
  alipay: ['login_alipay', false],
  'alipay-farm': ['login_ali_farm', false],
  oppo: ['login_oppo', false],
  vivo: ['login_vivos', false],
  huawei: ['login_hw', false],
};

for (const [index, host] of hostNames.entries()) {
  const [login, hasVideos] = expected[host];
  hostJourney(
    host,
    'a player logs in, plays, earns a prop and talks',
    async (player) => {
      await player.enters();
      const asked = await player.reaches<string[]>('requests');
      expect(asked.filter((path) => path.includes('/login_'))).toEqual([`/mibo/v1/user/${login}`]);
      expect(asked.filter((path) => /^\/plain\/(logo|load-|ui-|font|latin|.*Loading\.|.*language)/.test(path))).toEqual(
        [],
      );
      // It gives its players a costume.
      if (host === 'kuaishou') await player.taps('topic-new-pop/confirm');
      await player.waits(2);
      await player.looks(`${host}-hall`);

      await player.does('talker.initNet');
      await player.waits(0.1);
      await player.does('talker.say', '你好');
      await player.waits(0.1);
      expect(await player.does('talker.heard')).toEqual(['你好']);
      await player.does('talker.closeNet');

      await player.taps('begin');
      await player.taps('开始!');
      await reachesLevelTwo(player);
      await player.taps('移出');
      await player.taps('claim');
      await player.sees('props/row/icon-button/red-dot');
      expect((await player.calls('createRewardedVideoAd')).length > 0).toBe(hasVideos);
      await player.waits(2);
      await player.looks(`${host}-board`);
      expect(await player.reaches('screen.drawnBy')).toBe('webgl');
    },
    { clock: PLAIN, features: [talk], phone: { isTall: index % 2 === 1 }, answers: BY_ADVERTISEMENT },
  );
}
