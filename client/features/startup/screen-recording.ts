import { sleep } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { Component, events, machine } from '#engine';
import type { ScreenRecorder } from '#host/host';
import { host } from '#host/hosts';
import { SECOND } from '#schema/times';

/** The shortest film that the app shares. */
const SHORTEST = 3.1 * SECOND;
/** The shortest film that is worth cutting. */
const SHORTEST_TO_CUT = 10 * SECOND;
/** Seconds after which a film is given up. The app ends each one after five minutes, so this one has never begun. */
const PATIENCE = 330;
/** The length of a clip in seconds. */
const CLIP = 120;

/** In apps that can, films the screen all the time, so that players can share what has just happened. */
export class ScreenRecording extends Component {
  private startedAt = 0;
  private wantsShare = false;
  private wantsClip = false;
  /** The last finished film, and the last clip. */
  private film: string | undefined;
  private clip: string | undefined;

  protected override onStart(): void {
    const { recorder } = host();
    if (!recorder) return;
    events.on(EMITKEY.TTSHARERECORD, () => this.shareFilm(recorder), this);
    events.on(EMITKEY.TT_RECORD_CLIP_NEAR, () => this.clipNear(recorder), this);
    events.on(EMITKEY.TT_RECORD_CLIP_NEAR_SHARE, () => this.clip && share(recorder, this.clip), this);
    events.on(EMITKEY.TT_RECORD_CLIP_PATH, ({ cb }) => void this.giveClip(recorder, cb), this);
    void this.keepFilming(recorder);
  }

  private async keepFilming(recorder: ScreenRecorder): Promise<void> {
    await sleep(SECOND);
    while (this.isValid) {
      await sleep(0.1 * SECOND);
      this.startedAt = machine().date();
      this.wantsClip = false;
      this.wantsShare = false;
      const film = await this.wait(recorder.film(), PATIENCE).catch((error) => Log.Warn('录屏失败', error));
      if (film) {
        this.film = film;
        if (this.wantsClip) await this.cut(recorder);
        if (this.wantsShare) share(recorder, film);
      } else await sleep(SECOND);
    }
  }

  /** Shares the current film. The next one begins at once. */
  private shareFilm(recorder: ScreenRecorder): void {
    if (machine().date() - this.startedAt < SHORTEST) {
      tell('录屏小于3s，无法分享');
      return;
    }
    this.wantsShare = true;
    recorder.stop();
  }

  /** Cuts a clip out of the current film. If that has just begun, cuts the one before. */
  private clipNear(recorder: ScreenRecorder): void {
    this.wantsClip = machine().date() - this.startedAt >= SHORTEST_TO_CUT;
    if (this.wantsClip) recorder.stop();
    else {
      Log.Info('当前录屏小于10s，使用上个录屏文件进行剪切');
      void this.cut(recorder);
    }
  }

  private async cut(recorder: ScreenRecorder): Promise<void> {
    if (this.film) this.clip = await recorder.clip(this.film, CLIP);
  }

  private async giveClip(recorder: ScreenRecorder, take: (path?: string) => void): Promise<void> {
    if (!this.clip) await this.cut(recorder);
    take(this.clip);
  }
}

function share(recorder: ScreenRecorder, film: string): void {
  void recorder.share(film).then((isShared) => tell(isShared ? '视频分享成功' : '视频分享失败'));
}
