import { type ChildProcess, fork } from 'node:child_process';
import { join } from 'node:path';
import { createServer, type Plugin, type ViteDevServer, type WebSocketClient } from 'vite';
import { isOfServer, serverRooms } from './dev-server';
import { root } from './setup.mjs';

/** All but the page's own modules. */
const FOR_THE_GAME = '^/(?![@?]|$|node_modules/|[^?]*\\.(ts|html)(\\?|$))';

/** `?scene=mail/letter`; a test scene has no folder, and ends the start of the game itself. */
const OF_SCENES = /[?&]scene=[^&]*(\/|%2F)/i;

/** The page is that of the players, but starts by `client/dev.ts`, or shows a scene. */
const withTools: Plugin = {
  name: 'with-tools',
  transformIndexHtml: {
    order: 'pre',
    handler: (page, { originalUrl = '' }) =>
      page.replace("from './main'", `from '${OF_SCENES.test(originalUrl) ? '../tools/scenes/live-page' : './dev'}'`),
  },
};

/** Plays the scene that a page wants in a process of its own, and anew after each change. */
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
      // What the server is made of reloads all pages when that has started anew.
      if (!file.endsWith('.ts') || isOfServer(file)) return;
      for (const page of players.keys()) page.send({ type: 'full-reload' });
    });
  },
};

/** Serves the developers' page from the sources, and hands all else on to a game server as soon as it is `ready`. */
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
