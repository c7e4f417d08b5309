import { Log } from '#core/log';
import type { Answers, AppApi } from '../app-api';

interface GameTimeLine {
  on(event: 'ready' | 'error', call: () => void): void;
  pushFeed(options: { eventId: string; query: string } & Answers<unknown>): void;
}

/** The app's plug-in for mini-games. What it can do depends on its version. */
export interface MiniGameCommon {
  canIUse(name: string): boolean;
  createGameTimeLine?(): GameTimeLine | undefined;
  createGameRewarded?<Component>(options?: object): Component;
}

/** Why a post didn't reach the players' club, if the app gives no reason of its own. */
enum PushFeedError {
  NoPlugIn = 1,
  NoTimeLine = 2,
  TimeLineFailed = 3,
}

/** Loads the app's plug-in for mini-games, and posts to the players' club what the player has done. */
export function plugIn(app: AppApi) {
  let miniGameCommon: MiniGameCommon | null = null;
  let hasOnReadyMinigame = false;

  function load(): MiniGameCommon | null {
    const world = globalThis as unknown as Record<string, unknown>;
    const requirePlugin = world.requirePlugin as
      | ((name: string, options: object) => { default(): MiniGameCommon | undefined })
      | undefined;
    if (!requirePlugin) return null;
    const options = { enableRequireHostModule: true, customEnv: { wx: world[app.name] } };
    const made = requirePlugin('MiniGameCommon', options).default();
    if (made?.canIUse) return made;
    Log.Warn('miniGameCommon init error');
    return null;
  }

  return {
    initMiniGameCommon(): void {
      try {
        if (app.isOwn) miniGameCommon = load();
      } catch {
        miniGameCommon = null;
      }
    },
    getMiniGame: () => miniGameCommon,
    /** Gives 0, or rejects with a `PushFeedError` or the app's error. */
    miniGamePushFeed: (eventId: string, query: string) =>
      new Promise<0>((done, fail) => {
        if (!miniGameCommon?.createGameTimeLine) return fail(PushFeedError.NoPlugIn);
        const line = miniGameCommon.createGameTimeLine();
        if (!line) return fail(PushFeedError.NoTimeLine);
        const push = () => line.pushFeed({ eventId, query, success: () => done(0), fail });
        // Only the first timeline of a run says that it is ready.
        if (hasOnReadyMinigame) return push();
        line.on('error', () => fail(PushFeedError.TimeLineFailed));
        line.on('ready', () => {
          hasOnReadyMinigame = true;
          push();
        });
      }),
  };
}
