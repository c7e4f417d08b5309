import { AssetHandler } from '#core/assets/asset-handler';
import { isNativeApp, isPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { getUserData } from '#core/save/save';
import { type Node, type Picture, timers } from '#engine';
import { isAwaited, showPicture, Unwanted } from '#ui/loaded-picture';
import { cacheLoadTimes } from './avatar-count';
import type { PlayerHeadAtlas } from './player-head-atlas';
import { HeadImage } from './register-head-image';

const AT_ONCE = 6;
/** Seconds after which a load makes room for the next one. Its picture still shows, should it come. */
const PATIENCE = 10;

interface Request {
  url: string;
  atlas: PlayerHeadAtlas;
  resolve(picture: Picture): void;
  reject(error: unknown): void;
}

/** False when the list was closed, or its rows are gone or show other players by now. */
const isWanted = ({ url, atlas }: Request): boolean => atlas.isValid && isAwaited(url, atlas);

/** Loads players' pictures into the atlases of lists: a few at a time, and the latest requests first. */
export class LoadRemoteTexQueue {
  static readonly instance = new LoadRemoteTexQueue();
  private readonly waiting: Request[] = [];
  private loading = 0;
  /** Addresses that didn't answer. They aren't asked again. */
  private readonly failed = new Set<string>();
  /** Addresses that callers know to be the player's own. */
  private readonly own = new Set<string>();

  /** Shows a player's picture on a node's sprite. */
  async setAvatar(node: Node, url: string, atlas: PlayerHeadAtlas, isSelf = false): Promise<void> {
    if (isSelf) this.own.add(url);
    if (!this.failed.has(url)) await showPicture(node, url, atlas);
  }

  /** Loads a picture that an atlas lacks. When the atlas is full, and in our own app, the picture stays outside it. */
  load(url: string, atlas: PlayerHeadAtlas): Promise<Picture> {
    // The first load starts only when all views that appear together have asked.
    void Promise.resolve().then(() => this.startLoads());
    return new Promise((resolve, reject) => this.waiting.push({ url, atlas, resolve, reject }));
  }

  private startLoads(): void {
    while (this.loading < AT_ONCE && this.waiting.length > 0) {
      const request = this.waiting.pop()!;
      if (!isWanted(request)) {
        request.reject(new Unwanted());
        continue;
      }
      this.loading++;
      const makeRoom = (): void => {
        timers.cancel(request, makeRoom);
        this.loading--;
        this.startLoads();
      };
      timers.add(request, makeRoom, { delay: PATIENCE, repeat: 0 });
      void this.fetch(request)
        .then(request.resolve, request.reject)
        .then(() => timers.isPending(request, makeRoom) && makeRoom());
    }
  }

  private async fetch(request: Request): Promise<Picture> {
    const { url, atlas } = request;
    const isOwn = this.own.has(url) || url === getUserData().avatar;
    if (!isOwn) cacheLoadTimes();
    const file = new AssetHandler(avatarAddress(url), HeadImage);
    try {
      const picture = await file.loadAsync();
      if (!isWanted(request)) throw new Unwanted();
      const alone = () => picture.cut({ x: 0, y: 0, width: picture.width, height: picture.height });
      const isLarge = Math.max(picture.width, picture.height) > atlas.cellSize;
      // In Alipay large faces aren't made smaller.
      if (isNativeApp() || (isLarge && isPlatform(Platform.alipay))) return alone();
      atlas.makeRoom((name) => isAwaited(name, atlas));
      return atlas.packToDynamicAtlas(url, picture, true) ?? alone();
    } catch (error) {
      if (!(error instanceof Unwanted)) this.failed.add(url);
      throw error;
    } finally {
      // The player's own picture stays loaded, because many views show it.
      if (!isOwn) file.release();
    }
  }
}

/** The address of a player's picture. WeChat has each in several sizes. */
export function avatarAddress(url: string, size = 46): string {
  const isWechat = release.wechatAvatars && url.includes(release.wechatAvatars);
  return isWechat ? `${url.replace(/\/\d+$/, '')}/${size}` : url;
}
