import type { Plugin } from 'rolldown';

/** The modules that stay out of a player's download and package, by their paths. */
const NOT_FOR_PLAYERS = [
  /\.(test|scenes|sheet)\.ts$/,
  /\/testing(\.ts$|\/)/,
  /\/test-scenes\//,
  /\/client\/(dev\.ts$|host\/wasm\/)/,
  /\/engine\/(onlooker|traffic)\.ts$/,
  /\/features\/ads\/older\//,
  /\/host\/(direct-ads|family\/share-policy)\.ts$/,
];

/** Fails a build that contains code of these modules. The plugin fits Rolldown and Vite. */
export const onlyForPlayers = (): Plugin => ({
  name: 'only-for-players',
  generateBundle(_, bundle) {
    const modules = Object.values(bundle).flatMap((file) =>
      file.type === 'chunk' ? Object.entries(file.modules) : [],
    );
    for (const [id, { renderedLength }] of modules) {
      const path = id.replaceAll('\\', '/');
      if (renderedLength > 0 && NOT_FOR_PLAYERS.some((pattern) => pattern.test(path)))
        this.error(`${id} isn't for players: nothing that ships may import it`);
    }
  },
});
