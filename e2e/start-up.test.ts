/*
 * Covers the ways into the game: agreement and login, a login that fails, closed servers, a closed
 * app, a failing health check and a browser without storage. Most journeys differ in their
 * `failures`, which map a path of the server to the answer it should give instead of the real one.
 */
import { expect } from 'vitest';
import { journey, type Player } from './journey';

async function agrees(player: Player): Promise<void> {
  await player.taps('开始游戏');
  await player.sees('阅读并同意用户协议和隐私条款');
  await player.taps('我同意');
}

journey('a stranger agrees, plays, and is known the next time', async (player) => {
  await player.taps('《隐私政策》');
  await player.sees('隐私政策');
  await player.taps('关闭');
  await agrees(player);
  await player.sees('main-layer/hall');
  // No agreement is tapped this time: the page must remember it and reach the hall by itself.
  await player.returns();
  await player.sees('main-layer/hall');
});

journey(
  'a player who couldn’t log in tries again',
  async (player) => {
    await agrees(player);
    await player.sees('登录失败，请重试...');
    // The failure has `times: 1`, so this second login gets the real answer.
    await player.taps('开始游戏');
    await player.sees('main-layer/hall');
  },
  { failures: { '/mibo/v1/user/login_beta': { code: 10001, times: 1 } } },
);

journey(
  'nobody plays while the servers are closed',
  async (player) => {
    await player.sees('咪波在打扫星球，明天见！');
    await player.waits(3);
    // The tap closes the page, maybe before the test hears that it worked.
    await Promise.all([player.page.waitForEvent('load'), player.taps('确 定').catch(() => {})]);
    await player.sees('咪波在打扫星球，明天见！');
  },
  {
    failures: {
      '/mibo/config/server/status': { body: { err_code: 0, data: { status: 1, content: '咪波在打扫星球，明天见！' } } },
    },
  },
);

journey(
  'nobody plays in an app that is closed',
  async (player) => {
    await agrees(player);
    await player.sees('请到别的平台来玩');
    await player.waits(3);
    expect(await player.isSeen('确 定')).toBe(true);
  },
  { failures: { '/datas_test/baseconfig.json': { body: { platformLimit: { 0: '请到别的平台来玩' } } } } },
);

journey(
  "the game starts though the server's health check fails",
  async (player) => {
    await agrees(player);
    await player.sees('main-layer/hall');
  },
  { failures: { '/mibo/v1/health': { code: 10001 } } },
);

journey(
  'a player gets in even when the browser stores nothing, or refuses to read',
  async (player) => {
    // The first refusal empties the storage and lets writes throw; the second lets the mere access
    // to it throw.
    for (const refusal of [
      "localStorage.clear(); Storage.prototype.setItem = () => { throw new Error('full'); };",
      "Object.defineProperty(window, 'localStorage', { get() { throw new Error('denied'); } });",
    ]) {
      // An init script runs before the page's own scripts, but from the next load on, so returns()
      // has to follow. Disposing of it keeps the two refusals apart.
      const refusing = await player.page.addInitScript(refusal);
      await player.returns();
      await player.enters();
      await refusing.dispose();
    }
  },
  // The game logs errors about the storage. They are expected.
  { failures: {} },
);
