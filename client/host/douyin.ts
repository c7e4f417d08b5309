/*
 * Fits Douyin's `tt` API to the `Host` interface that the game talks to. Calls go through one
 * shared `AppApi`: `ask` where an answer is awaited, `tryCall` where none is. Profiles, updates
 * and sharing pass to the family helpers, while filming has its own small recorder on top of the
 * app's manager.
 */
import { AppApi } from './app-api';
import {
  askSignedProfile,
  checkUpdateManager,
  entrances,
  getProfile,
  screenshot,
  sdkVersion,
  services,
  shareAndHear,
} from './family';
import { client, type Host, type ScreenRecorder } from './host';
import { sendByMachine } from './send';

const tt = new AppApi('tt');
const { vibrateLong, copyToClipboard } = services(tt);

interface Film {
  videoPath: string;
}

interface RecorderManager {
  start(options: { duration: number }): void;
  stop(): void;
  onStop(call: (film: Film) => void): void;
  clipVideo(options: object): void;
}

/**
 * Asks the app anew each time, so `stop` ends what `film` began only because the app hands out one
 * shared manager.
 */
const camera = () => tt.call<RecorderManager>('getGameRecorderManager');

const recorder: ScreenRecorder = {
  film: () =>
    new Promise((done) => {
      // Listens before starting, so that the end of even a very short film is heard. The promise
      // settles at that end, not when filming begins.
      camera().onStop(({ videoPath }) => done(videoPath));
      camera().start({ duration: 300 });
    }),
  stop: () => camera().stop(),
  clip: (path, seconds) =>
    new Promise((done) => {
      const success = ({ videoPath }: Film) => done(videoPath);
      // Counts back from the film's end: 15 seconds give `[15, 0]`, the last 15. A failed cut
      // resolves to undefined instead of rejecting.
      camera().clipVideo({ path, timeRange: [seconds, 0], success, fail: () => done(undefined) });
    }),
  share: (videoPath) =>
    tt.ask('shareAppMessage', {
      channel: 'video',
      query: '',
      templateId: '',
      title: 'Tufflo',
      desc: '看看大家都喜欢什么咪波',
      extra: { videoPath, videoTopics: ['Tufflo'] },
    }),
};

export const douyin: Host = {
  isNewLogo: true,
  isShowUserPrivacyProtocol: false,
  send: sendByMachine,
  async login() {
    const { code, anonymousCode } = await tt.ask<{ code: string; anonymousCode: string }>('login');
    // `client()` is spread last, so its fields win over any of the same name.
    return {
      path: 'login_tt',
      body: { code, anonymous_code: anonymousCode, sdk_version: sdkVersion(tt), ...client() },
    };
  },
  getProfile: () => getProfile(tt),
  askProfile: () => askSignedProfile(tt),
  authorizeProfile: () =>
    tt.ask<{ data?: Record<string, unknown> }>('authorize', { scope: 'scope.userInfo' }).then(
      ({ data }) => Boolean(data?.['scope.userInfo']),
      () => false,
    ),
  ...entrances(tt),
  getAppName: async () => (await tt.ask<{ appName: string }>('getSystemInfo')).appName,
  checkUpdateManager: () => checkUpdateManager(tt),
  // It knows one strength.
  vibrateShort: () => tt.tryCall('vibrateShort'),
  vibrateLong,
  copyToClipboard,
  createCanvas: async () => tt.tryCall('shareAppMessage', { imageUrl: screenshot() }),
  uploadFile: async (url, filePath, formData) =>
    (await tt.ask<{ data: string }>('uploadFile', { url, filePath, name: 'image_file', formData })).data,
  share: shareAndHear(tt),
  recorder,
};
