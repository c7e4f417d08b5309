/*
 * Runs the same journey on every host in the table: login, talk over a socket, a game and a prop.
 * What differs between hosts is the login path and the number of videos, which are looked up by
 * name. The requests are checked right after entering, before the game asks for more.
 */
import { expect } from 'vitest';
import { talk } from '../server/testing';
import { type HostName, hostNames } from '../tools/hosts/table';
import { reachesLevelTwo } from './daily-game';
import { BY_ADVERTISEMENT, hostJourney } from './sandbox';

/** The login of each host, and how many videos it plays for a prop. */
const expected: Record<HostName, [login: string, videos: number]> = {
  wechat: ['login_wx', 1],
  qq: ['login_qq', 1],
  douyin: ['login_tt', 1],
  kuaishou: ['login_ks', 1],
  xiaohongshu: ['login_xhs', 0],
  jd: ['login_jd', 1],
  alipay: ['login_alipay', 1],
  'alipay-farm': ['login_ali_farm', 1],
  oppo: ['login_oppo', 1],
  vivo: ['login_vivos', 1],
  huawei: ['login_hw', 1],
};

for (const [index, host] of hostNames.entries()) {
  // The table's type demands an entry for each host name, so a new host without one fails to
  // compile.
  const [login, videos] = expected[host];
  hostJourney(
    host,
    'a player logs in, plays, earns a prop and talks',
    async (player) => {
      await player.enters();
      const asked = await player.reaches<string[]>('requests');
      // Exactly one login, and by the host's own path. A second attempt or another host's login
      // would lengthen the list.
      expect(asked.filter((path) => path.includes('/login_'))).toEqual([`/mibo/v1/user/${login}`]);
      // These files must not be asked for over the network at all.
      const shipped = /^\/plain\/(logo|load-|ui-|letters_first|latin|.*Loading\.|.*language)/;
      expect(asked.filter((path) => shipped.test(path))).toEqual([]);
      // The letters of the hall are the opposite case: they are loaded, and just once.
      expect(asked.filter((path) => path.startsWith('/plain/letters_hall'))).toHaveLength(1);
      // Kuaishou gives new players a costume.
      if (host === 'kuaishou') await player.taps('topic-new-pop/confirm');
      await player.waits(2);
      await player.looks(`${host}-hall`);

      await player.inGame('talker.initNet');
      // The connection needs a moment to open before anything is said, and the answer a moment to
      // come back.
      await player.waits(0.1);
      await player.inGame('talker.say', '你好');
      await player.waits(0.1);
      expect(await player.inGame('talker.heard')).toEqual(['你好']);
      await player.inGame('talker.closeNet');

      await player.taps('begin');
      await player.taps('开始!');
      await reachesLevelTwo(player);
      await player.taps('移出');
      await player.taps('claim');
      await player.sees('props/row/icon-button/red-dot');
      // Xiaohongshu expects 0 videos, yet the prop must arrive there too.
      expect(await player.calls('video.show')).toHaveLength(videos);
      await player.waits(2);
      await player.looks(`${host}-board`);
      expect(await player.reaches('screen.drawnBy')).toBe('webgl');
    },
    { features: [talk], phone: { isTall: index % 2 === 1 }, answers: BY_ADVERTISEMENT },
  );
}
