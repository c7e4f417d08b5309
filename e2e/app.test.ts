/*
 * Plays the app on a fake phone: logins, props, a change of account, and updates that succeed,
 * break off or are refused. The phone lives in the test, so its files outlast the page, and
 * `returns()` opens the app anew on whatever they hold by then. What is set in `player.script`
 * counts from the next opening on. `publishes` builds on the files under the phone's shipped path,
 * not on the update before.
 */
import { expect } from 'vitest';
import { appJourney } from './app/journey';
import type { AppPlayer } from './app/player';

/** A day with an easy level and without special blocks. */
const clock = { time: new Date('2025-03-04T12:00').getTime() };

async function opensSettings(player: AppPlayer): Promise<void> {
  await player.taps('menu');
  await player.taps('设置');
}

for (const os of ['android', 'ios'] as const) {
  appJourney(
    os,
    'a player logs in at the partner, earns props by a video and a share, and leaves the phone to another',
    async (player) => {
      // The first login fails, which gives the message about a retry and the two login calls
      // counted below. Of the two videos only the first is watched; the second prop comes by the
      // one share.
      player.script = { account: { userId: 'a', userName: '小雨' }, logins: [false], videos: ['watched', 1004] };
      // Starts to listen before the app opens, or the request could pass unnoticed.
      const looksForUpdate = player.page.waitForRequest(/\/manifest\.json/);
      await player.returns();
      await player.sees('app登录失败，正在重试...');
      await looksForUpdate;
      await player.sees('main-layer/hall');
      const first = await player.uid();
      expect(await player.calls('dasmirLogin', 'login')).toHaveLength(2);

      await player.taps('begin');
      await player.taps('开始!');
      for (const prop of ['洗牌', '移出']) {
        await player.taps(prop);
        await player.taps('claim');
        await player.waits(4);
      }
      expect(await player.calls('showRewardVideoAd', 'startAd:param:')).toHaveLength(2);
      expect(await player.calls('dasmirShare', 'share:param:')).toHaveLength(1);
      // The player owns both props now, so no button offers them for a video.
      for (const prop of ['洗牌', '移出']) {
        await player.taps(prop);
        await player.waits(1.5);
        expect(await player.isSeen('claim')).toBe(false);
      }
      for (const step of ['game-ui/settings', '放弃挑战']) await player.taps(step);
      await player.sees('lose-love-pop');
      await player.taps('放弃挑战');

      await opensSettings(player);
      await player.taps('个人中心');
      expect(await player.calls('dasmirAccountCenter', 'accountCenter')).toHaveLength(1);
      player.script = { account: { userId: 'b', userName: '阿花' } };
      // The open page has a partner with its own copy of the script, so the new account must be
      // put there too. `player.script` alone would reach only the next opening.
      await player.page.evaluate((script) => {
        Object.assign(window.partner.script, script);
        window.partner.logsOut();
      }, player.script);
      await player.seesShell('restart');
      expect(await player.isSeen('main-layer/hall')).toBe(false);
      await player.returns();
      await opensSettings(player);
      const second = await player.uid();
      await player.sees(`用户ID:${second}`);
      expect(player.server.players.get(second).nickName).toBe('阿花');
      const kept = await player.page.evaluate(() => JSON.stringify([{ ...localStorage }, window.tufflo.nodes]));
      // The lookarounds let an ID match only as a number of its own: 12 is found in "12", but not
      // in 312, 123 or 0.12.
      for (const trace of [first, '小雨']) expect(kept).not.toMatch(new RegExp(`(?<![\\d.])${trace}(?!\\d)`));
    },
    { clock },
  );
}

/** Publishes the app with one more line in its first script, which shows that it ran. Gives the paths that changed. */
async function publishes({ server, phone }: AppPlayer, version: string): Promise<string[]> {
  const shipped = (path: string) => `${Buffer.from(phone.files.get(phone.shippedPath + path)!)}`;
  const [script] = /assets\/index-[\w-]+\.js/.exec(shipped('index.html'))!;
  const changes = { [script]: `${shipped(script)};document.title="${version}"`, 'content/version.txt': version };
  await server.app.publish(version, changes);
  // Sorted, the script under `assets/` comes before `content/version.txt`, so a caller can take it
  // as the first entry.
  return Object.keys(changes).sort();
}

const deviceOf = ({ page }: AppPlayer) => page.evaluate(() => localStorage.getItem('__appDevice__'));

appJourney('android', 'an update brings what changed, and its code runs on the same device', async (player) => {
  await player.enters();
  expect([...player.phone.files.keys()].filter((path) => /\.wasm$|\/images_/.test(path))).toEqual([]);
  const device = await deviceOf(player);
  const changed = await publishes(player, '2.0');
  await player.returns();
  await player.sees('资源加载中(100%)');
  await player.restarts();
  await player.sees('main-layer/hall');
  // `downloads` has grown since the installation, so this also shows that no file was fetched
  // except the two that changed.
  expect([await player.page.title(), player.downloads.sort(), await deviceOf(player)]).toEqual([
    '2.0',
    changed,
    device,
  ]);
  expect(device).toHaveLength(10);

  // The player installs a newer app from the shop.
  const path = `${player.phone.shippedPath}manifest.json`;
  const manifest = JSON.parse(`${Buffer.from(player.phone.files.get(path)!)}`);
  // Only the version in the shipped manifest changes. The shipped script has no line that sets the
  // title, so a title other than 2.0 shows that the downloaded code no longer runs.
  player.phone.files.set(path, Buffer.from(JSON.stringify({ ...manifest, version: '3.0' })));
  await player.returns();
  await player.restarts();
  await player.sees('main-layer/hall');
  expect(await player.page.title()).not.toBe('2.0');
});

appJourney('ios', 'updates that go wrong leave the old version whole, and a good one comes later', async (player) => {
  const { server, phone } = player;
  await publishes(player, '2.0');
  await player.returns();
  await player.restarts();

  const [script] = await publishes(player, '2.1');
  await server.app.spoil(script!);
  await player.returns();
  await player.sees('更新失败:3');
  await player.taps('确 定');
  await player.seesShell('quit');

  await publishes(player, '2.2');
  const midway = new Promise<void>((done) => {
    // Holds the first change to a script for good, as this promise never settles, and tells the
    // test that the update is now half done.
    phone.beforeChange = (path) => path.endsWith('.js') && new Promise(() => done());
  });
  await player.returns();
  // Not awaited, because the update can't finish while the phone holds it. The page is opened anew
  // under this call, so its failure must not fail the test.
  player.sees('资源加载中(100%)').catch(() => {});
  await midway;
  // Without this the next try would hang at the same file.
  phone.beforeChange = () => {};

  await player.returns();
  await player.sees('hotupdate');
  // Neither the spoilt 2.1 nor the half-written 2.2 has replaced the version that ran before.
  expect(await player.page.title()).toBe('2.0');
  await player.restarts();
  await player.sees('main-layer/hall');
  expect(await player.page.title()).toBe('2.2');

  // The path climbs out of the app's folder. The update must be refused as a whole, with 2.2 still
  // running.
  await server.app.publish('2.4', { '../../index.html': 'evil' });
  await player.returns();
  await player.sees('更新失败:2');
  expect(await player.page.title()).toBe('2.2');
});
