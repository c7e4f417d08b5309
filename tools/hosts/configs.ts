import { release } from '#core/environment/release';
import { MINUTE, SECOND } from '#schema/times';
import { version } from '../../package.json';

/** What a package tells its host about itself. */
export interface Contents {
  subpackages: { name: string; root: string }[];
  /** The folder of the program that draws the friend rank. */
  openDataContext?: string;
  buildNumber: number;
}

/** Writes the files in which a host reads this, by their names. */
export type Config = (contents: Contents) => Record<string, object>;

export const ICON = 'icon.png';

const { title, quickGameId, douyinAppId } = release.packages;

/** Downloads are given up sooner than requests, since the game tries them again. */
const game = ({ openDataContext }: Contents) => ({
  showStatusBar: false,
  networkTimeout: { request: MINUTE, connectSocket: MINUTE, uploadFile: MINUTE, downloadFile: 20 * SECOND },
  openDataContext,
});

export const gameJson: Config = (contents) => ({
  'game.json': { ...game(contents), deviceOrientation: 'portrait', subpackages: contents.subpackages },
});

export const douyinJson: Config = (contents) => ({
  'game.json': { ...game(contents), deviceOrientation: 'portrait', subPackages: contents.subpackages },
  'project.config.json': { appid: douyinAppId, projectname: title, setting: { es6: false } },
});

export const alipayJson: Config = (contents) => ({ 'game.json': { ...game(contents), screenOrientation: 'portrait' } });

const manifest = ({ buildNumber }: Contents) => ({
  package: quickGameId,
  name: title,
  icon: `/${ICON}`,
  versionName: version,
  versionCode: buildNumber,
  // The first version that has vivo's login.
  minPlatformVersion: 1063,
  config: { logLevel: 'warn' },
});

const quickGame =
  (orientation: string): Config =>
  (contents) => ({
    'manifest.json': {
      ...manifest(contents),
      type: 'game',
      [orientation]: 'portrait',
      subpackages: contents.subpackages,
    },
  });

export const manifestJson = quickGame('orientation');

export const vivoManifest = quickGame('deviceOrientation');

export const huaweiManifest: Config = (contents) => ({
  'manifest.json': {
    ...manifest(contents),
    appType: 'fastgame',
    display: { orientation: 'portrait', fullScreen: true },
  },
});
