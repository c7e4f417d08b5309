import { AssetHandler } from '#core/assets/asset-handler';
import { retry } from '#core/calls';
import { release } from '#core/environment/release';
import { getUserData } from '#core/save/save';
import { clock, type Node, Picture } from '#engine';
import { showPicture } from '#ui/loaded-picture';
import { cacheLoadTimes } from './avatar-count';
import type { PlayerHeadAtlas } from './player-head-atlas';

const AT_ONCE = 6;

/** Loads players' pictures into the atlases of lists: a few at a time, and those first that were asked for last. */
export class LoadRemoteTexQueue {
  static readonly instance = new LoadRemoteTexQueue();
  private readonly waiting: { atlas: PlayerHeadAtlas; start: () => Promise<void> }[] = [];
  private loading = 0;
  /** Addresses that didn't answer. They aren't asked again. */
  private readonly failed = new Set<string>();

  private constructor() {
    clock.on('afterUpdate', () => this.startLoads());
  }

  /** Shows a player's picture on a node's sprite. */
  async setAvatar(node: Node, url: string, atlas: PlayerHeadAtlas): Promise<void> {
    if (!this.failed.has(url)) await showPicture(node, url, atlas);
  }

  /** For atlases: a picture that isn't there yet. When there is no room it comes on its own. */
  load(url: string, atlas: PlayerHeadAtlas): Promise<Picture> {
    return new Promise((resolve, reject) => {
      this.waiting.push({ atlas, start: () => this.fetch(url, atlas).then(resolve, reject) });
    });
  }

  private startLoads(): void {
    while (this.loading < AT_ONCE && this.waiting.length > 0) {
      const { atlas, start } = this.waiting.pop()!;
      // Its list was closed.
      if (!atlas.isValid) continue;
      this.loading++;
      start().finally(() => this.loading--);
    }
  }

  private async fetch(url: string, atlas: PlayerHeadAtlas): Promise<Picture> {
    const isOwn = url === getUserData().avatar;
    if (!isOwn) cacheLoadTimes();
    const file = new AssetHandler(avatarAddress(url), Picture);
    try {
      const picture = await retry(2, () => file.loadAsync());
      const { width, height } = picture;
      return atlas.packToDynamicAtlas(url, picture, true) ?? picture.cut({ x: 0, y: 0, width, height });
    } catch (error) {
      this.failed.add(url);
      throw error;
    } finally {
      // The player's own picture is wanted again and again.
      if (!isOwn) file.release();
    }
  }
}

/** WeChat has its players' pictures in several sizes; this is where one of them lies. */
export function avatarAddress(url: string, size = 46): string {
  const isWechat = release.wechatAvatars && url.includes(release.wechatAvatars);
  return isWechat ? url.replace(/\/\d+$/, `/${size}`) : url;
}
