import { type ChildProcess, fork } from 'node:child_process';
import { join } from 'node:path';
import { createServer, type Plugin, type ViteDevServer, type WebSocketClient } from 'vite';
import { isOfServer, serverRooms } from './dev-server';
import { root } from './setup.mjs';

/** The addresses that the game server answers: all but the page and its modules. */
const FOR_THE_GAME = '^/(?![@?]|$|node_modules/|[^?]*\\.(ts|html)(\\?|$))';

/** An address with `?scene=mail/letter`. Names without a folder are test scenes, which `client/dev.ts` opens. */
const OF_SCENES = /[?&]scene=[^&]*(\/|%2F)/i;

/** Serves the players' page, but lets it start with `client/dev.ts`, or with a scene. */
const withTools: Plugin = {
  name: 'with-tools',
  transformIndexHtml: {
    order: 'pre',
    handler: (page, { originalUrl = '' }) =>
      page.replace("from './main'", `from '${OF_SCENES.test(originalUrl) ? '../tools/scenes/live-page' : './dev'}'`),
  },
};

/** When a page asks for a scene, another process plays it. After each change the scene begins anew. */
const withScenes: Plugin = {
  name: 'with-scenes',
  configureServer({ ws, watcher }) {
    const players = new Map<WebSocketClient, ChildProcess>();
    ws.on('scene:open', (wish: string[], page) => {
      const player = fork(join(import.meta.dirname, 'scenes/live.ts'), wish, { execArgv: ['--import', 'tsx'] });
      player.on('message', (message) => page.send(message as never));
      players.set(page, player);
    });
    ws.on('scene:event', (event, page) => players.get(page)?.send(event));
    ws.on('vite:client:disconnect', (_, page) => {
      players.get(page)?.disconnect();
      players.delete(page);
    });
    watcher.add([join(root, 'engine'), ...serverRooms]);
    watcher.on('all', (_, file) => {
      // After changes to the server `dev.ts` reloads all pages, as soon as the new server runs.
      if (!file.endsWith('.ts') || isOfServer(file)) return;
      for (const page of players.keys()) page.send({ type: 'full-reload' });
    });
  },
};

/** Serves the developers' page from the sources. All other requests go to the game server as soon as it is `ready`. */
export async function serveDevPage(
  game: string,
  ready: () => Promise<unknown> = async () => null,
  port?: number,
): Promise<ViteDevServer> {
  const patience: Plugin = {
    name: 'patience',
    configureServer({ middlewares }) {
      middlewares.use((_question, _reply, next) => void ready().then(() => next()));
    },
  };
  const page = await createServer({
    plugins: [withTools, withScenes, patience],
    server: { host: '127.0.0.1', port, proxy: { [FOR_THE_GAME]: { target: game, ws: true } } },
  });
  return page.listen();
}
