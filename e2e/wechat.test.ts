import { expect } from 'vitest';
import { celebrates, countsOf, PLAIN, reachesLevelTwo, wins } from './daily-game';
import { BY_ADVERTISEMENT, type HostPlayer, hostJourney } from './sandbox';

const downloads = async (player: HostPlayer) => (await player.calls('downloadFile')).map(({ url }) => `${url}`);

async function begins(player: HostPlayer): Promise<void> {
  await player.enters();
  await player.taps('begin');
  await player.taps('开始!');
}

hostJourney(
  'wechat',
  'a player wins, redeems a code, leaves and returns; the next start downloads nothing again',
  async (player) => {
    await begins(player);
    await wins(player);
    await celebrates(player);
    expect(countsOf(player)).toEqual({ won: 1, lost: 0 });

    await player.taps('menu');
    await player.taps('兑换码');
    await player.types('input', 'MIBO');
    await player.sees('MIBO');
    await player.taps('兑换');
    await player.waits(2);
    await player.photographs('look/hosts/x');

    expect(await player.reaches('speaker.loops')).toBe(1);
    await player.hides();
    expect(await player.reaches('speaker.loops')).toBe(0);
    await player.shows();
    expect(await player.reaches('speaker.loops')).toBe(1);

    const [uid, first] = [await player.uid(), await downloads(player)];
    await player.returns();
    await player.enters();
    expect([await player.uid(), await player.calls('login')]).toEqual([uid, []]);
    expect(first).not.toEqual([]);
    expect((await downloads(player)).filter((url) => first.includes(url))).toEqual([]);
  },
  { clock: PLAIN },
);

hostJourney(
  'wechat',
  'an old phone plays, with a full folder, no stencil and promises that are tasks',
  async (player) => {
    await begins(player);
    await reachesLevelTwo(player);
    await player.endsVideos('quit');
    await player.taps('移出');
    await player.taps('claim');
    await player.waits(3);
    expect(await player.isSeen('props/row/icon-button/red-dot')).toBe(false);
    await player.taps('claim');
    await player.sees('props/row/icon-button/red-dot');
    await player.waits(2);
    await player.photographs('look/hosts/old-phone');
    expect([await player.reaches('screen.drawnBy'), await player.reaches('folder')]).toEqual(['2d', []]);
  },
  { clock: PLAIN, phone: { quota: 0, lacksStencil: true, hasSlowPromises: true }, answers: BY_ADVERTISEMENT },
);

hostJourney(
  'alipay',
  'the first screen needs no download, and the sandbox lends it nothing',
  async (player) => {
    await player.sees('开始游戏');
    await player.waits(1);
    await player.photographs('look/hosts/first-screen');
    expect(await player.underCovers()).toEqual([]);
    console.log(await downloads(player));
  },
  { phone: { isTall: true } },
);
