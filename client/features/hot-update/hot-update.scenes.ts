/*
 * Sets up three states of the update screen: a download that hangs, a damaged file and an app that
 * is too old. Each prepares the server before it opens the app, because the check starts on
 * opening, and then waits for a text.
 */
import { release } from '#core/environment/release';
import { scene } from '#testing';
import { hotUpdate } from './hot-update.feature';
import { installs, offers, opensApp } from './testing';

const app = { stranger: true, plugIns: [hotUpdate] };
const changes = { 'index.html': 'page 2', 'assets/start.js': 'the code 2' };

export default {
  downloading: scene({ ...app, failures: { '/app/index.html': { reply: 'never' } } }, async ({ server, sees }) => {
    const publication = {
      owner: '咪波工作室',
      publisher: '星球出版社',
      approval: '2026-001号',
      number: '978-7-000',
    };
    Object.assign(release.publication, publication, { icp: '京ICP备00000000号-1A' });
    await offers(server, '1.0.1', changes);
    await opensApp(installs());
    // By bytes: 'the code 2' has arrived and 'page 2' never does, so 10 of 16 are there, and 62.5
    // is rounded down.
    await sees('资源加载中(62%)');
  }),
  spoilt: scene(app, async ({ server, sees }) => {
    await offers(server, '1.0.1', changes);
    await server.app.spoil('index.html');
    await opensApp(installs());
    await sees('更新失败:3');
  }),
  'too-old': scene(app, async ({ server, sees }) => {
    server.app.lowestVersion = '2.1';
    await opensApp(installs());
    await sees('确 定');
  }),
};
