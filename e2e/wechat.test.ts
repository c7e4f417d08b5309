/*
 * Runs the game in a sandbox that acts as a host app, and checks what a plain browser can't show:
 * sharing, hiding, the friends' ranking, the folder of downloaded files and the limits of old
 * phones. The tests steer the host by its answers, its phone and its folder, then read back its
 * calls and its state. One journey tests the sandbox itself, since the others are worth only as
 * much as its strictness.
 */
import { expect } from 'vitest';
import { silence } from '#host/testing/fake-app';
import { celebrates, countsOf, reachesLevelTwo, wins } from './daily-game';
import { BY_ADVERTISEMENT, type HostPlayer, hostJourney } from './sandbox';

const PROP_COUNT = 'props/row/icon-button/red-dot';

const downloads = async (player: HostPlayer) => (await player.calls('downloadFile')).map(({ url }) => `${url}`);

async function begins(player: HostPlayer): Promise<void> {
  await player.enters();
  await player.taps('begin');
  await player.taps('开始!');
}

hostJourney(
  'wechat',
  'a player shares, wins, sees their friends and redeems a code; the next start downloads nothing again',
  async (player) => {
    await begins(player);
    await player.taps('移出');
    await player.taps('claim');
    // The claim must share exactly once; a second call would show up here.
    expect(await player.calls('shareAppMessage')).toHaveLength(1);
    expect(await player.reaches('speaker.loops')).toBe(1);
    // A hidden game has to be silent: the one loop of music stops here and starts again with
    // shows().
    await player.hides();
    expect(await player.reaches('speaker.loops')).toBe(0);
    await player.waits(4);
    await player.shows();
    await player.sees(PROP_COUNT);
    expect(await player.reaches('speaker.loops')).toBe(1);

    await wins(player);
    await celebrates(player, '不，谢谢');
    expect(countsOf(player)).toEqual({ won: 1, lost: 0 });

    await player.sees('已加入咪波群');
    await player.inGame('open', 'miboRankPop', { score: 12 });
    await player.waits(3);
    await player.sees('朋友排行');
    await player.looks('friends');
    // Only the last two messages belong to this ranking; the game may have sent others before.
    const messages = (await player.calls('openData.postMessage')).slice(-2);
    expect(messages.map(({ event, scoreObjString }) => [event, JSON.parse(`${scoreObjString}`).score])).toEqual([
      ['update-friendRank', 12],
      ['show-friendRank', 12],
    ]);
    await player.taps('dialog-mibo-rank/panel/close');

    await player.taps('menu');
    await player.taps('兑换码');
    await player.types('input', 'MIBO');
    await player.taps('兑换');
    await player.sees('获得奖励');

    // Both are read before the return, so that the second start can be compared with the first.
    const [uid, first] = [await player.uid(), await downloads(player)];
    await player.returns();
    await player.enters();
    expect([await player.uid(), await player.calls('login')]).toEqual([uid, []]);
    // Without this check, an empty first list would let the next line pass for no reason.
    expect(first).not.toEqual([]);
    expect((await downloads(player)).filter((url) => first.includes(url))).toEqual([]);
  },
);

hostJourney(
  'wechat',
  'an old phone plays, with a full folder, no stencil, promises that are tasks and an app that refuses calls once',
  async (player) => {
    await begins(player);
    await reachesLevelTwo(player);
    // The player quits the first video, so the first claim may bring no prop. The second claim
    // brings it.
    await player.endsVideos('quit');
    await player.taps('移出');
    await player.taps('claim');
    await player.waits(6);
    expect(await player.isSeen(PROP_COUNT)).toBe(false);
    await player.taps('claim');
    await player.sees(PROP_COUNT);
    await player.waits(2);
    await player.looks('old-phone');
    // The phone lacks a stencil, so the screen is drawn by 2d, and its quota of 0 leaves the
    // folder empty.
    expect([await player.reaches('screen.drawnBy'), await player.reaches('folder')]).toEqual(['2d', []]);
  },
  {
    phone: {
      quota: 0,
      lacksStencil: true,
      hasSlowPromises: true,
      refusals: ['getPerformance', 'onTouchStart', 'onShow', 'onHide', 'onWindowResize', 'getStorageSync'],
    },
    answers: BY_ADVERTISEMENT,
  },
);

hostJourney(
  'wechat',
  'stale files go, and a spoilt file or a broken download is fetched anew',
  async (player) => {
    await player.enters();
    await player.waits(1);
    const kept = await player.reaches<string[]>('folder');
    // The names carry a changing part after the prefix, so the files are found by how they begin.
    const [picture, table] = ['hall-0.', 'data_gd_item_data.'].map(
      (name) => kept.find((file) => file.startsWith(name))!,
    );
    const OLD = 'hall-0.0123456789.png';
    // The list names an old picture and the current one but not the table. Both pictures then get
    // spoilt contents, and the table's file is removed.
    await player.reaches('put', 'kept.json', JSON.stringify({ [OLD]: 3, [picture]: 3 }));
    for (const name of [OLD, picture]) await player.reaches('put', name, 'bad');
    await player.reaches('kept.files.delete', `host://user/${table}`);
    // The first new download of each fails too: the picture's is cut off, and the table's brings a
    // web page in place of data. Only a second try can succeed.
    player.server.failures.set({
      [`/plain/${picture}`]: { reply: 'cut', times: 1 },
      [`/plain/${table}`]: { body: '<p>Log in to the hotel first', times: 1 },
    });

    await player.returns();
    await player.enters();
    await player.waits(1);
    // Further files may have come, but none of the first start may be lacking.
    expect(await player.reaches('folder')).toEqual(expect.arrayContaining(kept));
    expect(await player.reaches('folder')).not.toContain(OLD);
    await player.looks('mended');
  },
  { failures: {} },
);

hostJourney(
  'wechat',
  'the sandbox is as strict as a host',
  async (player) => {
    // Gives the name of the error that the code throws, or else what the code itself returns, as
    // in the last check.
    const tries = (code: string) =>
      player.reaches('probe', `(() => { try { ${code}; } catch (e) { return e.name; } })()`);
    const absent = 'window document self fetch URL Blob TextDecoder WebSocket BigInt Intl queueMicrotask importScripts';
    await player.sees('main');
    // The name stands on both sides, so that a failure tells which one the sandbox let through.
    for (const name of absent.split(' ')) expect([name, await tries(name)]).toEqual([name, 'ReferenceError']);
    expect(await tries('[].toSorted()')).toBe('TypeError');
    expect(await tries("new Function('')")).toBe('EvalError');
    expect(await tries("require('./script-bundle/game.js')")).toBe('Error');
    expect(await tries("return wx.createCanvas().getContext('webgl2')")).toBe(null);
  },
  { answers: { loadSubpackage: silence } },
);

hostJourney(
  'alipay',
  'the first screen needs no download',
  async (player) => {
    await player.sees('开始游戏');
    // With downloadFile left without an answer, whatever is on the screen after this wait came
    // with the app itself.
    await player.waits(3);
    await player.sees('logo');
    await player.looks('first-screen');
  },
  { answers: { downloadFile: silence }, phone: { isTall: true } },
);
