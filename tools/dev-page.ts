import { createServer, type Plugin, type ViteDevServer } from 'vite';

/** All but the page's own modules. */
const FOR_THE_GAME = '^/(?![@?]|$|node_modules/|[^?]*\\.(ts|html)(\\?|$))';

/** The page is that of the players, but starts by `client/dev.ts`. */
const withTools: Plugin = {
  name: 'with-tools',
  transformIndexHtml: { order: 'pre', handler: (page) => page.replace("from './main'", "from './dev'") },
};

/** Serves the developers' page from the sources, and hands all else on to a game server. */
export async function serveDevPage(game: string): Promise<ViteDevServer> {
  const page = await createServer({
    plugins: [withTools],
    server: { host: '127.0.0.1', proxy: { [FOR_THE_GAME]: { target: game, ws: true } } },
  });
  return page.listen();
}
