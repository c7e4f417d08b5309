import type { RefreshType, SubContextShowType } from '#core/player/friend-ranking';
import type { AppApi } from '../app-api';

/** A program beside the game, the only one that may know the player's friends. It draws their ranking on its canvas. */
export interface OpenDataContext {
  canvas: HTMLCanvasElement;
  postMessage(message: object): void;
}

export const openDataOf = (app: AppApi): OpenDataContext | undefined =>
  app.isOwn ? app.tryCall('getOpenDataContext') : undefined;

/** The messages to that program in QQ and Kuaishou. WeChat has other words for a new score. */
export function rankMessages(app: AppApi) {
  const post = (message: object): void => openDataOf(app)?.postMessage(message);
  return {
    post,
    update: (view: SubContextShowType, score: string, type: RefreshType) =>
      post({ cmd: `update-${view}`, type, score }),
    remove: (view: SubContextShowType) => post({ cmd: `remove-${view}`, score: 0 }),
    reset: (view: SubContextShowType) => post({ cmd: `reset-${view}`, score: 0 }),
    show: (view: SubContextShowType, setData: unknown, w: number, h: number) =>
      post({ cmd: `show-${view}`, setData, w, h }),
  };
}
