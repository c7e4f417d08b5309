/*
 * Plays two events of the year's end: the dinner's scratch card, whose prize needs an address, and
 * the annual summary, which ends with a costume. The draw is rigged on the server, and a restart
 * in between shows what was really stored.
 */
import { expect } from 'vitest';
import { PreNewYearRewardType } from '#schema/dinner';
import { SUMMARY_COSTUME } from '#schema/summary';
import { rigDinner } from '../server/features/reunion-dinner/testing';
import { journey } from './journey';

journey(
  'a scratch card wins goods that get an address, and the year’s book ends with its costume',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    server.gameEnded.tell({ uid, kind: 'daily', won: false, percent: 80 });
    // Has to come before the draw, or the prize would be left to chance.
    rigDinner(server, uid, PreNewYearRewardType.Goods);
    await player.does('年夜饭', '抽奖', '填写地址');
    for (const [field, words] of [
      ['name', '安'],
      ['phone', '13800000000'],
      ['address', '咪波村'],
    ] as const)
      await player.types(`panel/${field}`, words);
    await player.does('提交');

    await server.restart();
    await player.returns();
    await player.does('年夜饭', 'my-prizes');
    // The offer to change the address shows that the one typed before survived the restart.
    await player.sees('修改地址');
    await player.does('preNewYear-myPrize/panel/close', 'preNewYear-main/panel/close');

    await player.does('年度总结', '点击查看报告', 'slide', '拆礼物', 'topic-new-pop/confirm');
    expect(server.costumes.of(uid).owned.map(({ id }) => id)).toContain(SUMMARY_COSTUME);
  },
  { activities: ['dinner'], with: ['annual-summary'] },
);
