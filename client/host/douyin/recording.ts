import { tell } from '#core/events/tell';
import type { ScreenRecorder } from '../host';
import { type TtFailure, tt } from './tt';

interface Film {
  videoPath: string;
}

interface RecorderManager {
  start(options: { duration: number }): void;
  stop(): void;
  pause(): void;
  resume(): void;
  onStop(call: (film: Film) => void): void;
  clipVideo(options: object): void;
}

/** Seconds after which the app ends a film by itself. */
const LONGEST = 300;
const TOO_SHORT = 21105;

/** Throws when the app refuses it. Otherwise callers would wait for a film that never begins. */
const camera = () =>
  tt.isOwn && tt.part('getGameRecorderManager') ? tt.call<RecorderManager>('getGameRecorderManager') : undefined;
let isRecording = false;

/** Whether the screen is being filmed. */
export const inRecordScreen = (): boolean => isRecording;

/** Films the screen. A film is known by its path. */
export const recording = {
  recorderStart(): void {
    isRecording = tt.isOwn;
    camera()?.start({ duration: LONGEST });
  },
  recorderStop(): void {
    isRecording = false;
    camera()?.stop();
  },
  recorderPause: (): void => camera()?.pause(),
  recorderResume: (): void => camera()?.resume(),
  /** Cuts out the last seconds of a film; null when that fails. */
  recorderClipLast: (path: string, seconds: number) =>
    new Promise<string | null>((done) => {
      const success = ({ videoPath }: Film) => done(videoPath);
      const manager = camera();
      if (manager) manager.clipVideo({ path, timeRange: [seconds, 0], success, fail: () => done(null) });
      else done(null);
    }).catch(() => null),
  /** Publishes a film. True when the player did. */
  shareAppMessage: (videoPath: string): Promise<boolean> =>
    tt
      .ask('shareAppMessage', {
        channel: 'video',
        query: '',
        templateId: '',
        title: 'Tufflo',
        desc: '看看大家都喜欢什么咪波',
        extra: { videoPath, videoTopics: ['Tufflo'] },
      })
      .then(
        () => true,
        (failure?: TtFailure) => {
          if (failure?.errNo === TOO_SHORT) tell('录屏小于3s，无法分享');
          return false;
        },
      ),
};

export const recorder: ScreenRecorder = {
  film: () =>
    new Promise((done) => {
      camera()?.onStop(({ videoPath }) => done(videoPath));
      recording.recorderStart();
    }),
  stop: recording.recorderStop,
  clip: async (film, seconds) => (await recording.recorderClipLast(film, seconds)) ?? undefined,
  share: recording.shareAppMessage,
};
